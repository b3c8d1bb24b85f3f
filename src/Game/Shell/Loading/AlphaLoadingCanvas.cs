using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Loading;

/// <summary>How the light overlay looks.</summary>
internal static class AlphaLoadingCanvas
{
    public static AlphaLoading Make()
    {
        var canvas = Canvas.Make("AlphaLoadingCanvas", CanvasOrder.AlphaLoading);
        // Whoever ends an overlay that has gone with its scene makes this one, and must not let it flash up.
        var group = canvas.Add<WidgetGroup>(static group => group.Alpha = 0);
        Paper.Shade(canvas, 0.75f);
        var text = Paper.Title(canvas, "", 96);
        text.Rect.Size = new Vector2(900, 200);
        return canvas.Add<AlphaLoading>(loading => (loading.bg, loading.loadingText) = (group, text));
    }
}
