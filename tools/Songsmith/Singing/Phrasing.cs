namespace Quadrille.Songsmith.Singing;

/// <summary>
/// How strongly each note is sung. A phrase grows towards its top and its middle and leans on the beats;
/// a tune whose notes are all alike sounds like a machine, however good the voice.
/// </summary>
public static class Phrasing
{
    /// <summary>A longer rest than this, in seconds, parts two phrases.</summary>
    private const double Rest = 0.25;

    /// <summary>Decibels for each note.</summary>
    public static double[] Weigh(List<SungNote> notes)
    {
        var weights = new double[notes.Count];
        for (int first = 0, end; first < notes.Count; first = end)
        {
            end = first + 1;
            while (end < notes.Count && notes[end].Start - notes[end - 1].End < Rest)
                end++;
            var middle = notes.GetRange(first, end - first).Average(note => note.Key);
            for (var i = first; i < end; i++)
            {
                var arch = Math.Sin(Math.PI * (i - first + 1) / (end - first + 1));
                var weight = 2 * arch - 1 + Math.Clamp(0.5 * (notes[i].Key - middle), -2, 2) + StressOf(notes[i]);
                // Quick notes would get lost between the others.
                weights[i] = notes[i].Decibels + (notes[i].IsQuick ? Math.Max(2.6, weight) : weight);
            }
        }
        return weights;
    }

    private static double StressOf(SungNote note) => note.IsAccented ? 2.4 : note.IsOnBeat ? 1.4 : -1.4;
}
