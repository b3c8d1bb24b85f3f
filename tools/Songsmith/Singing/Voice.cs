using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Singing;

/// <summary>Sings notes with one singer's throat, in mono.</summary>
public sealed class Voice
{
    /// <summary>Samples between two looks at pitch, loudness and mouth.</summary>
    private const int Control = 24;
    private const double Attack = 0.012;
    private const double Release = 0.060;
    private const double ConsonantLength = 0.015;

    /// <summary>The last part of a consonant, when the mouth springs open; longer, it would be heard as a beat of its own.</summary>
    private const double BurstLength = 0.009;

    /// <summary>Shorter notes would get lost beside others, so they are sung with more weight.</summary>
    private const double ShortLength = 0.13;

    /// <summary>The mouth needs this long to go from the consonant to the vowel.</summary>
    private const double Opening = 0.035;

    /// <summary>No two periods of living folds have the same length and strength; even ones would buzz.</summary>
    private const double UnevenLength = 0.006;
    private const double UnevenStrength = 0.05;

    /// <summary>A note that follows within this many seconds is reached from the one before.</summary>
    private const double Breath = 0.12;

    private readonly Singer singer;
    private readonly FoldSource folds;
    private readonly Throat throat;
    private readonly Random nature;
    private readonly double detuneCents;

    private double phase;
    private double cents;
    private double drift;
    private double tilted;
    private double period = 1;
    private double pace = 1;
    private bool isWeak;
    private double whiteBefore;
    private double vibratoHertz;
    private SungNote? last;
    private double burst;
    private double burstBefore;

    private Voice(Singer singer, int take)
    {
        this.singer = singer;
        folds = new FoldSource(singer.Openness);
        throat = new Throat(singer.Throat);
        nature = new Random(take + 1);
        detuneCents = take == 0 ? 0 : take % 2 == 0 ? 7 : -7;
    }

    /// <param name="take">Another take is another performance: a little off in pitch, with breath of its own.</param>
    public static float[] Sing(Singer singer, List<SungNote> notes, double lead, int length, int take = 0)
    {
        var track = new float[length];
        var voice = new Voice(singer, take);
        for (var i = 0; i < notes.Count; i++)
            voice.SingNote(notes[i], i + 1 < notes.Count ? notes[i + 1].Start : double.MaxValue, lead, track);
        return track;
    }

    private void SingNote(SungNote note, double nextStart, double lead, float[] track)
    {
        Syllable syllable = Syllable.Choose(singer, note);
        // The mouth closes before the next syllable; that dip is what makes its beginning heard.
        var end = Math.Min(note.Length, nextStart - note.Start - 0.038);
        var fade = nextStart - note.End < 0.08 ? 0.024 : Release;
        var first = (int)Math.Round((lead + note.Start - ConsonantLength) * Wave.Rate);
        var count = (int)((end + fade + ConsonantLength) * Wave.Rate);
        var sound = new double[count];
        cents = Approach(note);
        vibratoHertz = 5.5 + 0.4 * Spread();
        double loudness = 0;
        for (var i = 0; i < count; i += Control)
        {
            var time = (double)i / Wave.Rate - ConsonantLength;
            var hertz = Pitch.ToHertz(HeightAt(note, time));
            ShapeMouth(syllable, time, hertz);
            var goal = LoudnessAt(syllable, time, end, fade);
            var stop = Math.Min(Control, count - i);
            var noise = time is >= -BurstLength and < 0 ? syllable.Begin.Burst : 0;
            Fill(sound, i, stop, hertz, loudness, goal, noise, syllable.Begin.BurstHertz);
            loudness = goal;
            AddWhistle(sound, i, stop, hertz, time, goal);
        }
        Place(sound, note, first, track);
        last = note;
    }

    /// <summary>Where the voice comes from, in cents: from the side of the note before, or from below after a breath.</summary>
    private double Approach(SungNote note)
    {
        if (last == null || note.Start - last.End > Breath)
            return -singer.Scoop;
        var before = last.Slides.Count > 0 ? last.Slides[^1].Key : last.Key;
        return before == note.Key ? -0.3 * singer.Scoop : Math.Clamp(50 * (before - note.Key), -singer.Scoop, singer.Scoop);
    }

    private double HeightAt(SungNote note, double time)
    {
        double key = note.Key, before = note.Key, since = double.MaxValue;
        foreach ((var after, var slideKey) in note.Slides)
            if (time >= after)
                (before, key, since) = (key, slideKey, time - after);
        if (since < 0.03)
            key = before + (key - before) * (0.5 - 0.5 * Math.Cos(Math.PI * since / 0.03));
        cents *= Math.Exp(-Control / (0.028 * Wave.Rate));
        drift += 0.004 * (nature.NextDouble() * 2 - 1) - 0.0008 * drift;
        var vibrato = Math.Clamp((time - 0.18) / 0.25, 0, 1) * singer.VibratoCents * Math.Sin(Math.Tau * vibratoHertz * (time - 0.18));
        var hiccup = singer.Hiccup * (time is > 0 and < 0.022 ? 1 - time / 0.022 : 0);
        return key + hiccup + (cents + vibrato + detuneCents) / 100 + drift;
    }

    private void ShapeMouth(Syllable syllable, double time, double hertz)
    {
        var open = time <= 0 ? 0 : 1 - Math.Exp(-3.5 * time / Opening);
        (var f1, var f2, var f3) = Mouth.Vowel(syllable.Vowel);
        Mouth.Consonant begin = syllable.Begin;
        throat.Shape(begin.F1 + (f1 - begin.F1) * open, begin.F2 + (f2 - begin.F2) * open, begin.F3 + (f3 - begin.F3) * open, hertz);
    }

    private static double LoudnessAt(Syllable syllable, double time, double end, double fade)
    {
        if (time < 0)
            return syllable.Begin.Voiced * (1 + time / ConsonantLength);
        var rise = time < Attack ? syllable.Begin.Voiced + (1 - syllable.Begin.Voiced) * (0.5 - 0.5 * Math.Cos(Math.PI * time / Attack)) : 1;
        // A syllable begins with weight; a held one opens up again.
        var body = 0.72 + 0.28 * Math.Exp(-time / 0.08) + 0.16 * Math.Clamp((time - 0.2) / 0.5, 0, 1);
        var fall = time < end ? 1 : 0.5 + 0.5 * Math.Cos(Math.PI * Math.Min(1, (time - end) / fade));
        return rise * body * fall;
    }

    private void Fill(double[] sound, int first, int count, double hertz, double from, double to, double noise, double noiseHertz)
    {
        var table = folds.TableFor(hertz);
        // A voice that gets louder gets brighter, too.
        var edge = 1 - Math.Exp(-Math.Tau * singer.Edge * (0.55 + 0.45 * to) / Wave.Rate);
        var ring = 2 * Math.Cos(Math.Tau * noiseHertz / Wave.Rate) * 0.93;
        for (var i = 0; i < count; i++)
        {
            phase += pace * hertz / Wave.Rate;
            if (phase >= 1)
                NextPeriod(hertz);
            var loudness = from + (to - from) * i / count;
            var white = Spread();
            var air = singer.Breath * (white - 0.85 * whiteBefore) * loudness * (phase < singer.Openness ? 1.2 : 0.5);
            whiteBefore = white;
            tilted += edge * (FoldSource.Read(table, phase) * period * loudness - tilted);
            var hiss = noise * 0.12 * white + ring * burst - 0.865 * burstBefore;
            (burstBefore, burst) = (burst, hiss);
            sound[first + i] += throat.Pass(tilted + air) + hiss;
        }
    }

    /// <summary>A rough voice opens its folds unevenly: every other time less. Low notes would only creak.</summary>
    private void NextPeriod(double hertz)
    {
        phase -= 1;
        pace = 1 + UnevenLength * Spread();
        isWeak = !isWeak && singer.Rasp > 0;
        var roughness = singer.Rasp * Math.Clamp(hertz / 180, 0.3, 1) * (0.6 + 0.4 * nature.NextDouble());
        period = (isWeak ? 1 - roughness : 1 + 0.3 * roughness) * (1 + UnevenStrength * Spread());
    }

    private double Spread() => nature.NextDouble() * 2 - 1;

    private double whistlePhase;

    private void AddWhistle(double[] sound, int first, int count, double hertz, double time, double loudness)
    {
        if (singer.Whistle <= 0 || time < 0.12)
            return;
        var gain = singer.Whistle * 0.2 * loudness * Math.Min(1, (time - 0.12) / 0.2);
        for (var i = 0; i < count; i++)
        {
            whistlePhase = (whistlePhase + 2 * hertz / Wave.Rate) % 1;
            sound[first + i] += gain * Math.Sin(Math.Tau * whistlePhase);
        }
    }

    /// <summary>Evens the loudness of vowels and heights, then puts the note into the track.</summary>
    private static void Place(double[] sound, SungNote note, int first, float[] track)
    {
        double power = 0;
        foreach (var sample in sound)
            power += sample * sample;
        var strength = note.IsAccented ? 1.25 : note.IsOnBeat || note.Length < ShortLength ? 1.06 : 0.94;
        var gain = 0.1 * strength / Math.Sqrt(power / sound.Length + 1e-12);
        for (var i = 0; i < sound.Length; i++)
            if (first + i >= 0 && first + i < track.Length)
                track[first + i] += (float)(gain * sound[i]);
    }
}
