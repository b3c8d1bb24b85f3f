/*
 * Builds a chart as JSON text in one of two layouts, chosen by the score's HasShortKeys.
 * WriteShortKeys groups the notes by section; WriteSections groups them by bar and then by side,
 * and SectionText writes each entry. Both find their notes through IsIn, leave out empty groups
 * and append the times from EventWriter.
 */
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Charts;

/// <summary>Writes charts in the two forms that the game reads.</summary>
public static class ChartWriter
{
    public static string Write(SongScore score, List<ChartNote> chart) =>
        score.HasShortKeys ? WriteShortKeys(score, chart) : WriteSections(score, chart);

    private static string WriteShortKeys(SongScore score, List<ChartNote> chart)
    {
        IEnumerable<string> groups = score.Sections.Select(section => string.Join(",\n", chart
            .Where(note => IsIn(note, score, section.Start, section.End))
            .Select(note => Text($"  {{\"b1\":{note.Time},\"h1\":{note.Lane},\"f1\":{Word(note.IsPlayer)},\"n1\":{note.Length},")
                + (note.Tag.Length > 0 ? $"\"q1\":\"{note.Tag}\"," : "") + (note.NewTempo > 0 ? $"\"bpm\":{note.NewTempo}," : "")
                + $"\"midi\":{note.Midi}}}"))).Where(group => group.Length > 0);
        return $"{{\"c1\":0,\"e1\":{chart.Count},\"bpm\":{score.BeatsPerMinute},\"speed_offset\":0,\"g1\":[{{\"o1\":[[\n"
            + string.Join("\n],[\n", groups) + "\n]]}],\n\"song\":{\"events\":" + EventWriter.WriteTimes(score) + "}}\n";
    }

    private static string WriteSections(SongScore score, List<ChartNote> chart)
    {
        var lines = new List<string>();
        foreach (Section section in score.Sections)
            for (var bar = 0; bar < section.Bars; bar++)
            {
                var start = section.Start + bar * section.BarLength;
                List<ChartNote> notes = chart.FindAll(note => IsIn(note, score, start, start + section.BarLength));
                // False sorts before true, so the opponent's entry precedes the player's. A bar in
                // which both sing gives two entries.
                foreach (IGrouping<bool, ChartNote> side in notes.GroupBy(note => note.IsPlayer).OrderBy(side => side.Key))
                    lines.Add(SectionText(section, side.Key, [.. side]));
            }
        return $"{{\"song\":{{\"song\":\"{score.Id}\",\"bpm\":{score.BeatsPerMinute},\"speed\":1,\"player1\":\"{score.Player}\","
            + $"\"player2\":\"{score.Opponent}\",\"notes\":[\n" + string.Join(",\n", lines) + "\n],\"events\":" + EventWriter.WriteTimes(score) + "}}\n";
    }

    private static string SectionText(Section section, bool isPlayer, List<ChartNote> notes)
    {
        // Unmarked notes carry 0, so the maximum finds a marked one. The list must not be empty; a
        // group from WriteSections never is.
        var tempo = notes.Max(note => note.NewTempo);
        var change = tempo > 0 ? $"\"changeBPM\":true,\"bpm\":{tempo}," : "";
        IEnumerable<string> entries = notes.Select(note => Text($"[{Math.Round(note.Time * 1000)},{note.Lane},{Math.Round(note.Length * 1000)}")
            + (note.Tag.Length > 0 ? $",\"{note.Tag}\"]" : "]"));
        return Text($"{{\"sectionBeats\":{Math.Round(section.BarLength)},") + $"\"mustHitSection\":{Word(isPlayer)},{change}\"sectionNotes\":["
            + string.Join(",", entries) + "]}";
    }

    /// <summary>
    /// Both edges lie 2 ms early, so a note that rounding puts just before a bar line still counts
    /// to the bar it opens: with the line at 4 s, a note at 3.999 belongs to the next bar and not
    /// to the one before.
    /// </summary>
    private static bool IsIn(ChartNote note, SongScore score, double from, double to) =>
        note.Time >= score.Times.SecondsAt(from) - 0.002 && note.Time < score.Times.SecondsAt(to) - 0.002;

    /// <summary>
    /// JSON wants lower case, while C# would write True.
    /// </summary>
    private static string Word(bool value) => value ? "true" : "false";

    /// <summary>
    /// Fractions need a dot in JSON, whatever the culture of the machine.
    /// </summary>
    private static string Text(FormattableString text) => FormattableString.Invariant(text);
}
