using Quadrille.Songsmith.Charts;

namespace Quadrille.Songsmith.Checks;

/// <summary>What one chart asks of the player.</summary>
public sealed class HandFigures
{
    /// <summary>From this many seconds on a pause is a wait.</summary>
    private const double ShortestWait = 1;

    /// <param name="sung">Seconds for which the player's singer sings.</param>
    /// <param name="seconds">Length of the song.</param>
    public HandFigures(List<ChartNote> notes, double sung, double seconds)
    {
        Notes = notes.Count / sung;
        Holds = notes.Where(note => note.Length > 0).DistinctBy(note => note.Time).Count();
        Chords = notes.Count - notes.DistinctBy(note => note.Time).Count();
        First = notes.Count > 0 ? notes[0].Time : seconds;
        double end = First, waited = First;
        foreach (ChartNote note in notes)
        {
            LongestWait = Math.Max(LongestWait, note.Time - end);
            waited += note.Time - end >= ShortestWait ? note.Time - end : 0;
            end = Math.Max(end, note.Time + note.Length);
        }
        Waited = 100 * (waited + seconds - end) / seconds;
    }

    /// <summary>Notes for each second that the player's singer sings.</summary>
    public double Notes { get; }
    public int Holds { get; }
    public int Chords { get; }

    /// <summary>Seconds to the first note, and between two of them.</summary>
    public double First { get; }
    public double LongestWait { get; }

    /// <summary>Percent of the song.</summary>
    public double Waited { get; }
}
