/*
 * Builds the console's canvas, ordered ten above the scene loading and handed to Scenes.Keep, and
 * gives the panel, the log text and the field to the DebugConsole that drives them.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Commands;

/// <summary>How the console looks: the log and a field below it, over the upper half of every screen.</summary>
public static class ConsolePaper
{
    private const float Height = 1000;
    private const int Order = CanvasOrder.SceneLoading + 10;

    public static DebugConsole Build()
    {
        var canvas = Canvas.Make("console", Order);
        canvas.World.Scenes.Keep(canvas);
        var panel = canvas.Child("panel");
        panel.Rect.Stretch(new(0, 1), new(1, 1), 0, -Height, 0, 0);
        panel.Add<Image>(ground => (ground.Color, ground.TakesTouch) = (PaperColors.DeepNight.WithAlpha(0.92f), true));
        var window = panel.Child("log");
        // The field below takes the strip from 24 to 134, so the log begins at 150.
        window.Rect.Fill(24, 150, 24, 20);
        window.Add<ClipArea>();
        var view = Paper.Text(window, "", 28, align: TextAlign.BottomLeft);
        (view.Wrap, view.Block.HasTags) = (true, false);
        view.Rect.Fill();
        var field = PaperControls.Field(panel, "Command", icon: null);
        field.Rect.Stretch(new(0, 0), new(1, 0), 24, 24, 24, -134);
        // Closed at first. DebugConsole sits on the canvas and not on the panel, so it still hears
        // its key while the panel is off.
        panel.SetActive(false);
        return canvas.Add<DebugConsole>(console => (console.panel, console.view, console.field) = (panel, view, field));
    }
}
