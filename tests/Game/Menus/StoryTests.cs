/*
 * Checks story mode from the order of weeks and their unlocking to payment, previews and ways out
 * of a screen. OpenFair goes to the mode select scene, OpenStory also enters the story there, and
 * Sing takes a running song to its result, where NEXT can be pressed. Other tests skip the screens
 * and call StartGame and EndSong on the LevelController directly. Remote values are changed by
 * writing a file and running the game on, and BrokenScene stands in for a scene that fails to
 * build.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Menus;

public sealed class StoryTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new StoryTests for each test and each theory case, so progress, coins and
    /// week order don't pass from one to the next. As a field initialiser it also runs before any
    /// use of Level.
    /// </summary>
    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnotherOrderOfTheWeeksCountsAtOnce()
    {
        var last = Level.weeksInfo[^1].weekId;
        var count = Level.allSongs.Count;
        // Writes the number of weeks twice as digits: with three weeks the value would be 33. The
        // last week must then come first, and the repeated digit must not add its songs a second
        // time.
        game.World.Files.WriteWhole(LocalRemoteValues.FileName, $$"""{ "SDWEEKSRT": {{Level.weeksInfo.Count}}{{Level.weeksInfo.Count}} }""");
        game.Run(0.5);
        Assert.Equal(count, Level.allSongs.Count);
        Assert.Equal(last, Level.weeksInfo[0].weekId);
        // A week's number is its place in the order, so after a change the songs must carry the
        // new number as well, or lookups by number would reach another week.
        Assert.All(Level.weeksInfo, static info => Assert.Equal(info.week, Level.GetWeekSong(info.weekId)[0].week));
        Assert.Equal(Level.weeksInfo[1].weekId, LevelController.GetNextWeekId(0));
        Assert.True(Level.IsWeekUnlocked(GameMode.StoryMode, 0));
    }

    [Fact]
    public void AWeekIsPlayedSongAfterSongAndOpensTheNext()
    {
        OpenStory();
        Assert.Equal(0, Level.currentWeek);
        var songs = Level.GetWeekSong(0);
        Assert.True(songs.Count > 1);
        game.Press("START");
        // The second press must be ignored; the loop below still expects the week's first song.
        game.Press("START");
        foreach (var song in songs)
        {
            // The scene's name alone is not enough, because Sing needs the GameController to be
            // there too.
            game.RunUntil(() => game.Scene == SceneController.SCENE_GAME && GameController.THIS != null);
            Assert.Same(song, Level.GetCurrentSong());
            Assert.False(Level.IsWeekUnlocked(GameMode.StoryMode, 1));
            Sing();
            // Stops before NEXT on the last song, so that the saved progress can be checked while
            // no panel of the cleared week has been opened yet.
            if (song == songs[^1])
                break;
            game.Press("NEXT");
        }
        // Kept before any panel shows it: whoever closes the game here has it.
        Assert.True(PlayerProgressPrefs.IsWeekCompleted(GameMode.StoryMode, songs[0].weekId));
        Assert.True(Level.IsWeekUnlocked(GameMode.StoryMode, 1));
        game.Press("NEXT");
        var panel = game.World.Find<WeekClearUI>()!;
        // The next week has a lock first, and then it opens.
        var next = panel.weekProgressionUI!.weekItems[1];
        game.RunUntil(() => next.Object.IsActive);
        // Caught as the item appears: the next week's lock is fully visible and the finished week
        // has no clear mark. The wait below expects both to be turned round.
        Assert.Equal((1, 0), (next.lockIcon.Alpha, panel.weekProgressionUI.weekItems[0].clearIcon.Alpha));
        game.RunUntil(() => panel.isInfoShown && next.lockIcon.Alpha == 0);
        Assert.Equal(1, panel.weekProgressionUI.weekItems[0].clearIcon.Alpha);
        Assert.Same(game.World.Content.GetClip("music/result"), AudioManager2.Instance.musicSource.Clip);
        game.Press("NEXT");
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);

        Assert.False(Level.IsWeekUnlocked(GameMode.StoryMode, 2));
        Assert.Same(Level.GetWeekSong(1)[0], Level.GetCurrentSong());
        Faults.None(game.Errors);
    }

    /// <summary>In a song, a lamp can be pressed there that calls an encore.</summary>
    [Fact]
    public void TheStageOfAWeekIsAPicture()
    {
        OpenStory();
        game.RunUntil(() => game.World.Find<MapData>() != null);
        game.Run(1);
        // The sign calls Count when it is tapped, which makes a tap that gets through to the stage
        // visible as a number.
        var counter = StageSign.Put<TapCounter>(game.World.Find<MapData>()!, static counter => counter.Count);
        // Between the title and the week's card nothing else lies there.
        counter.Transform.Position = new(2.2f, 3.2f, 0);
        game.Run(0.1);
        // Converts the sign's own world position to the screen, so the tap lands exactly on it. A
        // count of 0 then means that the stage took no input, not that the tap missed.
        game.Tap(Camera.Main!.WorldToScreen(new(2.2f, 3.2f)));
        game.Run(0.5);
        Assert.Equal(0, counter.Taps);
    }

    /// <summary>The last song of each week is won; what comes then, and what is paid for it.</summary>
    [Fact]
    public void AWonWeekIsPaidOnceAndTheStoryEndsAfterTheLast()
    {
        GameConstants.ICOINSE.Set(1);
        foreach (var week in Level.weeksInfo)
        {
            // The purse is read before each week, so that the difference can be compared with the
            // coins that clearedWeek reports. Songs for free play only are left out when the
            // week's last song is picked.
            var (coins, last) = (PlayerProgressPrefs.GetCoins(), AllOf(week)[^1]);
            Level.StartGame(new PlayChoice(last) { Mode = GameMode.StoryMode });
            Level.EndSong(PlayWorth.Everything);
            var paid = PlayerProgressPrefs.GetCoins() - coins;
            Assert.Equal((week.weekId, paid), (Level.clearedWeek!.WeekId, Level.clearedWeek.Coins));
            Assert.True(paid > 0 && PlayerProgressPrefs.IsWeekCompleted(GameMode.StoryMode, week.weekId));
            if (week != Level.weeksInfo[^1])
                Assert.Equal(week.week + 1, Level.NextSong()!.week);
        }
        Assert.Null(Level.NextSong());
        // The stage of a week's last song may add an encore: what it follows stays won, whatever becomes of it.
        var encore = Level.allSongs.Find(static song => song.isFreePlayOnly)!;
        // Takes the last regular song of the encore's week. Its week was already won in the loop,
        // and the purse is noted only after it has been won again, so what follows measures the
        // encore alone.
        var before = AllOf(Level.weeksInfo[encore.week])[^1];
        Level.StartGame(new PlayChoice(before) { Mode = GameMode.StoryMode });
        Level.EndSong(PlayWorth.Everything);
        var earned = PlayerProgressPrefs.GetCoins();
        // The text has the form week:song,song and puts the encore right behind the song just won,
        // which makes it the next song although the week is already complete.
        Level.ChangeListSongWeek($"{encore.weekId}:{before.id},{encore.id}");
        Assert.Same(encore, Level.NextSong());
        Level.EndSong(PlayWorth.Everything);
        Assert.Equal(earned, PlayerProgressPrefs.GetCoins());
        // If the encore's week is the last one, there is no next song; the null then counts as
        // different and the check still holds.
        Assert.NotEqual(encore.week, Level.NextSong()?.week);

        static List<Song> AllOf(WeekInfo week) => Level.allSongs.FindAll(song => song.weekId == week.weekId && !song.isFreePlayOnly);
    }

    /// <summary>Numbers of weeks are places in an order that a remote value can change at any time.</summary>
    [Fact]
    public void AStoryPlayGoesOnInItsOwnWeekWhateverTheOrder()
    {
        var song = Level.GetWeekSong("moth")[0];
        Level.StartGame(new PlayChoice(song) { Mode = GameMode.StoryMode });
        // "nowhere" comes first in the list of weeks to open, ahead of "clockwork". The entry must
        // not keep the one behind it from being unlocked.
        Level.songData.weeksRelationships = [new WeekRelationship { weekId = "moth", nextWeeksIdCanUnlock = ["nowhere", "clockwork"] }];
        // The order changes while a song of the week is being played. Its song.week may now be
        // another number, and currentWeek has to follow it; the calls below read the number afresh
        // for that reason.
        game.World.Files.WriteWhole(LocalRemoteValues.FileName, """{ "SDWEEKSRT": 321 }""");
        game.Run(0.5);
        Assert.Equal((song, song.week), (Level.GetCurrentSong(), Level.currentWeek));
        Assert.Equal("moth", Level.GetNextSong()!.weekId);
        LevelController.CheckAndUnlockNextWeek(song.week);
        Assert.True(PlayerProgressPrefs.IsWeekUnlocked(GameMode.StoryMode, "clockwork"));
    }

    /// <summary>Where the story opens: at the newest open week, unless the player comes from another.</summary>
    [Fact]
    public void TheStoryOpensWhereThePlayerComesFrom()
    {
        Level.SetWeekUnlockStatus(GameMode.StoryMode, 1, 1);
        // This play of week 2 isn't given StoryMode, so it must not decide where the story opens.
        // Week 1, the newest open one, is expected.
        Level.StartGame(new PlayChoice(Level.GetWeekSong(2)[0]));
        OpenStory();
        Assert.Equal(1, Level.currentWeek);
        Level.StartGame(new PlayChoice(Level.GetWeekSong(0)[0]) { Mode = GameMode.StoryMode });
        // After a story play the weeks are open as soon as the scene is, so "next week" can be
        // pressed without pressing STORY first.
        OpenFair();
        Assert.Equal(0, Level.currentWeek);
        // A week that is open in one story may be locked in the other.
        game.Press("next week");
        game.World.Find<ModeSelectController>()!.CloseWeeks();
        // Week 1 was opened for StoryMode only, so the other story must fall back to week 0, where
        // START is offered.
        game.Press("RISING STORY");
        game.Run(0.1);
        Assert.Equal((0, true), (Level.currentWeek, game.Shows("START")));
    }

    /// <summary>Closing the break early changes nothing; sitting it out leads into the week, which stays locked.</summary>
    [Fact]
    public void ALockedWeekCanBeTriedAfterABreak()
    {
        OpenStory();
        game.Press("next week");
        game.Run(1);
        Assert.Equal(1, Level.currentWeek);
        Assert.False(game.Shows("START"));
        game.Press("TRY");
        // Pressed twice on purpose: closing one break must be enough to end up back at the week
        // with nothing else waiting.
        game.Press("TRY");
        game.RunUntil(() => game.Shows("close"));
        game.Press("close");
        game.Run(2);
        Assert.Equal(SceneController.SCENE_MODE_SELECT, game.Scene);

        // This time the break is left to run to its end, which is what earns the try. The week
        // itself must still be locked afterwards.
        game.Press("TRY");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
        // Nothing comes up between the week's music and the song.
        Assert.False(AudioManager2.Instance.musicSource.IsPlaying);
        Assert.True(Level.IsTryWeek);
        Assert.Same(Level.GetWeekSong(1)[0], Level.GetCurrentSong());
        Assert.False(Level.IsWeekUnlocked(GameMode.StoryMode, 1));
    }

    [Fact]
    public void AWeekShowsItsStageWithoutWhatThePlayCounts()
    {
        OpenStory();
        // Puts wind-up-moon first in the week. The preview must keep the stage named "moth", and
        // no PlayerHealth2 may come with it.
        Level.ChangeListSongWeek("moth:wind-up-moon,moth-to-a-lamp");
        game.Press("next week");
        game.Run(2);
        Assert.Equal("moth", game.World.Find<MapData>()!.Object.Name);
        Assert.Null(game.World.Find<PlayerHealth2>());
    }

    [Fact]
    public void TheWeeksGoRoundAndQuickStepsEndAtTheRightStage()
    {
        OpenStory();
        var stages = new List<string>();
        // Going back from week 0 wraps to the last one. With three weeks the stops would be 2, 1,
        // 0: the order reversed, ending at week 0 again.
        foreach (var _ in Level.weeksInfo)
        {
            game.Press("previous week");
            game.Run(2);
            stages.Add(game.World.Find<MapData>()!.Object.Name);
        }
        Assert.Equal(Level.weeksInfo.Select(static info => info.weekId).Reverse(), stages);
        // One step more than there are weeks: from week 0, three weeks would give 1, 2, 0, 1. With
        // only 0.1 between steps, each press comes long before the 2 that the loop above allows a
        // stage, yet just one stage may be left at the end.
        for (var i = 0; i < Level.weeksInfo.Count + 1; i++)
        {
            game.Press("next week");
            game.Run(0.1);
        }
        game.Run(2);
        var shown = game.World.FindAll<MapData>();
        Assert.Equal(Level.weeksInfo[1].weekId, Assert.Single(shown).Object.Name);
        var firstSong = Level.GetWeekSong(1)[0];
        Assert.Same(game.World.Content.GetClip(GameContent.InstPath(firstSong)), AudioManager2.Instance.GetBgmClip());
        game.Press("left");
        game.Run(1);
        Assert.True(game.Shows("STORY"));
        Assert.Same(game.World.Content.GetClip("music/menu"), AudioManager2.Instance.GetBgmClip());
    }

    [Theory]
    [InlineData("START", "left", SceneController.SCENE_GAME)]
    [InlineData("START", "next week", SceneController.SCENE_GAME)]
    [InlineData("left", "left", SceneController.SCENE_HOME)]
    public void TheFirstWayOutWins(string first, string second, string goal)
    {
        // START can only be pressed with a week open, while "left" has to be pressed at the fair
        // itself to lead home.
        if (first == "START")
            OpenStory();
        else
            OpenFair();
        game.Press(first);
        game.Press(second);
        game.RunUntil(() => game.Scene != SceneController.SCENE_MODE_SELECT);
        Assert.Equal(goal, game.Scene);
        // For the START cases this shows that the late "next week" did not change which song is
        // played.
        Assert.Equal(0, Level.GetCurrentSong().week);
    }

    [Fact]
    public void APlayThatCantBeShownLeadsHomeAndTheNextTryWorks()
    {
        OpenStory();
        game.World.Scenes.Register(SceneController.SCENE_GAME, static () => new BrokenScene());
        game.Press("START");
        game.RunUntil(() => game.Scene == SceneController.SCENE_HOME);
        // A working scene is registered again, so the second START can only fail if the broken
        // attempt left something behind.
        game.World.Scenes.Register(SceneController.SCENE_GAME, static () => new PlayScene());
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        game.Press("START");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
    }

    [Fact]
    public void AResultWhoseWayBackIsBrokenLeadsHome()
    {
        OpenStory();
        // No song was played, so the outcome that the result scene shows is set by hand.
        DataTransaction.Instance!.gameResult = MatchOutcome.LOSE;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        game.Run(0.1);
        // Replaced only after the result is open, so that the failure happens on the way out
        // through HOME.
        game.World.Scenes.Register(SceneController.SCENE_MODE_SELECT, static () => new BrokenScene());
        game.Press("HOME");
        game.RunUntil(() => game.Scene == SceneController.SCENE_HOME);
    }

    /// <summary>
    /// Needs the game scene with its controller in place, and returns at the result once NEXT can
    /// be pressed. The dialog and the hint question don't come with every song, so each is answered
    /// only if it is there.
    /// </summary>
    private void Sing()
    {
        var play = GameController.THIS!;
        // The very first song begins with a word of welcome.
        while (!play.isPlaying())
        {
            game.Run(1);
            game.World.Find<Dialog>()?.OnTap();
        }
        if (game.Shows("NO HINTS"))
            game.Press("NO HINTS");
        GoodSinger.CutSong(play);
        new GoodSinger(game, play).Sing();
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT && game.Shows("NEXT"), limit: 60);
    }

    /// <summary>
    /// The short run after GoTo gives the new scene time to set itself up before anything is
    /// pressed or read.
    /// </summary>
    private void OpenFair()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
    }

    private void OpenStory()
    {
        OpenFair();
        game.Press("STORY");
        game.Run(0.1);
    }

    private sealed class TapCounter : Component
    {
        public int Taps { get; private set; }

        public void Count() => Taps++;
    }

    /// <summary>
    /// Throws while the scene is being built, so the failure comes after the change of scene was
    /// asked for and before there is anything to show.
    /// </summary>
    private sealed class BrokenScene : Scene
    {
        public override void Build() => throw new InvalidOperationException("The scene is broken.");
    }
}
