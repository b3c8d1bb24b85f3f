namespace Quadrille.Engine;

/// <summary>Shows a row of sprites one after another on whatever of its object shows one.</summary>
public class FrameAnimation : Component
{
    private Sprite[] frames = [];
    private double time;
    private int shown;

    /// <summary>May be swapped while it plays: it goes on with the same frame number.</summary>
    public Sprite[] Frames
    {
        get => frames;
        set
        {
            frames = value;
            if (IsPlaying)
                Show(shown);
        }
    }

    /// <summary>0 or less stands still.</summary>
    public float FramesPerSecond { get; set; } = 12;

    /// <summary>Starts again after the last frame; otherwise the last one stays.</summary>
    public bool Loop { get; set; } = true;

    /// <summary>Plays from the first frame whenever the object or component comes on.</summary>
    public bool PlayOnEnable { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>Raised when an animation without loop has shown its last frame to the end.</summary>
    public event Action? Ended;

    /// <summary>Plays from the first frame.</summary>
    public virtual void Play()
    {
        time = 0;
        IsPlaying = true;
        Show(0);
    }

    /// <summary>Halts on the last frame.</summary>
    public void Stop()
    {
        IsPlaying = false;
        Show(frames.Length - 1);
    }

    /// <summary>Puts one frame on the object's pictures; beyond the last it counts on from the first.</summary>
    public void Show(int index)
    {
        if (frames.Length == 0)
            return;
        shown = index;
        var sprite = frames[index % frames.Length];
        for (var i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is IPictured picture)
                picture.Sprite = sprite;
        }
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnStep()
    {
        if (!IsPlaying || frames.Length == 0 || FramesPerSecond <= 0)
            return;
        time += Clock.Delta;
        var index = (int)(time * FramesPerSecond);
        if (!Loop && index >= frames.Length)
        {
            Stop();
            Ended?.Invoke();
        }
        else if (index != shown)
        {
            Show(index);
        }
    }
}
