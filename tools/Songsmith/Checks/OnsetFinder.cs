namespace Quadrille.Songsmith.Checks;

/// <summary>Finds where notes begin by listening alone: moments at which many frequencies grow at once.</summary>
public static class OnsetFinder
{
    private const int Hop = 192;
    private const int Window = 1024;

    /// <summary>Frames on both sides of a moment that decide whether it stands out.</summary>
    private const int Around = 25;
    private const int ClosestFrames = 10;

    /// <summary>Times in seconds.</summary>
    public static List<double> Find(Wave wave)
    {
        double[] growth = Growth(wave);
        var onsets = new List<double>();
        int last = -ClosestFrames;
        for (int i = 1; i + 1 < growth.Length; i++)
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

    private static double[] Growth(Wave wave)
    {
        float[] middle = [.. wave.Left.Zip(wave.Right, (left, right) => (left + right) / 2)];
        var spectrum = new Spectrum(Window);
        var growth = new double[wave.Length / Hop];
        double[] now = new double[Window / 2];
        var past = new Queue<double[]>();
        for (int i = 0; i < growth.Length; i++)
        {
            spectrum.Measure(middle, i * Hop, now);
            double[] heard = [.. now.Take(170).Select(magnitude => Math.Log(1 + 1500 * magnitude))];
            past.Enqueue(heard);
            if (past.Count <= 3)
                continue;
            double[] before = past.Dequeue();
            for (int n = 3; n < heard.Length; n++)
                growth[Math.Max(0, i - 1)] += Math.Max(0, heard[n] - before[n]);
        }
        return growth;
    }

    private static bool StandsOut(double[] growth, int place)
    {
        int from = Math.Max(0, place - Around), to = Math.Min(growth.Length, place + Around);
        double sum = 0;
        for (int i = from; i < to; i++)
            sum += growth[i];
        return growth[place] > 12 + 1.25 * sum / (to - from);
    }
}
