/*
 * Sets up the first test's scene: the chosen singer's template joins the needed content, and the
 * controller gets a trial stage with bars over its lanes.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The first test: the player is the instrument.</summary>
public sealed class VoiceTestScene : SingerTestScene
{
    public override IEnumerable<string> Needs
    {
        get
        {
            var singer = CharacterConfig.Load().characterData[LevelController.ins!.currentCharacterIndex];
            return [.. base.Needs, $"characters/{singer.characterID}/character"];
        }
    }

    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<CharacterTestSimulatorGameController>(play =>
    {
        setUp(play);
        play.trialStage = TrialStage.Build(play.background);
        // The bars hang on the lane ground rather than on the stage, which keeps each lane's glow
        // so that Strike can light it.
        play.trialStage.AddBars(play.laneGround.Object, LaneCenters);
    });

    protected override MusicController AddClock(SceneObject music, Action<MusicController> setUp) => music.Add<CharacterSimulatorMusicController>(setUp);
}
