namespace Quadrille.Engine;

/// <summary>Makes a steady clock out of the uneven calls of a sound card.</summary>
/// <remarks>
/// Each call tells how far the mix was at a moment of real time. Calls come late at times but never early, so the greatest
/// lead of the mix within about a second is the true one, and a late call does no harm.
/// </remarks>
internal sealed class CardClock
{
    private const double WindowSeconds = 0.5;

    /// <summary>How much faster or slower than real time the clock runs at most while it makes good an error.</summary>
    private const double MaxCorrection = 0.02;

    /// <summary>From this error on, in seconds, the sound has really stopped in between: no use in creeping up on it.</summary>
    private const double JumpFrom = 0.1;

    private double newestLead = double.NegativeInfinity;
    private double windowLead = double.NegativeInfinity;
    private double lastWindowLead = double.NegativeInfinity;
    private double windowEnd;
    private double lead = double.NaN;
    private double lastRead;

    /// <summary>Called by the card's thread: the mix has come to this second when the real time was that.</summary>
    public void Mark(double mixSeconds, double realSeconds)
    {
        var seen = Volatile.Read(ref newestLead);
        while (mixSeconds - realSeconds > seen)
        {
            var before = Interlocked.CompareExchange(ref newestLead, mixSeconds - realSeconds, seen);
            if (before == seen)
                return;
            seen = before;
        }
    }

    /// <summary>The second of the mix that the card has come to at a moment of real time; not a number before the first call.</summary>
    public double Read(double realSeconds)
    {
        windowLead = Math.Max(windowLead, Interlocked.Exchange(ref newestLead, double.NegativeInfinity));
        var target = Math.Max(windowLead, lastWindowLead);
        if (realSeconds >= windowEnd)
        {
            (lastWindowLead, windowLead) = (windowLead, double.NegativeInfinity);
            windowEnd = realSeconds + WindowSeconds;
        }
        if (!double.IsNegativeInfinity(target))
            Approach(target, realSeconds - lastRead);
        lastRead = realSeconds;
        return realSeconds + lead;
    }

    private void Approach(double target, double elapsed)
    {
        var error = target - lead;
        var most = MaxCorrection * elapsed;
        lead = Math.Abs(error) < JumpFrom ? lead + Math.Clamp(error, -most, most) : target;
    }
}
