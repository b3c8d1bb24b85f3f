using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Measures the frequencies in a stretch of a clip.</summary>
internal sealed class Spectrum
{
    private float[] stretch = [];
    private Complex[] values = [];

    /// <param name="bins">One for each frequency from 0 to half the sample rate; twice as many frames are looked at.</param>
    public void Measure(SampleStore samples, long place, bool isLoop, int channel, SpectrumWindow window, Span<float> bins)
    {
        if (!BitOperations.IsPow2(bins.Length))
            throw new ArgumentException($"A spectrum has 64, 128 … 8192 bins, not {bins.Length}.", nameof(bins));
        var count = bins.Length * 2;
        if (values.Length != count)
            (stretch, values) = (new float[count * 2], new Complex[count]);
        samples.CopyTo(stretch, place, isLoop);
        var weights = 0.0;
        for (var i = 0; i < count; i++)
        {
            var weight = Weigh(window, (double)i / count);
            weights += weight;
            values[i] = stretch[i * 2 + Math.Clamp(channel, 0, 1)] * weight;
        }
        Transform(values);
        for (var i = 0; i < bins.Length; i++)
            bins[i] = (float)(values[i].Magnitude * 2 / weights);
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
    private static void Transform(Span<Complex> values)
    {
        Reorder(values);
        for (var size = 2; size <= values.Length; size *= 2)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / size);
            for (var start = 0; start < values.Length; start += size)
            {
                var factor = Complex.One;
                for (var i = start; i < start + size / 2; i++)
                {
                    var odd = values[i + size / 2] * factor;
                    values[i + size / 2] = values[i] - odd;
                    values[i] += odd;
                    factor *= turn;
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
