namespace Quadrille.Game.Modes.Bounder;

/// <summary>All songs, to hop along to.</summary>
public sealed class LevelSelectBounderScene : FreePlayScene
{
    protected override string Title => "BOUNCE";

    protected override GameMode Mode => GameMode.BounderFreePlay;
}
