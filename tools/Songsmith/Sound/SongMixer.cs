using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Sound;

/// <summary>Plays and sings a score and mixes it down to its two tracks.</summary>
public static class SongMixer
{
    /// <summary>Silence before the first beat: a note meets the line this long after its chart time.</summary>
    public const double Lead = 0.225;

    /// <summary>Seconds after the last bar in which the last hit may ring, and those that are left when it can't be heard any more.</summary>
    private const double RingOut = 2.5;
    private const double EndSilence = 0.3;

    /// <summary>Singers against the whole band, in dB, before it is ducked.</summary>
    private const double SingersAbove = -4.6;
    private const double DuckingDecibels = 2;

    public static (Wave Instruments, Wave Voices) Mix(SongScore score, List<SungNote> notes)
    {
        var length = (int)Math.Round((Lead + score.Times.Length + RingOut) * Wave.Rate);
        Wave voices = MixVoices(score, notes, length);
        Wave instruments = BandMixer.Mix(score, Lead, length);
        instruments.Scale(Math.Pow(10, (BandMixer.Reference - SingersAbove - Loudness.Measure(instruments)) / 20));
        Duck(instruments, voices);
        Wave[] tracks = Mastering.Finish(instruments, voices);
        var end = Math.Min(length, Math.Max(tracks[0].LastSound, tracks[1].LastSound) + (int)(EndSilence * Wave.Rate));
        return (tracks[0].First(end), tracks[1].First(end));
    }

    private static Wave MixVoices(SongScore score, List<SungNote> notes, int length)
    {
        var mix = new Wave(length);
        foreach (var isPlayer in new[] { false, true })
        {
            List<SungNote> own = notes.FindAll(note => note.IsPlayer == isPlayer);
            if (own.Count > 0)
                mix.Add(SideVoice.Sing(Singers.Find(isPlayer ? score.Player : score.Opponent), own, Lead, length, BandMixer.Reference));
        }
        var sent = new Wave(length);
        sent.Add(mix, 0.16);
        mix.Add(new Room(0.55, 4500).Answer(sent));
        return mix;
    }

    /// <summary>Instruments step back a little while somebody sings.</summary>
    private static void Duck(Wave instruments, Wave voices)
    {
        double level = 0, gain = 1, slow = 1 - Math.Exp(-1 / (0.08 * Wave.Rate));
        var ducked = Math.Pow(10, -DuckingDecibels / 20);
        for (var i = 0; i < instruments.Length; i++)
        {
            double heard = Math.Abs(voices.Left[i]) + Math.Abs(voices.Right[i]);
            level = Math.Max(heard, level * 0.99992);
            gain += slow * ((level > 0.03 ? ducked : 1) - gain);
            instruments.Left[i] *= (float)gain;
            instruments.Right[i] *= (float)gain;
        }
    }
}
