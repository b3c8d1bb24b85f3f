namespace Quadrille.Songsmith.Singing;

/// <summary>
/// How strongly each note is sung. A phrase grows towards its top and its middle and leans on the beats;
/// a tune whose notes are all alike sounds like a machine, however good the voice.
/// </summary>
public static class Phrasing
{
    /// <summary>A longer rest than this, in seconds, parts two phrases.</summary>
    private const double Rest = 0.25;

    private const double Background = -6;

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
                var weight = 2 * arch - 1 + Math.Clamp(0.5 * (notes[i].Key - middle), -2, 2) + StressOf(notes[i]) + (notes[i].IsBackground ? Background : 0);
                // Quick notes would get lost between the others, and soft ones behind a held one.
                weights[i] = notes[i].Decibels + Math.Max(weight, notes[i].IsQuick ? 2.6 : notes[i].IsInFront ? 1.8 : double.MinValue);
            }
        }
        return weights;
    }

    private static double StressOf(SungNote note) => note.IsAccented ? 2.4 : note.IsOnBeat ? 1.4 : -1.4;
}
