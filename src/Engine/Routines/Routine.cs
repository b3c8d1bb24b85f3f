using System.Collections;

namespace Quadrille.Engine;

/// <summary>A running routine: work that goes on over several frames, written as an iterator.</summary>
/// <remarks>It may yield a <see cref="Wait"/>, another routine, an iterator to be run to its end, or nothing for the next frame.</remarks>
public sealed class Routine
{
    private readonly Stack<IEnumerator> nested = new();
    private readonly Clock clock;
    private object? waitingFor;
    private double waitEnd;
    private long waitingSince;
    private bool isMoving;

    internal Routine(IEnumerator steps, Component owner)
    {
        Owner = owner;
        clock = owner.World.Clock;
        nested.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;

    internal Component Owner { get; }

    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        // A routine that stops itself is cleaned up behind its next yield, as the language wants it.
        if (!isMoving)
            CleanUp();
    }

    /// <summary>Runs on when the present wait is over in this phase.</summary>
    internal void Resume(RoutinePhase phase)
    {
        if (IsRunning && IsWaitOver(phase))
            Run();
    }

    internal void Run()
    {
        while (IsRunning)
        {
            var steps = nested.Peek();
            var hasMore = Move(steps);
            if (!IsRunning)
                return;
            if (!hasMore)
            {
                nested.Pop();
                IsRunning = nested.Count > 0;
            }
            else if (steps.Current is IEnumerator inner)
            {
                nested.Push(inner);
            }
            else
            {
                BeginWait(steps.Current);
                return;
            }
        }
    }

    private bool Move(IEnumerator steps)
    {
        isMoving = true;
        try
        {
            return steps.MoveNext();
        }
        catch
        {
            IsRunning = false;
            throw;
        }
        finally
        {
            isMoving = false;
            if (!IsRunning)
                CleanUp();
        }
    }

    /// <summary>Runs what the iterators have in their "finally" blocks, from the innermost out.</summary>
    private void CleanUp()
    {
        while (nested.TryPop(out var steps))
            (steps as IDisposable)?.Dispose();
    }

    private void BeginWait(object? target)
    {
        waitingFor = target;
        waitingSince = clock.Frame;
        if (target is WaitForTime time)
            waitEnd = time.EndsAt(clock);
    }

    private bool IsWaitOver(RoutinePhase phase) => waitingFor switch
    {
        _ when waitingFor == Wait.FixedStep => phase == RoutinePhase.AfterFixedSteps,
        _ when waitingFor == Wait.EndOfFrame => phase == RoutinePhase.EndOfFrame,
        _ when phase != RoutinePhase.AfterSteps => false,
        WaitForTime time => clock.Frame > waitingSince && time.HasEnded(clock, waitEnd),
        WaitForCondition condition => condition.Holds,
        Routine other => !other.IsRunning,
        _ => clock.Frame > waitingSince,
    };
}

/// <summary>The moments of a frame at which routines go on.</summary>
internal enum RoutinePhase
{
    AfterFixedSteps,
    AfterSteps,
    EndOfFrame,
}
