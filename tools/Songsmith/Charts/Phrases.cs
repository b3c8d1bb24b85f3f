using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>Cuts what one side sings where it takes a breath.</summary>
public static class Phrases
{
    private const double Breath = 0.3;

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

    public static double LengthOf(List<SungNote> phrase) => phrase[^1].End - phrase[0].Start;
}
