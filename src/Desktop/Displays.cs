using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

/// <summary>The screens of this computer.</summary>
internal static class Displays
{
    private const int UsualRefreshRate = 60;

    /// <summary>False when the system library had to fall back to a way of drawing that nobody can see.</summary>
    public static bool AreThere =>
        Environment.GetEnvironmentVariable("SDL_VIDEODRIVER") != null
        || Marshal.PtrToStringUTF8(Sdl.SDL_GetCurrentVideoDriver()) is not ("offscreen" or "dummy" or "evdev");

    /// <summary>Pictures a second of the screen that shows a window.</summary>
    public static int RefreshRateOf(nint window)
    {
        var known = Sdl.SDL_GetCurrentDisplayMode(Sdl.SDL_GetWindowDisplayIndex(window), out var mode) == 0;
        return known && mode.RefreshRate > 0 ? mode.RefreshRate : UsualRefreshRate;
    }

    /// <summary>True when some screen shows a point of the desktop.</summary>
    public static bool Show(int x, int y)
    {
        for (var display = Sdl.SDL_GetNumVideoDisplays() - 1; display >= 0; display--)
        {
            Sdl.SDL_GetDisplayBounds(display, out var area);
            if (x >= area.X && y >= area.Y && x < area.X + area.Width && y < area.Y + area.Height)
                return true;
        }
        return false;
    }
}
