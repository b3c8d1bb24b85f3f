namespace Quadrille.Engine;

/// <summary>Shows a film below its object. The sound comes from the audio source beside it, if there is one.</summary>
public sealed class VideoPlayer : Component
{
    /// <summary>Seconds. The sound would crackle if a film that follows another clock were put right in every frame.</summary>
    private const double LargestLag = 0.05;

    private VideoClip? clip;
    private float playbackSpeed = 1;
    private Animator? picture;
    [NotCopied] private double time;
    [NotCopied] private bool isSeeking;

    /// <summary>How fast the sound runs; 0 while it waits.</summary>
    [NotCopied] private float soundSpeed;

    /// <summary>Another clip takes the place of the picture and stands at its start.</summary>
    public VideoClip? Clip
    {
        get => clip;
        set
        {
            clip = value;
            if (IsWorking)
                Build();
        }
    }

    public bool PlayOnEnable { get; set; } = true;

    public bool Loop { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the start of the film.</summary>
    public double Time => time;

    public double Length => clip?.Length ?? 0;

    public float PlaybackSpeed
    {
        get => playbackSpeed;
        set
        {
            playbackSpeed = Math.Max(0, value);
            Follow();
        }
    }

    public event Action? Started;

    /// <summary>Raised at the end of each pass.</summary>
    public event Action? EndReached;

    /// <summary>Raised in a frame after <see cref="Seek"/>.</summary>
    public event Action? SeekCompleted;

    private AudioSource? Sound => Object.Get<AudioSource>();

    /// <summary>Starts, or goes on after a pause.</summary>
    public void Play()
    {
        if (IsPlaying || !picture.IsAlive())
            return;
        if (time >= Length)
            Show(0);
        IsPlaying = true;
        Follow();
        Started?.Invoke();
    }

    public void Pause()
    {
        IsPlaying = false;
        Follow();
    }

    public void Seek(double seconds)
    {
        Show(Math.Clamp(seconds, 0, Length));
        isSeeking = true;
    }

    /// <summary>Follows another clock: goes and rests with it, and jumps only where it is too far from it.</summary>
    /// <param name="second">Where the film should be. Behind its end it stands still.</param>
    public void KeepTo(double second, float speed, bool isRunning)
    {
        PlaybackSpeed = speed;
        if (isRunning && second < Length)
            Play();
        else
            Pause();
        second = Math.Min(second, Length);
        if (Math.Abs(time - second) > LargestLag)
            Seek(second);
    }

    protected override void OnEnable()
    {
        if (!picture.IsAlive())
            Build();
        if (PlayOnEnable)
            Play();
    }

    protected override void OnStep()
    {
        if (isSeeking)
        {
            isSeeking = false;
            SeekCompleted?.Invoke();
        }
        if (!IsPlaying)
            return;
        Follow();
        time += Clock.Delta * playbackSpeed;
        if (time < Length)
            return;
        time = Length;
        if (Loop)
            Show(0);
        else
            Pause();
        EndReached?.Invoke();
    }

    protected override void OnDisable() => Pause();

    private void Build()
    {
        Pause();
        picture.OrNone()?.Object.Destroy();
        picture = clip?.Picture?.Copy(Object).Get<Animator>();
        if (Sound is { } sound)
            sound.Clip = clip?.Sound;
        time = 0;
        Follow();
    }

    private void Show(double second)
    {
        time = second;
        if (picture is { IsDestroyed: false, Clips: [var film, ..] })
            picture.Play(film.Name, (float)(second / Length));
        if (Sound is { } sound)
            sound.Time = second;
        // A sound that has ended before its film is heard again.
        soundSpeed = float.NaN;
    }

    /// <summary>The picture keeps to the game's time, which may stand still. Its sound has to be told.</summary>
    private void Follow()
    {
        if (picture.IsAlive())
            picture.Speed = IsPlaying ? playbackSpeed : 0;
        var speed = IsPlaying ? playbackSpeed * Clock.Scale : 0;
        if (Sound is not { IsWorking: true } sound)
        {
            // It may wake after the film, and then begins in the next frame.
            soundSpeed = 0;
            return;
        }
        if (speed == soundSpeed)
            return;
        soundSpeed = speed;
        if (speed == 0)
        {
            sound.Pause();
            return;
        }
        sound.Pitch = speed;
        if (time < sound.Clip?.Length)
            sound.Play();
    }
}
