using Quadrille.Engine;

namespace Quadrille.Game.Data;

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

    /// <summary>Result of the last sign-in.</summary>
    public static bool IsConnectedGameService
    {
        get => World.Current.State<SignInState>().IsConnected;
        private set => World.Current.State<SignInState>().IsConnected = value;
    }

    public static void ConnectToGameService()
    {
        if (IsConnectedGameService)
            return;
        var services = World.Current.Services;
        services.SignIn.SignIn(services, static isConnected =>
        {
            World.Current.Log.Info($"Connected to game service :: {isConnected}");
            IsConnectedGameService = isConnected;
        });
    }

    public static void openStore() => World.Current.Services.OpenLink(GameConstants.storeLink);

    protected override void OnCreate() => ins = this;

    private sealed class SignInState
    {
        public bool IsConnected;
    }
}
