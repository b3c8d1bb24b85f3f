using Quadrille.Engine;

namespace Quadrille.Game.Songs.Charts;

/// <summary>Reads charts of one track of segments, whose keys may be written in two characters. Times are in seconds there.</summary>
internal static class ShortKeyChart
{
    /// <summary>Replaced everywhere in the text, one after the other: stored charts rely on that order.</summary>
    private static readonly (string Short, string Full)[] Keys =
    [
        ("a1", "singer"),
        ("b1", "start_time"),
        ("c1", "min_length"),
        ("d1", "max_length"),
        ("e1", "num_note"),
        ("f1", "mustHitSection"),
        ("g1", "track_1"),
        ("h1", "note_id"),
        ("i1", "sub_size_y"),
        ("k1", "size_y"),
        ("l1", "extra_notes"),
        ("n1", "length"),
        ("o1", "notes"),
        ("p1", "num"),
        ("q1", "note_tag"),
    ];

    public static string Expand(string text)
    {
        foreach (var (shortKey, fullKey) in Keys)
            text = text.Replace(shortKey, fullKey, StringComparison.Ordinal);
        return text;
    }

    public static void Read(string text, LevelData chart)
    {
        var root = JsonNode.Parse(Expand(text));
        chart.minLength = root["min_length"].AsInt;
        chart.numNote = root["num_note"].AsInt;
        chart.bpm = ChartText.Tempo(root["bpm"].AsInt);
        chart.offsetSpeed = root["speed_offset"].AsFloat;
        foreach (var segment in root["track_1"].AsArray)
        {
            foreach (var group in segment.AsObject["notes"].AsArray)
            {
                foreach (var note in group.AsArray)
                    chart.boxes.Add(ReadNote(note.AsObject));
            }
        }
        chart.SortBoxes();
    }

    private static BoxBaseData ReadNote(JsonNode note)
    {
        CheckSubNotes(note["notes"]);
        CheckSubNotes(note["extra_notes"]);
        var tag = note["note_tag"];
        var bpm = note["bpm"];
        return new BoxBaseData
        {
            note_id = note["note_id"].AsInt,
            mustHitSection = note["mustHitSection"].AsBool,
            note_tag = IsNothing(tag) ? "" : ChartText.Tag(tag),
            length = note["length"].AsFloat,
            start_time = note["start_time"].AsFloat,
            bpm = IsNothing(bpm) ? -1 : ChartText.Tempo(bpm.AsInt),
            midi = note["midi"].AsInt,
        };
    }

    private static bool IsNothing(JsonNode value) => value.Kind is JsonKind.Absent or JsonKind.Null;

    /// <summary>Nothing plays them, but a chart that has them in another form is broken.</summary>
    private static void CheckSubNotes(JsonNode notes)
    {
        foreach (var note in notes.AsArray)
            _ = note.AsObject;
    }
}
