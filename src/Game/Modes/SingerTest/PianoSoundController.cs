using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Sounds notes at their pitch: from a sound font, or from one sample for each lane.</summary>
/// <remarks>Any number of notes sound together, then softer; each fades by itself when its length is over.</remarks>
public sealed class PianoSoundController : SingletonComponent<PianoSoundController>
{
    private static readonly int[] defaultInstOffsets = [60, 62, 64, 66];

    /// <summary>Sounds in place of a sample that is missing.</summary>
    public AudioClip? Instrument1;

    /// <summary>One sample for each lane.</summary>
    public List<AudioClip?> customInstruments = [];

    /// <summary>The keys of the sound font, from the lowest up.</summary>
    public List<SFZItem> sfzItems = [];

    /// <summary>Seconds that a note of a sound font lasts at least.</summary>
    public float minLength = 0.3f;

    private readonly List<double> ends = [];
    private AudioSource source = null!;

    /// <summary>The sound font's samples. While there is one, it sounds every note.</summary>
    public AudioClip? SfzClip
    {
        get => source.Clip;
        private set => source.Clip = value;
    }

    /// <summary>For each lane the note at which its sample sounds as it was recorded.</summary>
    public IReadOnlyList<int> InstOffsets { get; private set; } = [48, 50, 52, 54];

    /// <summary>Takes a sound font, or with no clip puts the present one away.</summary>
    /// <param name="regions">Where its keys lie; without a text those known stay.</param>
    public void SetSoundFount(AudioClip? clip, TextAsset? regions)
    {
        SfzClip = clip;
        if (regions == null)
            return;
        sfzItems = SFZItem.ReadAll(regions.Text);
        World.Log.Info("Sfz item count " + sfzItems.Count);
    }

    /// <param name="offsets">Four notes; any other number of them stands for the usual ones.</param>
    public void SetInstOffsets(IReadOnlyList<int> offsets) =>
        InstOffsets = offsets.Count == defaultInstOffsets.Length ? [.. offsets] : defaultInstOffsets;

    /// <summary>Sounds one note at once.</summary>
    /// <param name="length">Seconds until it fades.</param>
    /// <param name="clip">The sample, unless there is a sound font.</param>
    /// <param name="instrument">The sample's lane.</param>
    public void PlaySound(int note, float length, float volume, AudioClip? clip, int instrument)
    {
        if (SfzClip == null)
            Play(clip, new SampledNote { Pitch = Math.Pow(2, (note - InstOffsets[instrument]) / 12.0), Length = length }, volume);
        else if (FindNearest(note) is { } region)
            Play(SfzClip, region.MakeNote(note, length <= 0.01f ? minLength : length), volume);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        source = Object.Add<AudioSource>();
    }

    /// <summary>Sounds a note beside those that still sound, all of them so soft that together they are as loud as one.</summary>
    private void Play(AudioClip? clip, in SampledNote note, float volume)
    {
        var now = World.Audio.Now;
        var sounding = 1.0;
        for (var i = ends.Count - 1; i >= 0; i--)
        {
            if (ends[i] <= now)
                ends.RemoveAt(i);
            else
                sounding += Math.Min(1, (ends[i] - now) / note.Fade);
        }
        ends.Add(now + note.Length + note.Fade);
        source.Volume = (float)(1 / Math.Sqrt(sounding));
        source.PlayNote(clip, note, volume);
    }

    private SFZItem? FindNearest(int note)
    {
        SFZItem? nearest = null;
        foreach (var item in sfzItems)
        {
            if (nearest == null || Math.Abs(item.key - note) < Math.Abs(nearest.key - note))
                nearest = item;
        }
        return nearest;
    }
}
