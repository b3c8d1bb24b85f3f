using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Keeps the child "SafeArea" of a canvas inside what no notch and no round corner covers.</summary>
public sealed class CanvasHelper : Component
{
    private UiRect? safeAreaRect;

    protected override void OnCreate() => safeAreaRect = Object.Find("SafeArea")?.Rect;

    protected override void OnEnable()
    {
        World.Screen.Resized += ApplySafeArea;
        ApplySafeArea();
    }

    protected override void OnDisable() => World.Screen.Resized -= ApplySafeArea;

    private void ApplySafeArea()
    {
        if (safeAreaRect == null)
            return;
        var screen = World.Screen;
        safeAreaRect.AnchorMin = screen.SafeArea.Min / screen.Size;
        safeAreaRect.AnchorMax = screen.SafeArea.Max / screen.Size;
    }
}
