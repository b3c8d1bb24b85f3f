namespace Quadrille.Songsmith.Checks;

/// <summary>Finds where notes begin by listening alone: moments at which many frequencies grow at once.</summary>
public static class OnsetFinder
{
    private const int Hop = 192;
    private const int Window = 1024;

    /// <summary>Frames before and after a moment that are compared.</summary>
    private const int Side = 3;

    /// <summary>Frames on both sides of a moment that decide whether it stands out.</summary>
    private const int Around = 25;
    private const int ClosestFrames = 10;

    /// <summary>Times in seconds.</summary>
    public static List<double> Find(Wave wave)
    {
        var growth = Growth(wave);
        var onsets = new List<double>();
        var last = -ClosestFrames;
        for (var i = 1; i + 1 < growth.Length; i++)
        {
            if (growth[i] < growth[i - 1] || growth[i] <= growth[i + 1] || !StandsOut(growth, i))
                continue;
            if (i - last < ClosestFrames && growth[i] <= growth[last])
                continue;
            if (i - last < ClosestFrames)
                onsets.RemoveAt(onsets.Count - 1);
            onsets.Add((double)i * Hop / Wave.Rate);
            last = i;
        }
        return onsets;
    }

    /// <summary>How much louder all frequencies are in the frames after a moment than in those before it.</summary>
    private static double[] Growth(Wave wave)
    {
        float[] middle = [.. wave.Left.Zip(wave.Right, (left, right) => (left + right) / 2)];
        var spectrum = new Spectrum(Window);
        var magnitudes = new double[Window / 2];
        var heard = new double[wave.Length / Hop][];
        for (var i = 0; i < heard.Length; i++)
        {
            spectrum.Measure(middle, i * Hop, magnitudes);
            heard[i] = [.. magnitudes.Skip(3).Take(170).Select(magnitude => Math.Log(1 + 1500 * magnitude))];
        }
        var growth = new double[heard.Length];
        for (var i = Side; i + Side < heard.Length; i++)
            for (var n = 0; n < heard[i].Length; n++)
            {
                double change = 0;
                for (var frame = 0; frame < Side; frame++)
                    change += heard[i + 1 + frame][n] - heard[i - 1 - frame][n];
                growth[i] += Math.Max(0, change / Side);
            }
        return growth;
    }

    private static bool StandsOut(double[] growth, int place)
    {
        int from = Math.Max(0, place - Around), to = Math.Min(growth.Length, place + Around);
        double sum = 0;
        for (var i = from; i < to; i++)
            sum += growth[i];
        return growth[place] > 10 + 1.1 * sum / (to - from);
    }
}
