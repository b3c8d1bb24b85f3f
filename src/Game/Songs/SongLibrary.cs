/*
 * Turns the folders under songs into one sorted SongData. Load hands each folder to Read, which
 * joins the record with the player's own tracks and lets FindFault judge the result. The first
 * fault found ends the check of that song: Read passes it to the content's Complain and returns
 * null, so one bad folder doesn't stop the others from loading.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>Finds the songs of the content: one folder each, with record, tracks and charts.</summary>
public static class SongLibrary
{
    private const string Folder = "songs";
    private const string SetPath = "songs/set";

    /// <summary>All playable songs by week and place. A broken one is named in the log and left out.</summary>
    public static SongData Load()
    {
        var content = World.Current.Content;
        // Lazy: the folders are read when the sort below runs through them, after the set's
        // record. OfType drops the nulls of songs left out.
        var songs = content.ListFolders(Folder).Select(id => Read(content, id)).OfType<Song>();
        var set = (content.Exists(SetPath) ? content.GetRecord<SongData>(SetPath) : null) ?? new SongData();
        // Replaces whatever list the set's record brought along. The id as last key keeps the
        // order the same when week and place are equal, however the folders are listed.
        set.listSong = [.. songs.OrderBy(static song => song.week).ThenBy(static song => song.order).ThenBy(static song => song.id, StringComparer.Ordinal)];
        return set;
    }

    private static Song? Read(Content content, string id)
    {
        var place = $"{Folder}/{id}";
        var song = content.Exists($"{place}/song") ? content.GetRecord<Song>($"{place}/song") : null;
        // The tracks may lie with the player's own files.
        if (song != null && World.Current.Files is var files && files.Exists($"MusicData/{song.GetInstFileName()}.mp3"))
            content.AddFolder(files.Resolve("MusicData")!, place);
        // Comes after the player's folder has been added, because FindFault looks for the tracks
        // under the song's own place.
        var fault = song == null ? "it has no readable song.json" : FindFault(content, place, id, song);
        if (fault == null)
            return song;
        content.Complain($"Song \"{id}\" is left out: {fault}.");
        return null;
    }

    private static string? FindFault(Content content, string place, string id, Song song)
    {
        if (song.id != id)
            return $"its record has the id \"{song.id}\"";
        if (string.IsNullOrWhiteSpace(song.songName))
            return "its record has no songName";
        // Without vocals both names are the plain file id, and Distinct leaves one track to look
        // for; with vocals _Inst and _Voices must both be there.
        foreach (var track in new[] { song.GetInstFileName(), song.GetVoicesFileName() }.Distinct())
        {
            if (content.FindFile($"{place}/{track}", ".ogg", ".mp3", ".wav") == null)
                return $"the track {track} is missing";
        }
        // The names of the difficulties are the file names of the charts, so a new enum value asks
        // each song for one more chart.
        return Enum.GetNames<GameDifficulty>().Select(difficulty => FindChartFault(content, place, difficulty)).FirstOrDefault(static fault => fault != null);
    }

    private static string? FindChartFault(Content content, string place, string difficulty)
    {
        if (content.GetText($"{place}/{difficulty}.json") is not { } text)
            return $"the chart {difficulty}.json is missing";
        if (text.Length == 0)
            return $"the chart {difficulty}.json is empty";
        try
        {
            // Parsed only to see whether it can be; the result is dropped.
            JsonNode.Parse(text);
            return null;
        }
        catch (FormatException fault)
        {
            return $"the chart {difficulty}.json can't be read ({fault.Message})";
        }
    }
}
