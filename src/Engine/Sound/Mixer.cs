namespace Quadrille.Engine;

/// <summary>Everything that sounds in one game, and the clock that the ear hears.</summary>
/// <remarks>
/// The sound card pulls the mix on a thread of its own, so a slow frame can't make the music stutter. Without a card the
/// mix passes unheard, driven by the time of the frames: the same clock, exact and repeatable.
/// </remarks>
public sealed class Mixer : IDisposable
{
    /// <summary>Frames of the mix in a second.</summary>
    public const int SampleRate = 48000;

    /// <summary>Name of the parameter that turns down all sources marked as music: 0 dB is full, −80 silent.</summary>
    public const string MusicVolume = "Music Volume";

    private const float SilentDecibels = -80;

    private readonly Mixdown mixdown = new();
    private readonly List<Voice> voices = [];
    private readonly Stack<Voice> idleVoices = new();
    private readonly TimeProvider time;
    private readonly CardLink? card;
    private long frameBegan;
    private float musicDecibels;
    private bool isMuted;

    internal Mixer(ISoundCard? card, Log log, TimeProvider time)
    {
        this.time = time;
        this.card = card == null ? null : new CardLink(card, mixdown, log, time);
    }

    /// <summary>Seconds of the mix that the player has heard when this frame began. It moves every frame and never goes back.</summary>
    public double Now => HeardFrame / SampleRate;

    /// <summary>True while a sound card plays, false in silence.</summary>
    public bool IsAudible => card is { IsPlaying: true };

    /// <summary>True when the game has ended and its sound card hangs: only the end of the process gets rid of it.</summary>
    public bool IsStuck => card is { IsStuck: true };

    /// <summary>All that plays or waits for its start; what fades out has left.</summary>
    public IEnumerable<Sounding> Sounds => voices.Where(static voice => !voice.IsReleased && !voice.HasEnded)
        .Select(voice => new Sounding(voice.Clip!, voice.Volume, voice.IsLoop, (HeardFrame - voice.Line.Anchor) / SampleRate));

    /// <summary>Lets everything go on unheard.</summary>
    public bool IsMuted
    {
        get => isMuted;
        set
        {
            isMuted = value;
            RefreshVolumes();
        }
    }

    /// <summary>1 while the sum of all sounds fits; where it would clip, what it is turned down to.</summary>
    public float PeakGain => mixdown.PeakGain;

    internal double HeardFrame { get; private set; }

    /// <summary>The frame at which a sound that starts now can come in.</summary>
    internal double SoonestFrame => IsAudible ? mixdown.NextFrame : HeardFrame;

    internal Spectrum Spectrum { get; } = new();

    internal float MusicGain => musicDecibels <= SilentDecibels ? 0 : MathF.Pow(10, musicDecibels / 20);

    /// <summary>What <see cref="Now"/> is or was at a moment given as a time stamp of the system's stopwatch.</summary>
    public double TimeAt(long timestamp) => Now + time.GetElapsedTime(frameBegan, timestamp).TotalSeconds;

    /// <summary>Sets a parameter by name; false when there is none of that name.</summary>
    public bool SetParameter(string name, float value)
    {
        if (name != MusicVolume)
            return false;
        musicDecibels = value;
        RefreshVolumes();
        return true;
    }

    public float GetParameter(string name) => name == MusicVolume ? musicDecibels : 0;

    public void Dispose() => card?.Dispose();

    /// <summary>Moves the clock on to the moment at which this frame begins.</summary>
    internal void BeginFrame(double realSeconds)
    {
        frameBegan = time.GetTimestamp();
        HeardFrame = FindHeardFrame(realSeconds);
        card?.Step(Now);
        if (!IsAudible)
            mixdown.TryPass((int)Math.Max(0, Math.Ceiling(HeardFrame) - mixdown.NextFrame));
        TakeBackVoices();
    }

    /// <summary>Prepares a run of a clip; it sounds once it is given to <see cref="Start"/>.</summary>
    internal Voice Prepare(AudioSource source, AudioClip clip, PlayLine line, bool keepsToLine, float share, NotePath? note = null)
    {
        var voice = idleVoices.Count > 0 ? idleVoices.Pop() : new Voice();
        voice.Prepare(source, clip, line, keepsToLine, share, note);
        voice.Volume = source.GainOf(voice);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Lets a voice sound, or two that begin on the same sample.</summary>
    internal void Start(Voice voice, Voice? twin = null) => mixdown.Add(voice, twin);

    internal void Release(AudioSource source)
    {
        foreach (var voice in voices)
        {
            if (voice.Source == source)
                voice.IsReleased = true;
        }
    }

    internal void RefreshVolume(AudioSource source)
    {
        foreach (var voice in voices)
        {
            if (voice.Source == source)
                voice.Volume = source.GainOf(voice);
        }
    }

    internal bool IsSounding(AudioSource source)
    {
        foreach (var voice in voices)
        {
            if (voice.Source == source && !voice.IsReleased)
                return true;
        }
        return false;
    }

    private void RefreshVolumes()
    {
        foreach (var voice in voices)
            voice.Volume = voice.Source!.GainOf(voice);
    }

    private double FindHeardFrame(double realSeconds)
    {
        if (card is not { IsPlaying: true })
            return HeardFrame + realSeconds * SampleRate;
        var heard = card.ReadHeardSecond() * SampleRate;
        // Before the first pull the card has no clock yet. And nobody hears what is not mixed: a card that hangs stands still.
        heard = double.IsNaN(heard) ? HeardFrame + realSeconds * SampleRate : heard;
        return Math.Max(HeardFrame, Math.Min(heard, mixdown.NextFrame));
    }

    private void TakeBackVoices()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            if (!voice.HasEnded)
                continue;
            voice.Source!.Forget(voice);
            voice.Clear();
            voices.RemoveAt(i);
            idleVoices.Push(voice);
        }
    }
}
