/*
 * Reads the player's choices, name and open story weeks from the key-value store at each access,
 * so a change there shows at the next read. Choices go through Worn, which takes both the key and
 * the fallback from a Wearable. Clearing a choice deletes its entry, after which the same property
 * gives the default again. Week progress lies under keys that contain the id of the running event.
 */
namespace Quadrille.Game.Data.Repositories;

/// <summary>The player's name, what the player has chosen to play with, and how far the story has opened.</summary>
public interface IPlayerInfoRepository : IKeyValueRepository
{
    string MapInUse { get; }

    string NoteInUse { get; }

    string BoyfriendInUse { get; }

    bool IsCustomBoyfriend { get; }

    string OpponentInUse { get; }

    void ClearOpponentInUse();

    string MusicInUse { get; }

    void ClearMusicInUse();

    string GirlfriendInUse { get; }

    bool IsCustomGirlfriend { get; }

    /// <summary>The latest open week of the story, or of the running event's.</summary>
    int StoryWeekUnlock { get; }

    void SetStoryWeekUnlock(int week);

    void ClearMapInUse();

    void SetNoteUpWeekUnlock(int week);

    /// <summary>The latest open week of the story with rising notes.</summary>
    int NoteUpWeekUnlock { get; }

    void SetPlayerName(string name);

    string GetPlayerName();

    bool HasPlayerName();
}

/// <inheritdoc cref="IPlayerInfoRepository"/>
public sealed class PlayerInfoStore : PrefsRepository, IPlayerInfoRepository
{
    /// <summary>
    /// Worn doesn't use these ids: its fallback is the DefaultId of the Wearable. In this class
    /// only the two IsCustom properties compare with them.
    /// </summary>
    public const string DefaultMapId = "default-map";
    public const string DefaultMusicId = "default-song";
    public const string DefaultNoteId = "default-note";
    public const string DefaultBoyfriendId = "default-bf";
    public const string DefaultOpponentId = "default-op";
    public const string DefaultGirlfriendId = "default-gf";

    private const string PlayerNameKey = "PlayerNameKey";
    private const string NoName = "Anonymous";

    public string MapInUse => Worn(Wearable.Place);

    public string MusicInUse => Worn(Wearable.Music);

    public string NoteInUse => Worn(Wearable.Notes);

    public string BoyfriendInUse => Worn(Wearable.Player);

    /// <summary>
    /// Any id but the default counts as custom. With nothing stored this is false only as long as
    /// Wearable.Player has the same default id.
    /// </summary>
    public bool IsCustomBoyfriend => BoyfriendInUse != DefaultBoyfriendId;

    public string OpponentInUse => Worn(Wearable.Opponent);

    public string GirlfriendInUse => Worn(Wearable.Companion);

    public bool IsCustomGirlfriend => GirlfriendInUse != DefaultGirlfriendId;

    public int StoryWeekUnlock => GetValue(StoryWeekUnlockKey, 0);

    public int NoteUpWeekUnlock => GetValue(NoteUpWeekUnlockKey, 0);

    /// <summary>
    /// Built at each access, so another event id leads to another entry and leaves the earlier
    /// progress in place. An id of "x-" gives "x-current-week-unlock".
    /// </summary>
    private static string StoryWeekUnlockKey => $"{RunningEvent.Id}current-week-unlock";

    /// <summary>
    /// Here the event id stands in the middle, not in front; moving it would lose sight of stored
    /// progress.
    /// </summary>
    private static string NoteUpWeekUnlockKey => $"current-week-unlock_{RunningEvent.Id}note-up";

    /// <summary>
    /// Stores the week as given, without comparing, so a lower one closes weeks again.
    /// </summary>
    public void SetStoryWeekUnlock(int week) => SetValue(StoryWeekUnlockKey, week);

    public void ClearMapInUse() => DeleteValue(Wearable.Place.Key);

    public void ClearOpponentInUse() => DeleteValue(Wearable.Opponent.Key);

    public void ClearMusicInUse() => DeleteValue(Wearable.Music.Key);

    public void SetNoteUpWeekUnlock(int week) => SetValue(NoteUpWeekUnlockKey, week);

    public void SetPlayerName(string name) => SetValue(PlayerNameKey, name);

    public string GetPlayerName() => GetValue(PlayerNameKey, NoName);

    /// <summary>
    /// Relies on GetPlayerName falling back to NoName when nothing is stored; both must use the
    /// same text.
    /// </summary>
    public bool HasPlayerName() => GetPlayerName() != NoName;

    private string Worn(Wearable kind) => GetValue(kind.Key, kind.DefaultId);
}
