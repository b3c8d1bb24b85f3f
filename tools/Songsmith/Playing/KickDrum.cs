namespace Quadrille.Songsmith.Playing;

/// <summary>The low thump that recorded kits of their time lack, and the dent that it leaves in everybody else.</summary>
public static class KickDrum
{
    private const int Key = 36;
    private const double Deepest = 47;
    private const double Seconds = 0.35;

    public static List<PlayedNote> HitsOf(IEnumerable<PlayedNote> kit) => [.. kit.Where(note => note.Key == Key)];

    /// <param name="strength">Peak against the kit's own.</param>
    public static void AddThump(Wave kit, List<PlayedNote> hits, double lead, double strength)
    {
        var peak = Math.Max(kit.Left.Max(Math.Abs), kit.Right.Max(Math.Abs));
        var thump = Thump();
        foreach (PlayedNote hit in hits)
            kit.Add(thump, strength * peak * hit.Velocity / 110, 0, (int)((hit.Start + lead) * Wave.Rate));
    }

    /// <summary>Takes the given dB away at every hit and gives them back until the next eighth or so.</summary>
    public static void Duck(Wave wave, List<PlayedNote> hits, double lead, double decibels)
    {
        const double recovery = 0.16;
        foreach (PlayedNote hit in hits)
        {
            var start = (int)((hit.Start + lead) * Wave.Rate);
            for (var i = Math.Max(0, start); i < wave.Length && i < start + recovery * Wave.Rate; i++)
            {
                double place = (i - start) / (recovery * Wave.Rate), attack = Math.Min(1, (i - start) / 96.0);
                var gain = (float)Math.Pow(10, -decibels * attack * (1 - place) * (1 - place) / 20);
                wave.Left[i] *= gain;
                wave.Right[i] *= gain;
            }
        }
    }

    private static float[] Thump()
    {
        var sound = new float[(int)(Seconds * Wave.Rate)];
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Wave.Rate;
            phase += (Deepest + 190 * Math.Exp(-time / 0.022)) / Wave.Rate;
            sound[i] = (float)(Math.Sin(Math.Tau * phase) * Math.Exp(-time / 0.09) * Math.Min(1, time / 0.001));
        }
        return sound;
    }
}
