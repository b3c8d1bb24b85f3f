namespace Quadrille.Game.Shell;

/// <summary>Which canvas lies over which. A scene's own canvases stay below all of these.</summary>
public static class CanvasOrder
{
    public const int Settings = 90;
    public const int Popup = 100;

    /// <summary>What comes by itself lies over every sheet that the player may have opened: below one, Escape would put it away unseen.</summary>
    public const int News = 120;
    public const int Toast = 200;
    public const int AlphaLoading = 300;
    public const int SceneLoading = 400;
}
