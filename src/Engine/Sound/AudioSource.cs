namespace Quadrille.Engine;

/// <summary>Plays one clip at a time, and any number of short sounds beside it.</summary>
/// <remarks>A source whose object is inactive is silent; it does not go on by itself when the object comes back.</remarks>
public sealed class AudioSource : Component
{
    private AudioClip? clip;
    private float volume = 1;
    private float pitch = 1;
    private bool isLoop;
    private bool isMuted;
    private bool isMusic;
    [NotCopied] private bool isCreated;
    [NotCopied] private bool isRunning;
    [NotCopied] private Voice? voice;

    /// <summary>Where the clip stands and goes; at rest its speed is 0.</summary>
    [NotCopied] private PlayLine line;
    [NotCopied] private double endFrame = double.PositiveInfinity;

    /// <summary>Another clip stops the one that plays and stands at its start.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            if (isCreated)
            {
                value?.Hold();
                clip?.LetGo();
            }
            clip = value;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Max(0, value);
            RefreshVolume();
        }
    }

    /// <summary>Silences the source and leaves its volume alone.</summary>
    public bool Mute
    {
        get => isMuted;
        set
        {
            isMuted = value;
            RefreshVolume();
        }
    }

    /// <summary>Follows the mixer's parameter <see cref="Mixer.MusicVolume"/>.</summary>
    public bool IsMusic
    {
        get => isMusic;
        set
        {
            isMusic = value;
            RefreshVolume();
        }
    }

    /// <summary>Speed and height of the tone together: 2 is twice as fast and an octave higher.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            var goesOn = IsClipPlaying;
            if (goesOn)
                Pause();
            pitch = Math.Clamp(value, 0, 64);
            if (goesOn)
                Run(Place, Math.Max(line.Anchor, Audio.HeardFrame), keepsToLine: true);
        }
    }

    public bool Loop
    {
        get => isLoop;
        set
        {
            line = line with { Start = Place, Anchor = Math.Max(line.Anchor, Audio.HeardFrame) };
            isLoop = value;
            if (voice != null)
                voice.IsLoop = value;
        }
    }

    /// <summary>The place in the clip that is heard in this frame, in seconds; after the last sample the clip's length.</summary>
    public double Time
    {
        get => clip == null ? 0 : Place / clip.SampleRate;
        set
        {
            if (clip == null)
                return;
            var place = Math.Clamp(value * clip.SampleRate, 0, clip.FrameCount);
            if (IsClipPlaying)
                Run(place, Audio.SoonestFrame, keepsToLine: false);
            else
                Rest(place);
        }
    }

    /// <summary>True while the clip or a one-shot sounds.</summary>
    public bool IsPlaying => IsClipPlaying || Audio.IsSounding(this);

    internal double SecondsUntilStart => isRunning ? Math.Max(0, line.Anchor - Audio.HeardFrame) / Mixer.SampleRate : 0;

    private Mixer Audio => World.Audio;

    private bool IsClipPlaying => isRunning && Audio.HeardFrame < endFrame && (isLoop || Place < clip!.FrameCount);

    private double Place => PlaceAt(Audio.HeardFrame);

    /// <summary>Starts the clip, or goes on after a pause. A clip that plays already plays on.</summary>
    public void Play() => PlayAt(0);

    /// <summary>Starts the clip, or goes on after a pause, exactly when <see cref="Mixer.Now"/> will be this.</summary>
    public void PlayAt(double time)
    {
        if (clip == null || !IsWorking || IsClipPlaying)
            return;
        Run(Place < clip.FrameCount ? Place : 0, Math.Max(time * Mixer.SampleRate, Audio.SoonestFrame), keepsToLine: false);
    }

    public void Pause()
    {
        if (isRunning)
            Rest(Place);
    }

    /// <summary>Silences the clip and all one-shots; the clip stands at its start.</summary>
    public void Stop()
    {
        Rest(0);
        Audio.Release(this);
    }

    /// <summary>Plays a short sound at a share of the source's volume. The source's own clip is left alone.</summary>
    public void PlayOneShot(AudioClip? sound, float share = 1)
    {
        if (sound == null || !IsWorking)
            return;
        var start = new PlayLine(0, Audio.SoonestFrame, StepOf(sound));
        Audio.Start(Audio.Prepare(this, sound, start, keepsToLine: false, share));
    }

    /// <summary>Plays a note out of a clip, beside all that sounds already. The source's own clip and pitch are left alone.</summary>
    public void PlayNote(AudioClip? sound, in SampledNote note, float share = 1)
    {
        if (sound == null || !IsWorking)
            return;
        var step = note.Pitch * sound.SampleRate / Mixer.SampleRate;
        var path = NotePath.Of(note, sound, step);
        Audio.Start(Audio.Prepare(this, sound, new PlayLine(path.Start, Audio.SoonestFrame, step), keepsToLine: false, share, path));
    }

    /// <summary>Ends the clip when <see cref="Mixer.Now"/> will be this; the next start forgets it.</summary>
    public void SetScheduledEnd(double time)
    {
        endFrame = time * Mixer.SampleRate;
        if (voice != null)
            voice.ReleaseFrame = endFrame;
    }

    /// <summary>The strength of the frequencies from 0 to half the sample rate in what the clip plays now, whatever the volume.</summary>
    /// <param name="bins">A power of two; a full-scale tone reads 1.</param>
    public void GetSpectrum(Span<float> bins, int channel, SpectrumWindow window)
    {
        if (IsClipPlaying && clip!.Samples is { } samples)
            Audio.Spectrum.Measure(samples, (long)Place, isLoop, channel, window, bins);
        else
            bins.Clear();
    }

    protected override void OnCreate()
    {
        isCreated = true;
        clip?.Hold();
    }

    protected override void OnDisable() => Stop();

    protected override void OnDestroy() => clip?.LetGo();

    internal double TimeAt(double mixSecond) => clip == null ? 0 : PlaceAt(mixSecond * Mixer.SampleRate) / clip.SampleRate;

    /// <summary>Lets the clip run from a second on, now or after a wait; it sounds once the mixer gets the voice.</summary>
    internal Voice? PrepareRun(double second, double wait)
    {
        if (clip == null || !IsWorking || second >= clip.Length)
            return null;
        return Prepare(second * clip.SampleRate, Audio.HeardFrame + wait * Mixer.SampleRate, keepsToLine: true);
    }

    internal float GainOf(Voice sounding) => isMuted || Audio.IsMuted ? 0 : volume * sounding.Share * (isMusic ? Audio.MusicGain : 1);

    internal void Forget(Voice ended)
    {
        if (voice == ended)
            voice = null;
    }

    private double PlaceAt(double mixFrame)
    {
        if (clip == null)
            return 0;
        var place = line.PlaceAt(Math.Min(mixFrame, endFrame));
        return isLoop ? place % clip.FrameCount : Math.Min(place, clip.FrameCount);
    }

    private double StepOf(AudioClip sound) => (double)pitch * sound.SampleRate / Mixer.SampleRate;

    private void Run(double place, double anchor, bool keepsToLine) => Audio.Start(Prepare(place, anchor, keepsToLine));

    private Voice Prepare(double place, double anchor, bool keepsToLine)
    {
        ReleaseVoice();
        endFrame = double.PositiveInfinity;
        line = new PlayLine(place, anchor, StepOf(clip!));
        isRunning = true;
        voice = Audio.Prepare(this, clip!, line, keepsToLine, share: 1);
        voice.IsLoop = isLoop;
        return voice;
    }

    private void Rest(double place)
    {
        ReleaseVoice();
        endFrame = double.PositiveInfinity;
        line = new PlayLine(place, 0, 0);
        isRunning = false;
    }

    private void ReleaseVoice()
    {
        if (voice != null)
            voice.IsReleased = true;
        voice = null;
    }

    private void RefreshVolume() => Audio.RefreshVolume(this);
}
