using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

/// <summary>A screen of this computer.</summary>
/// <param name="Usable">What of it the system's own bars leave free.</param>
/// <param name="Scale">How many pixels the system gives to what is one pixel wide elsewhere.</param>
internal readonly record struct Display(SdlArea Bounds, SdlArea Usable, float Scale)
{
    private const float UsualDpi = 96;
    private const int UsualRefreshRate = 60;

    /// <summary>False when the system library had to fall back to a way of drawing that nobody can see.</summary>
    public static bool IsThere =>
        Environment.GetEnvironmentVariable("SDL_VIDEODRIVER") != null
        || Marshal.PtrToStringUTF8(Sdl.SDL_GetCurrentVideoDriver()) is not ("offscreen" or "dummy" or "evdev");

    /// <summary>All screens, the main one first.</summary>
    public static Display[] FindAll() => [.. Enumerable.Range(0, Math.Max(1, Sdl.SDL_GetNumVideoDisplays())).Select(Find)];

    /// <summary>Pictures a second of the screen that shows a window.</summary>
    public static int RefreshRateOf(nint window)
    {
        var known = Sdl.SDL_GetCurrentDisplayMode(Sdl.SDL_GetWindowDisplayIndex(window), out var mode) == 0;
        return known && mode.RefreshRate > 0 ? mode.RefreshRate : UsualRefreshRate;
    }

    private static Display Find(int number)
    {
        Sdl.SDL_GetDisplayBounds(number, out var bounds);
        if (Sdl.SDL_GetDisplayUsableBounds(number, out var usable) != 0)
            usable = bounds;
        // Elsewhere the system scales windows by itself, or tells how dense the screen is and not how it is scaled.
        var isKnown = OperatingSystem.IsWindows() & Sdl.SDL_GetDisplayDPI(number, out _, out var dpi, out _) == 0;
        return new Display(bounds, usable, isKnown && dpi > 0 ? dpi / UsualDpi : 1);
    }
}
