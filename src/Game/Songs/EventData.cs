using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>An event: weeks of its own over songs of the game, and what clearing them gives.</summary>
public sealed class EventData
{
    /// <summary>Parts the event's records from the story's, and names its scene.</summary>
    public string eventId = "";
    public string eventName = "";
    public List<EventReward> listEventReward = [];
    public List<EventWeekSetting> listWeekSetting = [];

    public EventWeekSetting? GetWeekSetting(int week) => listWeekSetting.Find(setting => setting.index == week);

    public List<EventReward> GetWeekReward(int week) => listEventReward.FindAll(reward => reward.weekIndex == week && reward.IsThere);

    /// <summary>Belongs into one write with what the week gives.</summary>
    public void SetReceived(int week) => World.Current.Store.SetInt(EventReward.GetReceivedKey(eventId, week), 1);
}

/// <summary>How a week of an event is called and played.</summary>
public sealed class EventWeekSetting
{
    public int index;
    public string weekName = "";
    public GameDifficulty hardMode;
}

public enum EventRewardType
{
    MyCharacter = 0,
    GirlFriend = 1,
    OpponentCharacter = 2,
    ArrowTheme = 3,
}

/// <summary>One thing that a week of an event gives.</summary>
public sealed class EventReward
{
    public int weekIndex;
    public EventRewardType rewardType;
    public string rewardId = "";

    public Sprite? rewardIcon => rewardType == EventRewardType.ArrowTheme ? FindNotes()?.iconSprite : FindSinger()?.Icon;

    public string rewardName => (rewardType == EventRewardType.ArrowTheme ? FindNotes()?.name : FindSinger()?.name) ?? "";

    /// <summary>False for a singer who can't come just now.</summary>
    public bool IsThere => rewardType == EventRewardType.ArrowTheme || FindSinger() != null;

    private string Collection => rewardType switch
    {
        EventRewardType.GirlFriend => "girlfriends",
        EventRewardType.OpponentCharacter => "opponents",
        _ => "boyfriends",
    };

    /// <summary>The rewards of a week are received together.</summary>
    public bool IsReceived(string eventId) => World.Current.Store.GetInt(GetReceivedKey(eventId, weekIndex)) > 0;

    internal static string GetReceivedKey(string eventId, int week) => string.Create(CultureInfo.InvariantCulture, $"{eventId}_reward_{week}");

    private NoteThemeDataResource? FindNotes() => GameContent.GetNoteSkins().listNotesThemeData.Find(skin => skin.id == rewardId);

    private CharacterResource? FindSinger() => GameContent.GetCharacters(Collection).Present.Find(rewardId);
}
