using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

internal enum SdlEventType
{
    Window = 0x200,

    /// <summary>The window system's own message, which comes right before the events made from it.</summary>
    Native = 0x201,
    KeyDown = 0x300,
    KeyUp = 0x301,
    Text = 0x303,
    MouseMoved = 0x400,
    MouseDown = 0x401,
    MouseUp = 0x402,
    MouseWheel = 0x403,
    FingerDown = 0x700,
    FingerUp = 0x701,
    FingerMoved = 0x702,
}

/// <summary>An event as the system library lays it out: the fields that belong to one kind overlap those of the others.</summary>
[StructLayout(LayoutKind.Explicit, Size = 56)]
internal unsafe struct SdlEvent
{
    /// <summary>The mouse that the library makes up from a touch screen.</summary>
    public const uint MouseFromTouch = uint.MaxValue;

    [FieldOffset(0)] public SdlEventType Type;

    [FieldOffset(8)] public nint NativeMessage;

    [FieldOffset(12)] public byte WindowChange;

    [FieldOffset(13)] public byte KeyRepeats;
    [FieldOffset(16)] public int Scancode;
    [FieldOffset(20)] public int Keycode;
    [FieldOffset(24)] public ushort Modifiers;

    [FieldOffset(12)] public fixed byte Text[32];

    [FieldOffset(12)] public uint Mouse;
    [FieldOffset(16)] public byte MouseButton;
    [FieldOffset(20)] public int MouseX;
    [FieldOffset(24)] public int MouseY;

    [FieldOffset(28)] public float WheelX;
    [FieldOffset(32)] public float WheelY;

    [FieldOffset(8)] public long TouchScreen;
    [FieldOffset(16)] public long Finger;

    /// <summary>0 to 1 over the window.</summary>
    [FieldOffset(24)] public float FingerX;
    [FieldOffset(28)] public float FingerY;

    /// <summary>The window has moved, or changed its size.</summary>
    public readonly bool IsNewPlace => Type == SdlEventType.Window && WindowChange is >= 4 and <= 6;
}
