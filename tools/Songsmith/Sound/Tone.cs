namespace Quadrille.Songsmith.Sound;

/// <summary>Gives every band the same brightness and breadth, whatever it is made of, so that no song of the list stings or sounds dull after another.</summary>
public static class Tone
{
    /// <summary>Power of 2 to 5 kHz and of 5 to 10 kHz against that of 250 Hz to 2 kHz, in dB.</summary>
    private const double Presence = -11;
    private const double Air = -15;
    private const double MostChange = 7;

    /// <summary>Below this the sound stays in the middle.</summary>
    private const double WideFromHertz = 220;
    private const double Wider = 0.35;

    public static void Even(Wave band)
    {
        // The sound font was recorded close; what it has too much of lies here.
        Filter.Apply(band, static () => Filter.Bell(300, -1.5, 0.8));
        Shelve(band, 1800, Presence - PowerOf(band, 2000, 5000) + PowerOf(band, 250, 2000));
        Shelve(band, 5500, Air - PowerOf(band, 5000, 10000) + PowerOf(band, 250, 2000));
        Widen(band);
    }

    private static void Shelve(Wave band, double hertz, double decibels)
    {
        var change = Math.Clamp(decibels, -MostChange, MostChange);
        Filter.Apply(band, () => Filter.HighShelf(hertz, change, 0.6));
    }

    private static double PowerOf(Wave wave, double from, double to)
    {
        double power = 0;
        foreach (var samples in new[] { wave.Left, wave.Right })
        {
            Filter low = Filter.HighPass(from), high = Filter.LowPass(to);
            foreach (var sample in samples)
            {
                var heard = high.Pass(low.Pass(sample));
                power += heard * heard;
            }
        }
        return 10 * Math.Log10(power + 1e-12);
    }

    private static void Widen(Wave band)
    {
        var filter = Filter.HighPass(WideFromHertz);
        for (var i = 0; i < band.Length; i++)
        {
            var side = (float)(Wider * filter.Pass(0.5 * (band.Left[i] - band.Right[i])));
            band.Left[i] += side;
            band.Right[i] -= side;
        }
    }
}
