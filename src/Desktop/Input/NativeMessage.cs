namespace Quadrille.Desktop;

/// <summary>The message of the window system from which an event was made.</summary>
internal static unsafe class NativeMessage
{
    private const int Windows = 1;
    private const int X11 = 2;
    private const int FirstStamped = 2;
    private const int LastStamped = 6;
    private const int FocusCame = 9;
    private const int FocusWent = 10;
    private const int ByGrab = 1;
    private const int DuringGrab = 3;

    /// <summary>When the message says that the key, button or mouse moved, in milliseconds; none where it doesn't say.</summary>
    /// <remarks>Only the X window system stamps its messages finely enough. Its key, button and motion messages share one layout.</remarks>
    public static uint? StampOf(nint message)
    {
        var system = *(int*)(message + 4);
        if (system != X11)
            return null;
        var kind = *(int*)(message + 8);
        return kind is >= FirstStamped and <= LastStamped ? *(uint*)(message + 8 + 56) : null;
    }

    /// <summary>True when the player takes hold of the window's frame or opens its menu, false when that is over; none for all else.</summary>
    public static bool? HoldsUp(nint message) => *(int*)(message + 4) != Windows ? null : *(int*)(message + 8 + 8) switch
    {
        0x231 or 0x211 => true,
        0x232 or 0x212 => false,
        _ => null,
    };

    /// <summary>True when another program has the keyboard though the window has the focus, false when that is over, none where nothing is said about it.</summary>
    public static bool? LendsKeyboard(nint message) =>
        *(int*)(message + 4) == X11 && *(int*)(message + 8) is FocusCame or FocusWent ? *(int*)(message + 8 + 40) is ByGrab or DuringGrab : null;

    /// <summary>The connection over which a message of the X window system came.</summary>
    public static nint ServerOf(nint message) => *(nint*)(message + 8 + 24);
}
