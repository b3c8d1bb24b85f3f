using Quadrille.Songsmith.Playing;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Sound;

/// <summary>Plays and sings a score and mixes it down to its two tracks.</summary>
public static class SongMixer
{
    /// <summary>Silence before the first beat: a note meets the line this long after its chart time.</summary>
    public const double Lead = 0.225;
    private const double RingOut = 1.6;
    private const double TargetLoudness = -14;

    /// <summary>Vorbis adds some peaks of its own, so the ceiling lies below the permitted -1 dB.</summary>
    private const double Ceiling = -2.8;

    /// <summary>Loudness of a singer alone before the final gain; instruments are placed against it.</summary>
    private const double SingerLoudness = -20;
    private const double DuckingDecibels = 2;

    public static (Wave Instruments, Wave Voices) Mix(SongScore score, List<SungNote> notes)
    {
        int length = (int)Math.Round((Lead + score.Times.Length + RingOut) * Wave.Rate);
        Wave voices = MixVoices(score, notes, length);
        Wave instruments = MixInstruments(score, length);
        Duck(instruments, voices);
        return Master(instruments, voices);
    }

    private static Wave MixInstruments(SongScore score, int length)
    {
        var mix = new Wave(length);
        var sent = new Wave(length);
        foreach (Instrument instrument in score.Band.Values)
        {
            List<PlayedNote> notes = Performer.Play(score, instrument);
            if (notes.Count == 0)
                continue;
            Wave played = SoundFontPlayer.Play(instrument, notes, Lead, length);
            Treat(played, instrument);
            mix.Add(played);
            sent.Add(played, instrument.Room / 100);
        }
        mix.Add(new Room(0.7, 5000).Answer(sent));
        return mix;
    }

    private static void Treat(Wave played, Instrument instrument)
    {
        Filter.Apply(played, () => Filter.HighPass(instrument.LowCut));
        Filter.Apply(played, () => Filter.LowPass(instrument.HighCut));
        if (instrument.Drive > 0)
            Drive(played, instrument.Drive / 100);
        played.Scale(Math.Pow(10, (SingerLoudness + instrument.Level - Loudness.Measure(played)) / 20));
        Turn(played, instrument.Pan / 100);
    }

    private static void Drive(Wave wave, double amount)
    {
        double push = (1 + 6 * amount) / Math.Pow(10, Loudness.Peak(wave) / 20);
        for (int i = 0; i < wave.Length; i++)
        {
            wave.Left[i] = (float)Math.Tanh(push * wave.Left[i]);
            wave.Right[i] = (float)Math.Tanh(push * wave.Right[i]);
        }
    }

    private static void Turn(Wave wave, double pan)
    {
        float left = (float)(Math.Cos((pan + 1) * Math.PI / 4) * Math.Sqrt(2));
        float right = (float)(Math.Sin((pan + 1) * Math.PI / 4) * Math.Sqrt(2));
        for (int i = 0; i < wave.Length; i++)
        {
            wave.Left[i] *= left;
            wave.Right[i] *= right;
        }
    }

    private static Wave MixVoices(SongScore score, List<SungNote> notes, int length)
    {
        var mix = new Wave(length);
        foreach (bool isPlayer in new[] { false, true })
        {
            List<SungNote> own = notes.FindAll(note => note.IsPlayer == isPlayer);
            if (own.Count > 0)
                mix.Add(SideVoice.Sing(Singers.Find(isPlayer ? score.Player : score.Opponent), own, Lead, length, SingerLoudness));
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
        double ducked = Math.Pow(10, -DuckingDecibels / 20);
        for (int i = 0; i < instruments.Length; i++)
        {
            double heard = Math.Abs(voices.Left[i]) + Math.Abs(voices.Right[i]);
            level = Math.Max(heard, level * 0.99992);
            gain += slow * ((level > 0.03 ? ducked : 1) - gain);
            instruments.Left[i] *= (float)gain;
            instruments.Right[i] *= (float)gain;
        }
    }

    /// <summary>The limiter takes loudness away, so the gain in front of it is found by trying.</summary>
    private static (Wave Instruments, Wave Voices) Master(Wave instruments, Wave voices)
    {
        double gain = 1;
        for (int round = 0; ; round++)
        {
            Wave band = instruments.Copy(), singers = voices.Copy();
            band.Scale(gain);
            singers.Scale(gain);
            Limiter.Hold(Ceiling, band, singers);
            Wave sum = band.Copy();
            sum.Add(singers);
            double missing = TargetLoudness - Loudness.Measure(sum);
            if (Math.Abs(missing) < 0.15 || round == 8)
                return (band, singers);
            gain *= Math.Pow(10, missing / 20);
        }
    }
}
