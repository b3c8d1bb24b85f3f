/*
 * Brings story weeks to their end and checks what the result and the end of the week say, and
 * where their buttons lead. Songs are mostly not sung: a test starts one on LevelController, calls
 * EndSong as if it were won, sets gameResult on DataTransaction and only then goes to the result
 * scene, which shows what it finds there. ComeToTheEncore does the same for a whole week and stops
 * with its extra song ready to start. Level and DataTransaction are reached through statics, so a
 * test works on the game that its own GameDriver has made.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

/// <summary>How a week ends, and what it costs to leave before.</summary>
public sealed class WeekEndTests : IDisposable
{
    /// <summary>
    /// Stands for the last week there is, as an attribute takes only constants and the number of
    /// weeks is known at run time. The test cuts it down to the last index.
    /// </summary>
    private const int LastWeek = int.MaxValue;

    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    /// <summary>
    /// The first song marked as free play only serves as the encore, and its week is the one that
    /// the encore tests finish.
    /// </summary>
    private static Song Encore => Level.allSongs.Find(static song => song.isFreePlayOnly)!;

    public void Dispose() => game.Dispose();

    /// <summary>Leaving costs more than the song from the first one that is won to the last one, and a trial from its beginning.</summary>
    [Theory]
    [InlineData(GameMode.StoryMode, false)]
    [InlineData(GameMode.StoryModeNoteUp, true)]
    [InlineData(GameMode.EventMode, false)]
    public void WhoeverLeavesAWeekIsToldWhatItCosts(GameMode mode, bool isTrial)
    {
        if (mode == GameMode.EventMode)
            game.GoTo("MoonParade");
        game.Run(0.1);
        Level.gameMode = mode;
        var songs = Level.GetWeekSong(1);
        // Gets two entries for each song, one after its start and one after its end. Three songs
        // give six: the first is true only for a trial, the last is false, and the four between
        // must be true.
        var said = new List<bool>();
        foreach (var song in songs)
        {
            var choice = new PlayChoice(song) { Mode = mode, IsTryWeek = isTrial };
            // The first song begins the week, and later ones carry it on through PrepareStartGame.
            // In the event each song is started afresh.
            if (song == songs[0] || mode == GameMode.EventMode)
                Level.StartGame(choice);
            else
                Level.PrepareStartGame(choice);
            said.Add(Level.IsWeekAtStake);
            if (song == songs[1])
            {
                // Looks at a lost result in the middle of the week, then goes on below as if the
                // song had been won, so that the week still reaches its end.
                DataTransaction.Instance!.gameResult = MatchOutcome.LOSE;
                game.GoTo(SceneController.SCENE_GAME_RESULT);
                game.Run(0.1);
                Assert.Contains(isTrial ? "The trial ends here." : "The week begins anew next time.", ShownTexts());
            }
            Level.EndSong(PlayWorth.Everything);
            said.Add(Level.IsWeekAtStake);
        }
        Assert.Equal((isTrial, false), (said[0], said[^1]));
        Assert.All(said[1..^1], Assert.True);
    }

    /// <summary>The back key refuses a second chance, and with it the whole week: it asks first.</summary>
    [Fact]
    public void NoSinglePressThrowsAWeekAway()
    {
        Level.gameMode = GameMode.StoryMode;
        Level.StartGame(new PlayChoice(Level.GetWeekSong(1)[0]) { Mode = GameMode.StoryMode });
        // One song has to be won first, as a week of the story has nothing to lose before that.
        Level.EndSong(PlayWorth.Everything);
        Level.PrepareStartGame(Level.Choice.For(Level.NextSong()!));
        game.GoTo(SceneController.SCENE_GAME);
        // Leaves a last bit of health for the running song to take, so the loss comes about in
        // play and brings the offer of a second chance.
        game.AwaitPlay().healthBar.SetPlayerHealth(1);
        game.RunUntil(() => game.Shows("SECOND CHANCE"), limit: 60);
        game.Run(2);
        // The first press may only ask, and the second confirms. The result has to follow within
        // three seconds.
        game.PressBack();
        Assert.True(game.Shows("GIVE UP"));
        game.PressBack();
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT, limit: 3);
    }

    /// <summary>Each end of a week says what comes after it, and a trial that nothing does.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(LastWeek, false)]
    [InlineData(1, true)]
    [InlineData(LastWeek, true)]
    public void TheEndOfAWeekSaysWhatComesNext(int week, bool isTrial)
    {
        Level.gameMode = GameMode.StoryMode;
        // With eight weeks the largest int becomes 7, while 0 and 1 stay as they are.
        week = Math.Min(week, Level.weeksInfo.Count - 1);
        var isLastWeek = week == Level.weeksInfo.Count - 1;
        var headline = isTrial ? "TRIAL OVER" : "WEEK CLEAR";
        // Names the week before this one, so a trial can't be tried with week 0.
        var word = isTrial ? $"This week stays closed. It opens after {Level.weeksInfo[week - 1].weekName}'s week in STORY."
            : WordAfter(week);
        var last = Level.GetWeekSong(week)[^1];
        // The second round sings the same last song again. The new week is news only once, but the
        // words for a trial or for the end of the story come both times.
        for (var time = 0; time < 2; time++)
        {
            Level.StartGame(new PlayChoice(last) { Mode = GameMode.StoryMode, IsTryWeek = isTrial });
            Level.EndSong(PlayWorth.Everything);
            DataTransaction.Instance!.gameResult = MatchOutcome.WIN;
            game.GoTo(SceneController.SCENE_GAME_RESULT);
            game.Run(0.1);
            game.Press("NEXT");
            game.RunUntil(() => game.World.Find<WeekClearUI>()!.isInfoShown);
            Assert.Contains(headline, ShownTexts());
            // A week that is sung again opens nothing new.
            Assert.Equal(time == 0 || isTrial || isLastWeek, ShownTexts().Contains(word));
        }
    }

    [Fact]
    public void ALostEncoreTakesNothingFromTheWeekBeforeIt()
    {
        ComeToTheEncore();
        Assert.False(Level.IsWeekAtStake);
        // Points of the lost encore. The end of the week must still say 900 and not 950.
        Level.AddScore(50, PlayWorth.Counts);
        DataTransaction.Instance!.gameResult = MatchOutcome.LOSE;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        game.Run(0.1);
        game.Press("HOME");
        game.RunUntil(() => game.World.Find<WeekClearUI>() is { isInfoShown: true });
        Assert.Contains("Score 900 · <color=#FBEF73>Best 900</color>", ShownTexts());
        game.Press("NEXT");
        // After the last week there is no song to go on to, so NEXT leads back to the mode select.
        // Otherwise the next week starts at once.
        game.RunUntil(() => game.Scene == (Encore.week < Level.weeksInfo.Count - 1 ? SceneController.SCENE_GAME : SceneController.SCENE_MODE_SELECT));
    }

    /// <summary>The first way out wins: the end of the week would take it along and offer none itself.</summary>
    [Fact]
    public void WhoRestartsTheWeekAfterALostEncoreComesThereWhateverElseIsPressed()
    {
        ComeToTheEncore();
        DataTransaction.Instance!.gameResult = MatchOutcome.LOSE;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        game.Run(0.1);
        game.Press("RESTART WEEK");
        // Short enough that the first way out is still under way and HOME can be pressed as well.
        game.Run(0.3);
        game.Press("HOME");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
    }

    /// <summary>Whoever has had enough of it is told how the week and the story end. Only the one who was out of health has lost.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverLeavesTheEncoreComesToTheEndOfTheWeek(bool isLost)
    {
        ComeToTheEncore();
        game.GoTo(SceneController.SCENE_GAME);
        var play = game.AwaitPlay();
        if (isLost)
            play.healthBar.SetPlayerHealth(1);
        else
            game.Press("pause");
        game.RunUntil(() => game.Shows("HOME"), limit: 60);
        game.Press("HOME");
        game.RunUntil(() => game.World.Find<WeekClearUI>() is { isInfoShown: true });
        Assert.Contains("Score 900 · <color=#FBEF73>Best 900</color>", ShownTexts());
        Assert.Contains(WordAfter(Encore.week), ShownTexts());
        // Neither way out calls the week lost. "Paper Mends" is told only to the player whose
        // health ran out, not to the one who left from the pause.
        Assert.Equal((false, isLost), (ShownTexts().Contains("LOST"), ShownTexts().Contains("Paper Mends")));
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == (Encore.week < Level.weeksInfo.Count - 1 ? SceneController.SCENE_GAME : SceneController.SCENE_MODE_SELECT));
    }

    [Fact]
    public void NobodyMournsAtTheEndOfAWeekWhoseEncoreWasLost()
    {
        ComeToTheEncore();
        DataTransaction.Instance!.gameResult = MatchOutcome.LOSE;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        game.RunUntil(() => game.Shows("HOME"));
        // Makes sure that somebody mourns on the result, so that the absence checked below means
        // something.
        Assert.NotNull(game.World.Find<HangingHead>());
        game.Press("HOME");
        game.RunUntil(() => game.World.Find<WeekClearUI>() is { isInfoShown: true });
        Assert.Null(game.World.Find<HangingHead>());
    }

    /// <summary>The first week opens most stalls of the fair, and whoever is in a hurry goes on while that is still told.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(6)]
    public void NewsCoverNoWordOfTheResultNorOfTheWeeksEnd(int count)
    {
        Level.StartGame(new PlayChoice(Level.GetWeekSong("ringmaster")[^1]) { Mode = GameMode.StoryMode });
        Level.EndSong(PlayWorth.Everything);
        (DataTransaction.Instance!.gameResult, DataTransaction.Instance.coinBonus, DataTransaction.Instance.topPercent) = (MatchOutcome.WIN, 10, 4);
        DataTransaction.Instance.matchRecorder = new MatchRecorder { worth = PlayWorth.Everything };
        // Told before the result opens, so the tickets lie over it from its first moment.
        AchievementNews.Instance.Tell(AchievementCollection.Instance.AllAchievements.Take(count));
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        // Collects the words instead of stopping at the first, so that a failure lists all that
        // were covered.
        var covered = new HashSet<string>();
        for (var moment = 0; moment < 12; moment++)
        {
            // Twelve steps make six seconds. NEXT is pressed after four of them, so both the
            // result and the end of the week are looked at under the tickets.
            game.Run(0.5);
            if (moment == 7)
                game.Press("NEXT");
            var tickets = game.World.FindAll<AchievementNotificationItemController>().ConvertAll(static ticket => Ink.Of(ticket.Object.Rect));
            Assert.Equal(count, tickets.Count);
            // Only texts on the canvas named "page" are compared, which leaves out what is written
            // on other canvases.
            foreach (var text in game.World.FindAll<Text>().Where(static text => text.Object.IsActive && text.Canvas!.Object.Name == "page"))
            {
                // A ticket that merely touches a line shares no area with it and covers nothing.
                if (Ink.OfLines(text).Any(line => tickets.Exists(ticket => Ink.Shared(ticket, line).Size is { X: > 0, Y: > 0 })))
                    covered.Add(text.Content);
            }
        }
        Assert.Empty(covered);
    }

    /// <summary>The last week is won, and its last song has lit a lamp for one more.</summary>
    private static void ComeToTheEncore()
    {
        Level.gameMode = GameMode.StoryMode;
        var last = Level.GetWeekSong(Encore.weekId)[^1];
        Level.StartGame(new PlayChoice(last) { Mode = GameMode.StoryMode });
        // The new list is the week's id, a colon and the ids of its songs. It has to be in place
        // before EndSong, so that NextSong below finds the encore.
        Level.ChangeListSongWeek($"{last.weekId}:{last.id},{Encore.id}");
        Level.needUpdateListSong = true;
        Level.AddScore(900, PlayWorth.Everything);
        Level.EndSong(PlayWorth.Everything);
        Level.PrepareStartGame(Level.Choice.For(Level.NextSong()!));
    }

    /// <summary>What is said at the end of a week that was won.</summary>
    private static string WordAfter(int week) => week < Level.weeksInfo.Count - 1
        ? $"New story week: <color=#FBEF73>{Level.weeksInfo[week + 1].weekName}</color>"
        : "The story is over, but the fair goes on. Every week stays open, to be sung again.";

    /// <summary>
    /// Leaves out texts that exist but are hidden. It is worked out anew at each call, so it tells
    /// what is on screen at that moment.
    /// </summary>
    private IEnumerable<string> ShownTexts() => game.World.FindAll<Text>().Where(static text => text.Object.IsActive).Select(static text => text.Content);
}
