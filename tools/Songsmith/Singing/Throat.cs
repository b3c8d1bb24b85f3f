namespace Quadrille.Songsmith.Singing;

/// <summary>
/// A chain of resonances, one for each formant; it shapes the folds' buzz into a vowel. Formants fill the
/// whole band, since every one that is missing would darken all frequencies below it.
/// </summary>
public sealed class Throat
{
    private const double HighestFormant = 0.49 * Wave.Rate;

    /// <summary>Jaws do not jump: the way to a new vowel takes some milliseconds, and every sample a step of it, or it would crackle.</summary>
    private static readonly double Step = 1 - Math.Exp(-1 / (0.0033 * Wave.Rate));

    private readonly List<Resonance> formants = [];
    private readonly double[] places = [500, 1500, 2500];
    private readonly double[] goals = [500, 1500, 2500];
    private readonly double size;

    /// <param name="size">Factor of all formants: smaller throats have higher ones.</param>
    public Throat(double size)
    {
        this.size = size;
        // Small throats lose more of the sound in their walls, otherwise they would whistle.
        var loss = size * size;
        formants.AddRange([new Resonance(80), new Resonance(95), new Resonance(130 * loss), new Resonance(170 * loss), new Resonance(210 * loss)]);
        for (var i = 0; i < places.Length; i++)
            formants[i].Tune(places[i]);
        formants[3].Tune(3300 * size);
        formants[4].Tune(3800 * size);
        for (var hertz = 4900 * size; hertz < HighestFormant; hertz += 1000 * size)
        {
            formants.Add(new Resonance(0.07 * hertz));
            formants[^1].Tune(hertz);
        }
    }

    /// <summary>The vowel to move to. A high note pulls the first formant up with it, as singers do.</summary>
    public void Shape(double f1, double f2, double f3, double noteHertz)
    {
        goals[0] = Math.Max(f1 * size, noteHertz * 1.02);
        goals[1] = Math.Max(f2 * size, goals[0] * 1.25);
        goals[2] = f3 * size;
    }

    public double Pass(double sample)
    {
        for (var i = 0; i < goals.Length; i++)
            Move(i);
        foreach (Resonance formant in formants)
            sample = formant.Pass(sample);
        return sample;
    }

    private void Move(int index)
    {
        var way = goals[index] - places[index];
        if (Math.Abs(way) < 0.01)
            return;
        places[index] += Step * way;
        formants[index].Tune(places[index]);
    }
}
