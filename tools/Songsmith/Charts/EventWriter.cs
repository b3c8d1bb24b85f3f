using System.Text.Encodings.Web;
using System.Text.Json;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Charts;

/// <summary>Writes a song's events: their times for the charts, and the part of a stage that answers them.</summary>
public static class EventWriter
{
    private static readonly JsonSerializerOptions Style = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string WriteTimes(SongScore score) =>
        "[" + string.Join(",", SongEvent.ReadAll(score).Select(one =>
            FormattableString.Invariant($"\n[{Math.Round(one.Time * 1000)},[") + JsonSerializer.Serialize(one.Values[..3], Style) + "]]")) + "]";

    /// <summary>A template that a stage takes in as a child, so that what happens stays with the song.</summary>
    public static string WriteAnswers(SongScore score)
    {
        List<SongEvent> events = SongEvent.ReadAll(score);
        var line = events.Exists(one => one.Values[0] == "Lyric") ? ",\n\"children\": [{ \"name\": \"lyrics\", \"template\": \"stages/lyrics\" }]" : "";
        IEnumerable<string> items = events.DistinctBy(one => one.Tag).Select(one => "    " + JsonSerializer.Serialize(new
        {
            eventType = "DATA_MUSIC_TRIGGER",
            noteID = -1,
            noteTag = one.Tag,
            mustHitSection = true,
            eventName = one.Values[0],
            triggerType = one.Values[0].Replace(' ', '_'),
            mappingEventData1 = one.Values[1],
            mappingEventData2 = one.Values[2],
            mappingEventData3 = one.Values[3],
        }, Style));
        return "{ \"name\": \"events\", \"components\": [\n  { \"type\": \"DataEventHandler\", \"eventJsonV2\": \"./normal\", \"listNoteEvents\": [\n"
            + string.Join(",\n", items) + "\n  ] }\n]" + line + " }\n";
    }
}
