namespace Quadrille.Engine;

/// <summary>All the times of one running game; seconds throughout.</summary>
public sealed class Clock
{
    /// <summary>Length of a fixed step.</summary>
    public const float FixedStep = 0.02f;

    private readonly TimeProvider time;
    private double fixedRest;

    internal Clock(TimeProvider time) => this.time = time;

    /// <summary>Date and time where the player is. It may jump: no length is measured with it.</summary>
    public DateTime LocalTime => time.GetLocalNow().DateTime;

    /// <summary>How fast game time passes: 1 is normal, 0 stands still.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Length of this frame in game time.</summary>
    public float Delta { get; private set; }

    /// <summary>Length of this frame in real time.</summary>
    public float UnscaledDelta { get; private set; }

    /// <summary>Game time since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Real time since the start.</summary>
    public double RealNow { get; private set; }

    /// <summary>Game time at which the present scene became active.</summary>
    public double SceneStart { get; private set; }

    /// <summary>Game time since the present scene became active.</summary>
    public float SinceSceneLoad => (float)(Now - SceneStart);

    /// <summary>Number of the running frame, from 1.</summary>
    public long Frame { get; private set; }

    internal void Advance(double realSeconds)
    {
        Frame++;
        UnscaledDelta = (float)realSeconds;
        Delta = (float)(realSeconds * Scale);
        RealNow += realSeconds;
        Now += realSeconds * Scale;
        fixedRest += realSeconds * Scale;
    }

    internal bool TakeFixedStep()
    {
        if (fixedRest < FixedStep)
            return false;
        fixedRest -= FixedStep;
        return true;
    }

    internal void MarkSceneStart() => SceneStart = Now;
}
