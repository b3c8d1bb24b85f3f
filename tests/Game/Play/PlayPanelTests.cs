/*
 * Brings a play to a chosen moment, opens a panel there, such as a pause, a loss, an offer of a
 * second chance or a break, and checks that the play stands still, goes on or leaves for the right
 * scene. GoTo starts the song and runs it to the moment, while Lose and LoseUntilOffer empty the
 * health and wait for the panels that follow. Many checks also look at the clock's scale, because
 * a pause or slow motion must not outlast its play. Settings and constants are static and are set
 * before the step that depends on them.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Play;

/// <summary>Every panel of a play leads on, whenever it comes.</summary>
public sealed class PlayPanelTests : IDisposable
{
    private readonly GameDriver game = new();

    /// <summary>
    /// The moments at which GoTo leaves a play. Loss and RevivalCountdown pass through the song
    /// first, and Loss lies after the health has run out but before the panel is up.
    /// </summary>
    public enum Moment
    {
        Countdown,
        Song,
        Loss,
        RevivalCountdown,
    }

    /// <summary>
    /// Looked up at each use, since a restart puts another controller here. Tests that need the
    /// former play keep it in a local.
    /// </summary>
    private static GameController Play => GameController.THIS!;

    /// <summary>
    /// False without a source and also when the source has stopped with the tune still in it.
    /// </summary>
    private bool HearsLossTune =>
        AudioManager2.Instance.musicSource is { IsPlaying: true } music && music.Clip == game.World.Content.GetClip("music/game-over");

    /// <summary>
    /// Clearing its Available leaves no break to be had.
    /// </summary>
    private LocalAds Breaks => (LocalAds)game.World.Services.Ads;

    [Theory]
    [InlineData(Moment.Countdown)]
    [InlineData(Moment.Song)]
    [InlineData(Moment.Loss)]
    [InlineData(Moment.RevivalCountdown)]
    public void APauseStopsEverythingAndTheSameKeyEndsIt(Moment moment)
    {
        GoTo(moment);
        game.PressBack();
        // Taken after the key press, so that the five seconds below must leave the time and the
        // state exactly as the pause found them.
        var songTime = Play.ChartTime;
        var state = Play.gameState;
        game.Run(5);
        Assert.Equal((songTime, state), (Play.ChartTime, Play.gameState));

        game.PressBack();
        // A lost play never gets back to playing. Its way on is the panel of the loss.
        if (moment == Moment.Loss)
        {
            game.RunUntil(() => game.Shows("NEXT"));
            return;
        }
        // A countdown may come first. It must not move the chart, so 0.1 seconds of playing bring
        // it to 0.1 past the time of the pause.
        game.RunUntil(Play.isPlaying);
        game.Run(0.1);
        Assert.Equal(songTime + 0.1f, Play.ChartTime, 0.05f);
    }

    [Theory]
    [InlineData(Moment.Countdown)]
    [InlineData(Moment.Song)]
    [InlineData(Moment.Loss)]
    public void TheSongCanBeginAnewFromAnyPause(Moment moment)
    {
        GoTo(moment);
        game.PressBack();
        var old = Play;
        game.Press("RESTART");
        // A single press already leads out of the play, so this one falls into a restart that is
        // under way and must not disturb it.
        game.Press("RESTART");
        // The controller could still be the old one, which may be playing too. Only once that is
        // gone do the state and the score belong to the new play.
        game.RunUntil(() => !old.IsAlive() && Play.gameState == GameState.PLAYING);
        Assert.Equal((0, 0), (Play.score, LevelController.ins!.numRevival));
        Assert.Equal(1, game.World.Clock.Scale);
    }

    [Theory]
    [InlineData(Moment.Countdown)]
    [InlineData(Moment.Song)]
    [InlineData(Moment.Loss)]
    public void EveryPauseLeadsHome(Moment moment)
    {
        GoTo(moment);
        game.PressBack();
        game.Press("HOME");
        game.RunUntil(() => game.Scene != SceneController.SCENE_GAME);
        // A clock left standing by the pause would freeze the next scene as well.
        Assert.Equal(1, game.World.Clock.Scale);
    }

    [Theory]
    [InlineData("HOME")]
    [InlineData("RESTART")]
    public void TheHeartOfALostSongIsNotHeardBehindTheCurtain(string way)
    {
        GoTo(Moment.Song);
        var play = Play;
        // Leaves just enough health to live, which sets the heart beating.
        play.healthBar.SetPlayerHealth(1);
        game.RunUntil(BeginsToBeat);
        game.PressBack();
        game.Press(way);
        // From here the play is on its way out, and until it is gone no further beat may begin.
        game.RunUntil(() => !play.CanBeStopped);
        while (play.IsAlive())
        {
            game.Run(0.01);
            Assert.False(BeginsToBeat());
        }

        // Finds only beats that have just begun, so one that is still ringing out does no harm.
        // The 0.05 seconds are longer than the steps of the loop above, so no beginning slips
        // through between two looks.
        bool BeginsToBeat() => game.World.Audio.Sounds.Any(static sound => sound is { Clip.Name: "sounds/heartbeat", Seconds: < 0.05 });
    }

    /// <summary>The panel's buttons lie where the lanes were.</summary>
    [Fact]
    public void WhoSingsOnAfterALossPressesNoButtonUnread()
    {
        GoTo(Moment.Loss);
        var panel = Play.gameUI.gGameOver!;
        // Taps lane after lane, as a player would who has not yet noticed the loss. Only taps
        // after the panel has come are counted, 15 of them at 0.1 seconds each, so it has to
        // withstand 1.5 seconds.
        for (var (tap, unread) = (0, 0); unread < 15; tap++)
        {
            // Before the first counted tap the panel may still be missing. From then on it must
            // stay open and no tap may have led out of the play.
            Assert.True(unread == 0 || (panel.IsActive && Play.CanBeStopped));
            unread += panel.IsActive ? 1 : 0;
            game.Tap(Play.mainCamera.WorldToScreen(Play.GetPressPoint(tap % GameController.LaneCount, isUpper: false)));
            game.Run(0.1);
        }
        // After a short rest the button has to work, or the panel would be a dead end.
        game.Run(1.5);
        game.Tap(RandomPlayer.PlaceOf(panel.Need<GameOverController>().btnNext.Need<Button>()));
        Assert.False(panel.IsActive);
    }

    [Fact]
    public void AFingerThatLayOnThePauseButtonOpensNothingBelowTheLoss()
    {
        GoTo(Moment.Loss);
        var panel = Play.gameUI.gGameOver!;
        var pause = RandomPlayer.PlaceOf(Play.gameUI.buttonPause!.Need<Button>());
        // The finger goes down before the panel is there and is lifted only after it has come, so
        // the press began on something else and must not count for the panel.
        game.World.Input.Feed(new Finger(0, FingerPhase.Began, pause, game.World.Audio.Now));
        game.RunUntil(() => panel.IsActive);
        game.World.Input.Feed(new Finger(0, FingerPhase.Ended, pause, game.World.Audio.Now));
        game.Run(2);
        // A new tap must be taken all the same: the finger that was lifted may not keep the panel
        // blocked.
        game.Tap(RandomPlayer.PlaceOf(panel.Need<GameOverController>().btnNext.Need<Button>()));
        Assert.False(panel.IsActive);
    }

    /// <summary>One of the pauses begins in the frame that ends the slow motion, and one in the frame that shows the panel.</summary>
    [Fact]
    public void APauseInAnyFrameOfALossLeavesItsPanelAWayOn()
    {
        GoTo(Moment.Loss);
        var panel = Play.gameUI.gGameOver!;
        // Pauses and continues over and over until the panel is up. The key press itself moves the
        // game on, as nothing else in the loop does, and the limit of 1000 ends it if the panel
        // never comes.
        for (var frame = 0; !panel.IsActive; frame++)
        {
            Assert.True(frame < 1000);
            game.PressBack();
            if (!panel.IsActive)
                Play.gameUI.pauseScreen.OnPauseScreenPlayButtonClick();
        }
        // The last press met the panel and must not have opened a pause over it, nor left the
        // clock slowed.
        Assert.Equal((false, 1), (Play.gameUI.pauseScreen.Object.IsActive, game.World.Clock.Scale));
        game.Press("HOME");
        game.RunUntil(() => game.Scene != SceneController.SCENE_GAME);
    }

    [Fact]
    public void APlayStopsWhileItsWindowIsAwayAndGoesOnByItself()
    {
        GoTo(Moment.Song);
        game.World.Screen.SetFocus(false, isHidden: false);
        var songTime = Play.ChartTime;
        game.Run(5);
        Assert.Equal(songTime, Play.ChartTime);
        game.World.Screen.SetFocus(true, isHidden: false);
        game.RunUntil(() => Play.ChartTime > songTime + 0.1f);

        // A pause of the player's own is different: the window coming back may not end it.
        game.PressBack();
        game.World.Screen.SetFocus(false, isHidden: false);
        game.World.Screen.SetFocus(true, isHidden: false);
        game.Run(5);
        Assert.Equal(GameState.PAUSE, Play.gameState);
    }

    /// <summary>A duel has the song's progress twice.</summary>
    [Fact]
    public void WhatTheSettingsHideIsGoneAndCantBeSwitchedInAPause()
    {
        // Set before the play starts, so that the play is built without these parts.
        SettingController.IsShowHUD = false;
        game.Play("quillop", GameMode.TwoDuelist);
        Assert.Empty(game.World.FindAll<MusicTimeBar>());
        game.PressBack();
        var pause = game.World.Find<PauseSettings>()!;
        Assert.Equal(
            (false, false, false, true), (pause.ratings.Interactable, pause.combo.Interactable, pause.time.Interactable, pause.splashes.Interactable));
    }

    [Fact]
    public void ASettingChangedDuringATalkShowsNothingOfThePlay()
    {
        LevelController.ins!.StartGame(GameDriver.Choose("tutorial", GameMode.StoryMode));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(() => game.Shows("SKIP"));
        Assert.False(Play.healthBar.Object.IsActive);
        game.PressBack();
        // Switching a part of the display must not bring out the health bar, which stays hidden
        // until the talk is over.
        game.World.Find<PauseSettings>()!.time.IsOn = false;
        Assert.False(Play.healthBar.Object.IsActive);
        game.Press("CONTINUE");
        game.AwaitPlay();
        Assert.True(Play.healthBar.Object.IsActive);
    }

    [Fact]
    public void ASongOffersTwoRevivalsAndThenItsResult()
    {
        GoTo(Moment.Song);
        for (var revival = 1; revival <= 2; revival++)
        {
            LoseUntilOffer();
            Assert.True(HearsLossTune);
            game.Press("SING ON");
            game.RunUntil(() => Play.gameState == GameState.PLAYING);
            Assert.False(HearsLossTune);
            Assert.Equal(revival, LevelController.ins!.numRevival);
            // The offer reads "SING ON" only while the free replay is unused. Reset here, so that
            // the second round finds the same button as the first.
            PlayerProgressPrefs.isFreeReplayUsed = false;
        }
        // The third loss comes with no offer, and the tune has to play on into the result.
        Lose();
        Assert.False(game.Shows("SECOND CHANCE"));
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        Assert.True(HearsLossTune);
    }

    /// <summary>As it refuses every offer. Before the buttons are there it does nothing.</summary>
    [Fact]
    public void TheBackKeyRefusesASecondChance()
    {
        GoTo(Moment.Loss);
        game.RunUntil(() => Play.gameUI.gGameOver!.IsActive);
        // Comes right after the panel and must do nothing; half a second later the panel is still
        // open. The same key works two seconds after that.
        game.PressBack();
        game.Run(0.5);
        Assert.True(Play.gameUI.gGameOver!.IsActive);
        game.Run(2);
        game.PressBack();
        // The key refuses at once, without first opening the offer that has the "GIVE UP" button.
        Assert.False(game.Shows("GIVE UP"));
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT, limit: 3);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABreakMustBeSatOutToSingOn(bool isSatOut)
    {
        // With this value the offer waits for a press on its button. The test of the break that
        // begins by itself leaves it alone and is shown no such button.
        GameConstants.REPLDLGTYPE.Set(1);
        GameConstants.TIMEPSFR.Set(0);
        // Otherwise the offer would be the free "SING ON", without a break.
        PlayerProgressPrefs.isFreeReplayUsed = true;
        GoTo(Moment.Song);
        LoseUntilOffer();
        game.Press("TAKE A BREAK");
        game.Run(1);
        if (isSatOut)
        {
            game.RunUntil(() => Play.gameState == GameState.PLAYING);
            // The revival gives back the full health, not just enough to go on.
            Assert.Equal(Play.healthBar.MAX_HEALTH, Play.healthBar.currentHealth);
        }
        else
        {
            // Closing the break early forfeits the revival.
            game.PressBack();
            game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        }
    }

    [Fact]
    public void ABreakThatBeginsByItselfWaitsForWhoeverLooksAway()
    {
        GameConstants.TIMEPSFR.Set(0);
        PlayerProgressPrefs.isFreeReplayUsed = true;
        GoTo(Moment.Song);
        LoseUntilOffer();
        Assert.False(game.Shows("TAKE A BREAK"));
        // Ten seconds away are more than the offer waits when somebody looks on, so it would have
        // moved on if its time ran meanwhile.
        game.World.Screen.SetFocus(false, isHidden: true);
        game.Run(10);
        Assert.True(game.Shows("GIVE UP"));
        game.World.Screen.SetFocus(true, isHidden: false);
        // Two seconds after the return it is still waiting, and the break comes within three more.
        game.Run(2);
        Assert.True(game.Shows("GIVE UP"));
        game.RunUntil(static () => AdsManager.Instance.IsBreakOn, limit: 3);
    }

    [Fact]
    public void ASongWaitsForTheBreakThatGreetsWhoeverComesBack()
    {
        ((LocalAds)game.World.Services.Ads).OffersAll = true;
        GameConstants.NTPGCSOADS.Set(0);
        AppOpenAdsManager.Instance!.AppOpen_LoadAds(null);
        game.Run(GameConstants.TBNAAAOA);
        game.Play("quillop", GameMode.FreePlayShottingGame);
        game.World.Screen.SetFocus(false, isHidden: true);
        game.Run(1);
        game.World.Screen.SetFocus(true, isHidden: false);
        game.Run(4);
        // The song has to hold back while the break is on, and then goes on without any key.
        Assert.Equal((true, false), (AdsManager.Instance.IsBreakOn, Play.isPlaying()));
        game.RunUntil(Play.isPlaying, limit: 5);
    }

    [Fact]
    public void WithoutABreakTheOfferStaysOpen()
    {
        Breaks.Available.Clear();
        GameConstants.TIMEPSFR.Set(0);
        PlayerProgressPrefs.isFreeReplayUsed = true;
        GoTo(Moment.Song);
        LoseUntilOffer();
        // Tried twice, because the first message must leave the offer behind it usable.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            game.Press("TAKE A BREAK");
            game.Run(0.2);
            Assert.True(CommonPopup.ins!.container.IsActive);
            game.Press("OK");
        }
        game.Press("GIVE UP");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoWantsToKnowTheFrameRateSeesIt(bool isWanted)
    {
        SettingController.IsShowFPS = isWanted;
        GoTo(Moment.Countdown);
        Assert.Equal(isWanted, FpsCounter.ins!.fpsText.Object.IsActive);
    }

    /// <summary>All of its notes lie behind the end of the music.</summary>
    [Fact]
    public void AChartWithNothingToPlayIsToldAndLeadsHome()
    {
        // The note's time of 1e9 is far beyond the end of any song.
        const string chart = """{"song":{"song":"late","notes":[{"sectionNotes":[[1e9,0,0]]}]}}""";
        var level = LevelController.ins!;
        level.StartGame(GameDriver.Choose("quillop"));
        // Written after StartGame, which chooses the song and difficulty that make up the file's
        // name, and before the scene that reads the chart.
        game.World.Files.WriteWhole(level.GetCurrentSong().GetFileId() + level.gameDifficultyText + ".json", chart);
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(() => game.Shows("HOME"));
        game.Press("HOME");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Starts the song anew and returns at the given moment. The 0.7 seconds lie within the
    /// countdown, and the song counts as reached only after its first second.
    /// </summary>
    private void GoTo(Moment moment)
    {
        var level = LevelController.ins!;
        level.StartGame(GameDriver.Choose("quillop"));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(() => Play.isGameStarted);
        game.Run(0.7);
        if (moment == Moment.Countdown)
            return;
        game.RunUntil(() => Play.gameState == GameState.PLAYING && Play.musicController.GetCurrentTimePlay() > 1);
        if (moment == Moment.Loss)
        {
            Play.healthBar.Decrease(1000, 0);
            // Short enough that the panel of the loss is not up yet. Several tests rely on
            // watching it come.
            game.Run(0.5);
        }
        else if (moment == Moment.RevivalCountdown)
        {
            LoseUntilOffer();
            game.Press("SING ON");
            // Still within the countdown that follows the revival.
            game.Run(1.5);
        }
    }

    /// <summary>
    /// Ends with the panel open and ready. After a revival the player can't die for a while, so the
    /// health is taken only when that is over. The two seconds at the end are needed because the
    /// buttons don't answer at first.
    /// </summary>
    private void Lose()
    {
        game.RunUntil(() => !Play.IsUnDying());
        Play.healthBar.Decrease(1000, 0);
        game.RunUntil(() => game.Shows("NEXT"));
        game.Run(2);
    }

    /// <summary>
    /// Works only while the song still has a revival to offer, and leaves the offer open and
    /// unanswered.
    /// </summary>
    private void LoseUntilOffer()
    {
        Lose();
        game.Press("SECOND CHANCE");
        game.RunUntil(() => game.Shows("GIVE UP"));
    }
}
