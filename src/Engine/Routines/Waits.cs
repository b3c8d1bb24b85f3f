namespace Quadrille.Engine;

/// <summary>What a routine may yield; yielding nothing waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Goes on after the fixed steps of the next frame that has any.</summary>
    public static readonly Wait FixedStep = new WaitForPhase();

    /// <summary>Goes on after everything else of this frame but the drawing.</summary>
    public static readonly Wait EndOfFrame = new WaitForPhase();

    /// <summary>Waits in game time: slower when the game is slowed, not at all while it stands.</summary>
    public static Wait Seconds(float seconds) => new WaitForTime(seconds, isReal: false);

    /// <summary>Waits in real time, whatever the game's speed.</summary>
    public static Wait RealSeconds(float seconds) => new WaitForTime(seconds, isReal: true);

    /// <summary>Waits until a condition holds; it is asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new WaitForCondition(condition);
}

internal sealed class WaitForPhase : Wait;

internal sealed class WaitForTime(float seconds, bool isReal) : Wait
{
    public double EndsAt(Clock clock) => (isReal ? clock.RealNow : clock.Now) + seconds;

    public bool HasEnded(Clock clock, double end) => (isReal ? clock.RealNow : clock.Now) >= end;
}

internal sealed class WaitForCondition(Func<bool> condition) : Wait
{
    public bool Holds => condition();
}
