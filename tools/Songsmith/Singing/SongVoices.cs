using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Singing;

/// <summary>Collects what both singers of a score sing.</summary>
public static class SongVoices
{
    public static List<SungNote> Read(SongScore score)
    {
        var notes = new List<SungNote>();
        foreach (Section section in score.Sections)
            foreach (WrittenLine line in section.Lines.Where(line => line.Name is "opponent" or "player"))
                ReadLine(score, section, line, notes);
        notes.Sort((one, other) => one.Start.CompareTo(other.Start));
        notes.ForEach(note => MakeRoom(note, notes));
        return notes;
    }

    /// <summary>Whoever hands over to the other singer breathes out a little earlier, so that the entry is heard.</summary>
    private static void MakeRoom(SungNote note, List<SungNote> notes)
    {
        const double breath = 0.09;
        if (note.Length > 2 * breath && notes.Exists(other => other.IsPlayer != note.IsPlayer && Math.Abs(other.Start - note.End) < breath / 2))
            note.Length -= breath;
    }

    private static void ReadLine(SongScore score, Section section, WrittenLine line, List<SungNote> notes)
    {
        string text = line.Text, tag = "";
        if (text.StartsWith('#') && !char.IsDigit(text[1]))
        {
            var blank = text.IndexOf(' ');
            (tag, text) = (text[1..blank], text[blank..].Trim());
        }
        Gain gain = Gain.Take(ref text);
        var isPlayer = line.Name == "player";
        Singer singer = Singers.Find(isPlayer ? score.Player : score.Opponent);
        var tonic = Pitch.AtOrAbove(section.Key.Tonic, singer.LowestTonic) + section.Lift;
        SungNote? last = null;
        foreach (TuneNote note in Tune.Read(text, section, score.Motifs))
        {
            double start = score.Times.SecondsAt(note.At), length = score.Times.SecondsAt(note.At + note.Length) - start;
            if (note.IsSlurred && last != null)
            {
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
