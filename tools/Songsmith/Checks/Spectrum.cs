/*
 * Computes magnitudes with a fast Fourier transform done in place. Measure cuts out and weighs the
 * samples, Transform reorders and combines them through Cross, and Measure then reads off the
 * strengths. The size must be a power of two, since Transform works by halving and doubling. The
 * work arrays are reused by each call, so one instance cannot serve two calls at the same time.
 */
namespace Quadrille.Songsmith.Checks;

/// <summary>Strengths of the frequencies in a short window of sound.</summary>
public sealed class Spectrum(int size)
{
    private readonly double[] real = new double[size];
    private readonly double[] imaginary = new double[size];
    private readonly double[] cosines = [.. Enumerable.Range(0, size / 2).Select(i => Math.Cos(Math.Tau * i / size))];
    private readonly double[] sines = [.. Enumerable.Range(0, size / 2).Select(i => -Math.Sin(Math.Tau * i / size))];
    private readonly double[] window = [.. Enumerable.Range(0, size).Select(i => 0.5 - 0.5 * Math.Cos(Math.Tau * i / size))];

    /// <summary>Writes size / 2 magnitudes; the window's middle lies on the given sample.</summary>
    public void Measure(float[] samples, int middle, double[] magnitudes)
    {
        for (var i = 0; i < size; i++)
        {
            var place = middle - size / 2 + i;
            // Places before or behind the samples count as silence, so a window may overhang
            // either end.
            real[i] = place >= 0 && place < samples.Length ? samples[place] * window[i] : 0;
            imaginary[i] = 0;
        }
        Transform();
        // A full-scale sine in the middle of a bin sums to size / 2, and the window's average of
        // one half makes that size / 4; the factor 4 / size brings it to 1.
        for (var i = 0; i < size / 2; i++)
            magnitudes[i] = Math.Sqrt(real[i] * real[i] + imaginary[i] * imaginary[i]) * 4 / size;
    }

    private void Transform()
    {
        // Puts the values into bit-reversed order, which the passes below need. j counts with its
        // carry running downwards from the top bit: for size 8 it takes 4, 2, 6, 1, 5, 3, 7. The
        // test i < j swaps each pair just once.
        for (int i = 1, j = 0; i < size; i++)
        {
            var bit = size >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (real[i], real[j], imaginary[i], imaginary[j]) = (real[j], real[i], imaginary[j], imaginary[i]);
        }
        for (var span = 2; span <= size; span <<= 1)
            for (var turn = 0; turn < span / 2; turn++)
                for (var low = turn; low < size; low += span)
                    Cross(low, low + span / 2, cosines[turn * size / span], sines[turn * size / span]);
    }

    private void Cross(int low, int high, double cosine, double sine)
    {
        // The high place is written first, because it still needs the old low value.
        var turnedReal = real[high] * cosine - imaginary[high] * sine;
        var turnedImaginary = real[high] * sine + imaginary[high] * cosine;
        (real[high], imaginary[high]) = (real[low] - turnedReal, imaginary[low] - turnedImaginary);
        (real[low], imaginary[low]) = (real[low] + turnedReal, imaginary[low] + turnedImaginary);
    }
}
