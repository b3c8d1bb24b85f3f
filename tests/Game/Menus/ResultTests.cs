/*
 * Checks the result screen: which ways lead out, what they cost, what the next play inherits, and
 * what is written and shown. Most tests begin with ShowResult, which starts a song in the menu's
 * sense, lets the test change the state, sets the outcome and goes to the scene without a play
 * having run. The tests then press buttons by their caption or call GameResultUI directly, and run
 * the game until the scene changes. The driver belongs to the test, which disposes of it.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

public sealed class ResultTests
{
    /// <summary>Two quick presses on any way out: one scene change, one payment, one step in the list.</summary>
    [Theory]
    [InlineData("NEXT", "NEXT")]
    [InlineData("REPLAY", "REPLAY")]
    [InlineData("NEXT", "HOME")]
    public void TheFirstWayOutWins(string first, string second)
    {
        using var game = ShowResult(MatchOutcome.WIN, GameMode.FreePlay);
        var song = LevelController.ins!.currentSongId;
        game.Press(first);
        // No time passes between the presses, so the second one comes before the scene has
        // changed.
        game.Press(second);
        game.RunUntil(() => game.Scene != SceneController.SCENE_GAME_RESULT);
        var next = game.World.Find<GameController>();
        // Gives a second scene change three seconds to arrive. It would bring another
        // GameController, which the comparison by identity notices.
        game.Run(3);

        Assert.Same(next, game.World.Find<GameController>());
        // NEXT moves on by one song, even when pressed twice, and REPLAY by none.
        Assert.Equal(first == "NEXT" ? song + 1 : song, LevelController.ins!.currentSongId);
    }

    [Fact]
    public void TheSongOfAWeekThatIsHeldBackIsNotForSale()
    {
        using var game = ShowResult(MatchOutcome.WIN, GameMode.FreePlay, static () =>
        {
            var level = LevelController.ins!;
            // The last song of the first week is the current one, so the next would be the first
            // song of the second week. That one costs coins, and its week is held back by the 0
            // below.
            level.Choice = level.Choice.For(level.GetWeekSong(0)[^1]);
            level.GetWeekSong(1)[0].unlockType = SongUnlockType.BY_COIN;
            GameConstants.MAXWSIGAME.Set(0);
        });
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
        // NEXT therefore leads to a song of week 0, without an offer to buy the one that is held
        // back.
        Assert.Equal(0, LevelController.ins!.GetCurrentSong().week);
    }

    /// <summary>REPLAY lies where fingers steer the ball.</summary>
    [Fact]
    public void WhoSteersOnAfterTheSongReadsHowItWent()
    {
        // This first result only serves to measure where REPLAY lies, since the place has to be
        // known before the play ends.
        using var game = ShowResult(MatchOutcome.WIN, GameMode.BounderFreePlay);
        var replay = Ink.Of(game.World.Find<GameResultUI>()!.btnReplay.Rect);
        var place = (replay.Min + replay.Max) / 2;
        game.Play("quillop", GameMode.BounderFreePlay).EndSong();
        // Twenty taps, a tenth of a second apart, go on for two seconds on the very spot of the
        // button and must all be ignored.
        for (var tap = 0; tap < 20; tap++)
        {
            game.Tap(place);
            game.Run(0.1);
        }
        game.Run(1);
        Assert.Equal(SceneController.SCENE_GAME_RESULT, game.Scene);
        // A second after the last of them the same tap counts.
        game.Tap(place);
        game.RunUntil(() => game.Scene != SceneController.SCENE_GAME_RESULT);
    }

    /// <summary>Escape stands for HOME, and waits with it for fingers that still play.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.TwoDuelist)]
    [InlineData(GameMode.Food)]
    public void TheBackKeyLeavesNoResultBeforeItsButtonsAreThere(GameMode mode)
    {
        using var game = new GameDriver();
        LevelController.ins!.StartGame(GameDriver.Choose("quillop", mode));
        // The mode names its own result scene, so the same check covers different screens.
        game.GoTo(mode.Record.ResultScene);
        var result = SceneController.ins!;
        game.Run(0.2);
        // This press comes too early and must be dropped, not kept for later: four seconds on, the
        // same result is still there.
        game.PressBack();
        game.Run(4);
        Assert.Same(result, SceneController.ins);
        game.PressBack();
        game.RunUntil(() => SceneController.ins != result);
    }

    [Fact]
    public void AReplayKeepsItsOptionsWhateverElseIsPressed()
    {
        using var game = ShowResult(MatchOutcome.WIN, GameMode.FreePlay);
        var level = LevelController.ins!;
        // The options are changed only now, and HOME is pressed right after REPLAY. If HOME still
        // took effect, it could clear them before the play reads them.
        level.Choice = level.Choice with { IsBotPlay = true, EndTime = 20 };
        game.Press("REPLAY");
        game.Press("HOME");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
        Assert.Equal((true, 20), (level.isBotPlay, level.endTimeCustom));
    }

    /// <summary>It can be tried out before it is bought, and must not be opened by a break.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay)]
    [InlineData(GameMode.TwoDuelist)]
    public void ASongForCoinsIsSungAgainWithoutABreak(GameMode mode)
    {
        using var game = new GameDriver();
        // Prices come with the remote values.
        game.Run(0.5);
        LevelController.ins!.StartGame(GameDriver.Choose("one-minute-to-midnight", mode));
        // Makes sure that the song is really locked, as the check at the end would prove nothing
        // otherwise.
        Assert.False(LevelController.ins.GetCurrentSong().IsUnlocked());
        game.GoTo(mode.Record.ResultScene);
        // The buttons appear only after a while, so their state is read late.
        game.Run(5);
        var ways = game.World.Find<GameResultUI>()!;
        // The plain REPLAY is offered, and not the one that unlocks the song first.
        Assert.Equal((true, false), (ways.btnReplay.IsActive, ways.btnUnlockAndReplay.IsActive));
    }

    /// <summary>The other side goes along where it is open for the next song; a part of a song leads nowhere.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(20, true)]
    public void AWholeSongLeadsOnHoweverItWasSetUp(int endTime, bool isNextSideOpen)
    {
        using var game = ShowResult(MatchOutcome.WIN, GameMode.FreePlay, () =>
        {
            var (song, next) = (LevelController.ins!.allSongs[2], LevelController.ins.allSongs[3]);
            // The third song is sung from the other side. With an end time of 0 it counts as a
            // whole song, with 20 only as a part.
            LevelController.ins.Choice = new PlayChoice(song) { Difficulty = GameDifficulty.easy, IsSwapped = true, EndTime = endTime };
            if (isNextSideOpen)
                next.SetCharacter2Unlocked();
        });
        // Only the whole song has a NEXT, so the third case is done after this check.
        Assert.Equal(endTime == 0, game.Shows("NEXT"));
        if (endTime > 0)
            return;
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
        // The difficulty goes along in both cases, the swapped side only where the next song has
        // it open. Otherwise the play falls back to the usual side.
        Assert.Equal((GameDifficulty.easy, isNextSideOpen), (LevelController.ins!.gameDifficultMode, LevelController.ins.isSwapCharacter));
    }

    [Theory]
    [InlineData(SongUnlockType.ALL, 2, true)]
    [InlineData(SongUnlockType.BY_ADS, 1, false)]
    [InlineData(SongUnlockType.BY_COIN, 1, true)]
    [InlineData(SongUnlockType.BY_EVENT, 0, false)]
    public void ALockedNextSongCanBeOpenedAsItsKindAllows(SongUnlockType kind, int ways, bool byCoins)
    {
        using var game = ShowResult(MatchOutcome.WIN, GameMode.FreePlay, () =>
        {
            GameConstants.NATUSONG.Set(2);
            var level = LevelController.ins!;
            // The current song is opened, so that the next one alone decides which buttons are
            // there.
            level.GetCurrentSong().SetUnlocked();
            level.GetNextSong()!.unlockType = kind;
            // Exactly the price, so that the balance has to end at 0.
            PlayerProgressPrefs.SetCoins(level.GetNextSong()!.GetCoinPrice());
        });
        var panel = game.World.Find<GameResultUI>()!;
        Assert.False(panel.btnNext.IsActive);
        // Counts the two ways to open the next song, by ad and by coins: both for ALL, one each
        // for BY_ADS and BY_COIN, none for BY_EVENT.
        Assert.Equal(ways, (panel.btnUnlockAndNext.IsActive ? 1 : 0) + (panel.btnUnlockByCoinAndNext.IsActive ? 1 : 0));
        if (!byCoins)
            return;

        panel.OnClickButtonUnlockByCoinAndNext();
        // The second call stands for a quick second press and must not be charged or stop the
        // scene change.
        panel.OnClickButtonUnlockByCoinAndNext();
        Assert.Equal(0, PlayerProgressPrefs.GetCoins());
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AReplayAfterALossOffersABoostThatCanBeDeclined(bool byBackKey)
    {
        using var game = ShowResult(MatchOutcome.LOSE, GameMode.FreePlay);
        game.Press("REPLAY");
        // After a loss REPLAY doesn't lead straight into the play; the offer comes first and needs
        // an answer.
        game.RunUntil(() => game.Shows("NO THANKS"));
        // The key is fed in as raw input, and must decline the offer just as the button does,
        // without leading home.
        if (byBackKey)
            game.World.Input.FeedKey(Key.Escape, isDown: true, 0);
        else
            game.Press("NO THANKS");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);

        // That was the answer for this evening.
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        game.Run(0.1);
        game.Press("REPLAY");
        // The check sits inside the condition, so it is made again and again on the way and would
        // catch an offer that shows up only briefly.
        game.RunUntil(() =>
        {
            Assert.False(game.Shows("NO THANKS"));
            return game.Scene == SceneController.SCENE_GAME;
        });
    }

    /// <summary>The result is left once, and nobody comes back to it.</summary>
    [Fact]
    public void BeforeTheNextTryComesTheBreakThatIsDueThenTheOfferThenTheCurtain()
    {
        // The ads are made available before the scene is built, as a break can only come if there
        // is something to show.
        using var game = ShowResult(MatchOutcome.LOSE, GameMode.FreePlay, static () => ((LocalAds)World.Current.Services.Ads).OffersAll = true);
        GameConstants.TBTAVIDEO2.Set(0);
        // Nobody is bothered at the start.
        game.Run(5);
        var seen = new List<string>();
        game.Press("REPLAY");
        // The condition also watches: it notes what is visible, declines the offer as soon as it
        // appears, and ends when the play is there.
        game.RunUntil(() =>
        {
            Note("break", game.World.Find<BreakPanel>() != null);
            Note("offer", game.Shows("NO THANKS"));
            Note("curtain", SceneLoading.Instance.IsAwaited);
            if (game.Shows("NO THANKS"))
                game.Press("NO THANKS");
            return game.Scene == SceneController.SCENE_GAME;
        });
        Assert.Equal(["break", "offer", "curtain"], seen);

        void Note(string what, bool isShown)
        {
            // What stays visible for many steps is noted once, as only a change from the last
            // entry counts. Something that came back, as in break, offer, break, would be noted
            // again and fail the comparison.
            if (isShown && seen.LastOrDefault() != what)
                seen.Add(what);
        }
    }

    /// <summary>The song's own score, and beside it only what the play could change.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, MatchOutcome.WIN, "Score 986 · <color=#FBEF73>Best 3,667</color>")]
    [InlineData(GameMode.FreePlay, MatchOutcome.LOSE, "Score 986")]
    [InlineData(GameMode.StoryMode, MatchOutcome.WIN, "Score 986 · <color=#FBEF73>Week so far 1,160</color>")]
    [InlineData(GameMode.StoryMode, MatchOutcome.LOSE, "Score 986")]
    public void AResultMeasuresTheScoreByWhatItCouldBeat(GameMode mode, MatchOutcome outcome, string line)
    {
        using var game = ShowResult(outcome, mode, () =>
        {
            var level = LevelController.ins!;
            // A lost play gets a lower worth, and its line then shows nothing but its own score.
            var worth = outcome == MatchOutcome.WIN ? PlayWorth.Everything : PlayWorth.Counts;
            // An earlier score of the same week: 174 and 986 make the 1,160 of the story line. In
            // free play the line shows the 3,667 set as the high score.
            level.AddScore(174, PlayWorth.Everything);
            level.AddScore(986, worth);
            (DataTransaction.Instance!.matchRecorder, DataTransaction.Instance.highScore) = (new MatchRecorder { score = 986, worth = worth }, 3667);
        });
        // Compares whole texts, so "Score 986" alone isn't satisfied by a line that goes on after
        // it.
        Assert.Contains(line, game.World.FindAll<Text>().Select(static text => text.Content));
    }

    /// <summary>Nothing lies over anything else, with the longest title and all that a result can say.</summary>
    [Fact]
    public void TheLinesOfAResultFlowOneBelowTheOther()
    {
        using var game = ShowResult(MatchOutcome.WIN, GameMode.FreePlay, static () =>
        {
            // Picks the longest title and fills in coins, rank and score, so that the sheet has
            // all of its five parts.
            var level = LevelController.ins!;
            level.Choice = level.Choice.For(level.allSongs.MaxBy(static song => song.songName!.Length)!);
            (DataTransaction.Instance!.coinBonus, DataTransaction.Instance.topPercent) = (10, 4);
            DataTransaction.Instance.matchRecorder = new MatchRecorder();
        });
        // The parts are measured only once the sheet is complete.
        game.RunUntil(() => game.World.Find<GameResultUI>()!.isInfoShown);
        var sheet = game.World.Find<ResultSheet>()!.Object;
        // The height that is still free, counted from the bottom of the sheet. It shrinks with
        // each part.
        var room = sheet.Rect.Size.Y;
        foreach (var part in sheet.Children)
        {
            // The distance from the sheet's top to the part's upper edge. A part 40 high with its
            // pivot in the middle, at -60, gives 60 - 20 = 40. In a sheet of 300 its upper edge is
            // at 260, and 220 are left for the next part.
            var top = -part.Rect.AnchoredPosition.Y - part.Rect.Size.Y * (1 - part.Rect.Pivot.Y);
            Assert.True(part.Rect.Size.Y > 30 && sheet.Rect.Size.Y - top <= room, part.Name);
            room = sheet.Rect.Size.Y - top - part.Rect.Size.Y;
        }
        // The last part must end above the sheet's lower edge. The count makes sure that no part
        // was simply missing.
        Assert.True(room > 0 && sheet.Children.Count == 5);
    }

    /// <summary>The lamp that a play can use up would shine through the headline.</summary>
    [Fact]
    public void WhatAStageCountsIsGoneAfterThePlay()
    {
        using var game = ShowResult(MatchOutcome.WIN, GameMode.FreePlay, static () => LevelController.ins!.Choice = GameDriver.Choose("moth-to-a-lamp"));
        // The text may still exist, but it must not be active.
        Assert.DoesNotContain(game.World.FindAll<Text>(), static text => text.Object.IsActive && text.Content == "light left");
    }

    /// <summary>A marionette and a singer of pictures, on either side.</summary>
    [Theory]
    [InlineData(MatchOutcome.WIN, false, "Hey", "Hey")]
    [InlineData(MatchOutcome.LOSE, false, "MissLeft", "Idle")]
    [InlineData(MatchOutcome.LOSE, true, "Idle", "MissNote0")]
    public void AllCheerForAWinAndThePlayersSingerMournsALoss(MatchOutcome outcome, bool isSwapped, string maizie, string corvo)
    {
        using var game = ShowResult(outcome, GameMode.FreePlay, () =>
        {
            LevelController.ins!.Choice = LevelController.ins.Choice with { IsSwapped = isSwapped };
            // The result shows the singers as they last looked in a play. None has run here, so
            // the look is noted by hand.
            PlayedLook.Last.Note(CharacterType.Boyfriend, World.Current.Content.GetTemplate("characters/bf-corn/character")!);
        });
        // In a win both cheer. In a loss only the player's side mourns, which is "bf-corn" as a
        // rule and "default-op" when swapped, and the other one stands idle.
        Assert.Equal((maizie, corvo), (ClipOf("bf-corn"), ClipOf("default-op")));

        // Finds the singer by the name of its icon. Single throws if none or more than one fits,
        // so a singer shown twice fails too.
        string ClipOf(string singer) =>
            game.World.FindAll<Character>().Single(one => one.icon!.Name.Contains(singer, StringComparison.Ordinal)).animator!.CurrentClip!.Name;
    }

    /// <summary>
    /// The order matters: StartGame sets the choice, prepare may then change it or the data around
    /// it, and only afterwards is the scene built from all that. The outcome is set after prepare,
    /// so prepare can't change it. The caller must dispose of the driver.
    /// </summary>
    private static GameDriver ShowResult(MatchOutcome outcome, GameMode mode, Action? prepare = null)
    {
        var game = new GameDriver();
        var level = LevelController.ins!;
        level.StartGame(new PlayChoice(level.allSongs[0]) { Mode = mode });
        prepare?.Invoke();
        DataTransaction.Instance!.gameResult = outcome;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        // Only a tenth of a second passes, so what appears later on the screen has to be awaited
        // by the test.
        game.Run(0.1);
        return game;
    }
}
