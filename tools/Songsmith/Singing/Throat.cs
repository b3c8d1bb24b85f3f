namespace Quadrille.Songsmith.Singing;

/// <summary>
/// A chain of resonances, one for each formant; it shapes the folds' buzz into a vowel. Formants fill the
/// whole band, since every one that is missing would darken all frequencies below it.
/// </summary>
public sealed class Throat
{
    private const double HighestFormant = 0.49 * Wave.Rate;

    private readonly List<Resonance> formants = [];
    private readonly double[] places = [500, 1500, 2500];
    private readonly double size;

    /// <param name="size">Factor of all formants: smaller throats have higher ones.</param>
    public Throat(double size)
    {
        this.size = size;
        formants.AddRange([new Resonance(80), new Resonance(95), new Resonance(130), new Resonance(170), new Resonance(210)]);
        formants[3].Tune(3300 * size);
        formants[4].Tune(3800 * size);
        for (var hertz = 4900 * size; hertz < HighestFormant; hertz += 1000 * size)
        {
            formants.Add(new Resonance(0.07 * hertz));
            formants[^1].Tune(hertz);
        }
    }

    /// <summary>
    /// Moves towards a vowel, a part of the way at each call, since jaws do not jump.
    /// A high note pulls the first formant up with it, as singers do.
    /// </summary>
    public void Shape(double f1, double f2, double f3, double noteHertz)
    {
        var first = Math.Max(f1 * size, noteHertz * 1.02);
        Move(0, first);
        Move(1, Math.Max(f2 * size, first * 1.25));
        Move(2, f3 * size);
    }

    private void Move(int index, double hertz)
    {
        places[index] += 0.14 * (hertz - places[index]);
        formants[index].Tune(places[index]);
    }

    public double Pass(double sample)
    {
        foreach (Resonance formant in formants)
            sample = formant.Pass(sample);
        return sample;
    }
}
