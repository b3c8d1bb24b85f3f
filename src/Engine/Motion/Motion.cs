namespace Quadrille.Engine;

/// <summary>The work behind one <see cref="Tween"/>. Objects of this kind are used again and again.</summary>
internal abstract class Motion
{
    private IMortal? life;
    private Action? done;
    private MotionState state;
    private bool hasBegun;

    /// <summary>Grows with each use, so that handles of earlier uses can tell.</summary>
    public int Generation { get; private set; }

    public object Target { get; private set; } = "";

    public object? Id { get; set; }

    public float Delay { get; set; }

    /// <summary>Seconds of one loop.</summary>
    public float Length { get; protected set; }

    /// <summary>How often it runs; below 0 without end.</summary>
    public int Loops { get; set; } = 1;

    public LoopKind LoopKind { get; set; }

    public Ease Ease { get; set; } = Ease.OutQuad;

    public bool IsRealTime { get; set; }

    public double StartedAt { get; set; }

    /// <summary>True for a part of a sequence, which is moved by that and not by the clock.</summary>
    public bool IsPart { get; set; }

    public bool IsRunning => state == MotionState.Running;

    public bool IsUntouched => IsRunning && !hasBegun;

    public double FullLength => Loops < 0 ? double.PositiveInfinity : Delay + (double)Length * Loops;

    private bool IsTargetGone => life is { IsDestroyed: true };

    public void SetTarget(object target)
    {
        Target = target;
        life = target is Transform transform ? transform.Object : target as IMortal;
    }

    public void AddDone(Action action) => done += action;

    /// <summary>Brings the target to its state at a moment, in seconds since the start. Time runs forward only.</summary>
    public void Seek(double time)
    {
        if (!IsRunning || time < Delay)
            return;
        if (IsTargetGone)
        {
            state = MotionState.Killed;
            return;
        }
        if (!hasBegun)
        {
            hasBegun = true;
            Begin();
        }
        var isEnd = time >= FullLength;
        var (loop, loopTime) = isEnd ? (Loops - 1, Length) : Locate(time - Delay);
        Apply(loop, loopTime);
        if (!isEnd || !IsRunning)
            return;
        state = MotionState.Done;
        done?.Invoke();
    }

    public void Kill(bool complete)
    {
        if (!IsRunning)
            return;
        if (complete && Loops >= 0)
        {
            Seek(FullLength);
            return;
        }
        state = MotionState.Killed;
        if (hasBegun && !IsTargetGone)
            OnKilled();
    }

    /// <summary>Goes back to the start value, ready to run again.</summary>
    public void Rewind()
    {
        if (state == MotionState.Killed || !hasBegun || IsTargetGone)
            return;
        state = MotionState.Running;
        OnRewind();
    }

    /// <summary>Forgets everything of this use.</summary>
    public virtual void Reset()
    {
        Generation++;
        Target = "";
        Id = null;
        life = null;
        done = null;
        Delay = Length = 0;
        Loops = 1;
        LoopKind = LoopKind.Restart;
        Ease = Ease.OutQuad;
        IsRealTime = IsPart = hasBegun = false;
        state = MotionState.Running;
    }

    /// <summary>Another shake that moves the same thing, if this or a part of this is one.</summary>
    public virtual Shake? FindShake(Shake besides, TweenProperty property) => null;

    /// <summary>Runs once, at the first step: the place to read start values.</summary>
    protected virtual void Begin() { }

    protected abstract void Apply(int loop, float loopTime);

    protected virtual void OnRewind() => Apply(0, 0);

    protected virtual void OnKilled() { }

    /// <summary>Share of the way for a time within a loop.</summary>
    protected float Progress(int loop, float loopTime)
    {
        var part = Length > 0 ? loopTime / Length : 1;
        return Ease.Apply(LoopKind == LoopKind.PingPong && loop % 2 == 1 ? 1 - part : part);
    }

    private (int Loop, float Time) Locate(double time)
    {
        if (Length <= 0)
            return (0, 0);
        var loop = Math.Floor(time / Length);
        return ((int)loop, (float)(time - loop * Length));
    }

    private enum MotionState
    {
        Running,
        Done,
        Killed,
    }
}
