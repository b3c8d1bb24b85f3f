using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>Tells the game what happened at the window, in the game's own terms.</summary>
internal sealed class InputFeeder(World world, EventTap events)
{
    private const int MouseFinger = 0;
    private const int FirstTouchFinger = 1;
    private const int LeftButton = 1;
    private const int AltHeld = 0x300;

    /// <summary>For so long after the window has changed, the system moves the mouse in it and not the player.</summary>
    private const double SettleSeconds = 0.25;

    /// <summary>The touches on the screen by finger; 0 where none is.</summary>
    private readonly long[] touches = new long[10];
    private PictureArea picture;
    private Vector2 surfaceSize;
    private float surfaceScale = 1;
    private double mouseSeenAt;

    /// <summary>The button may have been let go in another window. Until it is so in this one, the system library takes it for pressed and tells of no other press.</summary>
    private bool isMouseLost;
    private bool wasMouseDown;

    /// <summary>Raised when the player asks for the whole screen, or for a window again.</summary>
    public event Action? FullScreenAsked;

    /// <summary>Tells where the game's picture lies on the surface that it is drawn on, and how large that is for the window.</summary>
    public void Fit(PictureArea newPicture, Vector2 newSurfaceSize, float newSurfaceScale)
    {
        picture = newPicture;
        surfaceSize = newSurfaceSize;
        surfaceScale = newSurfaceScale;
    }

    /// <param name="soundTime">The moment on the clock of the sound.</param>
    public void Feed(in SdlEvent happened, double soundTime)
    {
        switch (happened.Type)
        {
            case SdlEventType.KeyDown or SdlEventType.KeyUp:
                FeedKey(happened, soundTime);
                break;
            case SdlEventType.Text:
                FeedText(happened);
                break;
            case SdlEventType.MouseWheel:
                world.Input.FeedWheel(new Vector2(happened.WheelX, happened.WheelY));
                break;
            case >= SdlEventType.MouseMoved and <= SdlEventType.MouseUp when happened.Mouse != SdlEvent.MouseFromTouch:
                FeedMouse(happened, soundTime);
                break;
            case >= SdlEventType.FingerDown and <= SdlEventType.FingerMoved when Sdl.SDL_GetTouchDeviceType(happened.TouchScreen) == 0:
                FeedTouch(happened, soundTime);
                break;
        }
    }

    /// <summary>Takes text only while a field has the keyboard: otherwise an input method would open its word window over the keys of a play.</summary>
    public void FollowTyping()
    {
        if (world.Input.IsTyping == (Sdl.SDL_IsTextInputActive() != 0))
            return;
        if (world.Input.IsTyping)
            Sdl.SDL_StartTextInput();
        else
            Sdl.SDL_StopTextInput();
    }

    /// <summary>Another window has the mouse now.</summary>
    public void LoseMouse()
    {
        // One that presses nothing stays where it is: a sight that keys have moved would jump to it.
        if ((Sdl.SDL_GetMouseState(out _, out _) & LeftButton) == 0)
            return;
        isMouseLost = wasMouseDown = true;
        FeedFinger(MouseFinger, FingerPhase.Cancelled, world.Input.Pointer, world.Audio.Now);
    }

    /// <summary>Sees the first press after the mouse was lost.</summary>
    public void FollowMouse()
    {
        if (!isMouseLost)
            return;
        isMouseLost = (Sdl.SDL_GetMouseState(out _, out _) & LeftButton) != 0;
        var isDown = isMouseLost && (Sdl.SDL_GetGlobalMouseState(out _, out _) & LeftButton) != 0;
        if (isDown && !wasMouseDown && world.Screen.HasFocus)
            FeedFinger(MouseFinger, FingerPhase.Began, world.Input.Pointer, world.Audio.Now);
        wasMouseDown = isDown;
    }

    private void FeedKey(in SdlEvent happened, double soundTime)
    {
        var key = KeyTable.Find(happened.Keycode, happened.Scancode);
        var isDown = happened.Type == SdlEventType.KeyDown;
        var isRepeat = happened.KeyRepeats != 0;
        var asksForFullScreen = key == Key.F11 || (key == Key.Enter && (happened.Modifiers & AltHeld) != 0);
        if (asksForFullScreen && isDown && !isRepeat)
            FullScreenAsked?.Invoke();
        else if (!asksForFullScreen && key != Key.None)
            world.Input.FeedKey(key, isDown, soundTime, isRepeat, KeyTable.FindPlace(happened.Keycode, happened.Scancode));
    }

    private unsafe void FeedText(SdlEvent happened)
    {
        var bytes = MemoryMarshal.CreateReadOnlySpanFromNullTerminated(happened.Text);
        world.Input.FeedText(Encoding.UTF8.GetString(bytes));
    }

    private void FeedMouse(in SdlEvent happened, double soundTime)
    {
        var position = ToPicture(new Vector2(happened.MouseX, happened.MouseY) * surfaceScale);
        // The system also tells where the mouse is once the window has changed, or nothing covers it any more: nobody has moved it then.
        var rests = mouseSeenAt < events.WindowChangedAt + SettleSeconds || position == world.Input.Pointer;
        mouseSeenAt = EventTap.Now;
        world.Input.FeedPointer(position);
        if (happened.Type == SdlEventType.MouseMoved)
            FeedFinger(MouseFinger, rests ? FingerPhase.Stationary : FingerPhase.Moved, position, soundTime);
        else if (happened.MouseButton == LeftButton)
            FeedFinger(MouseFinger, happened.Type == SdlEventType.MouseDown ? FingerPhase.Began : FingerPhase.Ended, position, soundTime);
    }

    private void FeedTouch(in SdlEvent happened, double soundTime)
    {
        // Touches are numbered from 0 by some systems, and 0 stands for a free place here.
        var touch = happened.Finger + 1;
        var place = Array.IndexOf(touches, touch);
        if (happened.Type == SdlEventType.FingerDown && place < 0)
            place = Array.IndexOf(touches, 0);
        if (place < 0)
            return;
        touches[place] = happened.Type == SdlEventType.FingerUp ? 0 : touch;
        var phase = happened.Type switch
        {
            SdlEventType.FingerDown => FingerPhase.Began,
            SdlEventType.FingerUp => FingerPhase.Ended,
            _ => FingerPhase.Moved,
        };
        FeedFinger(FirstTouchFinger + place, phase, ToPicture(new Vector2(happened.FingerX, happened.FingerY) * surfaceSize), soundTime);
    }

    private void FeedFinger(int index, FingerPhase phase, Vector2 position, double soundTime)
    {
        var isBeside = Camera.Main?.IsWide != true && !new Bounds(Vector2.Zero, new Vector2(picture.Width, picture.Height)).Contains(position);
        if (phase != FingerPhase.Began || !isBeside)
            world.Input.Feed(new Finger(index, phase, position, soundTime));
    }

    private Vector2 ToPicture(Vector2 surface) => new(surface.X - picture.X, picture.Y + picture.Height - surface.Y);
}
