namespace Quadrille.Game.Meta.Filters;

/// <summary>Short names for the rules, so that a list of achievements or challenges reads like one.</summary>
public static class Rules
{
    public static SongFilter Song(string id) => new() { songId = id };

    public static WeekFilter Week(string id) => new() { weekId = id, useWeekId = true };

    /// <summary>A week of either story, sung to its end with fewer misses in each song.</summary>
    public static StoryModeWeekFilter ClearedWeek(string id, int missesBelow = int.MaxValue) =>
        new() { weekFilter = Week(id), missFilter = MissesBelow(missesBelow), takesRisingStory = true };

    public static MissFilter MissesBelow(int limit) => new() { totalMiss = limit };

    public static MissFilter NoMiss => new() { compareModes = CompareMode.EQUALS };

    public static GoodFilter GoodsBelow(int limit) => new() { good = limit };

    public static CoolFilter CoolsBelow(int limit) => new() { cool = limit };

    public static PerfectFilter PerfectsAbove(int limit) => new() { perfect = limit, compareModes = CompareMode.MORE_THAN };

    public static ScoreFilter ScoreAbove(int limit) => new() { score = limit, compareModes = CompareMode.MORE_THAN };

    public static ScoreFilter ScoreBelow(int limit) => new() { score = limit };

    public static AccuracyFilter AccuracyAbove(float percent) => new() { accuracy = percent, compareModes = CompareMode.MORE_THAN };

    public static TopPercentFilter Among(float percent) => new() { rating = percent };

    public static MaxTopPercentFilter AtTheTop => new();

    public static LimitLaneFilter Lanes(int count) => new() { limitLane = count };

    public static PlayAtDayOfWeekFilter On(DayOfWeek day, int fromHour = 0, int toHour = 23) =>
        new() { dayOfWeek = day, fromHour = fromHour, toHour = toHour };

    public static GameModeFilter NotIn(GameMode mode) => new() { gameMode = mode, playedInMode = false };

    public static RisingNotesFilter NotesRise => new();

    public static ActionEventFilter Seen(string eventId) => new() { eventId = eventId };

    public static CombinedFilter All(params BaseAchievementFilter[] filters) => new() { filters = [.. filters] };

    /// <summary>One of several ways is enough; a challenge shows them side by side.</summary>
    public static OrFilter Either(params CombinedFilter[] ways) => new() { orCollection = [.. ways] };

    /// <summary>One of several rules is enough.</summary>
    public static MultipleFilter Any(params BaseAchievementFilter[] targets) => new() { ConditionMode = ConditionMode.OR, targets = targets };

    /// <summary>So many plays, over all evenings. Not just the last of them counts, should another rule spoil it.</summary>
    public static NoneVolatineCountableFilter Times(int count, params BaseAchievementFilter[] targets) =>
        new() { count = count - 1, compareModes = CompareMode.MORE_THAN, targets = targets };

    /// <summary>So many plays before the game is closed.</summary>
    public static VolatineCountableFilter TimesInOneGo(int count, params BaseAchievementFilter[] targets) =>
        new() { count = count - 1, compareModes = CompareMode.MORE_THAN, targets = targets };
}
