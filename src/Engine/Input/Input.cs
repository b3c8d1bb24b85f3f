using System.Numerics;
using System.Text;

namespace Quadrille.Engine;

/// <summary>Fingers, keys, typed text and the wheel, as they stand in this frame.</summary>
/// <remarks>
/// The window feeds what happens with the moment at which it happened, a test does the same by hand. All of it is seen
/// from the next frame on. The mouse is a finger, a touch screen has several, and keys may press like fingers.
/// </remarks>
public sealed class Input
{
    internal const int FirstKeyFinger = 100;
    private const int KeyCount = 256;

    private readonly List<Finger> waitingFingers = [];
    private readonly List<Finger> fingerEvents = [];
    private readonly List<KeyStroke> waitingKeys = [];
    private readonly StringBuilder waitingText = new();
    private readonly KeyState[] keys = new KeyState[KeyCount];
    private readonly List<Key> changedKeys = [];
    private readonly List<Finger> keyFingers = [];
    private Vector2 waitingWheel;

    internal Input()
    {
    }

    [Flags]
    private enum KeyState : byte
    {
        None = 0,
        Down = 1,
        Pressed = 2,
        Released = 4,
        Repeated = 8,
        Commanded = 16,
    }

    public FingerList Fingers { get; } = new();

    /// <summary>All that happened since the last frame, one after the other: every single move, also those of a mouse that isn't pressed.</summary>
    public IReadOnlyList<Finger> FingerEvents => fingerEvents;

    /// <summary>The keys that act as fingers; none outside of a play.</summary>
    public KeyFingerMap? KeyFingers { get; set; }

    /// <summary>True while a text field has the keyboard: then no key acts as a finger.</summary>
    public bool IsTyping { get; set; }

    /// <summary>What was typed since the last frame.</summary>
    public string TypedText { get; private set; } = "";

    /// <summary>Turns of the mouse wheel since the last frame, in notches; up and right are positive.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>Where the mouse points, pressed or not, in screen pixels; (0, 0) until it is seen.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The key that leads back: Escape, unless it ends the writing in a text field.</summary>
    public bool BackPressed { get; private set; }

    /// <summary>Together with Alt the key writes letters on many keyboards.</summary>
    private bool IsCommandDown => IsDown(OperatingSystem.IsMacOS() ? Key.Command : Key.Control) && !IsDown(Key.Alt);

    public bool IsDown(Key key) => (keys[(int)key] & KeyState.Down) != 0;

    public bool WasPressed(Key key) => (keys[(int)key] & KeyState.Pressed) != 0;

    public bool WasReleased(Key key) => (keys[(int)key] & KeyState.Released) != 0;

    /// <summary>Pressed, or held so long that it repeats: for moving in a text.</summary>
    public bool WasTyped(Key key) => (keys[(int)key] & (KeyState.Pressed | KeyState.Repeated)) != 0;

    /// <summary>Pressed or repeated while the key was held that turns letters into commands.</summary>
    public bool WasCommanded(Key key) => (keys[(int)key] & KeyState.Commanded) != 0;

    public void Feed(in Finger finger) => waitingFingers.Add(finger);

    /// <param name="key">By what it writes.</param>
    /// <param name="time">Seconds on the clock of the sound.</param>
    /// <param name="place">The key that stands there on an American keyboard, where that is another one: keys act as fingers by their place.</param>
    public void FeedKey(Key key, bool isDown, double time, bool isRepeat = false, Key? place = null)
    {
        waitingKeys.Add(new KeyStroke(key, isDown, isRepeat));
        if (isRepeat)
            return;
        if (isDown)
            PressAsFinger(place ?? key, time);
        else
            LiftAsFinger(place ?? key, time);
    }

    public void FeedText(ReadOnlySpan<char> text) => waitingText.Append(text);

    public void FeedWheel(Vector2 notches) => waitingWheel += notches;

    public void FeedPointer(Vector2 position) => Pointer = position;

    /// <summary>Begins a frame with all that came since the last one.</summary>
    internal void Step()
    {
        StepFingers();
        StepKeys();
        BackPressed = WasPressed(Key.Escape) && !IsTyping;
        Wheel = waitingWheel;
        waitingWheel = default;
        TypedText = waitingText.Length == 0 ? "" : waitingText.ToString();
        waitingText.Clear();
    }

    private void PressAsFinger(Key key, double time)
    {
        if (IsTyping || KeyFingers?.PlaceOf(key) is not { } position)
            return;
        var finger = new Finger(FirstKeyFinger + (int)key, FingerPhase.Began, position, time);
        keyFingers.Add(finger);
        Feed(finger);
    }

    private void LiftAsFinger(Key key, double time)
    {
        var place = keyFingers.FindIndex(finger => finger.Index == FirstKeyFinger + (int)key);
        if (place < 0)
            return;
        Feed(keyFingers[place] with { Phase = FingerPhase.Ended, Time = time });
        keyFingers.RemoveAt(place);
    }

    private void StepFingers()
    {
        Fingers.Begin();
        foreach (var finger in waitingFingers)
            Fingers.Take(finger);
        fingerEvents.Clear();
        fingerEvents.AddRange(waitingFingers);
        waitingFingers.Clear();
    }

    private void StepKeys()
    {
        foreach (var key in changedKeys)
            keys[(int)key] &= KeyState.Down;
        changedKeys.Clear();
        foreach (var stroke in waitingKeys)
        {
            ref var state = ref keys[(int)stroke.Key];
            if (stroke.IsDown)
                state |= KeyState.Down | (stroke.IsRepeat ? KeyState.Repeated : KeyState.Pressed) | (IsCommandDown ? KeyState.Commanded : KeyState.None);
            else
                state = state & ~KeyState.Down | KeyState.Released;
            changedKeys.Add(stroke.Key);
        }
        waitingKeys.Clear();
    }

    private readonly record struct KeyStroke(Key Key, bool IsDown, bool IsRepeat);
}
