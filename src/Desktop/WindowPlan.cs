using Microsoft.Xna.Framework;

namespace Quadrille.Desktop;

/// <summary>Where a window goes on the screens of this computer. Places are those of the picture, without the frame around it.</summary>
internal static class WindowPlan
{
    /// <summary>An upright window can't get smaller, and a lying one not smaller than this on its side. Unscaled.</summary>
    public static readonly Point SmallestSize = new(270, 480);

    private static readonly Point FirstSize = new(540, 960);

    /// <summary>Part of the screen that a window may take which the game itself sizes, so that its edges stay in reach.</summary>
    private const float LargestPart = 0.9f;

    /// <summary>Finds the window's place at the start. On a screen that is still there it is the one where the player left it.</summary>
    /// <param name="displays">All screens, the main one first.</param>
    /// <param name="size">Unscaled; none at the first start.</param>
    public static SdlArea Restore(Display[] displays, Point? size, Point? place)
    {
        var wanted = size is { } kept ? new Point(Math.Max(kept.X, SmallestSize.X), Math.Max(kept.Y, SmallestSize.Y)) : FirstSize;
        if (place is { } corner)
        {
            var display = Array.Find(displays, display => HoldsHandle(display, corner, wanted.X * display.Scale));
            var area = new SdlArea(corner.X, corner.Y, Scale(wanted.X, display.Scale), Scale(wanted.Y, display.Scale));
            if (area.Width > 0 && area.Width <= display.Bounds.Width && area.Height <= display.Bounds.Height)
                return area;
        }
        var (main, scale) = (displays[0].Usable, displays[0].Scale);
        return Place(main, Scale(wanted.X, scale), Scale(wanted.Y, scale), main, default);
    }

    /// <summary>A window's place, or the middle of the main screen where it lies on none any more.</summary>
    public static SdlArea Reach(Display[] displays, SdlArea window) =>
        Array.Exists(displays, display => HoldsHandle(display, new(window.X, window.Y), window.Width))
            ? window
            : Place(displays[0].Usable, window.Width, window.Height, displays[0].Usable, default);

    /// <summary>Lays a window down where it stands, wholly on its screen.</summary>
    /// <param name="frame">Widths of what the system puts around the window.</param>
    public static SdlArea LayDown(SdlArea upright, Display[] displays, WindowBorders frame) =>
        Place(upright, upright.Height, upright.Width, Under(displays, upright).Usable, frame);

    /// <summary>Where a window belongs after it has filled a screen; none when that is its own.</summary>
    public static SdlArea? MoveAlong(SdlArea window, SdlArea filled, Display[] displays) => Under(displays, filled) is var there && there == Under(displays, window)
        ? null
        : Place(there.Usable, window.Width, window.Height, there.Usable, default);

    /// <summary>The screen that shows the middle of a window, or the main one.</summary>
    public static Display Under(Display[] displays, SdlArea window)
    {
        var found = Array.FindIndex(displays, display => display.Bounds.Contains(window.X + window.Width / 2, window.Y + window.Height / 2));
        return displays[Math.Max(found, 0)];
    }

    /// <summary>The middle of the upper edge is what a window is moved by.</summary>
    private static bool HoldsHandle(Display display, Point corner, float width) => display.Bounds.Contains(corner.X + (int)(width / 2), corner.Y);

    /// <summary>Puts a window of a size in the middle of an area, as far as the screen allows.</summary>
    private static SdlArea Place(SdlArea around, int width, int height, SdlArea screen, WindowBorders frame)
    {
        var shrink = Math.Min(1, LargestPart * Math.Min((float)screen.Width / width, (float)screen.Height / height));
        (width, height) = (Scale(width, shrink), Scale(height, shrink));
        var x = around.X + (around.Width - width) / 2;
        var y = around.Y + (around.Height - height) / 2;
        return new SdlArea(
            Math.Clamp(x, screen.X + frame.Left, Math.Max(screen.X + frame.Left, screen.X + screen.Width - frame.Right - width)),
            Math.Clamp(y, screen.Y + frame.Top, Math.Max(screen.Y + frame.Top, screen.Y + screen.Height - frame.Bottom - height)),
            width,
            height);
    }

    private static int Scale(int length, float scale) => (int)MathF.Round(length * scale);
}

/// <summary>Widths of the frame that the system puts around a window.</summary>
internal readonly record struct WindowBorders(int Left, int Top, int Right, int Bottom);
