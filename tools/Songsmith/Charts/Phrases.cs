using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>Cuts what one side sings where it takes a breath.</summary>
public static class Phrases
{
    private const double Breath = 0.3;

    /// <summary>After a longer pause, in seconds, somebody else had a turn.</summary>
    private const double LongestBreath = 1;

    public static List<List<SungNote>> Of(IEnumerable<SungNote> notes)
    {
        var phrases = new List<List<SungNote>>();
        SungNote? last = null;
        foreach (SungNote note in notes)
        {
            if (last == null || note.Start - last.End > Breath)
                phrases.Add([]);
            phrases[^1].Add(note);
            last = note;
        }
        return phrases;
    }

    /// <summary>Seconds for which somebody sings, breaths between phrases included.</summary>
    public static double SecondsOf(List<SungNote> notes)
    {
        double seconds = 0;
        for (var i = 0; i < notes.Count; i++)
        {
            var gap = i + 1 < notes.Count ? notes[i + 1].Start - notes[i].End : double.MaxValue;
            seconds += notes[i].Length + (gap <= LongestBreath ? gap : 0);
        }
        return seconds;
    }

    public static double LengthOf(List<SungNote> phrase) => phrase[^1].End - phrase[0].Start;
}
