namespace Quadrille.Songsmith.Singing;

/// <summary>A chain of resonances, one for each formant; it shapes the folds' buzz into a vowel.</summary>
public sealed class Throat
{
    private const int Count = 10;

    private static readonly double[] UpperFormants = [3300, 3800, 4900, 5900, 6900, 7900, 8900];
    private static readonly double[] Widths = [70, 90, 130, 180, 220, 350, 450, 550, 650, 750];

    private readonly double[] a = new double[Count];
    private readonly double[] b = new double[Count];
    private readonly double[] c = new double[Count];
    private readonly double[] last = new double[Count];
    private readonly double[] beforeLast = new double[Count];
    private readonly double size;

    /// <param name="size">Factor of all formants: smaller throats have higher ones.</param>
    public Throat(double size)
    {
        this.size = size;
        for (int i = 3; i < Count; i++)
            Tune(i, UpperFormants[i - 3] * size);
    }

    /// <summary>Sets the vowel; a high note pulls the first formant up with it, as singers do.</summary>
    public void Shape(double f1, double f2, double f3, double noteHertz)
    {
        double first = Math.Max(f1 * size, noteHertz * 1.02);
        Tune(0, first);
        Tune(1, Math.Max(f2 * size, first * 1.25));
        Tune(2, f3 * size);
    }

    public double Pass(double sample)
    {
        for (int i = 0; i < Count; i++)
        {
            double shaped = a[i] * sample + b[i] * last[i] + c[i] * beforeLast[i];
            beforeLast[i] = last[i];
            last[i] = sample = shaped;
        }
        return sample;
    }

    private void Tune(int index, double hertz)
    {
        if (hertz > 0.42 * Wave.Rate)
        {
            (a[index], b[index], c[index]) = (1, 0, 0);
            return;
        }
        double radius = Math.Exp(-Math.PI * Widths[index] * Math.Max(1, size) / Wave.Rate);
        c[index] = -radius * radius;
        b[index] = 2 * radius * Math.Cos(Math.Tau * hertz / Wave.Rate);
        a[index] = 1 - b[index] - c[index];
    }
}
