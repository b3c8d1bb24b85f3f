namespace Quadrille.Songsmith.Effects;

/// <summary>The stretch of a sample that can be repeated without a seam while its note is held.</summary>
public readonly record struct SampleLoop(int Start, int End)
{
    /// <summary>By then a struck sound has lost its knock.</summary>
    private const int Earliest = (int)(0.35 * Wave.Rate);

    private const int Shortest = (int)(0.35 * Wave.Rate);
    private const int Longest = (int)(0.55 * Wave.Rate);

    /// <summary>Frames on which start and end are compared, and blended into each other.</summary>
    private const int Seam = Wave.Rate / 50;

    /// <summary>Finds where a sample resembles itself most, and makes it go on there as if nothing had happened.</summary>
    public static SampleLoop Close(Wave sample)
    {
        HoldLevel(sample);
        var loop = new SampleLoop(Earliest, Earliest + FindLength(sample));
        loop.Blend(sample.Left);
        loop.Blend(sample.Right);
        return loop;
    }

    /// <summary>Takes back the decay from the loop's start on: otherwise the tone would swell at each return.</summary>
    private static void HoldLevel(Wave sample)
    {
        // Long enough to hold a few swings of a tremolo.
        const int window = (int)(0.36 * Wave.Rate);
        var rate = Math.Log(Power(sample, Earliest, window) / Power(sample, Earliest + window, window)) / 2 / window;
        for (var i = Earliest; i < sample.Length; i++)
        {
            var gain = (float)Math.Exp(rate * (Math.Min(i, Earliest + Longest + Seam) - Earliest));
            sample.Left[i] *= gain;
            sample.Right[i] *= gain;
        }
    }

    private static int FindLength(Wave sample) =>
        Enumerable.Range(Shortest, Longest - Shortest).MinBy(length => Difference(sample, length));

    private static double Difference(Wave sample, int length)
    {
        var sum = 0.0;
        for (var i = Earliest - Seam; i < Earliest + Seam; i += 3)
            sum += Math.Pow(sample.Left[i] - sample.Left[i + length], 2) + Math.Pow(sample.Right[i] - sample.Right[i + length], 2);
        return sum;
    }

    private static double Power(Wave sample, int start, int length)
    {
        var sum = 0.0;
        for (var i = start; i < start + length; i++)
            sum += sample.Left[i] * sample.Left[i] + sample.Right[i] * sample.Right[i];
        return sum;
    }

    /// <summary>Leads the sound before the loop's end to that before its start, and behind the end back again.</summary>
    private void Blend(float[] sound)
    {
        var earlier = sound[(Start - Seam)..(Start + Seam)];
        for (var i = 0; i < earlier.Length; i++)
        {
            var share = 1 - Math.Abs(i - Seam) / (float)Seam;
            var at = End - Seam + i;
            sound[at] += share * (earlier[i] - sound[at]);
        }
    }
}
