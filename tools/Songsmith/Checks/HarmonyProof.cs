/*
 * Notes of a score are compared with the chord beneath them and with the other singer's notes, and
 * each finding becomes a line of text with its bar and beat. FindRubs and FindClashes share
 * FindPairs for the two singers and differ in the distances they ask for. Positions and lengths
 * are in quarter notes, and both searches are lazy, so the score is read while the caller
 * enumerates.
 */
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Checks;

/// <summary>Reads a score for what an ear would stumble over.</summary>
public static class HarmonyProof
{
    /// <summary>Quarter notes for which two singers have to sound together before anybody minds.</summary>
    private const double ShortestTogether = 0.45;

    /// <summary>Long or stressed notes that rub against the chord, and singers half an octave apart. Some of it is wanted; the composer decides.</summary>
    public static IEnumerable<string> FindRubs(SongScore score)
    {
        foreach (Section section in score.Sections)
            foreach (WrittenLine line in section.Lines.Where(line => line.Name is "opponent" or "player" || score.IsTune(line)))
                foreach (TuneNote note in NotesOf(line, section, score).Where(note => IsHeard(note, section)))
                    if (Rub(note, section) is string rub)
                        yield return $"{section.Name}, {Place(note.At, section)}: {line.Name} {rub}";
        foreach (var pair in FindPairs(score, 6))
            yield return pair;
    }

    /// <summary>Singers a semitone apart, whatever the octave: nobody wants that.</summary>
    public static IEnumerable<string> FindClashes(SongScore score) => FindPairs(score, 1, 11);

    /// <summary>
    /// Distances are compared within one octave, which is why a semitone needs both 1 and 11:
    /// singers 13 apart leave 1, and singers 11 apart are a semitone apart once one moves by an
    /// octave. The place given is the later of the two beginnings, where they start to sound
    /// together.
    /// </summary>
    private static IEnumerable<string> FindPairs(SongScore score, params int[] distances) =>
        from section in score.Sections
        from one in section.Lines.Where(line => line.Name == "opponent").SelectMany(line => NotesOf(line, section, score))
        from other in section.Lines.Where(line => line.Name == "player").SelectMany(line => NotesOf(line, section, score))
        let apart = Math.Abs(one.Semitones - other.Semitones)
        where Overlap(one, other) >= ShortestTogether && distances.Contains(apart % 12)
        select $"{section.Name}, {Place(Math.Max(one.At, other.At), section)}: the singers stand {apart} semitone{(apart == 1 ? "" : "s")} apart";

    private static List<TuneNote> NotesOf(WrittenLine line, Section section, SongScore score)
    {
        // TakeHead changes this copy, so the line keeps its whole text for the next reader.
        var text = line.Text;
        SongVoices.TakeHead(ref text);
        return Tune.Read(text, section, score.Motifs);
    }

    /// <summary>
    /// A note of 0.5 is heard two beats into the section, but not two and a half beats into it;
    /// from 0.9 on the beat no longer matters.
    /// </summary>
    private static bool IsHeard(TuneNote note, Section section) =>
        note.Length >= 0.9 || (note.Length >= 0.45 && Math.Abs((note.At - section.Start) % 1) < 1e-6);

    private static string? Rub(TuneNote note, Section section)
    {
        // Only the chord under the note's beginning counts, even if the note is held into the next
        // one. The small allowance keeps a note that starts with a chord from falling to the chord
        // before.
        Step step = section.Chords.FindLast(chord => note.At >= section.Start + chord.At - 1e-6);
        Chord chord = Chord.Read(step.Sign, 0);
        // Adding 12 between the two remainders keeps the place within 0 to 11 for low notes: tonic
        // 0, note -1 and root 7 give -8, then 4.
        var place = ((section.Key.Tonic + note.Semitones - chord.Root) % 12 + 12) % 12;
        if (place == 7 || chord.Tones.Any(tone => tone % 12 == place))
            return null;
        // One semitone above a chord tone is sharp and reported at any length that is heard; other
        // strangers to the chord only from 1.4 on. Over tones 0, 4 and 7, place 5 is sharp and
        // place 9 is not.
        var isSharp = chord.Tones.Any(tone => (tone + 1) % 12 == place);
        if (!isSharp && note.Length < 1.4)
            return null;
        return $"holds {place} semitones above the root of {step.Sign}" + (isSharp ? ", sharp" : "") + FormattableString.Invariant($", for {note.Length:0.##}");
    }

    /// <summary>
    /// Negative when the notes don't meet, which never reaches ShortestTogether.
    /// </summary>
    private static double Overlap(TuneNote one, TuneNote other) =>
        Math.Min(one.At + one.Length, other.At + other.Length) - Math.Max(one.At, other.At);

    /// <summary>
    /// Bars and beats count from 1: four quarters into a section with bars of four is bar 2 beat 1.
    /// </summary>
    private static string Place(double at, Section section) =>
        FormattableString.Invariant($"bar {(int)((at - section.Start) / section.BarLength + 1e-6) + 1} beat {(at - section.Start) % section.BarLength + 1:0.##}");
}
