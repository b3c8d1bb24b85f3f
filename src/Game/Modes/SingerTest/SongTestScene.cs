using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>The second test: a stretch of a song, with the voice only.</summary>
public sealed class SongTestScene : SingerTestScene
{
    protected override GameController AddController(SceneObject root, Action<GameController> setUp) => root.Add<CharacterTestSimulatorGameControllerV2>(play =>
    {
        setUp(play);
        play.trialStage = TrialStage.Build(play.background);
    });

    protected override MusicController AddClock(SceneObject music, Action<MusicController> setUp) => music.Add<CharacterTestSimulatorMusicControllerV2>(setUp);
}
