/*
 * Keeps achievement progress as entries of the key-value store, reached through the GetValue and
 * SetValue of PrefsRepository. Flags and counters are whole numbers, while a week's songs and the
 * ids still to be announced are texts joined by commas. A change to a week's songs reads the
 * entry, alters the list and writes it back whole, as no field holds it between calls.
 */
using System.Globalization;

namespace Quadrille.Game.Data.Repositories;

/// <summary>Which achievements the player has earned, and how far the others have come.</summary>
public interface IAchievementStore : IKeyValueRepository
{
    /// <summary>Songs of a story week that were last finished as an achievement asks for.</summary>
    IReadOnlyList<string> GetNoMissedSongsInWeek(string achievementId, int week);

    /// <returns>All songs of the week that stand there now.</returns>
    IReadOnlyList<string> SaveNoMissedStoryModeSong(string achievementId, int week, string? songId);

    void RemoveMissedStoryModeSong(string achievementId, int week, string? songId);

    int GetCounter(string achievementId);

    void IncreaseCounter(string achievementId);

    void SetCollected(string achievementId);

    bool IsCollected(string achievementId);

    /// <summary>Ids of what was earned and has not been announced.</summary>
    IReadOnlyList<string> GetUntold();

    void SetUntold(IEnumerable<string> achievementIds);
}

/// <inheritdoc cref="IAchievementStore"/>
public sealed class AchievementStore : PrefsRepository, IAchievementStore
{
    /// <summary>
    /// Ids must not contain this character, since GetList would cut such an id in two. Lists
    /// already stored depend on it as well.
    /// </summary>
    private const char Separator = ',';
    private const string UntoldKey = "AchievementStorage_Untold";

    public IReadOnlyList<string> GetNoMissedSongsInWeek(string achievementId, int week) =>
        GetList(GetWeekListKey(achievementId, week));

    public IReadOnlyList<string> SaveNoMissedStoryModeSong(string achievementId, int week, string? songId)
    {
        var songs = GetNoMissedSongsInWeek(achievementId, week);
        // A missing id or one already listed writes nothing and gives back the list as it stands.
        // Otherwise "a,b" with the song "c" is stored as "a,b,c".
        if (string.IsNullOrEmpty(songId) || songs.Contains(songId))
            return songs;
        songs = [.. songs, songId];
        SetValue(GetWeekListKey(achievementId, week), string.Join(Separator, songs));
        return songs;
    }

    public void RemoveMissedStoryModeSong(string achievementId, int week, string? songId)
    {
        var songs = GetNoMissedSongsInWeek(achievementId, week);
        if (songId != null && songs.Contains(songId))
            SetValue(GetWeekListKey(achievementId, week), string.Join(Separator, songs.Where(song => song != songId)));
    }

    public int GetCounter(string achievementId) => GetValue(GetCounterKey(achievementId), 0);

    /// <summary>
    /// A counter without an entry reads as 0, so the first call stores 1.
    /// </summary>
    public void IncreaseCounter(string achievementId) => SetValue(GetCounterKey(achievementId), GetCounter(achievementId) + 1);

    /// <summary>
    /// The mark is stored before the event goes out, so code that the event runs finds IsCollected
    /// true. A repeated call reports the achievement again.
    /// </summary>
    public void SetCollected(string achievementId)
    {
        SetValue(GetCollectedKey(achievementId), 1);
        AnalyticsEvents.Instance.GameEvents.OnCollectedAchievement(achievementId);
    }

    public bool IsCollected(string achievementId) => GetValue(GetCollectedKey(achievementId), 0) == 1;

    public IReadOnlyList<string> GetUntold() => GetList(UntoldKey);

    /// <summary>
    /// Replaces the whole list. An empty sequence stores an empty text, which GetList reads as no
    /// ids.
    /// </summary>
    public void SetUntold(IEnumerable<string> achievementIds) => SetValue(UntoldKey, string.Join(Separator, achievementIds));

    /// <summary>
    /// Splitting an empty text would otherwise give one empty id; this way a missing entry gives an
    /// empty array.
    /// </summary>
    private string[] GetList(string key) => GetValue(key, "").Split(Separator, StringSplitOptions.RemoveEmptyEntries);

    private static string GetCollectedKey(string achievementId) => "AchievementStorage_Collected_" + achievementId;

    private static string GetCounterKey(string achievementId) => "AchievementCounterKey_" + achievementId;

    /// <summary>Each achievement keeps a list of its own, since one may forgive what another doesn't.</summary>
    private static string GetWeekListKey(string achievementId, int week) =>
        string.Create(CultureInfo.InvariantCulture, $"NoMissedSongsInWeekKey_{week}_{achievementId}");
}
