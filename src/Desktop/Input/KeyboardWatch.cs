using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

/// <summary>Notices when another program takes the keyboard from the focused window: the screen is locked, or the player drags the window.</summary>
/// <remarks>
/// Only the X window system lets it do so, and the system library tells of no lost focus then. A hot key takes the
/// keyboard, too, for as long as it is pressed: whoever makes the song louder plays on.
/// </remarks>
internal sealed unsafe partial class KeyboardWatch
{
    private const int KeymapLength = 32;

    /// <summary>The connection to the X server while another program has the keyboard; 0 while the window has it.</summary>
    private nint server;
    private bool areKeysUp;

    /// <summary>Raised at once when the keyboard is taken, and when it is back.</summary>
    public event Action? Changed;

    public bool IsTaken { get; private set; }

    /// <summary>Takes in a message of the window system.</summary>
    public void Follow(nint message)
    {
        if (NativeMessage.LendsKeyboard(message) is not { } isLent)
            return;
        server = isLent ? NativeMessage.ServerOf(message) : 0;
        areKeysUp = false;
        if (!isLent)
            Set(false);
    }

    /// <summary>Looks at the keys. Called each time before the system hands over its messages.</summary>
    public void Look()
    {
        if (server == 0 || IsTaken)
            return;
        // A hot key that was up at the last look has given the keyboard back with the messages that came since.
        if (areKeysUp)
            Set(true);
        var keys = stackalloc byte[KeymapLength];
        _ = XQueryKeymap(server, keys);
        areKeysUp = !new ReadOnlySpan<byte>(keys, KeymapLength).ContainsAnyExcept((byte)0);
    }

    private void Set(bool isTaken)
    {
        if (IsTaken == isTaken)
            return;
        IsTaken = isTaken;
        Changed?.Invoke();
    }

    /// <param name="keys">Gets a bit for each key, 1 where it is pressed.</param>
    [LibraryImport("libX11.so.6")]
    private static partial int XQueryKeymap(nint server, byte* keys);
}
