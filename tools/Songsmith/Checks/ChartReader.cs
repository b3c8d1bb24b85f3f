/*
 * Both chart layouts become one list of ChartNote here, which SongCheck compares with what it
 * hears. Read picks the layout by the root's keys, and one lazy query for each layout turns its
 * JSON into notes with times in seconds and lanes folded into LaneCount. A missing property or a
 * value of the wrong kind throws while the list is filled, so Read's caller has to handle it.
 */
using System.Text.Json;
using Quadrille.Songsmith.Charts;

namespace Quadrille.Songsmith.Checks;

/// <summary>Reads a written chart back, in either form.</summary>
public static class ChartReader
{
    public static List<ChartNote> Read(string path)
    {
        using JsonDocument chart = JsonDocument.Parse(File.ReadAllText(path));
        IEnumerable<ChartNote> notes = chart.RootElement.TryGetProperty("g1", out JsonElement track) ? FromShortKeys(track) : FromSections(chart.RootElement.GetProperty("song"));
        // Fills the list before the document is disposed, since both queries still read from it.
        // PlayFilter and the lane check rely on the order by time.
        return [.. notes.OrderBy(note => note.Time)];
    }

    private static IEnumerable<ChartNote> FromSections(JsonElement song) =>
        from section in song.GetProperty("notes").EnumerateArray()
        from note in section.GetProperty("sectionNotes").EnumerateArray()
        select new ChartNote
        {
            // Times and lengths are divided by 1000 in this layout only: 1500 becomes 1.5.
            Time = note[0].GetDouble() / 1000,
            Lane = note[1].GetInt32() % LaneWriter.LaneCount,
            Length = note[2].GetDouble() / 1000,
            IsPlayer = section.GetProperty("mustHitSection").GetBoolean(),
        };

    private static IEnumerable<ChartNote> FromShortKeys(JsonElement track) =>
        from segment in track.EnumerateArray()
        from one in segment.GetProperty("o1").EnumerateArray()
        from note in one.EnumerateArray()
        select new ChartNote
        {
            Time = note.GetProperty("b1").GetDouble(),
            Lane = note.GetProperty("h1").GetInt32() % LaneWriter.LaneCount,
            Length = note.GetProperty("n1").GetDouble(),
            IsPlayer = note.GetProperty("f1").GetBoolean(),
        };
}
