/*
 * Turns the local boxes of texts and other widgets into bounds on the screen, which the checks of
 * looks and gifts compare.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What widgets cover on the screen, in its pixels.</summary>
internal static class Ink
{
    /// <summary>The letters of each line; the box of a text is often larger.</summary>
    public static Bounds[] OfLines(Text text)
    {
        // The box is set first, so that the lines are counted and measured for the present size of
        // the rect.
        text.Block.Box = text.Rect.Size;
        var lines = new Bounds[text.Block.LineCount];
        for (var i = 0; i < lines.Length; i++)
        {
            var ink = text.Block.InkOf(i);
            lines[i] = OnScreen(text.Rect, text.Rect.LocalMin + ink.Min, text.Rect.LocalMin + ink.Max);
        }
        return lines;
    }

    public static Bounds Of(UiRect rect) => OnScreen(rect, rect.LocalMin, rect.LocalMin + rect.Size);

    /// <summary>
    /// Bounds that don't meet give a Max below Min: 0 to 10 and 15 to 20 share 15 to 10. Callers
    /// therefore test the size.
    /// </summary>
    public static Bounds Shared(Bounds one, Bounds other) => new(Vector2.Max(one.Min, other.Min), Vector2.Min(one.Max, other.Max));

    private static Bounds OnScreen(UiRect rect, Vector2 min, Vector2 max)
    {
        var area = Bounds.Of(min, max, rect.WorldMatrix);
        // Only a canvas in the world goes through the camera; without a main camera its area stays
        // in world units.
        return rect.Object.GetInParents<Canvas>()?.Space == CanvasSpace.World && Camera.Main is { } camera
            ? new Bounds(camera.WorldToScreen(area.Min), camera.WorldToScreen(area.Max))
            : area;
    }
}
