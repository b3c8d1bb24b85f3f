using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

/// <summary>What frames windows and lets them fill the screen. Everywhere but on a bare X server it is part of the system.</summary>
internal static partial class WindowManager
{
    private const string Library = "libX11.so.6";

    /// <summary>False where a window has to look after itself.</summary>
    public static bool IsThere => Marshal.PtrToStringUTF8(Sdl.SDL_GetCurrentVideoDriver()) != "x11" || HasMark();

    /// <summary>Every manager that can fill the screen leaves this mark on the root window.</summary>
    private static bool HasMark()
    {
        var display = XOpenDisplay(0);
        if (display == 0)
            return true;
        var mark = XInternAtom(display, "_NET_SUPPORTING_WM_CHECK", 0);
        _ = XGetWindowProperty(display, XDefaultRootWindow(display), mark, 0, 1, 0, 0, out _, out _, out var count, out _, out var value);
        if (value != 0)
            _ = XFree(value);
        _ = XCloseDisplay(display);
        return count > 0;
    }

    /// <param name="name">None for the screen that the game was started on.</param>
    [LibraryImport(Library)]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport(Library)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(Library)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    /// <param name="type">0 for any.</param>
    [LibraryImport(Library)]
    private static partial int XGetWindowProperty(
        nint display, nint window, nint property, nint offset, nint length, int isDeleted, nint type,
        out nint actualType, out int actualFormat, out nint count, out nint bytesLeft, out nint value);

    [LibraryImport(Library)]
    private static partial int XFree(nint data);
}
