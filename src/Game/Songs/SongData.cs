namespace Quadrille.Game.Songs;

/// <summary>A song database: the songs in their authored order and what belongs to them as a set.</summary>
public sealed class SongData
{
    public List<Song> listSong = [];

    /// <summary>Ids of newly added songs in the order of the NEW tab.</summary>
    public List<string> listNewSongsID = [];

    /// <summary>Set when these are the songs of an event.</summary>
    public EventData? eventData;

    /// <summary>Which story week opens which; weeks without an entry follow each other.</summary>
    public List<WeekRelationship>? weeksRelationships;

    /// <summary>The songs that can be played without a download.</summary>
    public List<Song> listSongOffline => listSong.FindAll(AssetDeliveryDownload.Instance!.IsDownloaded);
}
