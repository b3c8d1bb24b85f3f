namespace Quadrille.Engine;

/// <summary>A running change of something over time, as its maker holds it.</summary>
/// <remarks>The handle may be kept for ever: once the tween is over it does nothing. The default value is such a one.</remarks>
public readonly struct Tween
{
    private readonly Motion? motion;
    private readonly int generation;

    internal Tween(Motion motion)
    {
        this.motion = motion;
        generation = motion.Generation;
    }

    public bool IsRunning => Live is { IsRunning: true };

    internal Motion? Live => motion != null && motion.Generation == generation ? motion : null;

    /// <summary>Without this call a tween is fast at first and slows down (<see cref="Ease.OutQuad"/>).</summary>
    public Tween SetEase(Ease ease)
    {
        if (Live is Sequence)
            throw new InvalidOperationException("A sequence has no ease of its own: set it on its parts.");
        if (Live is { } live)
            live.Ease = ease;
        return this;
    }

    /// <summary>Waits before the first loop. The start value is read after that.</summary>
    public Tween SetDelay(float seconds)
    {
        if (Live is { } live)
            live.Delay = seconds;
        return this;
    }

    /// <summary>Runs several times; -1 is without end.</summary>
    public Tween SetLoops(int loops, LoopKind kind = LoopKind.Restart)
    {
        if (kind != LoopKind.Restart && Live is Sequence)
            throw new InvalidOperationException("A sequence can't run backwards: append the way back to it.");
        if (Live is { } live)
            (live.Loops, live.LoopKind) = (loops, kind);
        return this;
    }

    /// <summary>A second name, beside the target, by which <see cref="Tweens.Kill"/> finds it.</summary>
    public Tween SetId(object id)
    {
        if (Live is { } live)
            live.Id = Tweens.AsTarget(id);
        return this;
    }

    /// <summary>Runs on while the game is slowed or stands still.</summary>
    public Tween SetRealTime()
    {
        if (Live is { IsRealTime: false } live)
        {
            live.IsRealTime = true;
            live.StartedAt = World.Current.Clock.RealNow;
        }
        return this;
    }

    /// <summary>Called when the tween has reached its end, not when it is killed on the way.</summary>
    public Tween OnDone(Action action)
    {
        Live?.AddDone(action);
        return this;
    }

    /// <summary>Ends the tween where it is, or at its end value when it is to complete.</summary>
    public void Kill(bool complete = false) => Live?.Kill(complete);

    /// <summary>Begins again from the start value.</summary>
    public void Restart()
    {
        if (Live is not { IsRunning: true, IsPart: false } live)
            return;
        var clock = World.Current.Clock;
        live.StartedAt = live.IsRealTime ? clock.RealNow : clock.Now;
        live.Rewind();
    }
}
