namespace Quadrille.Songsmith.Checks;

/// <summary>Tells how far a tone lies from its note.</summary>
public static class Tuning
{
    private const int Window = 8192;
    private const int Step = 4800;

    /// <summary>Cents above the note, heard from a sample on for about a quarter of a second. It must be within half a tone.</summary>
    public static double CentsAbove(int key, float[] sound, int from)
    {
        var hertz = 440 * Math.Pow(2, (key - 69) / 12.0);
        // How much further the wave gets from one window to the next than that of the note.
        var gain = Math.IEEERemainder(PhaseAt(hertz, sound, from + Step) - PhaseAt(hertz, sound, from) - Math.Tau * hertz * Step / Wave.Rate, Math.Tau);
        return 1200 * Math.Log2(1 + gain * Wave.Rate / (Math.Tau * Step * hertz));
    }

    private static double PhaseAt(double hertz, float[] sound, int from)
    {
        double cosine = 0, sine = 0;
        for (var i = 0; i < Window; i++)
        {
            var weighed = sound[from + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * i / Window));
            cosine += weighed * Math.Cos(Math.Tau * hertz * i / Wave.Rate);
            sine -= weighed * Math.Sin(Math.Tau * hertz * i / Wave.Rate);
        }
        return Math.Atan2(sine, cosine);
    }
}
