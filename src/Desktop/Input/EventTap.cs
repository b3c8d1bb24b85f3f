using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quadrille.Desktop;

/// <summary>Catches the window's events as the system hands them over, each with the moment at which it happened.</summary>
/// <remarks>MonoGame itself only tells what is pressed when a frame begins, which loses quick taps and all moments.</remarks>
internal sealed unsafe class EventTap : IDisposable
{
    private readonly List<TappedEvent> caught = [];
    private readonly EventMoments moments = new();
    private readonly GCHandle self;
    private uint? nativeStamp;

    public EventTap()
    {
        self = GCHandle.Alloc(this);
        Sdl.SDL_EventState(SdlEventType.Native, state: 1);
        Sdl.SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
    }

    /// <summary>Raised at once when the system begins (true) or ends to hold the program up: until then no frame runs.</summary>
    public event Action<bool>? HeldUp;

    public KeyboardWatch Keyboard { get; } = new();

    /// <summary>When the window last moved or changed its size. The system may tell before that where in it the mouse is now.</summary>
    public double WindowChangedAt { get; private set; }

    /// <summary>What came since the last <see cref="Clear"/>, in order.</summary>
    public List<TappedEvent> Events => caught;

    /// <summary>Seconds on the clock by which moments are given.</summary>
    public static double Now => (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;

    /// <summary>Has the system hand over what is there. The more often, the closer the moments.</summary>
    public void Pump()
    {
        var start = Now;
        Keyboard.Look();
        Sdl.SDL_PumpEvents();
        moments.NothingBefore(start);
    }

    public void Clear() => caught.Clear();

    public void Dispose()
    {
        Sdl.SDL_DelEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Watch(nint tap, SdlEvent* happened)
    {
        ((EventTap)GCHandle.FromIntPtr(tap).Target!).Catch(*happened);
        return 0;
    }

    private void Catch(in SdlEvent happened)
    {
        switch (happened.Type)
        {
            case SdlEventType.Native:
                nativeStamp = NativeMessage.StampOf(happened.NativeMessage);
                if (NativeMessage.HoldsUp(happened.NativeMessage) is { } isHeld)
                    HeldUp?.Invoke(isHeld);
                Keyboard.Follow(happened.NativeMessage);
                break;
            case SdlEventType.Window:
            case >= SdlEventType.KeyDown and <= SdlEventType.MouseWheel:
            case >= SdlEventType.FingerDown and <= SdlEventType.FingerMoved:
                if (happened.IsNewPlace)
                    WindowChangedAt = Now;
                caught.Add(new TappedEvent(happened, moments.Find(Now, nativeStamp)));
                break;
        }
    }
}

/// <param name="Moment">Seconds on the clock of <see cref="EventTap.Now"/>.</param>
internal readonly record struct TappedEvent(SdlEvent Event, double Moment);
