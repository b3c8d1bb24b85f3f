namespace Quadrille.Desktop;

/// <summary>Works out when an event happened from the moment at which we learn of it and the window system's own stamp.</summary>
/// <remarks>
/// The stamps count milliseconds of an unknown clock. The event that reached us fastest so far tells how that clock
/// stands to ours; all others are taken to have been on their way for longer.
/// </remarks>
internal sealed class EventMoments
{
    /// <summary>A delay that much longer than the shortest means that the other clock was set anew.</summary>
    private const double LongestDelay = 10;

    private double shortest = double.MaxValue;
    private double earliest;

    /// <summary>Everything older has been handed over by now.</summary>
    public void NothingBefore(double moment) => earliest = moment;

    public double Find(double now, uint? stampMilliseconds)
    {
        if (stampMilliseconds is not { } stamp)
            return now;
        var apart = now - stamp / 1000.0;
        if (apart < shortest || apart > shortest + LongestDelay)
            shortest = apart;
        return Math.Clamp(now - (apart - shortest), Math.Min(earliest, now), now);
    }
}
