/*
 * Turns the lines that a score writes for one instrument into timed notes. Play makes a performer
 * for a single pass, sends each matching line through PlayLine, and sorts the notes at the end,
 * since they are not always added in order of time. PlayLine sets the current section and gain,
 * which the later steps read, and chooses between tune and patterns. Both ways end in Add, which
 * changes beats to seconds and adds the player's small irregularities.
 */
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Playing;

/// <summary>Plays one instrument of a score: patterns laid over the chords, or tunes.</summary>
public sealed class Performer
{
    private const double TimingSpread = 0.004;
    private const double StrengthSpread = 0.08;
    private const double BetweenNotes = 0.04;

    private readonly SongScore score;
    private readonly Instrument instrument;
    private readonly Voicing voicing;
    private readonly Random hand;
    private readonly List<PlayedNote> notes = [];
    private Section section = new();

    private Gain gain;

    private Performer(SongScore score, Instrument instrument)
    {
        this.score = score;
        this.instrument = instrument;
        voicing = new Voicing(instrument.At);
        // The seed comes from the id's length and the instrument's name, so the same score gives
        // the same timing and strength again. Each note draws twice, so an added note shifts the
        // draws of those played after it.
        hand = new Random(instrument.Name.Aggregate(score.Id.Length, (seed, letter) => seed * 31 + letter));
    }

    public static List<PlayedNote> Play(SongScore score, Instrument instrument)
    {
        var performer = new Performer(score, instrument);
        foreach (Section section in score.Sections)
            foreach (WrittenLine line in section.Lines.Where(line => line.Name == instrument.Name))
                performer.PlayLine(section, line);
        performer.notes.Sort((one, other) => one.Start.CompareTo(other.Start));
        return performer.notes;
    }

    private void PlayLine(Section line, WrittenLine written)
    {
        section = line;
        var text = written.Text;
        // Take cuts a leading gain such as "-4dB" off the text, so it has to run before the rest
        // is read.
        gain = Gain.Take(ref text);
        if (score.IsTune(written))
            PlayTune(text);
        else
            PlayPatterns(text);
    }

    /// <summary>The last pattern of a line goes on to the section's end; a lone star begins the line again.</summary>
    private void PlayPatterns(string text)
    {
        var at = section.Start;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < words.Length && at < section.End - 1e-6; i++)
        {
            if (words[i] == "*" && i > 0)
                i = 0;
            var parts = words[i].Split('*');
            // "a b*2 c" plays a once, b twice and c until the section ends. A written count holds
            // for the last word too, so "c*2" there can leave the remainder silent.
            var times = parts.Length > 1 ? int.Parse(parts[1]) : i == words.Length - 1 ? int.MaxValue : 1;
            for (var n = 0; n < times && at < section.End - 1e-6; n++)
                at += PlayPattern(parts[0], at);
        }
    }

    private double PlayPattern(string name, double at)
    {
        if (name == ".")
            return section.BarLength;
        if (!score.Patterns.TryGetValue(name, out Pattern? pattern))
            throw new FormatException($"{score.Id}, {section.Name}: there is no pattern \"{name}\".");
        // Steps that would start at the section's end or later are dropped; the full pattern
        // length is returned all the same.
        foreach (PatternRow row in pattern.Rows)
            foreach (Step step in row.Steps)
                if (step.Sign != "." && at + step.At < section.End - 1e-6)
                    PlayStep(row.Drum, step with { At = at + step.At });
        return pattern.Length;
    }

    private void PlayStep(string drum, Step step)
    {
        var strength = step.Sign[0] switch { 'X' => 1.15, 'o' => 0.72, 'g' => 0.45, _ => 1 };
        if (drum.Length > 0)
        {
            Add(step.At, step.Length, Drums.KeyOf(drum), strength);
            return;
        }
        var change = NextChange(step);
        // A step that runs over a chord change is split there, and the rest goes first: beats 0 to
        // 4 with a change at 2 play 2 to 4, then 0 to 2. Voicing meets the chords in that order.
        if (change < step.End - 1e-6)
            PlayStep(drum, step with { At = change, Length = step.End - change });
        step = step with { Length = change - step.At };
        Chord chord = ChordAt(step.At);
        var sign = step.Sign[0];
        var octave = 12 * (step.Sign.Count(mark => mark == '\'') - step.Sign.Count(mark => mark == ','));
        // x, X, o and g strum the laid chord; < and > lead by a semitone into the bass of the
        // chord that follows the step; digits are figures of the chord; other signs count as
        // letters from a, so with three tones d is the lowest one an octave up.
        if (sign is 'x' or 'X' or 'o' or 'g')
            Strum(step, voicing.Lay(chord), octave, strength);
        else if (sign is '<' or '>')
            Add(step.At, step.Length, BassOf(ChordAt(step.End + 1e-6)) + (sign == '<' ? -1 : 1), strength);
        else if (sign == '5' && IsNewChord(step.At))
            Add(step.At, step.Length, BassOf(chord), strength);
        else if (char.IsDigit(sign))
            Add(step.At, step.Length, NotTooLow(Figure(chord, sign - '0') + octave), strength);
        else
            AddTone(step, voicing.Lay(chord), sign - 'a', octave);
    }

    /// <summary>Letters count the laid chord's tones from below and go on in the next octave.</summary>
    private void AddTone(Step step, int[] laid, int tone, int octave) =>
        Add(step.At, step.Length, laid[tone % laid.Length] + 12 * (tone / laid.Length) + octave, 1);

    private int BassOf(Chord chord) => Pitch.AtOrAbove(chord.Bass, instrument.At);

    private int Figure(Chord chord, int figure) =>
        figure == 1 ? BassOf(chord) : Pitch.AtOrAbove(chord.Root, instrument.At) + chord.Figure(figure);

    /// <summary>A figure that would dive below the instrument is played an octave higher.</summary>
    private int NotTooLow(int key) => key < instrument.At - 3 ? key + 12 : key;

    private void Strum(Step step, int[] laid, int octave, double strength)
    {
        for (var i = 0; i < laid.Length; i++)
            Add(step.At, step.Length, laid[i] + octave, strength, i * instrument.Strum / 1000);
    }

    private void PlayTune(string text)
    {
        var tonic = Pitch.AtOrAbove(section.Key.Tonic, instrument.At) + section.Lift;
        foreach (TuneNote note in Tune.Read(text, section, score.Motifs))
            Add(note.At, note.Length, tonic + note.Semitones, note.IsAccented ? 1.15 : 1);
    }

    /// <summary>Nobody holds a chord that is over: its end, or the step's.</summary>
    private double NextChange(Step step)
    {
        foreach (Step chord in section.Chords)
            if (section.Start + chord.At > step.At + 1e-6 && section.Start + chord.At < step.End)
                return section.Start + chord.At;
        return step.End;
    }

    /// <summary>In the middle of a bar a bass meets a new chord on its root, whatever the figure says.</summary>
    private bool IsNewChord(double beat) => section.Chords.Exists(chord => Math.Abs(section.Start + chord.At - beat) < 1e-6);

    private Chord ChordAt(double beat)
    {
        // Searches the whole score, since a step at the section's end may ask for the first chord
        // of the next one, with that section's lift.
        Section place = score.Sections.FindLast(other => beat >= other.Start - 1e-6) ?? section;
        Step step = place.Chords.FindLast(chord => beat >= place.Start + chord.At - 1e-6);
        return Chord.Read(step.Sign, place.Lift);
    }

    private void Add(double at, double length, int key, double strength, double late = 0)
    {
        var start = score.Times.SecondsAt(at);
        var end = score.Times.SecondsAt(at + length);
        // A gain of -12 dB halves the velocity, which suits a synthesizer whose loudness goes with
        // velocity squared.
        var force = 92 * strength * Weight(at) * Math.Pow(10, gain.At(section, at) / 40) * (1 + StrengthSpread * Spread());
        var played = Math.Max(0, start + late - instrument.Early + TimingSpread * Spread());
        // Without Hold a note of 0.5 s sounds for 0.46 s, and one of 0.2 s for 0.18 s.
        var held = instrument.Hold is { } percent ? (end - start) * percent / 100 : end - start - Math.Min(BetweenNotes, 0.1 * (end - start));
        // Early was taken off the start and is added to the length, so that the end stays in
        // place. Velocity is at least 1 because SoundFontPlayer takes 0 for a note's end.
        notes.Add(new PlayedNote(played, held + instrument.Early, key, (int)Math.Clamp(force, 1, 127)));
    }

    /// <summary>The hand falls a little heavier on the beat, and on the first one most.</summary>
    private double Weight(double at)
    {
        // The 1e-9 lifts a place just short of a bar line over it, so that it counts as the first
        // beat.
        var inBar = (at - section.Start + 1e-9) % section.BarLength / section.BeatLength;
        return inBar < 1e-6 ? 1.06 : Math.Abs(inBar - Math.Round(inBar)) < 1e-6 ? 1 : 0.92;
    }

    private double Spread() => hand.NextDouble() * 2 - 1;
}
