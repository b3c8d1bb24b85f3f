/*
 * Leads a beginner through the tutorial song, from the opening dialog to the farewell and home.
 * BeginFirstSong starts the song, skips the opening talk and returns when the play runs. From
 * there the tests act as the player would: they tap dialogs away, hit the note at which the song
 * waits in PAUSE_TUTORIAL, press wrong lanes, or open the pause menu in the middle of a hint. Each
 * test owns its GameDriver, while Play and World.Current reach the running game through static
 * state, so a driver must exist before either is used.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>A player who has never seen a rhythm game gets through the first song.</summary>
public sealed class TutorialTests
{
    private static GameController Play => GameController.THIS!;

    /// <summary>The player lets every note pass until the hand shows it, reads every word, and now and then presses at random.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void TheFirstSongWaitsForThePlayerAndCannotBeLost(int framesPerSecond)
    {
        using var game = new GameDriver();
        BeginFirstSong(game);
        var said = new List<string>();
        var hits = 0;
        // Steps frame by frame because what the player does depends on what the game shows at that
        // moment.
        for (var frame = 0; Play.gameState != GameState.PRE_GAME_OVER; frame++)
        {
            // A limit against a song that waits forever: 400 s in frames, which makes 12000 at 30
            // frames per second.
            Assert.True(frame < 400 * framesPerSecond, $"The song stands at {Play.ChartTime} s, {Play.gameState}.");
            if (World.Current.Find<Dialog>() is { } panel)
            {
                // A dialog can take several taps, so its id is noted only when it differs from the
                // last one.
                if (said.LastOrDefault() != panel.dialogTextId)
                    said.Add(panel.dialogTextId);
                // The song must stand completely still while there is something to read, hence the
                // exact comparison after half a second.
                var songTime = Play.ChartTime;
                game.Run(0.5);
                Assert.Equal(songTime, Play.ChartTime);
                panel.OnTap();
            }
            else if (Play.gameState == GameState.PAUSE_TUTORIAL)
            {
                Assert.True(++hits < 300);
                TapLateNote(game);
            }
            else if (frame % (7 * framesPerSecond) == 0)
            {
                // A press nobody asked for, on frame 0 and then every 7 s, skipped when a dialog
                // or a hint is open on that frame. It is what can bring up the word on wrong taps.
                Tap(game, lane: 2);
            }
            game.World.Step(1.0 / framesPerSecond);
        }
        // Sorted, because the order in which the words come is left open; each must come exactly
        // once.
        Assert.Equal(["tutorial-long-note", "tutorial-opponent-note", "tutorial-wrong-tap"], said.Order());
        // No note of the player's may be lost in all the stopping: those passed must equal those
        // the chart gives to that side.
        Assert.Equal(Play.musicController.levelData.boxes.Count(static note => note.mustHitSection), Play.card.playerNotesPassed);
        Assert.True(hits > 50);
        Faults.None(game.Errors);
    }

    [Theory]
    [InlineData(true, "tutorial-win")]
    [InlineData(false, "tutorial-lose")]
    public void TheVeryFirstPlayEndsWithAWordAndThenAtHome(bool isWon, string farewell)
    {
        using var game = new GameDriver();
        BeginFirstSong(game, GameDriver.Choose("tutorial") with { IsFirstPlay = true });
        game.Press("NO HINTS");
        Assert.False(game.Shows("NO HINTS"));
        // Takes the short way to either end: 3 s before the close of the song, or a loss of health
        // large enough to end the play.
        if (isWon)
            Play.SkipTime(Play.musicController.GetTotalTimePlay() - 3);
        else
            Play.healthBar.Decrease(100);
        game.RunUntil(static () => World.Current.Find<Dialog>() != null);
        var panel = game.World.Find<Dialog>()!;
        Assert.Equal(farewell, panel.dialogTextId);
        // Taps on until the dialog closes itself, so the number of its pages does not matter.
        while (panel.Object.ActiveSelf)
        {
            game.Run(0.5);
            panel.OnTap();
        }
        game.RunUntil(() => game.Scene == SceneController.SCENE_HOME);
        // No scrap of the song between the farewell's music and the title's, which are the same.
        if (isWon)
            Assert.Equal(MenuMusic.Tune, AudioManager2.Instance.GetBgmClip()?.Name);
        Faults.None(game.Errors);
    }

    [Fact]
    public void WhoHasSungBeforeIsNoNewFaceInTheStory()
    {
        using var game = new GameDriver();
        // One song on the count before the start is enough for the play to begin without a dialog.
        PlayerProgressPrefs.IncrementSongPlayCount();
        LevelController.ins!.StartGame(GameDriver.Choose("tutorial", GameMode.StoryMode));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(static () => Play is { } play && play.isPlaying());
        Assert.Null(game.World.Find<Dialog>());
    }

    [Fact]
    public void WhoeverIsInUseAnswersTheCrow()
    {
        using var game = new GameDriver();
        // Has to be stored before the scene is entered, as the dialog takes the name of its
        // speaker from the character in use.
        game.World.Store.SetString("InUseCharacter", "bf-drum");
        LevelController.ins!.StartGame(GameDriver.Choose("tutorial", GameMode.StoryMode));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(static () => World.Current.Find<Dialog>() != null);
        Assert.Equal("BRUNO", game.World.Find<Dialog>()!.myPlayer!.GetInChildren<Text>(includeInactive: true)!.Content);
    }

    [Fact]
    public void WithoutHintsTheCrowsNotesComeAtOnce()
    {
        using var game = new GameDriver();
        BeginFirstSong(game);
        game.Press("NO HINTS");
        // The crow's note has to show within the limit, with no hint in between to wait for.
        game.RunUntil(static () => World.Current.FindAll<BoxBase>().Exists(static note => note is { isOpponent: true, isShowNote: true }), limit: 10);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHintLeavesThePauseAndTheWayOutToThePlayer(bool hasBreak)
    {
        using var game = new GameDriver();
        ((LocalAds)game.World.Services.Ads).OffersAll = hasBreak;
        BeginFirstSong(game);
        game.RunUntil(static () => Play.gameState == GameState.PAUSE_TUTORIAL);
        // The menu now lies over a waiting hint. Taps and lane keys must not reach the notes
        // beneath it, or they would answer the hint unseen.
        game.Press("pause");
        Tap(game, lane: 0);
        Tap(game, lane: 1);
        PressLanes();
        game.Press("CONTINUE");
        // With a break on offer, its panel comes between CONTINUE and the song, and the lanes must
        // stay dead there too.
        if (hasBreak)
        {
            game.RunUntil(() => game.World.Find<BreakPanel>() != null);
            PressLanes();
            game.RunUntil(() => game.World.Find<BreakPanel>() == null);
        }
        // Continuing leads back to the hint and not past it: after 4 s the song still waits for
        // its note.
        game.Run(4);
        Assert.Equal(GameState.PAUSE_TUTORIAL, Play.gameState);
        TapLateNote(game);
        game.Run(0.1);
        Assert.True(Play.isPlaying());
        // A press without a note brings up a dialog, and the scene is then left while that is
        // still open.
        Tap(game, lane: 3);
        game.RunUntil(static () => World.Current.Find<Dialog>() != null);
        game.GoTo(SceneController.SCENE_HOME);
        game.Run(1);
        Assert.Equal(1, GameConstants.ISOPNINTU.Value);
        Faults.None(game.Errors);

        // Presses the four lane keys one after the other, then checks that the hint is still
        // waiting.
        void PressLanes()
        {
            foreach (var key in new[] { Key.D, Key.F, Key.J, Key.K })
            {
                game.World.Input.FeedKey(key, isDown: true, game.World.Audio.Now);
                game.Run(0.05);
                game.World.Input.FeedKey(key, isDown: false, game.World.Audio.Now);
            }
            Assert.Equal(GameState.PAUSE_TUTORIAL, Play.gameState);
        }
    }

    /// <summary>
    /// Waits for the opening dialog before pressing SKIP, since the button comes with it.
    /// </summary>
    private static void BeginFirstSong(GameDriver game, PlayChoice? choice = null)
    {
        LevelController.ins!.StartGame(choice ?? GameDriver.Choose("tutorial", GameMode.StoryMode));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(static () => World.Current.Find<Dialog>() != null);
        game.Press("SKIP");
        game.RunUntil(static () => Play.isPlaying());
    }

    /// <summary>
    /// Picks the lowest of the player's untouched working notes, the one nearest the line. It needs
    /// such a note to exist, so call it while a hint is waiting.
    /// </summary>
    private static void TapLateNote(GameDriver game)
    {
        var notes = game.World.FindAll<BoxBase>();
        Tap(game, notes.Where(static note => note is { isTouched: false, isOpponent: false, IsWorking: true }).MinBy(static note => note.Height)!.lane);
    }

    /// <summary>
    /// Lanes 0 to 3 lie at x = -2.4, -0.8, 0.8 and 2.4. The step between down and up lets the game
    /// see the press; the release is taken in with the caller's next step.
    /// </summary>
    private static void Tap(GameDriver game, int lane)
    {
        var place = Play.mainCamera.WorldToScreen(new Vector2(-2.4f + 1.6f * lane, GameConstants.LINEPOSY));
        game.World.Input.Feed(new Finger(lane, FingerPhase.Began, place, game.World.Audio.Now));
        game.World.Step(0.01);
        game.World.Input.Feed(new Finger(lane, FingerPhase.Ended, place, game.World.Audio.Now));
    }
}
