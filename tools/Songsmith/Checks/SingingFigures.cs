/*
 * All figures come from one list of sung notes, which has to be in order of their start, since
 * pauses are measured from note to note. The constructor works out pauses, turns and lines once,
 * while the shares are counted anew at each reading. Turns use only notes that don't overlap the
 * other side's.
 */
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Checks;

/// <summary>How two singers share a song, and how they phrase it; times in seconds, shares in percent.</summary>
public sealed class SingingFigures
{
    private const double ShortestBreath = 0.25;
    private const double ShortestHeld = 0.6;

    /// <summary>After a longer pause nobody answers any more.</summary>
    private const double LongestPause = 1.5;

    private readonly List<SungNote> sung;

    public SingingFigures(List<SungNote> sung, double length)
    {
        // Set first, because MeasureTurns and LineOf read it.
        this.sung = sung;
        double heard = 0;
        foreach (SungNote note in sung)
        {
            LongestAlone = Math.Max(LongestAlone, note.Start - heard);
            // The wait before the first note counts as alone but not as a break, and so does the
            // rest after the last one. Notes at 3 to 5 and 9 to 10 in a song of 16 s give a break
            // of 4 and 6 alone.
            LongestBreak = heard == 0 ? 0 : Math.Max(LongestBreak, note.Start - heard);
            heard = Math.Max(heard, note.End);
        }
        LongestAlone = Math.Max(LongestAlone, length - heard);
        Together = sung.Where(note => !note.IsPlayer).Sum(note => sung.Where(other => other.IsPlayer).Sum(other => Overlap(note, other)));
        (Turn, Answer) = MeasureTurns();
        LongestLine = Math.Max(LineOf(true), LineOf(false));
    }

    /// <summary>Nobody sings: at any place, and between two singers.</summary>
    public double LongestAlone { get; }
    public double LongestBreak { get; }
    public double Together { get; }

    /// <summary>Usual length of one singer's turn, and the pause before the other one's.</summary>
    public double Turn { get; }
    public double Answer { get; }

    /// <summary>The longest that somebody sings without time to breathe.</summary>
    public double LongestLine { get; }
    public double Held => Share(note => note.Length >= ShortestHeld);
    public double Quick => Share(note => note.IsQuick);
    public double Slides => Share(note => note.Slides.Count > 0);
    public double Accents => Share(note => note.IsAccented);

    /// <summary>
    /// Without notes this is NaN, which no limit accepts, so the figure becomes a fault.
    /// </summary>
    private double Share(Func<SungNote, bool> isMeant) => 100.0 * sung.Count(isMeant) / sung.Count;

    /// <summary>Passages in which both sing are nobody's turn.</summary>
    private (double Turn, double Answer) MeasureTurns()
    {
        List<SungNote> alone = sung.FindAll(note => !sung.Exists(other => other.IsPlayer != note.IsPlayer && Overlap(note, other) > 0));
        var turns = new List<double>();
        var answers = new List<double>();
        var first = 0;
        // Runs one step past the last note to close the last turn. With player 0 to 2, opponent
        // 2.3 to 4 and player 6 to 7, the turns last 2, 1.7 and 1 s, and the only answer is 0.3,
        // as the pause of 2 s is too long for one.
        for (var i = 1; i <= alone.Count; i++)
        {
            if (i < alone.Count && alone[i].IsPlayer == alone[first].IsPlayer && alone[i].Start - alone[i - 1].End < LongestPause)
                continue;
            turns.Add(alone[i - 1].End - alone[first].Start);
            // With a pause this short, only a change of singer can have ended the turn.
            if (i < alone.Count && alone[i].Start - alone[i - 1].End < LongestPause)
                answers.Add(alone[i].Start - alone[i - 1].End);
            first = i;
        }
        return (Middle(turns), Middle(answers));
    }

    /// <summary>
    /// The upper of the two middle values when their count is even, and 0 without values.
    /// </summary>
    private static double Middle(List<double> values) => values.Count == 0 ? 0 : values.Order().ElementAt(values.Count / 2);

    private double LineOf(bool isPlayer)
    {
        // The lowest possible end makes the first note always begin a line.
        double longest = 0, begin = 0, end = double.MinValue;
        foreach (SungNote note in sung.Where(note => note.IsPlayer == isPlayer))
        {
            // The millisecond of slack lets a breath of 0.25 s count even if rounding has
            // shortened it slightly.
            if (note.Start - end >= ShortestBreath - 0.001)
                begin = note.Start;
            end = Math.Max(end, note.End);
            longest = Math.Max(longest, end - begin);
        }
        return longest;
    }

    private static double Overlap(SungNote one, SungNote other) => Math.Max(0, Math.Min(one.End, other.End) - Math.Max(one.Start, other.Start));
}
