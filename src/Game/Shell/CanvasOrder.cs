namespace Quadrille.Game.Shell;

/// <summary>Which canvas lies over which. A scene's own canvases stay below all of these.</summary>
public static class CanvasOrder
{
    public const int Settings = 90;
    public const int Popup = 100;
    public const int Toast = 200;
    public const int AlphaLoading = 300;
    public const int SceneLoading = 400;
}
