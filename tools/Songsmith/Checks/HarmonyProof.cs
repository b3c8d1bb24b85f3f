using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Checks;

/// <summary>
/// Reads a score for what an ear would stumble over: long or stressed notes that rub against the chord,
/// and singers who rub against each other. Some rubs are wanted; the composer decides.
/// </summary>
public static class HarmonyProof
{
    public static IEnumerable<string> Read(SongScore score)
    {
        foreach (Section section in score.Sections)
        {
            var lines = section.Lines.Where(line => line.Name is "opponent" or "player" || score.IsTune(line)).Select(line => (line.Name, Notes: NotesOf(line, section, score))).ToList();
            foreach ((var name, List<TuneNote> notes) in lines)
                foreach (TuneNote note in notes.Where(note => IsHeard(note, section)))
                    if (Rub(note, section) is string rub)
                        yield return $"{section.Name}, {Place(note.At, section)}: {name} {rub}";
            foreach (TuneNote one in lines.Where(line => line.Name == "opponent").SelectMany(line => line.Notes))
                foreach (TuneNote other in lines.Where(line => line.Name == "player").SelectMany(line => line.Notes))
                    if (Overlap(one, other) >= 0.45 && (Math.Abs(one.Semitones - other.Semitones) % 12) is 1 or 11 or 6)
                        yield return $"{section.Name}, {Place(Math.Max(one.At, other.At), section)}: the singers stand {Math.Abs(one.Semitones - other.Semitones)} semitones apart";
        }
    }

    private static List<TuneNote> NotesOf(WrittenLine line, Section section, SongScore score)
    {
        var text = line.Text;
        SongVoices.TakeHead(ref text);
        return Tune.Read(text, section, score.Motifs);
    }

    private static bool IsHeard(TuneNote note, Section section) =>
        note.Length >= 0.9 || (note.Length >= 0.45 && Math.Abs((note.At - section.Start) % 1) < 1e-6);

    private static string? Rub(TuneNote note, Section section)
    {
        Step step = section.Chords.FindLast(chord => note.At >= section.Start + chord.At - 1e-6);
        Chord chord = Chord.Read(step.Sign, 0);
        var place = ((section.Key.Tonic + note.Semitones - chord.Root) % 12 + 12) % 12;
        if (place == 7 || chord.Tones.Any(tone => tone % 12 == place))
            return null;
        var isSharp = chord.Tones.Any(tone => (tone + 1) % 12 == place);
        if (!isSharp && note.Length < 1.4)
            return null;
        return $"holds {place} semitones above the root of {step.Sign}" + (isSharp ? ", sharp" : "") + FormattableString.Invariant($", for {note.Length:0.##}");
    }

    private static double Overlap(TuneNote one, TuneNote other) =>
        Math.Min(one.At + one.Length, other.At + other.Length) - Math.Max(one.At, other.At);

    private static string Place(double at, Section section) =>
        FormattableString.Invariant($"bar {(int)((at - section.Start) / section.BarLength + 1e-6) + 1} beat {(at - section.Start) % section.BarLength + 1:0.##}");
}
