/*
 * Measures the instrument and voice tracks of a song once, in the constructor; afterwards the
 * object only holds the results. Loudness, length and end silence come from a mix of both tracks,
 * while the figures about singing come from the voices alone. Notes carry times of the song, so
 * SongMixer.Lead is added wherever a note is looked up in the track. Both singers share that
 * track, which is why stretches where they overlap are left out through IsAlone.
 */
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Singing;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Checks;

/// <summary>What is heard of a finished song's tracks.</summary>
public sealed class SoundFigures
{
    private const double Silence = -50;
    private const int Window = 4096;

    /// <summary>Edges of bands of a third of an octave, from 100 Hz to 10 kHz.</summary>
    private static readonly double[] Edges = [.. Enumerable.Range(0, 21).Select(i => 100 * Math.Pow(2, i / 3.0))];

    private readonly Wave voices;
    private readonly List<SungNote> sung;

    public SoundFigures(Wave instruments, Wave voices, List<SungNote> sung)
    {
        // Both fields must be set before SpreadOfPhrases and DistanceOfSingers run, as these read
        // them.
        this.voices = voices;
        this.sung = sung;
        VoicesAbove = Sound.Loudness.Measure(voices) - Sound.Loudness.Measure(instruments);
        Peak = Math.Max(Sound.Loudness.Peak(instruments), Sound.Loudness.Peak(voices));
        Thinnest = ThinnestOf(instruments);
        var mix = instruments.Copy();
        mix.Add(voices);
        Loudness = Sound.Loudness.Measure(mix);
        // The mix can peak above either track where they add up, or below where they cancel, so
        // the highest of all three counts.
        Peak = Math.Max(Peak, Sound.Loudness.Peak(mix));
        Seconds = mix.Seconds;
        EndSilence = EndSilenceOf(mix);
        PhraseSpread = SpreadOfPhrases();
        Apart = DistanceOfSingers();
    }

    public double Seconds { get; }
    public double Loudness { get; }
    public double Peak { get; }
    public double VoicesAbove { get; }
    public double EndSilence { get; }

    /// <summary>How far the band steps back in its thinnest second, in dB.</summary>
    public double Thinnest { get; }

    /// <summary>Usual difference of a phrase from the middle loudness of its singer, in dB.</summary>
    public double PhraseSpread { get; }

    /// <summary>Usual difference of the two singers in a band of a third of an octave, in dB.</summary>
    public double Apart { get; }

    private static double ThinnestOf(Wave band)
    {
        // One-second windows start every tenth of a second, at least five seconds from either end:
        // a band of 60 s gives starts from 5.0 to 54.9. The result is the quietest level minus the
        // median, so it is never above zero. The band must last at least 11 seconds, or Min has
        // nothing to work on and throws.
        const int margin = 5;
        var seconds = new List<double>();
        for (var tenth = 10 * margin; tenth < 10 * ((int)band.Seconds - margin); tenth++)
            seconds.Add(LevelOf(band, tenth / 10.0, 1));
        return seconds.Min() - seconds.Order().ElementAt(seconds.Count / 2);
    }

    private static double EndSilenceOf(Wave mix)
    {
        const double step = 0.05;
        var at = mix.Seconds - step;
        // Walks back from the end in steps of 50 ms until a window reaches the limit. The result
        // is 0 if the last window is already loud enough, and about the whole length if none is.
        while (at > 0 && LevelOf(mix, at, step) < Silence)
            at -= step;
        return mix.Seconds - step - at;
    }

    private double SpreadOfPhrases()
    {
        double sum = 0, count = 0;
        foreach (var isPlayer in new[] { false, true })
        {
            double[] levels = [.. Phrases.Of(sung.Where(note => note.IsPlayer == isPlayer)).Where(phrase => IsAlone(phrase[0].Start, phrase[^1].End, isPlayer))
                .Select(phrase => LevelOf(voices, phrase[0].Start + SongMixer.Lead, Phrases.LengthOf(phrase)))];
            if (levels.Length == 0)
                continue;
            // Each singer is measured from their own average, so one being louder than the other
            // adds nothing. Phrases at -20 and -16 dB have the middle -18 and add 4 + 4; over two
            // phrases that gives a spread of 2 dB.
            var middle = levels.Average();
            sum += levels.Sum(level => (level - middle) * (level - middle));
            count += levels.Length;
        }
        // Without any phrase sung alone, the sum is 0 and the divisor 1, so the spread is 0.
        return Math.Sqrt(sum / Math.Max(1, count));
    }

    private double DistanceOfSingers()
    {
        double[] opponent = ColorOf(false), player = ColorOf(true);
        // Root of the mean squared difference over the bands. ColorOf has already taken out each
        // singer's own level, so only the shape of the spectrum counts here.
        return Math.Sqrt(opponent.Zip(player, (one, other) => (one - other) * (one - other)).Average());
    }

    /// <summary>How the power of a singer spreads over the bands, in dB around its middle.</summary>
    private double[] ColorOf(bool isPlayer)
    {
        var spectrum = new Spectrum(Window);
        var magnitudes = new double[Window / 2];
        var powers = new double[Edges.Length - 1];
        foreach (SungNote note in sung.Where(note => note.IsPlayer == isPlayer && IsAlone(note.Start, note.End, isPlayer)))
            for (var at = note.Start + 0.05; at < note.End; at += 0.05)
            {
                spectrum.Measure(voices.Left, (int)((at + SongMixer.Lead) * Wave.Rate), magnitudes);
                for (var i = 1; i < magnitudes.Length; i++)
                {
                    // The band is the last edge not above the bin's frequency. Below 100 Hz the
                    // index is -1, and from the last edge on it equals powers.Length; both are
                    // skipped.
                    var band = Array.FindLastIndex(Edges, edge => edge <= (double)i * Wave.Rate / Window);
                    if (band >= 0 && band < powers.Length)
                        powers[band] += magnitudes[i] * magnitudes[i];
                }
            }
        // The small addend keeps the logarithm finite for a band that received no power.
        double[] levels = Array.ConvertAll(powers, power => 10 * Math.Log10(power + 1e-9));
        var middle = levels.Average();
        return Array.ConvertAll(levels, level => level - middle);
    }

    /// <summary>
    /// Notes that merely touch do not overlap: one that ends at 2.0 leaves a span from 2.0 on
    /// alone.
    /// </summary>
    private bool IsAlone(double from, double to, bool isPlayer) =>
        !sung.Exists(other => other.IsPlayer != isPlayer && other.Start < to && other.End > from);

    private static double LevelOf(Wave wave, double from, double seconds)
    {
        // The span is clipped to the wave. If nothing of it remains, or all is silent, the addend
        // in the logarithm makes the level -120 dB.
        int first = Math.Max(0, (int)(from * Wave.Rate)), end = Math.Min(wave.Length, (int)((from + seconds) * Wave.Rate));
        double power = 0;
        for (var i = first; i < end; i++)
            power += wave.Left[i] * wave.Left[i] + wave.Right[i] * wave.Right[i];
        return 10 * Math.Log10(power / Math.Max(1, end - first) + 1e-12);
    }
}
