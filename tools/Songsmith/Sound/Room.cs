/*
 * Makes reverberation from eight delay lines in a loop. For each sample, Answer reads all lines,
 * dampens and weakens what comes out, mixes it and writes it back with the new input. The result
 * holds only the echoes, and ends where the input ends. Lines and damping keep their state between
 * calls, so a fresh room needs a new instance.
 */
namespace Quadrille.Songsmith.Sound;

/// <summary>A short wooden room: eight delays that feed each other.</summary>
public sealed class Room
{
    /// <summary>
    /// From 23 to 56 ms, with no common factor, so that the echoes seldom fall together.
    /// </summary>
    private static readonly int[] Lengths = [1103, 1327, 1511, 1733, 1949, 2203, 2399, 2689];

    private readonly float[][] lines = Array.ConvertAll(Lengths, length => new float[length]);
    private readonly int[] places = new int[Lengths.Length];
    private readonly double[] damped = new double[Lengths.Length];
    private readonly double[] gains;
    private readonly double damping;

    /// <param name="seconds">Time in which the sound falls by 60 dB.</param>
    public Room(double seconds, double highHertz)
    {
        // A longer line loses more per pass, so that all fade at the same pace: 1103 samples at
        // 0.55 seconds give about 0.75.
        gains = Array.ConvertAll(Lengths, length => Math.Pow(10, -3.0 * length / Wave.Rate / seconds));
        damping = 1 - Math.Exp(-Math.Tau * highHertz / Wave.Rate);
    }

    public Wave Answer(Wave sent)
    {
        var heard = new Wave(sent.Length);
        Span<double> taps = stackalloc double[Lengths.Length];
        for (var i = 0; i < sent.Length; i++)
        {
            double sum = 0;
            for (var n = 0; n < taps.Length; n++)
            {
                // All taps must be read before the next loop writes, since each line is fed from
                // the sum of all.
                damped[n] += damping * (lines[n][places[n]] - damped[n]);
                taps[n] = damped[n] * gains[n];
                sum += taps[n];
            }
            for (var n = 0; n < taps.Length; n++)
            {
                var fed = n % 2 == 0 ? sent.Left[i] : sent.Right[i];
                // This mix keeps the energy: a lone tap of 1 returns as 0.75 in its own line and
                // -0.25 in the other seven, whose squares add up to 1. Only gains and damping make
                // the sound fade.
                lines[n][places[n]] = (float)(fed + taps[n] - sum * 2 / taps.Length);
                places[n] = (places[n] + 1) % Lengths[n];
            }
            heard.Left[i] = (float)(0.5 * (taps[0] - taps[2] + taps[4] - taps[6]));
            heard.Right[i] = (float)(0.5 * (taps[1] - taps[3] + taps[5] - taps[7]));
        }
        return heard;
    }
}
