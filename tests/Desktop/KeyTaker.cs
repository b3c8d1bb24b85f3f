using System.Runtime.InteropServices;

namespace Quadrille.Tests.Desktop;

/// <summary>A program that takes keys away from all others on its screen, as a screen lock or a volume control does. It gives them back when it ends.</summary>
internal sealed class KeyTaker : IDisposable
{
    private const string Library = "libX11.so.6";
    private const int AnyModifier = 1 << 15;
    private const int GoOn = 1;

    private readonly nint display;

    /// <param name="hotKey">The code of a key that is only taken while it is pressed; 0 takes the whole keyboard at once.</param>
    public KeyTaker(VirtualScreen screen, int hotKey = 0)
    {
        display = XOpenDisplay(screen.Name);
        var root = XDefaultRootWindow(display);
        if (hotKey != 0)
            _ = XGrabKey(display, hotKey, AnyModifier, root, 1, GoOn, GoOn);
        else
            Assert.Equal(0, XGrabKeyboard(display, root, 1, GoOn, GoOn, 0));
        _ = XSync(display, 0);
    }

    public void Dispose() => _ = XCloseDisplay(display);

    [DllImport(Library, CharSet = CharSet.Ansi)]
    private static extern nint XOpenDisplay(string name);

    [DllImport(Library)]
    private static extern int XCloseDisplay(nint display);

    [DllImport(Library)]
    private static extern int XSync(nint display, int forgetsEvents);

    [DllImport(Library)]
    private static extern nint XDefaultRootWindow(nint display);

    [DllImport(Library)]
    private static extern int XGrabKeyboard(nint display, nint window, int tellsOwner, int mouseMode, int keyMode, nint time);

    [DllImport(Library)]
    private static extern int XGrabKey(nint display, int key, uint modifiers, nint window, int tellsOwner, int mouseMode, int keyMode);
}
