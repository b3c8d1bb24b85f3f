/*
 * Checks the rules by which achievements and challenges judge a play. The tests build rules with
 * the helpers of Filters.Rules, feed them hand-made MatchRecorder objects and compare what comes
 * back. IsKept and IsBroke look at a record while it is still growing, Match takes a finished play
 * wrapped in a MatchRecordPayload, and LiveUpdate and EndUpdate give the coloured lines for the
 * two moments. Counting and story rules also remember earlier plays, so in their tests the order
 * of the calls is part of the case.
 */
using System.Globalization;
using static Quadrille.Game.Meta.Filters.Rules;

namespace Quadrille.Tests.Game.Meta;

public sealed class FilterTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    /// <summary>What each comparison says of a count below, at and above the limit of 3: met, and lost for good.</summary>
    [Theory]
    [InlineData(CompareMode.LESS_THAN, "met, broken, broken")]
    [InlineData(CompareMode.EQUALS, "open, met, broken")]
    [InlineData(CompareMode.MORE_THAN, "open, open, met")]
    public void ARuleKnowsWhenItHoldsAndWhenItIsLost(CompareMode mode, string answers)
    {
        // With EQUALS, 2 misses are still open because a third may come, 3 meet the rule, and 4
        // lose it for good as misses never go down. With MORE_THAN nothing can be lost, only not
        // yet reached.
        var rule = new MissFilter { totalMiss = 3, compareModes = mode };
        Assert.Equal(answers, string.Join(", ", new[] { 2, 3, 4 }.Select(misses => Ask(rule, new MatchRecorder { missCount = misses }))));

        static string Ask(MissFilter rule, MatchRecorder play)
        {
            // The answer during the play and the answer for the finished one must agree on the
            // same record.
            Assert.Equal(rule.IsKept(play), rule.Match(new MatchRecordPayload(play)));
            return rule.IsBroke(play) ? "broken" : rule.IsKept(play) ? "met" : "open";
        }
    }

    [Fact]
    public void LinesTellTheRuleAndHowThePlayStands()
    {
        // German swaps the point and the comma in numbers. The expected texts keep 50,000 and
        // 93.25, so the rules must not format with the player's culture.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        var play = new MatchRecorder { missCount = 1, accuracy = 93.25f, score = 35120, rating = 4 };
        Check(MissesBelow(3), "Fewer than 3 misses", "<color=#00FF00>Misses < 3: 1</color>");
        Check(NoMiss, "No miss", "<color=#FF0000>Misses = 0: 1</color>");
        // The line at the end differs from the live one: the score loses its grouping, and in the
        // next case accuracy loses its percent signs.
        Check(ScoreAbove(50000), "Score above 50,000", "<color=#FF0000>Score > 50,000: 35,120</color>", "<color=#FF0000>Score > 50,000: 35120</color>");
        Check(AccuracyAbove(90), "Accuracy above 90 %", "<color=#00FF00>Accuracy > 90 %: 93.25 %</color>", "<color=#00FF00>Accuracy > 90: 93.25</color>");
        Check(Among(2.5f), "In the top 2.5 %", "<color=#FF0000>Top 2.5 %</color>");
        // A rating of 4 lies within the top 4, yet the live line stays red and turns green only at
        // the end. For 2.5 above it is red both times.
        Check(Among(4), "In the top 4 %", "<color=#FF0000>Top 4 %</color>", "<color=#00FF00>Top 4 %</color>");
        // Descriptions join the rules of one way with an ampersand and put each way on its own
        // line, while the live text gives each single rule a line and a colour.
        Check(
            Either(All(NoMiss, Lanes(3)), All(MissesBelow(2))),
            "No miss & Exactly three lanes\nFewer than 2 misses",
            "<color=#FF0000>Misses = 0: 1</color>\n<color=#FF0000>Lanes = 3: 0</color>\n<color=#00FF00>Misses < 2: 1</color>");
        Check(Lanes(3), "Exactly three lanes", "<color=#FF0000>Lanes = 3: 0</color>");
        // The last hour counts in full, so an end of 20 reads as 21:00.
        Assert.Equal(["On a Sunday", "On a Sunday, 18:00 to 21:00"], new[] { On(DayOfWeek.Sunday), On(DayOfWeek.Sunday, 18, 20) }.Select(static rule => rule.Description));

        // Without a separate end text, the line after the play must equal the live one.
        void Check(BaseAchievementFilter rule, string description, string live, string? end = null)
        {
            var watched = (ILiveChallengeFilter)rule;
            Assert.Equal((description, live, end ?? live), (rule.Description, watched.LiveUpdate(play), watched.EndUpdate(new MatchRecordPayload(play))));
        }
    }

    [Fact]
    public void OneOfSeveralWaysIsEnoughAndAllMustBreakToBreakIt()
    {
        // There are two ways: no miss at all, or fewer than 3 misses with no good. One miss breaks
        // only the first and 4 goods break only the second, so it takes both to break the whole.
        var rule = Either(All(NoMiss), All(MissesBelow(3), GoodsBelow(1)));
        Assert.Equal((true, false), State(new MatchRecorder()));
        Assert.Equal((true, false), State(new MatchRecorder { missCount = 1 }));
        Assert.Equal((true, false), State(new MatchRecorder { goodCount = 4 }));
        Assert.Equal((false, true), State(new MatchRecorder { missCount = 1, goodCount = 4 }));
        // Without any rules, All is met, as nothing contradicts it, and Either is broken, as no
        // way is left.
        Assert.Equal((true, true), (All().Match(new MatchRecordPayload(new MatchRecorder())), Either().IsBroke(new MatchRecorder())));

        (bool IsKept, bool IsBroke) State(MatchRecorder play) => (rule.IsKept(play), rule.IsBroke(play));
    }

    [Fact]
    public void SettingsOfAPlayAreJudgedByItsOwnRecord()
    {
        var play = new MatchRecorder { songId = "quillop", weekId = "ringmaster", difficulty = GameDifficulty.hard, date = new DateTime(2026, 1, 3, 23, 59, 0), rating = 1 };
        play.SetGameMode(GameMode.TwoDuelist);
        // Two different lanes are pressed, which is what Lanes(2) needs and Lanes(3) misses.
        play.OnPressedLane(0);
        play.OnPressedLane(3);
        BaseAchievementFilter[] met =
        [
            Song("quillop"), Week("ringmaster"), DifficultyModeFilter.Hard, On(DayOfWeek.Saturday, 20), Lanes(2), new GameModeFilter { gameMode = GameMode.TwoDuelist },
            NotIn(GameMode.FreePlay), Any(Song("escapement"), Lanes(2)), AtTheTop,
        ];
        // The play is on a Saturday at 23:59, so hours 0 to 22 just miss it, while the open end
        // from 20 above includes it. An empty Any and an unknown song id are never met and must
        // not throw.
        BaseAchievementFilter[] missed =
        [
            Song("escapement"), Week("moth"), DifficultyModeFilter.Easy, On(DayOfWeek.Sunday), On(DayOfWeek.Saturday, 0, 22), Lanes(3), NotIn(GameMode.TwoDuelist),
            Seen("balloon"), Any(), Song("no such song"),
        ];
        Assert.All(met, rule => Assert.True(rule.Match(new MatchRecordPayload(play)), rule.Description));
        Assert.All(missed, rule => Assert.False(rule.Match(new MatchRecordPayload(play)), rule.Description));
        // Only a MatchRecordPayload can meet a rule. The same record in another context, or null,
        // must be turned down.
        Assert.All(met, rule => Assert.False(rule.Match(new MatchRecordContext(play)) || rule.Match(null), rule.Description));

        // Not every song tells how well somebody sings.
        play.worth = PlayWorth.Counts;
        // With this worth, rules about the song and the mode still hold, but those about lanes,
        // rating and misses fail, even NoMiss with no miss on record.
        Assert.Equal([true, true, false, false, false], new BaseAchievementFilter[] { Song("quillop"), NotIn(GameMode.FreePlay), Lanes(2), AtTheTop, NoMiss }.Select(rule => rule.Match(new MatchRecordPayload(play))));
    }

    [Fact]
    public void CountsGrowOnlyWithPlaysThatMeetTheirRules()
    {
        foreach (var rule in new BaseCountableFilter[] { Times(3, MissesBelow(1)), TimesInOneGo(3, MissesBelow(1)) })
        {
            // A counting rule without an achievementId refuses to work. The refused play isn't
            // counted either, or the progress below would be 5.
            Assert.Throws<InvalidOperationException>(() => Play(rule, misses: 0));
            rule.achievementId = "three";
            // The clean plays bring the count to 1, 2, 3 and 4, and the one with 5 misses leaves
            // it alone, so the third play makes 2 and the fourth is the first to reach 3. The
            // count goes on past its goal. Both kinds of rule use the same id, yet the second
            // starts from nothing.
            Assert.Equal([false, false, false, true, true], new[] { 0, 5, 0, 0, 0 }.Select(misses => Play(rule, misses)));
            Assert.Equal(new AchievementProgress(4, 3), rule.Progress);
        }

        static bool Play(BaseAchievementFilter rule, int misses) => rule.Match(new MatchRecordPayload(new MatchRecorder { missCount = misses }));
    }

    /// <summary>Either story will do for an award; stalls open with the usual one only.</summary>
    [Theory]
    [InlineData(GameMode.StoryMode)]
    [InlineData(GameMode.StoryModeNoteUp)]
    public void AStoryWeekIsClearedSongBySong(GameMode story)
    {
        var level = LevelController.ins!;
        level.SetGameMode(story);
        var stall = StoryModeWeekFilter.UnlockTwoDuelistFilter;
        var (strict, lax) = (ClearedWeek("ringmaster", missesBelow: 1), ClearedWeek("ringmaster"));
        (strict.achievementId, lax.achievementId) = ("strict", "lax");
        // The tutorial is left out, and the week is cleared without it.
        var songs = level.GetWeekSong(0).FindAll(static song => song.id != "tutorial");
        Assert.Equal((false, false), Sing(songs[0], 0));
        Assert.Equal((false, false), Sing(songs[1], 2));
        // The last song closes the week for the lax rule. The strict one still lacks a clean play
        // of the second song, which had 2 misses.
        Assert.Equal((false, true), Sing(songs[^1], 0));
        // This mends the strict rule's gap, but neither rule answers yes before the week is closed
        // again by its last song.
        Assert.Equal((false, false), Sing(songs[1], 0));
        Assert.False(stall.Match(new MatchRecordPayload(Record(songs[0], 0))));
        Assert.False(stall.Match(new MatchRecordPayload(Record(songs[1], 0))));
        Assert.Equal(story == GameMode.StoryMode, stall.Match(new MatchRecordPayload(Record(songs[^1], 0))));
        // The clean plays of the earlier songs were remembered, so the strict rule is met now
        // without singing them again.
        Assert.Equal((true, true), Sing(songs[^1], 0));
        // A week that is only being tried doesn't count, though the same song without misses has
        // just met both rules.
        Assert.Equal((false, false), Sing(songs[^1], 0, isTryWeek: true));

        (bool Strict, bool Lax) Sing(Quadrille.Game.Songs.Song song, int misses, bool isTryWeek = false)
        {
            var play = Record(song, misses, isTryWeek);
            return (strict.Match(new MatchRecordPayload(play)), lax.Match(new MatchRecordPayload(play)));
        }

        MatchRecorder Record(Quadrille.Game.Songs.Song song, int misses, bool isTryWeek = false)
        {
            // Only the last song carries isClearWeek, as it would at the end of a real week.
            var play = new MatchRecorder { songId = song.id, week = 0, weekId = "ringmaster", missCount = misses, isClearWeek = song == songs[^1], isTryWeek = isTryWeek };
            play.SetGameMode(story);
            return play;
        }
    }

    [Fact]
    public void TheHubSendsOneEventForEachCall()
    {
        var sent = new List<string>();
        // Whatever is logged from here on lands in the list, so an extra line would fail the
        // comparison as surely as a missing one.
        game.World.Log.Written += (_, text) => sent.Add(text.Replace("Analytics: event ", ""));
        AnalyticsEvents.Instance.NavigationMenu.OnClick("FreePlay");
        AnalyticsEvents.Instance.ChallengeEvents.OnBrokeChallengePlaying("A", "B");
        AnalyticsEvents.Instance.ChallengeEvents.OnStartedChallenge("", "B");
        AnalyticsEvents.Instance.GameEvents.OnCollectedAchievement("x");
        // An empty argument keeps its place between the colons, as in the third line.
        Assert.Equal(
            ["INavigationMenu:click:FreePlay", "IChallengeEvent:OnBrokeChallenge:A:B:playing", "IChallengeEvent:OnStartedChallenge::B", "ICustomGameEvent:OnCollectedAchievement:x"],
            sent);
    }
}
