using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>What the game remembers about its lists of songs. Each change is written at once.</summary>
public sealed partial class GameStatic
{
    private const string RecentAddNewSongs = "recent_add_new_songs";

    private static KeyValueStore Store => World.Current.Store;

    // Songs opened so far

    public int getTotalNumberSongUnlock() => Store.GetInt("total_number_song_unlock");

    public void setTotalNumberSongUnlock(int value) => Keep("total_number_song_unlock", value);

    public void countTotalNumberSongUnlock() => setTotalNumberSongUnlock(getTotalNumberSongUnlock() + 1);

    public string[] getListLastSongsUnlock() => Split(Store.GetString("last_songs_unlock"));

    public void setListLastSongsUnlock(string songIds) => Keep("last_songs_unlock", songIds);

    /// <summary>Remembers a song as the last one that was opened; the oldest makes room.</summary>
    public void setLastSongsUnlock(string songId)
    {
        var kept = getListLastSongsUnlock();
        if (kept.Length >= GameConstants.maxLastSongsUnlock)
            kept = kept[1..];
        setListLastSongsUnlock(string.Join(',', [.. kept, songId]));
    }

    // About single songs

    public static int getHighScoreStar(string songId) => Store.GetInt($"high_score_star_{songId}");

    public static void setSongInfo(string songId, string json) => Keep("song_info_" + songId, json);

    /// <summary>True once after songs have been added.</summary>
    public static bool TakeRecentAddNewSongsFlag()
    {
        if (Store.GetInt(RecentAddNewSongs) != 1)
            return false;
        Store.Delete(RecentAddNewSongs);
        return true;
    }

    private static string[] Split(string ids) => ids.Length == 0 ? [] : ids.Split(',');

    private static void Keep(string key, int value)
    {
        Store.SetInt(key, value);
        Store.Save();
    }

    private static void Keep(string key, string value)
    {
        Store.SetString(key, value);
        Store.Save();
    }
}
