using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Measures the frequencies in a stretch of a clip.</summary>
internal sealed class Spectrum
{
    private float[] stretch = [];
    private Complex[] values = [];
    private Complex[] turns = [];
    private double[] weights = [];
    private double weightSum;
    private SpectrumWindow? weighed;

    /// <param name="bins">One for each frequency from 0 to half the sample rate; twice as many frames are looked at.</param>
    public void Measure(SampleStore samples, long place, bool isLoop, int channel, SpectrumWindow window, Span<float> bins)
    {
        if (!BitOperations.IsPow2(bins.Length))
            throw new ArgumentException($"A spectrum has 64, 128 … 8192 bins, not {bins.Length}.", nameof(bins));
        var count = bins.Length * 2;
        if (values.Length != count || weighed != window)
            Prepare(count, window);
        samples.CopyTo(stretch, place, isLoop);
        for (var i = 0; i < count; i++)
            values[i] = stretch[i * 2 + Math.Clamp(channel, 0, 1)] * weights[i];
        Transform();
        for (var i = 0; i < bins.Length; i++)
            bins[i] = (float)(values[i].Magnitude * 2 / weightSum);
    }

    /// <summary>Works out once what is the same for every stretch of this length: sines take far longer than all the rest.</summary>
    private void Prepare(int count, SpectrumWindow window)
    {
        stretch = new float[count * 2];
        values = new Complex[count];
        turns = new Complex[count / 2];
        for (var i = 0; i < turns.Length; i++)
            turns[i] = Complex.FromPolarCoordinates(1, -2 * Math.PI * i / count);
        weights = new double[count];
        for (var i = 0; i < count; i++)
            weights[i] = Weigh(window, (double)i / count);
        weightSum = weights.Sum();
        weighed = window;
    }

    private static double Weigh(SpectrumWindow window, double x) => window switch
    {
        SpectrumWindow.Triangle => 1 - Math.Abs(2 * x - 1),
        SpectrumWindow.Hamming => 0.54 - 0.46 * Cosine(x, 1),
        SpectrumWindow.Hanning => 0.5 - 0.5 * Cosine(x, 1),
        SpectrumWindow.Blackman => 0.42 - 0.5 * Cosine(x, 1) + 0.08 * Cosine(x, 2),
        SpectrumWindow.BlackmanHarris => 0.35875 - 0.48829 * Cosine(x, 1) + 0.14128 * Cosine(x, 2) - 0.01168 * Cosine(x, 3),
        _ => 1,
    };

    private static double Cosine(double x, int waves) => Math.Cos(2 * Math.PI * waves * x);

    /// <summary>The fast Fourier transform in place, for a power of two.</summary>
    private void Transform()
    {
        Reorder(values);
        for (var half = 1; half < values.Length; half *= 2)
        {
            var step = turns.Length / half;
            for (var start = 0; start < values.Length; start += half * 2)
            {
                for (var i = 0; i < half; i++)
                {
                    var even = values[start + i];
                    var odd = values[start + i + half] * turns[i * step];
                    values[start + i] = even + odd;
                    values[start + i + half] = even - odd;
                }
            }
        }
    }

    /// <summary>Puts every value where the reversed bits of its index say.</summary>
    private static void Reorder(Span<Complex> values)
    {
        for (int i = 1, reversed = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (reversed & bit) != 0; bit >>= 1)
                reversed ^= bit;
            reversed |= bit;
            if (i < reversed)
                (values[i], values[reversed]) = (values[reversed], values[i]);
        }
    }
}
