/*
 * Fills a LevelData from the JSON text of a section-notes chart. Read takes the header first, then
 * walks the sections, keeps each one's flags in the header and turns its entries into notes that
 * inherit those flags. Notes are added to what the chart already holds, so LevelData empties the
 * list beforehand. Sorting comes last, once all sections are in.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Charts;

/// <summary>Reads charts that group their notes into sections with common flags. Times are in milliseconds there.</summary>
internal static class SectionNotesChart
{
    public static void Read(string text, LevelData chart)
    {
        var song = JsonNode.Parse(text)["song"].AsObject;
        // The outer "song" is the chart, the inner one its name. LevelData catches this exception
        // for a player's file and plays the built-in chart instead.
        if (!song["song"].Exists)
            throw new FormatException("The chart has no song name.");
        var header = ReadHeader(song);
        chart.level = new LevelSong { song = header };
        chart.minLength = 0;
        // The cast drops the fraction, so 132.5 becomes 132; above 1000 the tempo becomes 0.
        chart.bpm = ChartText.Tempo((int)header.bpm);
        // Speed 1 gives an offset of 0, and 1.5 adds half of DBSPEED.
        chart.offsetSpeed = (header.speed - 1) * GameConstants.DBSPEED;
        foreach (var section in song["notes"].AsArray)
        {
            var flags = ReadSection(section.AsObject);
            // The header keeps the same object that ReadNote changes: after reading, changeBPM
            // remains set only for sections without notes.
            header.notes.Add(flags);
            foreach (var entry in section["sectionNotes"].AsArray)
                chart.boxes.Add(ReadNote(entry.AsArray, flags));
        }
        chart.numNote = chart.boxes.Count;
        chart.SortBoxes();
    }

    private static Level ReadHeader(JsonNode song)
    {
        var gf = Text(song["gf"]);
        return new Level
        {
            player1 = Text(song["player1"]),
            gf = gf,
            gfVersion = Text(song["gfVersion"]) ?? gf,
            player2 = Text(song["player2"]),
            player3 = Text(song["player3"]),
            player4 = Text(song["player4"]),
            splashSkin = Text(song["splashSkin"]),
            song = song["song"].AsString.Replace(' ', '-').ToLowerInvariant(),
            needsVoices = Text(song["needsVoices"]),
            arrowSkin = Text(song["arrowSkin"]),
            stage = Text(song["stage"]),
            validScore = Text(song["validScore"]),
            bpm = song["bpm"].AsFloat,
            speed = song["speed"].AsFloat,
        };
    }

    private static Note ReadSection(JsonNode section) => new()
    {
        sectionBeats = section["sectionBeats"].AsInt,
        typeOfSection = section["typeOfSection"].AsInt,
        gfSection = section["gfSection"].AsBool,
        altAnim = section["altAnim"].AsBool,
        mustHitSection = section["mustHitSection"].AsBool,
        changeBPM = section["changeBPM"].AsBool,
        bpm = section["bpm"].AsInt,
    };

    /// <summary>
    /// An entry is time, lane, length and an optional tag: [1500, 2, 250] starts at 1.5 s in lane
    /// 2, is held for 0.25 s and has an empty tag. Lanes from 4 up never count as the companion's.
    /// A tempo of -1 means no change, as FindTempos takes only those above 0.
    /// </summary>
    private static BoxBaseData ReadNote(JsonNode entry, Note section)
    {
        var lane = entry[1].AsInt;
        var note = new BoxBaseData
        {
            note_id = lane,
            mustHitSection = section.mustHitSection,
            gfSection = section.gfSection && lane < 4,
            note_tag = entry.Count < 4 ? "" : ChartText.Tag(entry[3]),
            length = entry[2].AsFloat / 1000,
            start_time = entry[0].AsFloat / 1000,
            bpm = section.changeBPM ? ChartText.Tempo(section.bpm) : -1,
            midi = lane,
        };
        // The first note in the file carries a section's tempo, whatever its time.
        section.changeBPM = false;
        return note;
    }

    /// <summary>
    /// Keeps an absent key apart from an empty text, which lets gfVersion fall back to gf.
    /// </summary>
    private static string? Text(JsonNode value) => value.Exists ? value.AsString : null;
}
