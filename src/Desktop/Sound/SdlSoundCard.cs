using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>The computer's sound card, which pulls the mix on a thread of its own.</summary>
internal sealed unsafe class SdlSoundCard : ISoundCard
{
    private const uint AudioPart = 0x10;
    private const ushort FloatSamples = 0x8120;

    /// <summary>Stereo pairs that the card asks for at a time: 11 ms.</summary>
    private const ushort BufferLength = 512;

    private const int Playing = 1;

    /// <summary>Plays to nobody and runs too fast: the game's own silent clock is better.</summary>
    private const string SilentDriver = "dummy";

    private FillSound? fill;
    private GCHandle self;
    private volatile uint device;
    private bool hasSystem;

    public bool IsRunning => device != 0 && Sdl.SDL_GetAudioDeviceStatus(device) == Playing;

    /// <summary>One buffer plays while the next one is filled.</summary>
    public double Latency => 2.0 * BufferLength / Mixer.SampleRate;

    /// <summary>
    /// Left to itself, PulseAudio holds one buffer at a time, and the sound breaks off whenever the machine has other work: now it holds three.
    /// Call this before the game has threads of its own, which may read the environment.
    /// </summary>
    public static void AskForSpareBuffers() => Sdl.SDL_setenv("PULSE_LATENCY_MSEC", "32", overwrite: 0);

    public bool TryStart(FillSound fill)
    {
        Stop();
        // Starting the system anew finds cards that have come since.
        if (Sdl.SDL_InitSubSystem(AudioPart) != 0)
            return false;
        hasSystem = true;
        if (HasCard)
            Open(fill);
        if (device == 0)
            Stop();
        return device != 0;
    }

    public void Stop()
    {
        if (device != 0)
            Sdl.SDL_CloseAudioDevice(device);
        device = 0;
        if (hasSystem)
            Sdl.SDL_QuitSubSystem(AudioPart);
        hasSystem = false;
        if (self.IsAllocated)
            self.Free();
    }

    public void Dispose() => Stop();

    /// <summary>Trying to open a card where there is none would fill the console with complaints of the system.</summary>
    private static bool HasCard =>
        Marshal.PtrToStringUTF8(Sdl.SDL_GetCurrentAudioDriver()) != SilentDriver && Sdl.SDL_GetNumAudioDevices(isCapture: 0) != 0;

    private void Open(FillSound fill)
    {
        this.fill = fill;
        self = GCHandle.Alloc(this);
        var wanted = new SdlAudioSpec
        {
            Rate = Mixer.SampleRate,
            Format = FloatSamples,
            Channels = 2,
            Samples = BufferLength,
            Callback = &Fill,
            Data = GCHandle.ToIntPtr(self),
        };
        device = Sdl.SDL_OpenAudioDevice(null, isCapture: 0, wanted, out _, allowedChanges: 0);
        if (device != 0)
            Sdl.SDL_PauseAudioDevice(device, isPaused: 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint card, float* samples, int byteCount) =>
        ((SdlSoundCard)GCHandle.FromIntPtr(card).Target!).fill!(new Span<float>(samples, byteCount / sizeof(float)));
}

/// <summary>What is asked of the card, as the system library lays it out.</summary>
[StructLayout(LayoutKind.Sequential)]
internal unsafe struct SdlAudioSpec
{
    public int Rate;
    public ushort Format;
    public byte Channels;
    public byte Silence;
    public ushort Samples;
    public ushort Padding;
    public uint Size;
    public delegate* unmanaged[Cdecl]<nint, float*, int, void> Callback;
    public nint Data;
}
