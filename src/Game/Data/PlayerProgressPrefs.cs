using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>The player's progress in the store: coins, opened singers, scores, favourites, story weeks.</summary>
/// <remarks>
/// The names of keys and their defaults are the format of saved games. Flags count as set above 0. Some values have an
/// older key, too, which is read beside the present one and never written.
/// </remarks>
public static partial class PlayerProgressPrefs
{
    private const string HighScoreKey = "high_score_";
    private const string LoginDateFormat = "yyyy-MM-dd";
    private const int MostLoginDays = 9999;

    private static KeyValueStore Store => World.Current.Store;

    public static bool IsFavoriteSong(GameMode mode, string songId) => IsSet($"favorite_song_{mode}_{songId}");

    public static void SetFavoriteSong(GameMode mode, string songId, int value) => SetAtOnce($"favorite_song_{mode}_{songId}", value);

    // Scores

    /// <param name="mode">The kind of play.</param>
    /// <param name="id">A song, or what the caller puts together for a week or the whole story.</param>
    public static int GetHighScore(GameMode mode, string id) =>
        Math.Max(Store.GetInt($"{HighScoreKey}{mode}_{id}"), Store.GetInt($"{HighScoreKey}{GetModeKeyPrefix(mode, id)}"));

    /// <returns>Whether it is a new high score; an equal one is not.</returns>
    public static bool SetHighScoreIfBetter(GameMode mode, string id, int score)
    {
        if (GetHighScore(mode, id) >= score)
            return false;
        SetAtOnce($"{HighScoreKey}{mode}_{id}", score);
        return true;
    }

    // Story weeks

    public static bool IsWeekUnlocked(GameMode mode, string weekId) => IsSet($"WeekUnlock-{weekId}-{mode}");

    public static void SetWeekUnlocked(GameMode mode, string weekId, int value) => Store.SetInt($"WeekUnlock-{weekId}-{mode}", value);

    public static bool IsWeekCompleted(GameMode mode, string weekId) => IsSet($"WeekComplete-{weekId}-{mode}");

    public static void SetWeekCompleted(GameMode mode, string weekId, int value) => Store.SetInt($"WeekComplete-{weekId}-{mode}", value);

    // Coins

    public static int GetCoins() => Store.GetInt("PlayerCoin", GameConstants.startingCoins);

    public static void SetCoins(int coins) => Store.SetInt("PlayerCoin", coins);

    /// <summary>A full purse stays full.</summary>
    public static void AddCoins(int amount) => SetCoins((int)Math.Min((long)GetCoins() + amount, int.MaxValue));

    /// <summary>Callers compare the price with <see cref="GetCoins"/> first; this takes what it is told to.</summary>
    public static void SpendCoins(int amount) => SetCoins(GetCoins() - amount);

    // Singers, note skins and guns

    /// <param name="prefix">That of a <see cref="Wearable"/>.</param>
    /// <param name="id">The thing.</param>
    public static bool IsCharacterUnlocked(string prefix, string id) => IsSet($"{prefix}UnlockCharacter{id}");

    public static void SetCharacterUnlocked(string prefix, string id, int value) => Store.SetInt($"{prefix}UnlockCharacter{id}", value);

    /// <summary>Whether the player has a singer for any of the three roles.</summary>
    public static bool HasSinger(string id) => IsCharacterUnlocked("", id) || IsCharacterUnlocked("GF-", id) || IsCharacterUnlocked("OP-", id);

    /// <summary>Whether a singer can be tried out, which doesn't make it the player's own.</summary>
    public static bool IsCharUnlocked(string id) => IsSet($"unlock_char_{id}");

    public static void SetCharUnlocked(string id, int value) => SetAtOnce($"unlock_char_{id}", value);

    public static Color GetNoteColor(string noteId) => new(
        Store.GetFloat($"NOTE-Color-R-{noteId}", 1),
        Store.GetFloat($"NOTE-Color-G-{noteId}", 1),
        Store.GetFloat($"NOTE-Color-B-{noteId}", 1));

    /// <summary>Note colours are opaque: the alpha is not kept.</summary>
    public static void SetNoteColor(string noteId, Color color)
    {
        Store.SetFloat($"NOTE-Color-R-{noteId}", color.R);
        Store.SetFloat($"NOTE-Color-G-{noteId}", color.G);
        Store.SetFloat($"NOTE-Color-B-{noteId}", color.B);
    }

    public static string GetCurrentGunId() => Store.GetString("current_gun_id", GameConstants.defaultGunId);

    public static void SetCurrentGunId(string gunId) => Store.SetString("current_gun_id", gunId);

    // Daily login

    /// <summary>Days on which the player came by. A damaged count begins anew: nobody would ever reach a day again.</summary>
    public static int GetLoginDay(string campaignId) => Store.GetInt($"login-day-{campaignId}") is >= 0 and <= MostLoginDays and var days ? days : 0;

    public static void SetLoginDay(string campaignId, int days) => Store.SetInt($"login-day-{campaignId}", days);

    public static bool IsLoginRewardClaimed(string campaignId, int day) => IsSet(LoginRewardKey(campaignId, day));

    public static void SetLoginRewardClaimed(string campaignId, int day, int value) => Store.SetInt(LoginRewardKey(campaignId, day), value);

    /// <summary>Day of the last login that counted; the earliest day when there was none.</summary>
    public static DateTime GetLastLoginTime()
    {
        var text = Store.GetString("last-time-login");
        if (DateTime.TryParseExact(text, LoginDateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day))
            return day;
        // Earlier versions wrote the date as the player's language writes it.
        return DateTime.TryParse(text, World.Current.PlayerCulture, out day) ? day : DateTime.MinValue;
    }

    public static void SetLastLoginTime(DateTime day) =>
        Store.SetString("last-time-login", day.ToString(LoginDateFormat, CultureInfo.InvariantCulture));

    // Counters

    /// <summary>Plays that were started.</summary>
    public static int GetSongPlayCount() => Store.GetInt("number_time_play_song");

    public static void IncrementSongPlayCount() => SetAtOnce("number_time_play_song", GetSongPlayCount() + 1);

    /// <summary>Runs of the program that reached the home screen.</summary>
    public static int GetGamePlayCount() => Store.GetInt("number_time_play_game");

    public static void IncrementGamePlayCount() => SetAtOnce("number_time_play_game", GetGamePlayCount() + 1);

    public static int GetStartTime() => Store.GetInt("start_time", 1);

    public static int GetPlayerExp() => Store.GetInt(playerExpKey);

    /// <summary>False once after each installation and each update.</summary>
    public static bool IsSameVersionAsLastRun()
    {
        if (Store.GetString("LogCurrentEngineVersion") == GameConstants.appVersion)
            return true;
        Store.SetString("LogCurrentEngineVersion", GameConstants.appVersion);
        return false;
    }

    /// <summary>Keeps the offset that the debug list has set; nothing reads it back.</summary>
    public static void SetDebugOffsetTime(string ticks) => Store.SetString("debug-offset-time", ticks);

    /// <summary>Under which older games kept a high score.</summary>
    private static string GetModeKeyPrefix(GameMode mode, string id) => mode switch
    {
        GameMode.BounderFreePlay or GameMode.TwoDuelist => GameStatic.PREFIX_TWO_DUELIST + id,
        GameMode.FreePlayShottingGame => GameStatic.PREFIX_SHOTTING_GAME + id,
        GameMode.CharacterTest => GameStatic.PREFIX_CHARACTER_TEST + id,
        GameMode.StoryModeNoteUp => "note-up" + id,
        _ => id,
    };

    private static string LoginRewardKey(string campaignId, int day) =>
        string.Create(CultureInfo.InvariantCulture, $"login-bonus-claimed-reward-{campaignId}-{day}");

    private static bool IsSet(string key) => Store.GetInt(key) > 0;

    private static bool IsSet(ref NumberText key) => Store.GetInt(ref key) > 0;

    private static void SetAtOnce(string key, int value)
    {
        Store.SetInt(key, value);
        Store.Save();
    }
}
