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
        formants.AddRange([new Resonance(80 * size), new Resonance(190 * size), new Resonance(135 * size)]);
        for (var i = 0; i < places.Length; i++)
            formants[i].Tune(places[i]);
        // Evenly spread: two of them close together would ring.
        for (var hertz = 3500 * size; hertz < HighestFormant; hertz += 1000 * size)
        {
            formants.Add(new Resonance(0.035 * hertz));
            formants[^1].Tune(hertz);
        }
    }

    /// <summary>The vowel to move to. High notes open the mouth, and every vowel comes nearer to "a": a narrow one would shriek.</summary>
    public void Shape(double f1, double f2, double f3, double noteHertz)
    {
        var strain = Math.Clamp(noteHertz / (f1 * size) - 1, 0, 1);
        goals[0] = Math.Max(f1 * size, noteHertz * 1.15);
        goals[1] = Math.Max((f2 + (1450 - f2) * strain) * size, goals[0] * 1.25);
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
