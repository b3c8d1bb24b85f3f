namespace Quadrille.Game.Modes.Shooting;

/// <summary>All songs, for the shooting range.</summary>
public sealed class LevelSelectShottingGameScene : FreePlayScene
{
    protected override string Title => "SHOOTING";

    protected override GameMode Mode => GameMode.FreePlayShottingGame;
}
