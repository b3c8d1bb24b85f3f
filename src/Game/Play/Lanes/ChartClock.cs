namespace Quadrille.Game.Play.Lanes;

/// <summary>
/// The one clock of a play: where in the song its notes stand. It follows what the player hears, is below the song's
/// start while the first notes fall, and moves in steps of song time that are the same at every frame rate.
/// </summary>
internal sealed class ChartClock
{
    /// <summary>Seconds of song time between two moments at which notes are judged.</summary>
    public const double Step = 1 / 250.0;

    /// <summary>Song time of the moment that is being played.</summary>
    public double Now { get; private set; }

    /// <summary>Song time of the next step.</summary>
    public double NextStep => (Math.Floor(Now / Step + 1e-6) + 1) * Step;

    /// <summary>Jumps to a song time; nothing between is played.</summary>
    public void Set(double songTime) => Now = songTime;

    /// <summary>Goes to the next step that is due.</summary>
    /// <param name="until">The song time up to which the play may go.</param>
    public bool TryStep(double until)
    {
        if (NextStep > until)
            return false;
        Now = NextStep;
        return true;
    }

    /// <summary>Goes to a moment between two steps, such as a finger's; never back.</summary>
    public void GoTo(double songTime) => Now = Math.Max(Now, songTime);
}
