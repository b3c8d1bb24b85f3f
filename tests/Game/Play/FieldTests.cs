/*
 * Drives whole plays with fingers, focus changes, window sizes and altered settings, and checks
 * what happens to the notes, lanes and panels. Begin starts a play in which the player cannot die,
 * RunToHold goes on from there to a long note just reaching the line, and Touch feeds a finger to
 * a lane. Settings that shape a play are made before it starts. The driver must be disposed before
 * another is made, as the game is reached through statics such as GameController.THIS.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>Notes, fingers and the window on the play field.</summary>
public sealed class FieldTests : IDisposable
{
    private GameDriver game = new();

    private static GameController Play => GameController.THIS!;

    /// <summary>
    /// Each entry moves one constant to a far value. The action runs inside the test, before its
    /// play begins, and not when the list is made.
    /// </summary>
    public static TheoryData<GameMode, Action> FarthestLines => new()
    {
        { GameMode.FreePlay, static () => GameConstants.OBOXT.Set(5) },
        { GameMode.FreePlay, static () => GameConstants.MAXMTTAREA.Set(10) },
        { GameMode.FreePlay, static () => GameConstants.LINEPOSY.Set(-4.5f) },
        { GameMode.FreePlayNoteUp, static () => GameConstants.PLINEPOSY.Set(4.5f) },
    };

    public void Dispose() => game.Dispose();

    /// <summary>A hold ends at its time whatever the notes' speed does meanwhile, under a finger as by itself.</summary>
    [Theory]
    [InlineData(1.1f, true)]
    [InlineData(0.6f, true)]
    [InlineData(1.1f, false)]
    [InlineData(0.6f, false)]
    public void AHoldOutlastsAChangeOfSpeed(float factor, bool byFinger)
    {
        var hold = RunToHold(isBot: !byFinger);
        // The end is reckoned in chart time and not in distance: a start of 10, an offset of 0.5
        // and a length of 0.8 give 11.3, whatever the speed. The hold must live at 11.25 and be
        // over soon after 11.35.
        var end = hold.noteStartTime + Play.GetNoteTimeOffset() + hold.boxBaseData!.length;
        if (byFinger)
            Touch(0, hold.lane, FingerPhase.Began);
        game.Run(0.1);
        Play.ChangeSpeed(Play.boxSpeed * factor);
        game.RunUntil(() => Play.ChartTime > end - 0.05);
        Assert.False(hold.isTouchEnded);
        game.RunUntil(() => Play.ChartTime > end + 0.05);
        Assert.True(hold.isTouchEnded);
    }

    [Fact]
    public void WhoLiftsAFingerLeavesAnothersHoldAlone()
    {
        var hold = RunToHold();
        Touch(0, hold.lane, FingerPhase.Began);
        game.Run(0.05);
        Touch(1, hold.lane, FingerPhase.Began);
        game.Run(0.05);
        // The second finger never owned the hold, so its lifting changes nothing; the first one's
        // lifting ends it.
        Touch(1, hold.lane, FingerPhase.Ended);
        game.Run(0.05);
        Assert.False(hold.isTouchEnded);
        Touch(0, hold.lane, FingerPhase.Ended);
        game.Run(0.05);
        Assert.True(hold.isTouchEnded);
    }

    /// <summary>Whoever looked away has let go, and comes back in time; whoever doesn't loses the rest of it, as without a pause.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, 60)]
    [InlineData(GameMode.FreePlay, 30)]
    [InlineData(GameMode.FreePlay, 144)]
    [InlineData(GameMode.FreePlayNoteUp, 60)]
    [InlineData(GameMode.FreePlayLandscape, 60)]
    [InlineData(GameMode.TwoDuelist, 60)]
    public void AHoldWaitsForItsFingerAfterAPause(GameMode mode, int framesPerSecond)
    {
        game.Dispose();
        // FrameSeconds is set while the driver is made, so another frame rate takes a new driver
        // in place of the field's first one.
        game = new GameDriver { FrameSeconds = 1.0 / framesPerSecond };
        var hold = RunToHold(mode);
        Touch(0, hold.lane, FingerPhase.Began);
        game.Run(0.05);
        LookAway();
        // Misses are counted after the way back, so the comparison shows that pressing again costs
        // nothing and that the hold still runs.
        var misses = Play.card.missCount;
        Touch(0, hold.lane, FingerPhase.Began);
        game.Run(0.02);
        Assert.Equal((misses, false), (Play.card.missCount, hold.isTouchEnded));
        // This time no finger comes back, and the hold must be given up soon after the play goes
        // on.
        LookAway();
        game.Run(0.5);
        Assert.True(hold.isTouchEnded);

        void LookAway()
        {
            game.World.Screen.SetFocus(false, isHidden: false);
            // The finger is lifted while the window has no focus, so the hold loses it during the
            // pause and not by a release in play.
            Touch(0, hold.lane, FingerPhase.Ended);
            game.Run(1);
            game.World.Screen.SetFocus(true, isHidden: false);
            game.RunUntil(Play.isPlaying, limit: 4);
            game.Run(0.1);
        }
    }

    /// <summary>Also where a hit is given more time than the field is long.</summary>
    [Theory]
    [MemberData(nameof(FarthestLines))]
    public void WhoTouchesNothingMissesEveryNote(GameMode mode, Action setUp)
    {
        setUp();
        Begin(GameDriver.Choose("seven-teeth", mode) with { Difficulty = GameDifficulty.hard, Boosts = [BoostType.SpeedUp] });
        // Begin has set notDie, without which so many misses could end the play before enough
        // notes have passed.
        game.RunUntil(static () => Play.card.playerNotesPassed > 3);
        Assert.Equal((0, true), (Play.GetAccuracy(), Play.card.missCount >= Play.card.playerNotesPassed));
    }

    [Fact]
    public void NotesThatThePlayerWantsEarlierComeInFromTheEdge()
    {
        SettingController.timeNoteDelay = -1000;
        Begin(GameDriver.Choose("quillop"));
        // The screen's size taken as a point is its far corner, whose height in the world is the
        // upper edge of the picture.
        var edge = Play.mainCamera.ScreenToWorld(game.World.Screen.Size).Y;
        var seen = new HashSet<float>();
        game.RunUntil(() =>
        {
            // Add returns true just the first time a start time is met, so a note is judged in the
            // frame in which it appears: it must still be above the edge. Later frames pass
            // without a check.
            Assert.All(game.World.FindAll<BoxBase>(), note => Assert.True(!seen.Add(note.noteStartTime) || note.Transform.Y > edge));
            return seen.Count > 10;
        });
    }

    /// <summary>Also a revival counts down only for somebody who is there.</summary>
    [Fact]
    public void ASongWaitsForItsWindow()
    {
        // Begin is not used here because it sets notDie, and this test needs the play to reach
        // GAME_OVER.
        LevelController.ins!.StartGame(GameDriver.Choose("quillop"));
        game.World.Screen.SetFocus(false, isHidden: false);
        game.GoTo(SceneController.SCENE_GAME);
        game.Run(10);
        // Chart time is negative before the song starts, so ten seconds without focus must not
        // have used up the lead-in.
        Assert.True(Play.ChartTime < 0);
        game.World.Screen.SetFocus(true, isHidden: false);
        game.RunUntil(Play.isPlaying, limit: 4);
        game.RunUntil(() => Play.gameState == GameState.GAME_OVER, limit: 60);
        game.Run(5);
        game.World.Screen.SetFocus(false, isHidden: false);
        Play.Revival(halfHealth: false);
        // Ten seconds are longer than the 4 allowed below for the whole countdown, so a countdown
        // that ran on without focus would show.
        game.Run(10);
        Assert.False(Play.isPlaying());
        game.World.Screen.SetFocus(true, isHidden: false);
        game.RunUntil(Play.isPlaying, limit: 4);
    }

    [Fact]
    public void ASceneCanChangeItsSong()
    {
        Begin(GameDriver.Choose("quillop") with { IsBotPlay = true });
        game.Run(5);
        var level = LevelController.ins!;
        level.StartGame(GameDriver.Choose("escapement") with { IsBotPlay = true });
        // The new song is set up within the running scene, without loading it again, so the first
        // song's stage and listeners have to be cleared away.
        Play.initGame(level.GetCurrentSong());
        game.RunUntil(Play.isPlaying);
        game.RunUntil(() => Play.ChartTime > 20);
        var stages = game.World.FindAll<MapData>();
        Assert.Single(stages);
        Assert.Equal((100, true), (Play.GetAccuracy(), Play.card.perfectCount > 10));
        // A dead listener left in the list makes the first number larger than the second, and a
        // living one entered twice makes it smaller.
        Assert.Equal(Play.musicController.listTick.Distinct().Count(), Play.musicController.listTick.Count(static listener => listener.IsAlive()));
        Faults.None(game.Errors);
    }

    /// <summary>What the jump to a chosen start passes happens, but no word waits over the lanes, and hits give health without a display.</summary>
    [Fact]
    public void ALaterStartLeavesTheLanesFree()
    {
        SettingController.IsShowHUD = false;
        Begin(GameDriver.Choose("faster-said-the-crow") with { StartTime = 66, IsBotPlay = true });
        // Health is read right after the start, so the later comparison shows what the hits have
        // added while the display is off.
        var health = Play.healthBar.currentHealth;
        game.RunUntil(static () => Play.ChartTime > 70 && Play.card.perfectCount > 3);
        Assert.False(TextGameController.ins!.Object.Children[0].IsActive);
        Assert.True(Play.healthBar.currentHealth > health);
    }

    /// <summary>While the game stands, presses belong to the panel above the stage.</summary>
    [Fact]
    public void ThePausePanelKeepsPressesFromTheStage()
    {
        LevelController.ins!.StartGame(GameDriver.Choose("last-lamp-out"));
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(static () => Play.mapData != null);
        // The sign would lead to the next level if the tap reached it, so an unchanged song shows
        // that the panel kept the press.
        StageSign.Put<AnimationTool>(Play.mapData!, static tool => tool.NextLevel);
        Play.gameUI.pauseScreen.Open();
        game.Run(0.1);
        StageSign.Tap(game, Play.mainCamera);
        Play.gameUI.pauseScreen.OnPauseScreenPlayButtonClick();
        // The game runs on for three seconds after the pause, so that a press merely held back
        // would show as well.
        game.Run(3);
        Assert.Equal("last-lamp-out", LevelController.ins.GetCurrentSong().id);
        Assert.False(Play.isSwitchingScene);
    }

    /// <summary>The narrower the wide window, the closer both sets of lanes come to the middle.</summary>
    [Theory]
    [InlineData(1280, 720, true)]
    [InlineData(1024, 768, true)]
    [InlineData(1280, 1024, false)]
    public void ARatingInLandscapeCoversNoMarker(int width, int height, bool isRight)
    {
        game.World.Screen.Resize(width, height);
        LevelController.ins!.isSelectTapArea1 = isRight;
        game.Play("quillop", GameMode.FreePlayLandscape);
        // The markers fall into their places first.
        game.Run(0.6);
        // The rating is shown directly, without a hit, and its word is measured 0.2 seconds later
        // against the markers of both sets of lanes.
        Play.PlayBoxTouchedEffectTextByState(TouchRating.PERFECT);
        game.Run(0.2);
        var word = game.World.Find<TextScoreBonusEffect>()!.ratings[0].Bounds;
        Assert.DoesNotContain(Play.listTouchEffect.Concat(Play.listNoteTargetEffect), marker => marker.Object.Need<SpriteRenderer>().Bounds.Overlaps(word));
    }

    [Fact]
    public void NoZoomPushesALaneOutOfALandscapePicture()
    {
        game.World.Screen.Resize(1280, 720);
        game.Play("quillop", GameMode.FreePlayLandscape);
        Play.SetCameraZoom(0.2f, 0);
        game.Run(0.6);
        var edge = Play.mainCamera.ScreenToWorld(game.World.Screen.Size).X;
        // The picture's middle lies at x 0, so one distance serves both sides. With the edge at 8
        // units, a marker may stand at most 7.4 from the middle.
        Assert.All(Play.listTouchEffect.Concat(Play.listNoteTargetEffect), marker => Assert.InRange(MathF.Abs(marker.Transform.X), 0, edge - 0.6f));
    }

    /// <summary>
    /// Starts a play and stops it at the first long note of the player's that is still untouched
    /// and close to the line.
    /// </summary>
    private BoxBase RunToHold(GameMode mode = GameMode.FreePlay, bool isBot = false)
    {
        Begin(GameDriver.Choose("faster-said-the-crow", mode) with { Difficulty = GameDifficulty.hard, IsBotPlay = isBot });
        BoxBase? hold = null;
        var notes = new List<BoxBase>();
        game.RunUntil(
            () =>
            {
                notes.Clear();
                game.World.FindAll(notes);
                // Longer than 0.6 seconds leaves the tests time to act during the hold. A note
                // without boxBaseData doesn't match, and a way left of -0.1 to 0.2 units means
                // that it can be pressed now.
                hold = notes.Find(static note => note is { isOpponent: false, isTouched: false, boxBaseData.length: > 0.6f } && note.WayLeft is > -0.1f and < 0.2f);
                return hold != null;
            },
            limit: 60);
        return hold!;
    }

    private void Begin(PlayChoice choice)
    {
        game.Play(choice);
        GameController.notDie = true;
    }

    /// <summary>
    /// Each finger lands 0.1 units further right than the one before, so two on a lane differ in
    /// place. The time is taken from the audio clock.
    /// </summary>
    private void Touch(int finger, int lane, FingerPhase phase) => game.World.Input.Feed(new Finger(
        finger, phase, Play.mainCamera.WorldToScreen(Play.GetPressPoint(lane, isUpper: false) + new Vector2(0.1f * finger, 0)), game.World.Audio.Now));
}
