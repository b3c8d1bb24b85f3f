using Quadrille.Engine;

namespace Quadrille.Game.Play.Audio;

/// <summary>Listens to an audio source: how loud it is in each octave, and when it beats.</summary>
public sealed class AudioProcessor : Component
{
    public const int Bands = 12;

    private const int Bins = 1024;

    /// <summary>Entries of the levels; only the first <see cref="Bands"/> are used.</summary>
    private const int Levels = 102;

    /// <summary>The bands from the lowest up that carry the beat.</summary>
    private const int BeatBands = 6;

    /// <summary>How much louder than lately the lows must be to count as a beat.</summary>
    private const float BeatRise = 1.4f;
    private const float ShortestBeat = 0.2f;

    [NotCopied] private readonly float[] bins = new float[Bins];
    [NotCopied] private readonly float[] levels = new float[Levels];
    private float lately;
    private float sinceBeat;

    /// <summary>The source on this object, or else the song of the play.</summary>
    public AudioSource? audioSource;

    public event Action? onBeat;

    /// <summary>Raised in every frame in which the source plays. The array is the same each time.</summary>
    public event Action<float[]>? onSpectrum;

    protected override void OnStart() => audioSource ??= Object.Get<AudioSource>();

    protected override void OnStep()
    {
        var source = audioSource ?? GameController.THIS?.musicController.OrNone()?.musicPlayer.GetMusicSource();
        if (source is not { IsPlaying: true })
            return;
        source.GetSpectrum(bins, channel: 0, SpectrumWindow.BlackmanHarris);
        for (var band = 0; band < Bands; band++)
            levels[band] = Average(Bins >> (Bands - band), Bins >> (Bands - 1 - band));
        onSpectrum?.Invoke(levels);
        FindBeat();
    }

    private float Average(int first, int last)
    {
        last = Math.Min(last, Bins - 1);
        var sum = 0f;
        for (var bin = first; bin <= last; bin++)
            sum += bins[bin];
        return sum / (last - first + 1);
    }

    private void FindBeat()
    {
        var lows = 0f;
        for (var band = 0; band < BeatBands; band++)
            lows += levels[band];
        sinceBeat += Clock.Delta;
        if (lows > lately * BeatRise && sinceBeat > ShortestBeat)
        {
            sinceBeat = 0;
            onBeat?.Invoke();
        }
        lately += (lows - lately) * Math.Min(1, Clock.Delta * 3);
    }
}
