/*
 * Mixes the band in one pass over its instruments: each is played, treated, added to the mix and
 * sent in part to a shared room, whose answer joins the mix before Tone.Even works on the sum. The
 * kicks of all drum parts are collected first, since any instrument may be thickened or ducked by
 * them.
 */
using Quadrille.Songsmith.Playing;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Sound;

/// <summary>Plays the instruments of a score and puts each of them in its place.</summary>
public static class BandMixer
{
    /// <summary>Loudness to which the levels of the instruments refer.</summary>
    public const double Reference = -20;

    /// <param name="rounds">How often the whole score is played, one time after the other.</param>
    public static Wave Mix(SongScore score, double lead, int length, int rounds = 1)
    {
        var mix = new Wave(length);
        var sent = new Wave(length);
        Dictionary<Instrument, List<PlayedNote>> parts = score.Band.Values.ToDictionary(one => one, one => Repeat(Performer.Play(score, one), score.Times.Length, rounds));
        List<PlayedNote> kicks = [.. parts.Where(part => part.Key.IsDrums).SelectMany(part => KickDrum.HitsOf(part.Value))];
        foreach ((Instrument instrument, List<PlayedNote> notes) in parts.Where(part => part.Value.Count > 0))
        {
            Wave played = SoundFontPlayer.Play(instrument, notes, lead, length);
            // The thump comes before Treat, so it is filtered and levelled with the instrument;
            // the ducking comes after it, or the levelling would make up for part of the loss.
            if (instrument.Thump > 0)
                KickDrum.AddThump(played, kicks, lead, instrument.Thump / 100);
            Treat(played, instrument);
            if (instrument.Pump > 0)
                KickDrum.Duck(played, kicks, lead, instrument.Pump);
            mix.Add(played);
            sent.Add(played, instrument.Room / 100);
        }
        mix.Add(new Room(0.7, 5000).Answer(sent));
        Tone.Even(mix);
        return mix;
    }

    /// <summary>
    /// Each round is shifted by the length of the score: with 60 s, a note at 2 s returns at 62 s
    /// in the second.
    /// </summary>
    private static List<PlayedNote> Repeat(List<PlayedNote> notes, double seconds, int rounds) =>
        [.. Enumerable.Range(0, rounds).SelectMany(round => notes.Select(note => note with { Start = note.Start + round * seconds }))];

    private static void Treat(Wave played, Instrument instrument)
    {
        Filter.Apply(played, () => Filter.HighPass(instrument.LowCut));
        Filter.Apply(played, () => Filter.LowPass(instrument.HighCut));
        if (instrument.Drive > 0)
            Drive(played, instrument.Drive / 100);
        // Measured after filters and drive, which both change loudness, and before panning.
        played.Scale(Math.Pow(10, (Reference + instrument.Level - Loudness.Measure(played)) / 20));
        Turn(played, instrument.Pan / 100);
    }

    private static void Drive(Wave wave, double amount)
    {
        // Dividing by the peak makes the drive independent of the incoming level: at amount 0.5
        // the highest sample enters tanh at 4, deep in its flat part.
        var push = (1 + 6 * amount) / Math.Pow(10, Loudness.Peak(wave) / 20);
        for (var i = 0; i < wave.Length; i++)
        {
            wave.Left[i] = (float)Math.Tanh(push * wave.Left[i]);
            wave.Right[i] = (float)Math.Tanh(push * wave.Right[i]);
        }
    }

    private static void Turn(Wave wave, double pan)
    {
        // The squares of both factors add up to 2 at every place: the middle leaves both sides at
        // 1, while the far right gives 0 and about 1.41.
        var left = (float)(Math.Cos((pan + 1) * Math.PI / 4) * Math.Sqrt(2));
        var right = (float)(Math.Sin((pan + 1) * Math.PI / 4) * Math.Sqrt(2));
        for (var i = 0; i < wave.Length; i++)
        {
            wave.Left[i] *= left;
            wave.Right[i] *= right;
        }
    }
}
