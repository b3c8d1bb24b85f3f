/*
 * Reads and writes single values of the save and holds no copy in the object, so instance and
 * static members see the same data. Setters go through Keep, which stores and saves at once. Lists
 * of ids are one text joined by commas, which Split takes apart, so an id must hold no comma. The
 * two lists from the server go to DataFileStore instead, and the purchase log is a JSON array that
 * is rewritten whole with each entry.
 */
using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>What older versions remembered, each under the key that its saves have. Nothing in the game calls these.</summary>
public sealed partial class GameStatic
{
    private const string AllSongsFile = "list_all_songs_from_server";
    private const string NewSongsFile = "list_new_songs_from_server";

    // About single songs

    /// <summary>The record that was kept about a song; absent when there is none.</summary>
    public static JsonNode getSongInfo(string songId) =>
        Store.GetString("song_info_" + songId) is { Length: > 0 } text ? JsonNode.Parse(text) : default;

    public string getSongName(string songId) => Store.GetString("song_name_" + songId);

    public void setSongName(string songId, string name) => Keep("song_name_" + songId, name);

    public string getSingerName(string songId) => Store.GetString("singer_name_" + songId);

    public void setSingerName(string songId, string name) => Keep("singer_name_" + songId, name);

    public string getLastSongID() => Store.GetString("last_song_id", GameConstants.defaultLastSongId);

    public void setLastSongID(string songId) => Keep("last_song_id", songId);

    // Versions of the lists

    public bool isSetupStatusListSong(int version) => Store.GetInt("setup_song_data_version") >= version;

    /// <summary>
    /// One number marks all versions up to it as set up: after 3 is written, isSetupStatusListSong
    /// is true for 2 and 3 and false for 4.
    /// </summary>
    public void setupStatusListSong(int version) => Keep("setup_song_data_version", version);

    public int getListSongVersion() => Store.GetInt("list_song_version", GameConstants.defaultSongListVersion);

    public void setListSongVersion(int version) => Keep("list_song_version", version);

    public int GetSongDataVersion() => Store.GetInt("song_data_version", GameConstants.defaultSongListVersion);

    public void SetSongDataVersion(int version) => Keep("song_data_version", version);

    // Songs that came later

    public string[] getListSongsExtra() => Split(Store.GetString("list_song_extra_id"));

    public void setListSongsExtra(string songIds) => Keep("list_song_extra_id", songIds);

    public void addSongExtra(string songId)
    {
        // With nothing stored, Split gives an empty array, so the first id is written without a
        // leading comma; "a,b" and "c" give "a,b,c". An id already in the list is added again.
        setListSongsExtra(string.Join(',', [.. getListSongsExtra(), songId]));
        // TakeRecentAddNewSongsFlag answers true for 1 alone, and deletes the key as it does so.
        SetRecentAddNewSongsFlag(1);
    }

    public string[] getListNewSongs() => Split(Store.GetString("list_new_song_id"));

    public void setListNewSong(string songIds) => Keep("list_new_song_id", songIds);

    public static void SetRecentAddNewSongsFlag(int value) => Keep(RecentAddNewSongs, value);

    public static string[]? GetListAllSongsFromServer() => DataFileStore.Instance.LoadTexts(AllSongsFile);

    public static void SetListAllSongsFromServer(IReadOnlyList<string> songIds) => DataFileStore.Instance.Save(songIds, AllSongsFile);

    public static string[]? GetListNewSongsFromServer() => DataFileStore.Instance.LoadTexts(NewSongsFile);

    public static void SetListNewSongsFromServer(IReadOnlyList<string> songIds) => DataFileStore.Instance.Save(songIds, NewSongsFile);

    // The player and the purchases

    /// <summary>Coins as an older version counted them; the player's coins are those of <see cref="PlayerProgressPrefs"/>.</summary>
    public int getPlayerCoin() => Store.GetInt("player_coin");

    public void setPlayerCoin(int coins) => Keep("player_coin", coins);

    public void addPlayerCoin(int amount) => setPlayerCoin(getPlayerCoin() + amount);

    public bool isInitPlayerCoin() => Store.GetInt("init_player_coin_status") > 0;

    public void setInitPlayerCoinStatus(int status) => Keep("init_player_coin_status", status);

    /// <summary>
    /// The default is an empty array, so that logBuyCoin can parse and loop before a purchase was
    /// ever logged.
    /// </summary>
    public static JsonNode getLogBuyCoinData() => JsonNode.Parse(Store.GetString("log_buy_coin_data", "[]"));

    public static void logBuyCoin(string packId, int coinsAdded, int playerCoins, string transactionId)
    {
        var purchases = new List<string>();
        // Each old entry is turned back into text, which has to be valid JSON, because the entries
        // are joined by hand below.
        foreach (var purchase in getLogBuyCoinData())
            purchases.Add(purchase.ToString());
        purchases.Add(GeneralUtils.ToJson(new { pack_id = packId, coin_add = coinsAdded, player_coin = playerCoins, transaction_id = transactionId }));
        Keep("log_buy_coin_data", $"[{string.Join(',', purchases)}]");
    }

    public static void clearLogBuyCoinData()
    {
        // Delete doesn't pass through Keep, so the change needs its own Save.
        Store.Delete("log_buy_coin_data");
        Store.Save();
    }

    /// <summary>
    /// Just 1 counts as banned, whereas isInitPlayerCoin takes any number above 0 and isClickAdsID
    /// any but 0.
    /// </summary>
    public bool isBanned() => Store.GetInt("is_banned") == 1;

    public void setBannedStatus(int status) => Keep("is_banned", status);

    public static string getPushPlayerID() => Store.GetString("push_player_id");

    public static void setPushPlayerID(string playerId) => Keep("push_player_id", playerId);

    public static bool isClickAdsID(int adId) => Store.GetInt(ClickKey(adId)) != 0;

    public static void setClickAdsID(int adId, int value) => Keep(ClickKey(adId), value);

    public static string getGameConfig() => Store.GetString("game_config");

    public static void SetGameConfig(string config) => Keep("game_config", config);

    /// <summary>
    /// The invariant culture keeps the key the same whatever the device's language; ad 12 gives
    /// "click_ads_12".
    /// </summary>
    private static string ClickKey(int adId) => "click_ads_" + adId.ToString(CultureInfo.InvariantCulture);
}
