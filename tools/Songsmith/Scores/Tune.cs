using System.Globalization;
using System.Text.RegularExpressions;

namespace Quadrille.Songsmith.Scores;

/// <summary>One note of a melody: its place in the song and its height above the tonic.</summary>
public sealed record TuneNote(double At, double Length, int Semitones, bool IsSlurred, char Vowel, bool IsAccented);

/// <summary>
/// Reads melodies. A note is a degree of the key (1 to 7) with "#" or "b" before it and "'" or "," for octaves
/// behind it; then a vowel, "!" for an accent. "~" before it slides there from the note before.
/// A bar may name a motif, moved by steps of the scale: "hook+2"; "hook!" gives its last note an accent.
/// </summary>
public static partial class Tune
{
    public static List<TuneNote> Read(string text, Section section, Dictionary<string, string> motifs)
    {
        try
        {
            return ReadNotes(text, section, motifs);
        }
        catch (FormatException fault)
        {
            throw new FormatException($"{section.Name}: {fault.Message} It stands in: {text}", fault);
        }
    }

    private static List<TuneNote> ReadNotes(string text, Section section, Dictionary<string, string> motifs)
    {
        var firstBar = 0;
        if (text.StartsWith('@'))
        {
            var blank = text.IndexOf(' ');
            firstBar = int.Parse(text[1..blank]) - 1;
            text = text[blank..];
        }
        List<Step> steps = StepLine.ReadWords(Expand(text, motifs), section.BarLength, out var bars);
        if (firstBar + bars > section.Bars)
            throw new FormatException($"The tune ends in bar {firstBar + bars} of {section.Bars}.");
        var start = section.Start + firstBar * section.BarLength;
        return [.. steps.Where(step => step.Sign != ".").Select(step => ReadNote(step, start, section.Key))];
    }

    private static string Expand(string text, Dictionary<string, string> motifs) => string.Join(" | ", text.Split('|').Select(bar =>
    {
        Match name = MotifName().Match(bar.Trim());
        if (!name.Success || !motifs.TryGetValue(name.Groups["name"].Value, out var tune))
            return bar;
        var moved = DegreeOfNote().Replace(tune, note => note.Value + name.Groups["shift"].Value);
        return Expand(name.Groups["accent"].Success ? LastNote().Replace(moved, note => note.Value + "!") : moved, motifs);
    }));

    private static TuneNote ReadNote(Step step, double start, Key key)
    {
        Match note = Note().Match(step.Sign);
        if (!note.Success)
            throw new FormatException($"\"{step.Sign}\" is no note.");
        var degree = int.Parse(note.Groups["degree"].Value) - 1;
        foreach (var mark in note.Groups["octave"].Value)
            degree += mark == '\'' ? 7 : -7;
        foreach (Capture shift in note.Groups["shift"].Captures)
            degree += int.Parse(shift.Value, CultureInfo.InvariantCulture);
        var accidentals = note.Groups["accidental"].Value.Sum(sign => sign == '#' ? 1 : -1);
        var vowel = note.Groups["vowel"].Value;
        return new TuneNote(start + step.At, step.Length, key.Semitones(degree) + accidentals,
            note.Groups["slur"].Success, vowel.Length == 0 ? ' ' : vowel[0], note.Groups["accent"].Success);
    }

    [GeneratedRegex(@"^(?<name>[a-z][a-z0-9]*)(?<shift>[+-]\d+)?(?<accent>!)?$")]
    private static partial Regex MotifName();

    [GeneratedRegex(@"[1-7]\S*(?=[^1-7]*$)")]
    private static partial Regex LastNote();

    [GeneratedRegex(@"[1-7][',]*")]
    private static partial Regex DegreeOfNote();

    [GeneratedRegex(@"^(?<slur>~)?(?<accidental>[#b]*)(?<degree>[1-7])(?<octave>[',]*)(?<shift>[+-]\d+)*(?<vowel>[aeiou])?(?<accent>!)?$")]
    private static partial Regex Note();
}
