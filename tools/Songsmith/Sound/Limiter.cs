/*
 * Computes one gain per sample from the sum of the tracks and multiplies each track by it in
 * place, so the balance between them stays. Gains notes how far each sample must come down, and
 * Smooth spreads those dips so that the gain is low enough when a peak arrives. The first track
 * sets the length, so the others must not be longer.
 */
namespace Quadrille.Songsmith.Sound;

/// <summary>Holds the sum of several tracks below a ceiling, with one gain for all of them.</summary>
public static class Limiter
{
    private const int Ahead = 192;
    private const double ReleaseSeconds = 0.09;

    public static void Hold(double ceilingDecibels, params Wave[] tracks)
    {
        var gains = Gains(Math.Pow(10, ceilingDecibels / 20), tracks);
        foreach (Wave track in tracks)
            for (var i = 0; i < track.Length; i++)
            {
                track.Left[i] *= gains[i];
                track.Right[i] *= gains[i];
            }
    }

    private static float[] Gains(double ceiling, Wave[] tracks)
    {
        var length = tracks[0].Length;
        // The extra entries stay at 1 and let the look-ahead run past the last sample.
        var wanted = new double[length + Ahead];
        Array.Fill(wanted, 1);
        for (var i = 0; i < length; i++)
        {
            // Channels are summed with their signs before the peak is taken, so tracks that cancel
            // each other need no reduction.
            double peak = Math.Max(Math.Abs(tracks.Sum(track => track.Left[i])), Math.Abs(tracks.Sum(track => track.Right[i])));
            if (peak > ceiling)
                wanted[i] = ceiling / peak;
        }
        return Smooth(wanted, length);
    }

    /// <summary>The lowest gain of the next 4 ms, released slowly and averaged, is in place when the peak comes.</summary>
    private static float[] Smooth(double[] wanted, int length)
    {
        var release = Math.Exp(-1 / (ReleaseSeconds * Wave.Rate));
        var held = new double[length + Ahead];
        var window = new LinkedList<int>();
        double current = 1;
        for (var i = 0; i < held.Length; i++)
        {
            // The window holds indexes whose gains rise from first to last. An older gain that
            // isn't lower than the new one leaves the window sooner and can't be the lowest again.
            while (window.Count > 0 && wanted[window.Last!.Value] >= wanted[i])
                window.RemoveLast();
            window.AddLast(i);
            if (window.First!.Value <= i - Ahead)
                window.RemoveFirst();
            var lowest = wanted[window.First.Value];
            // Falls at once but recovers slowly: a gain of 0.5 is back at about 0.82 after 0.09
            // seconds.
            held[i] = current = Math.Min(lowest, 1 - (1 - current) * release);
        }
        var gains = new float[length];
        var sum = held.Take(Ahead).Sum();
        for (var i = 0; i < length; i++)
        {
            // Each of the 192 held values averaged here has sample i in its window, so their mean
            // can't exceed what that sample wanted.
            gains[i] = (float)(sum / Ahead);
            sum += held[i + Ahead] - held[i];
        }
        return gains;
    }
}
