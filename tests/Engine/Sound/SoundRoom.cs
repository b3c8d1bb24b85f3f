using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

/// <summary>A game with a sound card and a stopwatch that a test moves by hand, and hears what comes out.</summary>
internal sealed class SoundRoom : TimeProvider, ISoundCard
{
    public const int Rate = Mixer.SampleRate;

    /// <summary>What the card asks for at once.</summary>
    public const int Buffer = 512;

    /// <summary>Frames by which the limiter holds the sound back.</summary>
    public const int Delay = 64;

    private FillSound? fill;
    private double now = 1000;

    public SoundRoom()
    {
        Log.Written += (_, line) => Lines.Add(line);
        World = new World(new WorldOptions { FaultsThrow = true, SoundCard = this, Time = this, Log = Log });
        WaitForCard();
    }

    public World World { get; }

    public Log Log { get; } = new();

    public List<string> Lines { get; } = [];

    /// <summary>Whether a card can be opened.</summary>
    public bool HasCard { get; set; } = true;

    public bool IsRunning { get; set; }

    public double Latency => 0.02;

    public override long TimestampFrequency => 1_000_000_000;

    public override long GetTimestamp() => (long)(now * TimestampFrequency);

    public bool TryStart(FillSound fillSound)
    {
        fill = fillSound;
        IsRunning = HasCard;
        return HasCard;
    }

    public void Stop() => IsRunning = false;

    public void Dispose() => Stop();

    public AudioSource MakeSource(AudioClip? clip = null)
    {
        var source = new SceneObject("source").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    public void Wait(double seconds) => now += seconds;

    /// <summary>Lets the game notice that there is a card.</summary>
    public void WaitForCard() => SpinWait.SpinUntil(() =>
    {
        World.Step(0);
        // A try that came too early is repeated only after a while.
        if (IsRunning)
            Ask(new float[Buffer * 2]);
        else
            Wait(1);
        return World.Audio.IsAudible;
    });

    /// <summary>Lets the card ask once, now.</summary>
    public void Ask(Span<float> stereo) => fill!(stereo);

    /// <summary>Hears the left side for a while. The game's frames go on beside it, one for each buffer.</summary>
    public float[] Hear(double seconds)
    {
        var heard = new List<float>();
        Span<float> stereo = stackalloc float[Buffer * 2];
        for (var buffers = (int)Math.Ceiling(seconds * Rate / Buffer); buffers > 0; buffers--)
        {
            Ask(stereo);
            for (var i = 0; i < stereo.Length; i += 2)
                heard.Add(stereo[i]);
            now += (double)Buffer / Rate;
            World.Step((double)Buffer / Rate);
        }
        return [.. heard];
    }

    public static AudioClip Tone(double hertz, double seconds, float volume = 0.5f, int rate = Rate)
    {
        var samples = new float[(int)(seconds * rate)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = volume * (float)Math.Sin(2 * Math.PI * hertz * i / rate);
        return new AudioClip("tone", 1, rate, samples);
    }
}
