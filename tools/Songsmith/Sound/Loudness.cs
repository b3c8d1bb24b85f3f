/*
 * Measures how loud a wave is by filtering each channel, collecting its mean power in steps of 0.1
 * seconds and averaging four steps to a block. Measure averages the blocks twice, the second time
 * without those far below the first result, while Loudest takes the strongest block. Peak stands
 * apart and looks at unfiltered samples. A wave under 0.4 seconds has no block, and Measure then
 * returns -70.
 */
namespace Quadrille.Songsmith.Sound;

/// <summary>Loudness as listeners hear it, in LUFS: weighted by frequency, silence left out (ITU-R BS.1770).</summary>
public static class Loudness
{
    private const int Hop = Wave.Rate / 10;
    private const int HopsPerBlock = 4;
    private const double Silence = -70;

    public static double Measure(Wave wave)
    {
        var blocks = MeasureBlocks(wave);
        var first = Gated(blocks, Silence);
        // If the first pass gives -14, only blocks above -24 count in the second, so quiet
        // passages don't pull the result down.
        return Gated(blocks, first - 10);
    }

    /// <summary>The loudest 0.4 seconds: all that is heard of a short sound.</summary>
    public static double Loudest(Wave wave) => ToLoudness(MeasureBlocks(wave).DefaultIfEmpty().Max());

    /// <summary>The power of each 0.4 seconds, 0.1 after the one before.</summary>
    private static List<double> MeasureBlocks(Wave wave)
    {
        // Whole division drops a last step shorter than 0.1 seconds.
        var hops = new double[wave.Length / Hop];
        AddChannel(wave.Left, hops);
        AddChannel(wave.Right, hops);
        var blocks = new List<double>();
        // Blocks overlap by three steps: 10 steps make 7 blocks.
        for (var i = 0; i + HopsPerBlock <= hops.Length; i++)
            blocks.Add(hops.AsSpan(i, HopsPerBlock).ToArray().Average());
        return blocks;
    }

    public static double Peak(Wave wave)
    {
        // Starting above zero keeps the logarithm finite; silence gives -180 dB.
        var peak = 1e-9f;
        for (var i = 0; i < wave.Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(wave.Left[i]), Math.Abs(wave.Right[i])));
        return 20 * Math.Log10(peak);
    }

    private static void AddChannel(float[] samples, double[] hops)
    {
        // New filters for each call keep one channel's history out of the other. Both channels add
        // to the same hops, so their powers are summed.
        Filter head = Filter.HighShelf(1681.97, 4, 0.7072), body = Filter.HighPass(38.13, 0.5003);
        for (var i = 0; i < hops.Length * Hop; i++)
        {
            var heard = body.Pass(head.Pass(samples[i]));
            hops[i / Hop] += heard * heard / Hop;
        }
    }

    private static double Gated(List<double> blocks, double floor)
    {
        double sum = 0;
        var count = 0;
        foreach (var power in blocks)
            if (ToLoudness(power) > floor)
                (sum, count) = (sum + power, count + 1);
        // Powers are averaged before the conversion, since a mean of decibels would give quiet
        // blocks too much weight.
        return count == 0 ? Silence : ToLoudness(sum / count);
    }

    private static double ToLoudness(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);
}
