using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Checks;

/// <summary>How a song is built, as its score tells.</summary>
public sealed class SongForm
{
    /// <summary>Chords by which a part is known when it comes back.</summary>
    private const int TellingChords = 4;
    private static readonly string[] Names = ["C", "Db", "D", "Eb", "E", "F", "F#", "G", "Ab", "A", "Bb", "B"];

    private readonly SongScore score;

    public SongForm(SongScore score, List<SungNote> sung)
    {
        this.score = score;
        var letters = new List<string>();
        foreach (Section section in score.Sections)
        {
            var chords = ChordsOf(section);
            if (!letters.Contains(chords))
                letters.Add(chords);
            var letter = (char)('a' + letters.IndexOf(chords));
            Plan += IsSung(section, sung) ? char.ToUpperInvariant(letter) : letter;
        }
        List<string> keys = score.Sections.ConvertAll(KeyOf);
        Keys = string.Join(" ", keys.Where((key, i) => i == 0 || key != keys[i - 1]).Distinct());
        Changed = 100 * ShareOfNewNotes(sung);
    }

    /// <summary>A letter for each part, the same where its chords come back; small where nobody sings.</summary>
    public string Plan { get; } = "";

    /// <summary>Every key in which the song stands for a while.</summary>
    public string Keys { get; }
    public int KeyCount => Keys.Split(' ').Length;

    /// <summary>Percent of the last refrain's notes that were not in the first one; 0 while no section is called refrain.</summary>
    public double Changed { get; }

    private bool IsSung(Section section, List<SungNote> sung) => NotesIn(section, sung).Count > 0;

    private List<SungNote> NotesIn(Section section, List<SungNote> sung)
    {
        double from = score.Times.SecondsAt(section.Start) - 0.01, to = score.Times.SecondsAt(section.End) - 0.01;
        return sung.FindAll(note => note.Start >= from && note.Start < to);
    }

    private static string ChordsOf(Section section) => string.Join(" ", section.Chords.Take(TellingChords).Select(step =>
    {
        var root = Pitch.ReadClass(step.Sign, out var used);
        return $"{(root - section.Key.Tonic + 12) % 12}{step.Sign.Split('/')[0][used..]}";
    }));

    private static string KeyOf(Section section) =>
        Names[(section.Key.Tonic + section.Lift + 12) % 12] + (section.Key.Semitones(2) == 3 ? "m" : "");

    private double ShareOfNewNotes(List<SungNote> sung)
    {
        List<Section> refrains = score.Sections.FindAll(section => section.Name.Contains("refrain", StringComparison.OrdinalIgnoreCase));
        refrains = score.Sections.FindAll(section => refrains.Exists(refrain => ChordsOf(refrain) == ChordsOf(section)));
        if (refrains.Count == 0)
            return 0;
        HashSet<(bool, int, int)> first = [.. TuneOf(refrains[0], sung)];
        var tune = TuneOf(refrains[^1], sung);
        return (double)tune.Count(note => !first.Contains(note)) / tune.Count;
    }

    /// <summary>Who sings which step of the key on which sixteenth.</summary>
    private List<(bool, int, int)> TuneOf(Section section, List<SungNote> sung)
    {
        var start = score.Times.SecondsAt(section.Start);
        return NotesIn(section, sung).ConvertAll(note => (note.IsPlayer,
            (int)Math.Round((note.Start - start) * section.Tempo / 15), ((int)note.Key - section.Key.Tonic - section.Lift) % 12));
    }
}
