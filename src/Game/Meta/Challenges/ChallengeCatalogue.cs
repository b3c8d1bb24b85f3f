using static Quadrille.Game.Meta.Filters.Rules;

namespace Quadrille.Game.Meta.Challenges;

/// <summary>The challenge road, written from its end: each node names those that follow it.</summary>
/// <remarks>
/// At most four stand side by side. One goal of a node is enough to go on, so a goal for a Sunday has another beside it.
/// Each node is harder than the one before it: who misses every fifth note should come to the fork, who misses one in
/// ten to the stalls that stand four abreast, and the last two are for those who hardly miss any.
/// </remarks>
internal static class ChallengeCatalogue
{
    private static readonly GameMode[] AnyWay = [GameMode.FreePlay, GameMode.FreePlayNoteUp, GameMode.BounderFreePlay, GameMode.FreePlayShottingGame];
    private static readonly GameMode[] OnLanes = [GameMode.FreePlay, GameMode.FreePlayNoteUp];

    public static BaseChallenge Make()
    {
        // The last stalls, where nearly nobody comes.
        var end = Node("nobody", Hard("~songName~!", "last-lamp-out", NoMiss, AtTheTop));
        var midnight = Node("midnight", [Hard("Before the twelfth slip", "one-minute-to-midnight", MissesBelow(12))], end);
        var glass = Node("glass", Hard("Wings of glass", "dust-on-a-wing", MissesBelow(4), ScoreAbove(5000)));
        var lamp = Node("lamp", [Hard("Moth, meet lamp", "moth-to-a-lamp", Either(All(MissesBelow(2)), All(PerfectsAbove(140))))], glass);

        // The clock tower
        var teeth = Node("teeth", [Normal("Mind the teeth", "seven-teeth", MissesBelow(15))], midnight);
        var encore = Node("encore", Hard("Best crow in town", "quillop", Among(10), MissesBelow(8)));
        var tango = Node("tango", [Normal("Tango for five feet", "escapement", CoolsBelow(5), MissesBelow(20))], encore);
        var sunday = Node(
            "sunday",
            [
                Normal("Sunday clockwork", "escapement", On(DayOfWeek.Sunday), MissesBelow(35)),
                Normal("Any day clockwork", "escapement", MissesBelow(25)),
            ],
            teeth, tango);

        // The moth's garden
        var whisper = Node("whisper", [Normal("Whisper it", "hush-hush-hum", MissesBelow(12))], lamp);
        var shadow = Node("shadow", Hard("A shadow's waltz", "sawdust-waltz", MissesBelow(3), AccuracyAbove(90)));
        var moon = Node("moon", [Normal("Wind it up once", "wind-up-moon", GoodsBelow(20), MissesBelow(10))], shadow);
        var garden = Node("garden", [Easy("Lumen's first dance", "wind-up-moon", MissesBelow(10))], whisper, moon);

        // The big top
        var faster = Node("faster", [Normal("Faster, said the lantern", "faster-said-the-crow", ScoreAbove(600))], sunday);
        var quarter = Node("quarter", [Normal("Half past perfect", "sawdust-waltz", PerfectsAbove(50))], garden);
        var waltz = Node("waltz", [Easy("Sawdust in your shoes", "sawdust-waltz", AccuracyAbove(70))], faster, quarter);
        var blinks = Node(
            "blinks",
            [
                Easy("Corvo blinks first", "quillop", ScoreAbove(250)),
                LanesOnly("Quillop on three lanes", "quillop", Lanes(3)),
            ],
            waltz);
        return Node("anybody", [Easy("Anybody can", "tutorial", MissesBelow(20))], blinks);
    }

    private static GeneralChallenge Node(string id, ChallengeAchievement goal) => Node(id, [goal]);

    private static GeneralChallenge Node(string id, ChallengeAchievement[] goals, params BaseChallenge[] next)
    {
        for (var i = 0; i < goals.Length; i++)
            goals[i].id = $"{id}-{i + 1}";
        return new GeneralChallenge { id = id, challengeAchievements = goals, nextChallenges = next };
    }

    private static ChallengeAchievement Easy(string title, string song, params BaseAchievementFilter[] rules) => Goal(title, song, GameDifficulty.easy, AnyWay, rules);

    private static ChallengeAchievement Normal(string title, string song, params BaseAchievementFilter[] rules) => Goal(title, song, GameDifficulty.normal, AnyWay, rules);

    private static ChallengeAchievement Hard(string title, string song, params BaseAchievementFilter[] rules) => Goal(title, song, GameDifficulty.hard, AnyWay, rules);

    /// <summary>Lanes are counted only where there are some.</summary>
    private static ChallengeAchievement LanesOnly(string title, string song, params BaseAchievementFilter[] rules) => Goal(title, song, GameDifficulty.easy, OnLanes, rules);

    private static ChallengeAchievement Goal(string title, string song, GameDifficulty difficulty, GameMode[] ways, BaseAchievementFilter[] rules) =>
        new() { title = title, songFilter = Song(song), difficultMode = difficulty, gameModes = ways, filters = rules };
}
