using Quadrille.Engine;

namespace Quadrille.Game.Core.Data;

public enum ScreenKind
{
    MAIN_MENU_SCREEN = 0,
    GAME_SCREEN = 1,
}

/// <summary>What a scene lets the whole game reach by a static name.</summary>
public sealed partial class GameStatic : Component
{
    public ScreenKind currentScreen;

    /// <summary>Revivals taken in the present play.</summary>
    public int numberRevival;

    /// <summary>The one of the youngest scene that has any.</summary>
    public static GameStatic? ins
    {
        get => Latest<GameStatic>.Value;
        private set => Latest<GameStatic>.Value = value;
    }

    protected override void OnCreate() => ins = this;
}
