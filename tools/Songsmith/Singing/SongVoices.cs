/*
 * Turns the "opponent" and "player" lines of all sections into one list of notes in seconds,
 * sorted by start. ReadLine creates the notes, MakeRoom then shortens some, and only after that
 * are held notes compared with the other singer's entries, because the comparison depends on the
 * final lengths.
 */
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Singing;

/// <summary>Collects what both singers of a score sing.</summary>
public static class SongVoices
{
    private const double ShortestHeld = 0.3;

    public static List<SungNote> Read(SongScore score)
    {
        var notes = new List<SungNote>();
        foreach (Section section in score.Sections)
            foreach (WrittenLine line in section.Lines.Where(line => line.Name is "opponent" or "player"))
                ReadLine(score, section, line, notes);
        // MakeRoom takes the first match of a search as the nearest note, which holds only in a
        // sorted list.
        notes.Sort((one, other) => one.Start.CompareTo(other.Start));
        notes.ForEach(note => MakeRoom(note, notes));
        // A note held from 2.0 to 3.0 steps back for entries of the other singer between 2.1 and
        // 2.95; starts nearly together with it, or at its very end, don't count.
        foreach (SungNote held in notes.Where(note => note.Length > ShortestHeld))
            foreach (SungNote other in notes.Where(other => other.IsPlayer != held.IsPlayer && other.Start > held.Start + 0.1 && other.Start < held.End - 0.05))
                held.IsBackground = other.IsInFront = true;
        return notes;
    }

    /// <summary>Whoever hands over to the other singer, or rests, breathes out early enough for the next entry to be heard.</summary>
    private static void MakeRoom(SungNote note, List<SungNote> notes)
    {
        const double touch = 0.05, pause = 0.2, breath = 0.27;
        SungNote? own = notes.Find(next => next.IsPlayer == note.IsPlayer && next.Start > note.Start);
        SungNote? other = notes.Find(next => next.IsPlayer != note.IsPlayer && next.Start > note.End - touch);
        // Notes of one singer that nearly touch or overlap are sung as one line and keep their
        // length.
        if (own != null && own.Start - note.End < touch)
            return;
        // A missing neighbour counts as endlessly far away and asks for nothing. If a note of 0.6
        // s ends just as the other singer begins, 0.2 s are missing; the limit of 40 % is 0.24 s,
        // so 0.4 s remain.
        var missing = Math.Max(pause - ((other?.Start ?? double.MaxValue) - note.End), breath - ((own?.Start ?? double.MaxValue) - note.End));
        note.Length -= Math.Clamp(missing, 0, 0.4 * note.Length);
    }

    /// <summary>Takes "#tick -3dB" from the beginning of a line: whose notes they are, and how loud.</summary>
    public static (string Tag, Gain Gain) TakeHead(ref string text)
    {
        var tag = "";
        // A "#" before a digit is no tag and stays in the text. A tag must be followed by a blank,
        // which marks its end.
        if (text.StartsWith('#') && !char.IsDigit(text[1]))
        {
            var blank = text.IndexOf(' ');
            (tag, text) = (text[1..blank], text[blank..].Trim());
        }
        return (tag, Gain.Take(ref text));
    }

    private static void ReadLine(SongScore score, Section section, WrittenLine line, List<SungNote> notes)
    {
        var text = line.Text;
        (var tag, Gain gain) = TakeHead(ref text);
        var isPlayer = line.Name == "player";
        Singer singer = Singers.Find(isPlayer ? score.Player : score.Opponent);
        var tonic = Pitch.AtOrAbove(section.Key.Tonic, singer.LowestTonic) + section.Lift;
        SungNote? last = null;
        foreach (TuneNote note in Tune.Read(text, section, score.Motifs))
        {
            double start = score.Times.SecondsAt(note.At), length = score.Times.SecondsAt(note.At + note.Length) - start;
            if (note.IsSlurred && last != null)
            {
                // A slur adds no note but lengthens the last one: 0.25 s slurred at 1.5 to a note
                // begun at 1.0 gives a slide after 0.5 and a length of 0.75. At the start of a
                // line there is nothing to slur to, so it becomes a note.
                last.Slides.Add((start - last.Start, tonic + note.Semitones));
                last.Length = start + length - last.Start;
                continue;
            }
            last = new SungNote
            {
                IsPlayer = isPlayer,
                Start = start,
                Length = length,
                Key = tonic + note.Semitones,
                BeatInBar = (note.At - section.Start + 1e-9) % section.BarLength / section.BeatLength,
                Vowel = note.Vowel,
                Decibels = gain.At(section, note.At),
                IsAccented = note.IsAccented,
                Tag = tag,
            };
            notes.Add(last);
        }
    }
}
