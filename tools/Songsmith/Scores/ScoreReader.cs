/*
 * Turns a score file into a SongScore in one pass from top to bottom. ReadLines joins continued
 * lines, ReadGroups gathers indented lines under their head, and ReadBlock chooses a reader by the
 * head's first word. Order in the file matters: tempo, key, meter and swing at the margin change
 * the shared defaults for what is written below them, and a section needs its instruments and the
 * section it is like to stand above it. The time map comes last, from the finished sections.
 */
using System.Globalization;

namespace Quadrille.Songsmith.Scores;

/// <summary>Reads a score file. Indented lines belong to the line above them that is not indented.</summary>
public sealed class ScoreReader
{
    private readonly SongScore score = new();
    /// <summary>
    /// Holds the lines of each section after laying over, so a section that is like another can
    /// itself be the model for a third.
    /// </summary>
    private readonly Dictionary<string, List<WrittenLine>> sectionTexts = [];

    /// <summary>What a section starts with when it says nothing of its own.</summary>
    private readonly Section current = new() { Tempo = 120, BarLength = 4, Key = Key.Read("C major") };

    public static SongScore Read(string path)
    {
        var reader = new ScoreReader();
        reader.score.Id = Path.GetFileNameWithoutExtension(path);
        // The full path is taken first because the directory name of a bare file name would be
        // empty.
        reader.score.Folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        reader.ReadBlocks(path);
        return reader.score;
    }

    /// <summary>Lines that begin at the margin, each with the indented ones below it.</summary>
    public static IEnumerable<(WrittenLine Head, List<WrittenLine> Body)> ReadGroups(string path)
    {
        (WrittenLine Head, List<WrittenLine> Body)? group = null;
        foreach (WrittenLine line in ReadLines(path))
        {
            // An indented line with no head above it opens a group of its own and keeps its
            // leading blank, so ReadBlock rejects it as an unknown word.
            if (line.Name.StartsWith(' ') && group != null)
            {
                group.Value.Body.Add(line with { Name = line.Name.Trim() });
                continue;
            }
            if (group != null)
                yield return group.Value;
            group = (line, []);
        }
        if (group != null)
            yield return group.Value;
    }

    private void ReadBlocks(string path)
    {
        foreach ((WrittenLine head, List<WrittenLine> body) in ReadGroups(path))
            ReadBlock(path, head, body);
        // TimeMap adds up lengths and tempos in its constructor, so this has to wait until the
        // last section is in the list.
        score.Times = new TimeMap(score.Sections);
        // Zero means that no "bob" line gave a tempo for the stage; a first section at 119.6 then
        // gives 120.
        if (score.BeatsPerMinute == 0)
            score.BeatsPerMinute = (int)Math.Round(score.Sections[0].Tempo);
    }

    /// <summary>
    /// Holds each line back until the next one shows that it does not continue it. Numbers count
    /// skipped lines too, so they match the file.
    /// </summary>
    private static IEnumerable<WrittenLine> ReadLines(string path)
    {
        var number = 0;
        WrittenLine? pending = null;
        foreach (var raw in File.ReadLines(path))
        {
            number++;
            var text = raw.TrimEnd();
            // The pending line stays open here, so a comment or an empty line may stand between a
            // line and its continuation.
            if (text.Length == 0 || text.TrimStart().StartsWith("//"))
                continue;
            // "lead 1 2 3 4" followed by "| 5 6 7 1" becomes one line with the text "1 2 3 4 | 5 6
            // 7 1" and the number of the first.
            if (text.TrimStart().StartsWith('|') && pending != null)
            {
                pending = pending with { Text = pending.Text + " " + text.Trim() };
                continue;
            }
            if (pending != null)
                yield return pending;
            var trimmed = text.TrimStart();
            var blank = trimmed.IndexOf(' ');
            var name = blank < 0 ? trimmed : trimmed[..blank];
            // The single blank put before the name is the only trace of indentation, and
            // ReadGroups tests for it. The end is already trimmed, so a shorter text can only have
            // lost blanks at its front.
            pending = new WrittenLine(trimmed.Length < text.Length ? " " + name : name, blank < 0 ? "" : trimmed[blank..].Trim(), number);
        }
        if (pending != null)
            yield return pending;
    }

    private void ReadBlock(string path, WrittenLine head, List<WrittenLine> body)
    {
        try
        {
            ReadBlock(head, body);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException or ArgumentException)
        {
            // Parsers below know only their own piece of text; the path, head and line number are
            // added here, and the first fault is kept inside.
            throw new FormatException($"{path}, in \"{head.Name} {head.Text}\" at line {head.Number}: {fault.Message}", fault);
        }
    }

    private void ReadBlock(WrittenLine head, List<WrittenLine> body)
    {
        switch (head.Name)
        {
            case "record": score.Record = body; break;
            case "band": body.ForEach(ReadInstrument); break;
            case "drums": score.Patterns[head.Text] = ReadDrums(head.Text, body); break;
            case "pattern": ReadFigure(head.Text); break;
            // The index is evaluated before the value, so Split has already filled the tune when
            // it is stored.
            case "motif": score.Motifs[Split(head.Text, out var tune)] = tune; break;
            case "section": ReadSection(head.Text, body); break;
            case "opponent": score.Opponent = head.Text; break;
            case "player": score.Player = head.Text; break;
            case "bob": score.BeatsPerMinute = int.Parse(head.Text); break;
            // Only the first colon parts name from reason: "a: b: c" gives "a" and "b: c".
            case "except": score.Exceptions[head.Text.Split(':')[0]] = head.Text.Split(':', 2)[1].Trim(); break;
            case "charts": score.HasShortKeys = head.Text == "short"; break;
            default:
                if (!ReadSetting(current, head))
                    throw new FormatException("Unknown word at the beginning of a line.");
                break;
        }
    }

    private void ReadInstrument(WrittenLine line)
    {
        var words = line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var isDrums = words[0] == "drums";
        // Points at the first setting, just behind the program number: "33 at E1" starts at 1,
        // "drums 0 level 0.5" at 2.
        var next = isDrums ? 2 : 1;
        var instrument = new Instrument { Name = line.Name, IsDrums = isDrums, Program = int.Parse(words[next - 1]) };
        for (; next + 1 < words.Length; next += 2)
            SetPlace(instrument, words[next], words[next + 1]);
        score.Band[line.Name] = instrument;
    }

    private static void SetPlace(Instrument instrument, string name, string value)
    {
        switch (name)
        {
            case "at": instrument.At = Pitch.Read(value); break;
            case "level": instrument.Level = Number(value); break;
            case "pan": instrument.Pan = Number(value); break;
            case "room": instrument.Room = Number(value); break;
            case "low": instrument.LowCut = Number(value); break;
            case "high": instrument.HighCut = Number(value); break;
            case "strum": instrument.Strum = Number(value); break;
            case "hold": instrument.Hold = Number(value); break;
            case "drive": instrument.Drive = Number(value); break;
            case "early": instrument.Early = Number(value); break;
            case "thump": instrument.Thump = Number(value); break;
            case "pump": instrument.Pump = Number(value); break;
            default: throw new FormatException($"An instrument has no \"{name}\".");
        }
    }

    /// <summary>
    /// Each body line is one drum, cut into bars of the length in force at this place in the file.
    /// </summary>
    private Pattern ReadDrums(string name, List<WrittenLine> body)
    {
        var bars = 0;
        var rows = body.ConvertAll(line => new PatternRow(line.Name, StepLine.ReadGrid(line.Text, current.BarLength, out bars)));
        return new Pattern(name, bars * current.BarLength, rows);
    }

    private void ReadFigure(string text)
    {
        var name = Split(text, out var grid);
        var row = new PatternRow("", StepLine.ReadGrid(grid, current.BarLength, out var bars));
        score.Patterns[name] = new Pattern(name, bars * current.BarLength, [row]);
    }

    private void ReadSection(string head, List<WrittenLine> body)
    {
        var words = head.Split(" like ");
        // The model's written lines are read anew, so settings it does not write itself come from
        // the defaults in force here, not from those it was read with.
        if (words.Length > 1)
            body = LayOver(sectionTexts.GetValueOrDefault(words[1]) ?? throw new FormatException($"No section before it is called \"{words[1]}\"."), body);
        sectionTexts[words[0]] = body;
        // Start relies on the section before having its bars counted, which is why a section joins
        // the list only at the end.
        var section = new Section
        {
            Name = words[0],
            Tempo = current.Tempo,
            BarLength = current.BarLength,
            BeatLength = current.BeatLength,
            Swing = current.Swing,
            SwingPair = current.SwingPair,
            Key = current.Key,
            Start = score.Sections.Count == 0 ? 0 : score.Sections[^1].End,
        };
        // Settings are applied in this loop and chords only afterwards, so a meter written below
        // the chords still governs their bars.
        foreach (WrittenLine line in body)
            if (!ReadSetting(section, line) && line.Name != "chords")
                section.Lines.Add(IsPlayed(line) ? line : throw new FormatException($"The band has no \"{line.Name}\"."));
        WrittenLine chords = body.Find(line => line.Name == "chords") ?? throw new FormatException("A section needs chords.");
        section.Chords = StepLine.ReadWords(chords.Text, section.BarLength, out section.Bars);
        // The results are dropped; reading the signs now lets a FormatException for a bad chord be
        // reported with its section.
        section.Chords.ForEach(chord => Chord.Read(chord.Sign, section.Lift));
        score.Sections.Add(section);
    }

    private bool IsPlayed(WrittenLine line) => line.Name is "opponent" or "player" or "event" || score.Band.ContainsKey(line.Name);

    /// <summary>A line that is written again takes the place of all lines of that name.</summary>
    private static List<WrittenLine> LayOver(List<WrittenLine> below, List<WrittenLine> above) =>
        [.. below.Where(line => !above.Exists(other => other.Name == line.Name)), .. above];

    /// <summary>
    /// False means that the word is no setting and leaves the decision to the caller; a setting
    /// with an unreadable value throws instead.
    /// </summary>
    private static bool ReadSetting(Section section, WrittenLine line)
    {
        switch (line.Name)
        {
            case "tempo": section.Tempo = Number(line.Text); return true;
            case "key": section.Key = Key.Read(line.Text); return true;
            case "lift": section.Lift = int.Parse(line.Text, CultureInfo.InvariantCulture); return true;
            case "meter":
                var parts = line.Text.Split('/');
                // Bars are measured in quarters: 6/8 gives 6 * 4 / 8 = 3 with beats of 1.5, while
                // 3/4 also gives 3 but with beats of 1, and so does 7/8 with 3.5.
                section.BarLength = Number(parts[0]) * 4 / Number(parts[1]);
                section.BeatLength = parts[1] == "8" && int.Parse(parts[0]) % 3 == 0 ? 1.5 : 1;
                return true;
            case "swing":
                var swing = line.Text.Split(' ');
                // "8 60" gives a pair of 1 quarter whose first eighth takes 0.6 of it; "16 60"
                // gives a pair of 0.5.
                section.SwingPair = 8 / Number(swing[0]);
                section.Swing = Number(swing[1]) / 100;
                return true;
            default: return false;
        }
    }

    /// <summary>
    /// "hook 1 2 3" gives "hook" and "1 2 3". Without a blank the last slice throws an
    /// ArgumentException, which ReadBlock reports with its line.
    /// </summary>
    private static string Split(string text, out string rest)
    {
        var blank = text.IndexOf(' ');
        rest = text[(blank + 1)..].Trim();
        return text[..blank];
    }

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
