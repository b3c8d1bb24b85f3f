using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>A small stage, a singer, and a song that waits. The two tests fill it in their own way.</summary>
public abstract class SingerTestScene : PlayScene
{
    public override IEnumerable<string> Needs => [.. base.Needs, TrialStage.Pictures, "sounds/blip", "sounds/blop"];

    protected override void BuildDisplay(GameController play)
    {
        var hud = new Display().Build(play);
        // There is no health to show; its line closes up.
        hud.listStartGame.Remove(play.healthBar.Object);
        play.healthBar.Object.SetActive(false);
        hud.textInfo.Block.LineSpacing = 1.2f;
    }

    private sealed class Display : PlayHud
    {
        protected override GameUI AddDisplay(SceneObject canvas, Action<GameUI> setUp) => canvas.Add<CharacterTestGameUI>(setUp);
    }
}
