using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

/// <summary>A game with a sound card and a stopwatch that a test moves by hand, and hears what comes out.</summary>
internal sealed class SoundRoom : HandCard
{
    public const int Rate = Mixer.SampleRate;

    /// <summary>Frames by which the limiter holds the sound back.</summary>
    public const int Delay = 64;

    public SoundRoom()
    {
        Log.Written += (_, line) => Lines.Add(line);
        World = new World(new WorldOptions { FaultsThrow = true, SoundCard = this, Time = this, Log = Log });
        WaitForCard();
    }

    public World World { get; }

    public Log Log { get; } = new();

    public List<string> Lines { get; } = [];

    public AudioSource MakeSource(AudioClip? clip = null)
    {
        var source = new SceneObject("source").Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    public void WaitForCard() => Join(World);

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
            Wait((double)Buffer / Rate);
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
