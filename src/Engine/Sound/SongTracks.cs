namespace Quadrille.Engine;

/// <summary>The two tracks of a song: they start on the same sample and stay together through pauses, jumps and changes of speed.</summary>
/// <remarks>
/// The position runs from the very call that starts the song, and the sound keeps to it: it leaves out the few milliseconds
/// that the sound card needs before it is heard. A start with a lead-in leaves out nothing.
/// </remarks>
public sealed class SongTracks(AudioSource music, AudioSource voices)
{
    /// <summary>False plays the music alone; the voices' source is left as it is.</summary>
    public bool HasVoices { get; set; } = true;

    /// <summary>True from the start on, the lead-in included, until the last sample or a pause.</summary>
    public bool IsPlaying => music.IsPlaying;

    /// <summary>
    /// The second of the song that is heard in this frame. Only a jump turns it back, and after the last sample it stays at
    /// the length.
    /// </summary>
    public double Position => music.Time;

    /// <summary>What is left of the lead-in, in seconds of the song.</summary>
    public double LeadIn => music.SecondsUntilStart * Speed;

    /// <summary>Speed and height of the tone together; 1 is normal.</summary>
    public float Speed
    {
        get => music.Pitch;
        set
        {
            var (goesOn, leadIn) = (IsPlaying, LeadIn);
            Pause();
            music.Pitch = value;
            voices.Pitch = value;
            if (goesOn)
                Play(leadIn);
        }
    }

    /// <summary>Starts the song, or goes on after a pause.</summary>
    /// <param name="leadIn">Seconds of the song that pass in silence before it sounds.</param>
    public void Play(double leadIn = 0)
    {
        if (music.IsPlaying)
            return;
        var position = music.Clip is { } clip && Position < clip.Length ? Position : 0;
        var wait = leadIn > 0 ? leadIn / Speed : 0;
        var first = music.PrepareRun(position, wait);
        var second = HasVoices ? voices.PrepareRun(position, wait) : null;
        if (first != null)
            music.World.Audio.Start(first, second);
    }

    public void Pause()
    {
        music.Pause();
        if (HasVoices)
            voices.Pause();
    }

    /// <summary>Jumps to a second of the song, whether it plays or not. What is left of a lead-in isn't waited for.</summary>
    public void Seek(double position)
    {
        var goesOn = IsPlaying;
        Pause();
        music.Time = position;
        if (HasVoices)
            voices.Time = position;
        if (goesOn)
            Play();
    }

    /// <summary>The song's position at a moment of real time near this frame, given as a time stamp of the system's stopwatch.</summary>
    public double PositionAt(long timestamp) => PositionAtTime(music.World.Audio.TimeAt(timestamp));

    /// <summary>The song's position when <see cref="Mixer.Now"/> was or will be this: the way from a finger's time to the song.</summary>
    public double PositionAtTime(double time) => music.TimeAt(time);
}
