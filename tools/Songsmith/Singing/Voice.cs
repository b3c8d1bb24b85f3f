using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Singing;

/// <summary>Sings notes with one singer's throat, in mono.</summary>
public sealed class Voice
{
    /// <summary>Samples between two looks at pitch, loudness and mouth.</summary>
    private const int Control = 24;
    private const double ControlSeconds = (double)Control / Wave.Rate;

    /// <summary>The last part of a consonant, when the mouth springs open; longer, it would be heard as a beat of its own.</summary>
    private const double BurstLength = 0.009;

    /// <summary>Samples in which the track opens, since a consonant may begin before it.</summary>
    private const double TrackFade = 240;

    /// <summary>No two periods of living folds have the same length and strength; even ones would buzz.</summary>
    private const double UnevenLength = 0.008;
    private const double UnevenStrength = 0.05;

    private readonly Singer singer;
    private readonly FoldSource folds;
    private readonly Throat throat;
    private readonly Random nature;
    private readonly Intonation intonation;

    private double phase;
    private double tilted;
    private double period = 1;
    private double pace = 1;
    private double growl;
    private double puff;
    private double restless;
    private bool isWeak;
    private double whiteBefore;
    private double burst;
    private double burstBefore;
    private double whistle;

    private Voice(Singer singer, int take)
    {
        this.singer = singer;
        folds = new FoldSource(singer.Openness);
        throat = new Throat(singer.Throat);
        nature = new Random(take + 1);
        intonation = new Intonation(singer, nature, take == 0 ? 0 : take % 2 == 0 ? 7 : -7);
    }

    /// <param name="take">Another take is another performance: a little off in pitch, with breath of its own.</param>
    public static float[] Sing(Singer singer, List<SungNote> notes, double lead, int length, int take = 0)
    {
        var track = new float[length];
        var voice = new Voice(singer, take);
        var weights = Phrasing.Weigh(notes);
        for (var i = 0; i < notes.Count; i++)
            voice.SingNote(notes[i], i > 0 ? notes[i - 1] : null, i + 1 < notes.Count ? notes[i + 1] : null, weights[i], lead, track);
        // Two small hollows beside the larynx swallow what lies here.
        Filter.Apply(track, Filter.Bell(4050 * singer.Throat, -9, 3));
        Filter.Apply(track, Filter.Bell(7000 * singer.Throat, -9, 4));
        return track;
    }

    private void SingNote(SungNote note, SungNote? last, SungNote? next, double weight, double lead, float[] track)
    {
        Syllable syllable = Syllable.Choose(singer, note);
        Mouth.Consonant nextBegin = next == null ? default : Syllable.Choose(singer, next).Begin;
        var swell = new Swell(last, note, next, syllable.Begin, nextBegin);
        var sound = new double[(int)((swell.Before + swell.End) * Wave.Rate)];
        intonation.Begin(note, last);
        double loudness = 0;
        for (var i = 0; i < sound.Length; i += Control)
        {
            var time = (double)i / Wave.Rate - swell.Before;
            var hertz = Pitch.ToHertz(intonation.At(note, time, swell.Closes, ControlSeconds));
            // Not even a held vowel stands still.
            restless += 0.014 * Spread() - 0.005 * restless;
            ShapeMouth(syllable, swell.OpenAt(time) * (1 + restless), hertz);
            var goal = swell.At(time);
            puff = swell.PuffAt(time);
            whistle = 0.2 * singer.Whistle * Math.Clamp((time - 0.12) / 0.2, 0, 1);
            growl = singer.Rasp * Math.Exp(-Math.Max(0, time) / 0.07);
            var stop = Math.Min(Control, sound.Length - i);
            var noise = time is >= -BurstLength and < 0 ? syllable.Begin.Burst : 0;
            Fill(sound, i, stop, hertz, loudness, goal, noise, syllable.Begin.BurstHertz);
            loudness = goal;
        }
        Place(sound, Math.Pow(10, weight / 20), (int)Math.Round((lead + note.Start - swell.Before) * Wave.Rate), track);
    }

    private void ShapeMouth(Syllable syllable, double open, double hertz)
    {
        Mouth.Consonant begin = syllable.Begin;
        (var f1, var f2, var f3) = Mouth.Vowel(syllable.Vowel);
        throat.Shape(begin.F1 + (f1 - begin.F1) * open, begin.F2 + (f2 - begin.F2) * open, begin.F3 + (f3 - begin.F3) * open, hertz);
    }

    private void Fill(double[] sound, int first, int count, double hertz, double from, double to, double noise, double noiseHertz)
    {
        var table = folds.TableFor(hertz);
        // A voice that gets louder gets brighter, too.
        var edge = 1 - Math.Exp(-Math.Tau * singer.Edge * (0.1 + 0.9 * to * to) / Wave.Rate);
        var ring = 2 * Math.Cos(Math.Tau * noiseHertz / Wave.Rate) * 0.93;
        for (var i = 0; i < count; i++)
        {
            phase += pace * hertz / Wave.Rate;
            if (phase >= 1)
                NextPeriod();
            var loudness = from + (to - from) * i / count;
            var white = Spread();
            var air = (singer.Breath * loudness * (phase < singer.Openness ? 1.2 : 0.5) + puff) * (white - 0.85 * whiteBefore);
            whiteBefore = white;
            tilted += edge * (FoldSource.Read(table, phase) * period * loudness - tilted);
            var hiss = noise * 0.12 * white + ring * burst - 0.865 * burstBefore;
            (burstBefore, burst) = (burst, hiss);
            sound[first + i] = throat.Pass(tilted + air) + hiss + whistle * loudness * Math.Sin(2 * Math.Tau * phase);
        }
    }

    /// <summary>A rough voice growls into its notes, every other period less; if that went on, it would be heard an octave lower.</summary>
    private void NextPeriod()
    {
        phase -= 1;
        isWeak = !isWeak;
        pace = 1 + UnevenLength * Spread();
        period = (isWeak ? 1 - growl : 1) * (1 + (UnevenStrength + 0.1 * singer.Rasp) * Spread());
    }

    private double Spread() => nature.NextDouble() * 2 - 1;

    /// <summary>Evens the loudness of vowels and heights, then puts the note into the track.</summary>
    private static void Place(double[] sound, double strength, int first, float[] track)
    {
        double power = 0;
        foreach (var sample in sound)
            power += sample * sample;
        var gain = 0.1 * strength / Math.Sqrt(power / sound.Length + 1e-12);
        for (var i = Math.Max(0, -first); i < sound.Length && first + i < track.Length; i++)
            track[first + i] += (float)(gain * sound[i] * Math.Min(1, (first + i) / TrackFade));
    }
}
