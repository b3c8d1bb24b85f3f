using static Quadrille.Game.Songs.EventRewardType;

namespace Quadrille.Game.Meta.Events;

/// <summary>All events. A row adds one, with its scene and its stall at the fair.</summary>
public static class EventCatalogue
{
    public static readonly EventPlan[] All =
    [
        new("MoonParade", "Moon Parade", "Three nights, one moon", ["op-moth", "default-bf", "gf-firefly"],
        [
            new("New Moon", GameDifficulty.easy, ["wind-up-moon", "hush-hush-hum"], [(GirlFriend, "gf-oracle")]),
            new("Half Moon", GameDifficulty.normal, ["moth-to-a-lamp", "dust-on-a-wing"], [(ArrowTheme, "shadow-theatre")]),
            new("Full Moon", GameDifficulty.hard, ["one-minute-to-midnight", "last-lamp-out"], [(MyCharacter, "bf")]),
        ]),
        new("ClockworkFair", "Clockwork Fair", "Wound up only for you", ["op-twins", "bf-drum", "gf-puppet"],
        [
            new("Tick", GameDifficulty.easy, ["quillop", "sawdust-waltz"], [(ArrowTheme, "fair-tickets")]),
            new("Tock", GameDifficulty.normal, ["escapement", "wind-up-moon"], [(OpponentCharacter, "Gruntel")]),
            new("Alarm", GameDifficulty.hard, ["seven-teeth", "faster-said-the-crow"], [(GirlFriend, "gf-teacup")]),
        ]),
    ];
}

/// <summary>An event as it is written down.</summary>
/// <param name="Id">Names its scene and its picture, and parts its records from others.</param>
/// <param name="Line">What its stall at the fair promises.</param>
/// <param name="Singers">Who stands there.</param>
public sealed record EventPlan(string Id, string Name, string Line, string[] Singers, EventWeekPlan[] Weeks)
{
    /// <summary>The event's songs, which are copies: in it they belong to other weeks. What the content lacks is left out.</summary>
    public SongData MakeSongs(List<Song> songs) => new()
    {
        eventData = MakeData(),
        listSong = [.. Weeks.SelectMany((week, index) => week.Songs
            .Select(id => songs.Find(song => song.id == id)).OfType<Song>().Select(song => new Song(song) { week = index }))],
    };

    private EventData MakeData() => new()
    {
        eventId = Id,
        eventName = Name,
        listWeekSetting = [.. Weeks.Select(static (week, index) => new EventWeekSetting { index = index, weekName = week.Name, hardMode = week.Difficulty })],
        listEventReward = [.. Weeks.SelectMany(static (week, index) => week.Rewards.Select(reward =>
            new EventReward { weekIndex = index, rewardType = reward.Type, rewardId = reward.Id }))],
    };
}

public sealed record EventWeekPlan(string Name, GameDifficulty Difficulty, string[] Songs, (EventRewardType Type, string Id)[] Rewards);
