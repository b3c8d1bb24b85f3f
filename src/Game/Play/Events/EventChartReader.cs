using Quadrille.Engine;

namespace Quadrille.Game.Play.Events;

/// <summary>Reads the two forms of event charts into rows, in the order of the text.</summary>
internal static class EventChartReader
{
    /// <summary>Events written as notes of sections.</summary>
    /// <param name="hasJoinedTags">A row's tag is its name and values joined with "-", as in the event list form.</param>
    public static void ReadSections(string text, bool hasJoinedTags, List<NoteEventData> rows)
    {
        foreach (var section in JsonNode.Parse(text)["song"]["notes"].AsArray)
        {
            var mustHitSection = section.AsObject["mustHitSection"].AsBool;
            foreach (var entry in section["sectionNotes"].AsArray)
            {
                var values = entry.AsArray;
                var tag = hasJoinedTags ? Join(values, 2) : Unquoted(values[2]);
                rows.Add(new NoteEventData(
                    values[1].AsInt, tag, values[2].AsString, values[3].AsString, values[4].AsString, values[5].AsString,
                    values[0].AsFloat / 1000, mustHitSection));
            }
        }
    }

    /// <summary>Events written as a list of their own.</summary>
    public static void ReadEvents(string text, List<NoteEventData> rows)
    {
        foreach (var entry in JsonNode.Parse(text)["song"]["events"].AsArray)
        {
            var time = entry.AsArray[0].AsFloat / 1000;
            foreach (var item in entry[1].AsArray)
            {
                var values = item.AsArray;
                var third = values.Count > 3 ? values[3].ToString() : "";
                rows.Add(new NoteEventData(
                    -1, Join(values, 0), values[0].AsString, values[1].AsString, values[2].AsString, third, time, mustHitSection: true));
            }
        }
    }

    private static string Join(JsonNode values, int first) =>
        $"{values[first].AsString}-{values[first + 1].AsString}-{values[first + 2].AsString}";

    private static string Unquoted(JsonNode value) => value.Exists ? value.ToString().Replace("\"", "") : "";
}
