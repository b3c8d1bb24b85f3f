/*
 * Plays whole songs and short stretches of the shooting mode and checks ratings, the sight, the
 * gun and what a hit shows. Start opens a play; input then comes from a ScriptedShooter, from keys
 * through Type and FeedKey, from pointer events or from the bot. NextNote picks a note that is
 * still far enough away to aim at, and the tests wait for its isTouched before they look at the
 * rating.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Modes.Shooting;

public sealed class ShootingPlayTests
{
    [Fact]
    [Trait("Category", "Slow")]
    public void TheSameHandGivesTheSameResultAtEveryFrameRate()
    {
        FrameRateLaw.Check(static game =>
        {
            var play = Start(game, FrameRateLaw.Song, GameDifficulty.hard);
            // The scripted hand leaves notes out, and the play has to go on to the end all the
            // same.
            GameController.notDie = true;
            // With errors the hand presses up to 120/1300, about 0.092 s, early or late, and
            // leaves out the chart's notes whose index gives 4 modulo 9, so hits and misses are
            // both compared.
            return (play, new ScriptedShooter(game.World, play, errors: 1));
        });
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void WhoHoldsTheTriggerAndAimsEarlyIsPerfectInEverySong()
    {
        // A frame lasts 50 ms here, so a hit may be due well inside a frame.
        using var game = new GameDriver { FrameSeconds = 1 / 20.0 };
        foreach (var difficulty in Enum.GetValues<GameDifficulty>())
        {
            // The ids are copied before the first play, so nothing a play does to the song list
            // can disturb the loop.
            foreach (var song in LevelController.ins!.allSongs.Select(static song => song.id!).ToList())
            {
                var play = Start(game, song, difficulty);
                var hand = new ScriptedShooter(game.World, play, errors: 0);
                game.RunUntil(() =>
                {
                    // The hand feeds its events for the coming frame before that frame is run, as
                    // the condition is asked between frames.
                    hand.Feed(game.FrameSeconds);
                    return !play.isPlaying();
                }, limit: 150);
                var card = play.card;
                Assert.True(
                    card.Accuracy == 100 && play.gameState == GameState.PRE_GAME_OVER,
                    $"{song}, {difficulty}: {card.missCount} missed, {card.perfectCount} perfect, {card.goodCount} good, {card.coolCount} cool, {card.badCount} bad");
                // The next song starts only when the result is open, so the end of one play can't
                // run into the next.
                game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
            }
        }
        Faults.None(game.Errors);
    }

    [Fact]
    public void KeysAlonePressInTimeAndHoldOnUntilTheSightLeaves()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.hard);
        // Runs until three long notes have been broken off by moving the sight. Taps are shot on
        // the way but don't count.
        for (var stopped = 0; stopped < 3;)
        {
            if (NextNote(game) is not { } next)
            {
                game.Run(0.01);
                continue;
            }
            // The sight is tapped towards the note until it stands within 0.01 of it. Left and D
            // serve here, Right and A further down, so arrows and letters are both tried.
            while (MathF.Abs(next.Transform.X - play.gun.SightX) > 0.01f)
                Type(game, next.Transform.X < play.gun.SightX ? Key.Left : Key.D, 0.1);
            // The trigger goes down just before the line, with the sight already at rest.
            game.RunUntil(() => next.WayLeft < 0.1f);
            FeedKey(game, Key.Space, isDown: true);
            game.RunUntil(() => next.isTouched, limit: 0.1);
            Assert.Equal(TouchRating.PERFECT, next.touchRating);
            // No frame may run between the touch and this check, as it looks at effects in the
            // state of the hit's own frame.
            AssertIsFelt(play, next);
            if (next.IsLongNote() && !next.isTouchEnded)
            {
                Assert.True(play.gun.IsFiring);
                // Moves towards the side that has room: lanes 0 and 1 go right, 2 and 3 go left.
                // The trigger stays down, so only the sight ends the note.
                Type(game, next.lane < 2 ? Key.Right : Key.A, 0.15);
                Assert.True(next.isTouchEnded);
                // The held trigger may have found another note there.
                Assert.Equal(game.World.FindAll<BoxBase>().Exists(static note => note is { isOpponent: false, canTouchLong: true, isTouchEnded: false }), play.gun.IsFiring);
                stopped++;
            }
            FeedKey(game, Key.Space, isDown: false);
            game.Run(1 / 60.0);
            Assert.False(play.gun.IsFiring);
        }
    }

    /// <summary>Hits may fill pools; the frames between them, and those in which a held note keeps the gun firing, allocate nothing.</summary>
    [Fact]
    public void AFrameAtTheRangeAllocatesNothing()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.hard, isBot: true);
        // The first twenty seconds let pools fill and code warm up before anything is counted.
        game.Run(20);
        var (frames, busy, firing) = (0, 0, 0);
        for (; play.isPlaying() && play.ChartTime < 50; frames++)
        {
            // The counter belongs to this thread and only rises, so an equal value after the step
            // means that the frame allocated nothing.
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.World.Step(1 / 60.0);
            if (GC.GetAllocatedBytesForCurrentThread() == before)
                firing += play.gun.IsFiring ? 1 : 0;
            else
                busy++;
        }
        // Fewer than a quarter of the frames may allocate. More than 60 free ones, a second's
        // worth, must have had a firing gun, or the long notes wouldn't have been tested at all.
        Assert.True(busy < frames / 4 && firing > 60, $"{busy} of {frames} frames allocate; {firing} with a firing gun don't.");
    }

    [Theory]
    [InlineData("gun-3", "gun-3")]
    [InlineData("gun-99", "gun-2")]
    public void AToyThatIsNoLongerThereGivesWayToThePlayersOwn(string stored, string expected)
    {
        using var game = new GameDriver();
        // The player's own choice is set first. A borrowed toy goes before it, but gun-99 isn't in
        // the list, so the play falls back to gun-2.
        GunsConfig.Load().Use("gun-2");
        GunsConfig.Borrow(stored);
        var play = Start(game, "quillop", GameDifficulty.normal);
        Assert.Equal(expected, play.gun.toy!.Object.Name);
        Faults.None(game.Errors);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(1)]
    [InlineData(1.7f)]
    [InlineData(3)]
    public void AHeldGunThatIsAimedInTimeIsPerfectAtEverySpeed(float speed)
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.easy);
        play.SetBoxSpeed(GameConstants.DBSPEED * speed);
        // The trigger stays down for all four notes; only the sight moves.
        FeedKey(game, Key.Space, isDown: true);
        for (var hits = 0; hits < 4; hits++)
        {
            BoxBase? next = null;
            game.RunUntil(() => (next = NextNote(game)) != null);
            // NextNote asks for a distance of more than 4, not a time, so at triple speed the
            // sight has a third of the time to come to rest.
            play.gun.SightX = next!.Transform.X;
            game.RunUntil(() => next.isTouched, limit: 5);
            Assert.Equal(TouchRating.PERFECT, next.touchRating);
        }
    }

    [Fact]
    public void TheSightStandsUnderTheMouse()
    {
        using var game = new GameDriver();
        // The pointer is placed before the play exists, and the sight must start under it: a
        // quarter of the width is -1.6 in the world.
        game.World.Input.FeedPointer(new(game.World.Screen.Width * 0.25f, 900));
        var play = Start(game, "quillop", GameDifficulty.normal);
        Assert.Equal(-1.6f, play.gun.SightX, 0.01f);
        // Goes through a bare move, a press, a drag, a release and another bare move; the sight
        // follows in each.
        foreach (var (phase, x) in new[] { (FingerPhase.Moved, 2.4f), (FingerPhase.Began, -0.8f), (FingerPhase.Moved, 0.8f), (FingerPhase.Ended, 0.8f), (FingerPhase.Moved, -2.4f) })
        {
            game.World.Input.Feed(new Finger(0, phase, play.mainCamera.WorldToScreen(new(x, 1)), game.World.Audio.Now));
            game.Run(0.05);
            Assert.Equal(x, play.gun.SightX, 0.01f);
        }
        // Keys go on from there; a mouse that rests doesn't pull, also when the window changes under it.
        Type(game, Key.Right, 0.4);
        game.World.Screen.Resize(720, 960);
        game.World.Input.Feed(new Finger(0, FingerPhase.Stationary, new(700, 300), game.World.Audio.Now));
        game.Run(0.05);
        // The key was down for 0.2 s, half of the 0.4, and took the sight one lane on: -2.4 + 1.6
        // = -0.8.
        Assert.Equal(-0.8f, play.gun.SightX, 0.01f);
        // Held for longer than a press, they go on.
        Type(game, Key.Right, 0.6);
        // Down for 0.3 s it goes two lanes, from -0.8 to 2.4.
        Assert.Equal(2.4f, play.gun.SightX, 0.01f);
    }

    /// <summary>The waltz brings others in its 20th second.</summary>
    [Fact]
    public void TheMarkersUnderTheSightStayPlain()
    {
        using var game = new GameDriver();
        // Starts at 18 s, so the change in the 20th second lies inside the short stretch that is
        // played.
        var play = game.Play(GameDriver.Choose("sawdust-waltz", GameMode.FreePlayShottingGame) with { StartTime = 18, IsBotPlay = true });
        game.RunUntil(() => play.ScoreTime > 21);
        Assert.Equal("notes/default-note/sheet#pressed0", play.listTouchEffect[0].spriteList[0].Name);
    }

    [Fact]
    public void AWaitingStarLeavesTheWordOfAStageFree()
    {
        using var game = new GameDriver();
        // The boost is taken before the start, so that the play puts up the waiting star with its
        // key.
        TakenBoosts.Add(BoostType.LuckyStar);
        Start(game, "faster-said-the-crow", GameDifficulty.normal);
        var word = TextGameController.ins!;
        word.Play(9);
        var board = word.Object.Children[0].Rect;
        var key = game.World.Find<LuckyStarBoostItem>()!.keyName.Transform.Position;
        // LocalMin plus the size is the board's upper corner; the key's name must stand above it.
        Assert.True(key.Y > board.ToWorld(board.LocalMin + board.Size).Y);
    }

    [Fact]
    public void TheSightFollowsTheWayOfTheFingerAndStopsAtTheEnds()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.normal);
        var (gun, width) = (play.gun, game.World.Screen.Width);
        gun.SetGunPosXConfig(-3, 3);
        // The whole range of 6 takes half the screen's width: -0.125 gives -0.125 * 12 = -1.5,
        // while 0.5 would give 6 and stops at 3. The yaw is -20 plus 43 for each 3 of the sight,
        // so -1.5 turns to -41.5.
        foreach (var (way, sight, yaw) in new[] { (0.25f, 3f, 23f), (0.5f, 3, 23), (-0.125f, -1.5f, -41.5f), (-0.25f, -3, -63), (0, 0, -20) })
        {
            // Each case starts from the middle, as a drag moves the sight by the way from where it
            // began.
            gun.SightX = 0;
            gun.BeginDrag(100);
            gun.Drag(100 + way * width);
            Assert.Equal((sight, yaw), (MathF.Round(gun.SightX, 3), MathF.Round(gun.gunTrans.LocalRotation.Y, 3)));
        }
    }

    private static ShottingGameController Start(GameDriver game, string song, GameDifficulty difficulty, bool isBot = false) =>
        (ShottingGameController)game.Play(song, GameMode.FreePlayShottingGame, difficulty, isBot);

    /// <summary>The player's next note that leaves enough time to aim.</summary>
    private static BoxBase? NextNote(GameDriver game) =>
        game.World.FindAll<BoxBase>().Where(static note => note is { isOpponent: false, isTouched: false, WayLeft: > 4 }).MinBy(static note => note.WayLeft);

    /// <summary>All that belongs to a hit is there in its frame.</summary>
    private static void AssertIsFelt(ShottingGameController play, BoxBase note)
    {
        var hit = play.hits[note.lane];
        // An alpha of 1 means that the lane's effects are at their full strength and haven't begun
        // to fade.
        Assert.Equal(("Shot", 1, 1), (play.gun.toy!.CurrentClip!.Name, hit.head.Alpha, hit.burst.Alpha));
        Assert.True(play.gun.kickTrans.LocalPosition.Y < -0.1f && play.gun.gunSightTrans.LocalScale.X > 1.1f);
        Assert.Contains(AudioManager2.Instance.audioSourcesSFX, static source => source.IsPlaying);
        var words = play.World.FindAll<TextScoreBonusEffect>();
        Assert.Contains(words, static word => word.Object.IsActive);
    }

    /// <summary>
    /// The key is down for the first half of the time and up for the second, so 0.4 is a press of
    /// 0.2 s.
    /// </summary>
    private static void Type(GameDriver game, Key key, double seconds)
    {
        FeedKey(game, key, isDown: true);
        game.Run(seconds / 2);
        FeedKey(game, key, isDown: false);
        game.Run(seconds / 2);
    }

    private static void FeedKey(GameDriver game, Key key, bool isDown) => game.World.Input.FeedKey(key, isDown, game.World.Audio.Now);
}
