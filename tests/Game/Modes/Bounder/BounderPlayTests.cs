/*
 * Plays the bounder mode in a driven game and checks landings, steering, pauses, revivals, health,
 * points and unusual charts. Start gives a running play, and the tests then advance the world
 * until a condition holds or for a given time. Steering comes from the bot, from fed fingers or
 * from an aim that is set directly. Tests that need a chart of their own write it into a temporary
 * folder first and build the GameDriver on that folder.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Modes.Bounder;

public sealed class BounderPlayTests : IDisposable
{
    /// <summary>
    /// The test framework builds a new instance for each test case, so no two cases share a folder.
    /// The game is disposed at the end of the test method, before Dispose deletes the folder.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("bounder");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    [Trait("Category", "Slow")]
    public void TheSameSteeringGivesTheSameResultAtEveryFrameRate()
    {
        // The lambda starts the play and hands it over with a scripted hand, which needs the
        // finished road to plan its drags.
        var result = FrameRateLaw.Check(static game =>
        {
            var play = Start(game, FrameRateLaw.Song, GameDifficulty.normal);
            play.damageReceivedWhenMissNote = 4;
            return (play, new DraggingHand(game.World, play));
        });
        // Without a revival in the run, the comparison would say nothing about what happens after
        // one.
        Assert.Contains("revived", result);
    }

    [Fact]
    [Trait("Category", "Slow")]
    public void TheBotLandsInTheMiddleOfEveryBoardOfEverySong()
    {
        // Steps of 50 ms keep the number of frames down, since whole songs are played at each
        // difficulty.
        using var game = new GameDriver { FrameSeconds = 1 / 20.0 };
        foreach (var difficulty in Enum.GetValues<GameDifficulty>())
        {
            foreach (var song in LevelController.ins!.allSongs.Select(static song => song.id!).ToList())
            {
                var play = Start(game, song, difficulty, isBot: true);
                game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER, limit: 150);
                // Boards without a note, such as the one the ball starts on, bring no rating and
                // are left out of the count.
                var boards = Enumerable.Range(0, play.manager.Road!.Count).Count(i => play.manager.Road[i].Note != null);
                Assert.True(boards > 0 && play.GetAccuracy() == 100 && play.card.perfectCount == boards,
                    $"{song}, {difficulty}: {play.GetAccuracy()} %, {play.card.perfectCount} of {boards} boards.");
                // The result scene has to be reached before the next song starts in the same game.
                game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
            }
        }
        Faults.None(game.Errors);
    }

    [Fact]
    public void ASkinWithoutASignForEachLaneLeavesTheBoardsTheirOwn()
    {
        using var game = new GameDriver();
        game.World.Store.SetString("NOTE-InUseCharacter", "gingerbread");
        var skin = GameContent.GetNoteTheme("gingerbread")!;
        // The list is emptied on the loaded theme itself, so this has to come before Start builds
        // the boards from it.
        skin.shortNote!.Need<BoxBase>().iconSpriteList = [];
        Start(game, "quillop", GameDifficulty.hard, isBot: true);
        game.Run(5);
        Assert.Contains(game.World.FindAll<Platform>(), static board => board.sprite.Sprite?.Name.StartsWith("notes/default-note/", StringComparison.Ordinal) == true);
        // Content that nobody holds may be read anew.
        GC.KeepAlive(skin);
    }

    /// <summary>Lane play has a note on its line at its time and the offset; the ball lands then, also after a pause and a revival.</summary>
    [Fact]
    public void TheBallLandsWhenItsNoteIsHeard()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.hard, isBot: true);
        var player = play.manager.player;
        var landed = 0;
        // Chart times of the two interruptions: a pause at 10 and a lost game with revival at 16.
        var stops = new List<float> { 10, 16 };
        while (play.ChartTime < 24)
        {
            // The board is read before and after a single step, so a landing is noticed in the
            // very frame it happens. It may therefore seem late by up to one frame, about 0.017
            // seconds, and the range below allows 0.005 more.
            var board = player.Board;
            game.World.Step(1 / 60.0);
            if (player.Board > board)
            {
                var due = play.manager.Road![player.Board].Time + play.GetNoteTimeOffset();
                Assert.InRange(play.musicController.GetChartTime() - due, -0.001, 1 / 60.0 + 0.005);
                landed++;
            }
            if (stops.Count == 0 || play.ChartTime < stops[0])
                continue;
            // The entry is removed before the choice is made: one left means this is the pause,
            // none left means it is the loss and revival.
            stops.RemoveAt(0);
            var last = player.Board;
            if (stops.Count > 0)
                play.PauseGame();
            else
                play.healthBar.Decrease(1000, 0);
            // For two seconds the ball must neither move nor reach another board.
            game.Run(2);
            Assert.Equal((last, false), (player.Board, player.isMoving));
            if (stops.Count > 0)
                play.ResumeGame();
            else
                play.Revival(halfHealth: true);
            game.RunUntil(play.isPlaying);
        }
        // A ball that seldom landed would pass the timing check too, so a minimum of landings is
        // asked for.
        Assert.True(landed > 12);
    }

    [Fact]
    public void ASongCanBeginInItsMiddle()
    {
        using var game = new GameDriver();
        var play = (BounderGameController)game.Play(
            GameDriver.Choose("quillop", GameMode.BounderFreePlay) with { Difficulty = GameDifficulty.hard, IsBotPlay = true, StartTime = 30 });
        // The music starts about one second ahead of the chosen time, while the first board lies
        // at that time itself.
        Assert.InRange(play.musicController.GetChartTime(), 28.9, 29.1);
        Assert.Equal(30, play.manager.Road![0].Time);
        game.RunUntil(() => play.card.perfectCount == 5);
        // Board 0 is the one the ball starts on and has no note, so five perfect landings put it
        // on board 5.
        Assert.Equal((5, 100), (play.manager.player.Board, play.GetAccuracy()));
        Assert.InRange(play.ChartTime, play.manager.Road.MeetingTime(5), play.manager.Road.MeetingTime(6));
    }

    /// <summary>There is nothing to play there, and an empty road would be a victory.</summary>
    [Theory]
    [InlineData(72)]
    [InlineData(500)]
    public void AStartAfterTheLastNoteIsOneAtTheBeginning(int startTime)
    {
        using var game = new GameDriver();
        var play = (BounderGameController)game.Play(GameDriver.Choose("quillop", GameMode.BounderFreePlay) with { IsBotPlay = true, StartTime = startTime });
        Assert.Equal(0, play.manager.Road![0].Time);
        // Three perfect landings before chart time 30 can only come from notes near the beginning
        // of the song.
        game.RunUntil(() => play.card.perfectCount == 3);
        Assert.True(play.ChartTime < 30);
    }

    /// <summary>
    /// The resting place is a share of the page's width. At 1.5 it lies to the right of the page,
    /// which is why that case has a side margin.
    /// </summary>
    [Theory]
    [InlineData(0.01f, 0)]
    [InlineData(0.5f, 0)]
    [InlineData(0.97f, 0)]
    [InlineData(1.5f, 600)]
    public void AMouseThatRestsAnywhereReachesBothOuterLanes(float rest, int sideMargin)
    {
        using var game = new GameDriver();
        var screen = game.World.Screen;
        screen.SideMargin = sideMargin;
        var play = Start(game, "quillop", GameDifficulty.easy);
        var x = rest * screen.Width;
        Move(x);
        // Steering is tried once the ball has left its first board.
        game.RunUntil(() => play.ChartTime > play.manager.Road!.MeetingTime(0));
        // The window reaches beyond the page by the margin on both sides. The way to the left edge
        // begins where the way to the right one ended.
        foreach (var (edge, lane) in new[] { (screen.Width + sideMargin - 1, 4), (-sideMargin, -4) })
        {
            // The start of the way stays fixed while x changes, so ten equal moves reach the edge.
            // Half a pixel of tolerance absorbs rounding, which could otherwise keep the loop
            // going.
            for (var from = x; MathF.Abs(x - edge) > 0.5f;)
                Move(x += (edge - from) / 10);
            game.Run(0.3);
            // Dividing by the signed lane makes one check do for both sides: -5 / -4 gives 1.25,
            // just as 5 / 4 does.
            Assert.True(play.manager.player.Steering.X / lane >= 1, $"{play.manager.player.Steering.X} instead of {lane}");
        }

        // A frame is run after each move, so the moves arrive one by one.
        void Move(float to)
        {
            game.World.Input.Feed(new Finger(0, FingerPhase.Moved, new(to, 300), game.World.Audio.Now));
            game.Run(1 / 60.0);
        }
    }

    [Fact]
    public void AMouseThatTheWindowLeftElsewhereSteersOnFromThere()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.easy);
        // The first move only tells where the mouse is. The jump from 100 to 400 comes as resting
        // and must not steer, so the move to 401 counts as one pixel and not as 301.
        foreach (var (phase, x, aim) in new[] { (FingerPhase.Moved, 100, 0), (FingerPhase.Stationary, 400, 0), (FingerPhase.Moved, 401, 0.1f) })
        {
            game.World.Input.Feed(new Finger(0, phase, new(x, 300), game.World.Audio.Now));
            game.Run(0.05);
            Assert.Equal(aim, play.manager.player.Steering.Aim, 0.1f);
        }
    }

    /// <summary>Also on a long way it never hangs or drops.</summary>
    [Fact]
    public void TheBallRisesAndFallsOverItsWholeWay()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.easy, isBot: true);
        var (road, player) = (play.manager.Road!, play.manager.player);
        for (var board = 0; board < 12; board++)
        {
            // Waits for the ball to be in the air after this board, so that PlaceAt describes this
            // hop.
            game.RunUntil(() => player.isMoving && player.Board == board);
            var (begin, end) = (road.MeetingTime(board), road.MeetingTime(board + 1));
            // Boards that swing change the way while the ball is on it.
            if (road[board].Swing != null || road[board + 1].Swing != null)
                continue;
            // The height is half the length of the hop but at most 4: a hop of 6 rises 3, a hop of
            // 10 rises 4.
            var top = Math.Min(4, (road.PlaceOf(board + 1, end) - road.PlaceOf(board, begin)).Length() / 2);
            // An eighth is exact in binary, so the ninth share is exactly 1 and the landing itself
            // is checked as well. The sine gives zero at both ends and the full height halfway.
            for (var share = 0f; share <= 1; share += 0.125f)
                Assert.Equal(top * MathF.Sin(share * MathF.PI), player.PlaceAt(float.Lerp(begin, end, share)).Y, 0.01f);
        }
    }

    /// <summary>The song goes back to the ball's last board, and there is time to look before it leaves.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AfterAPauseOrARevivalTheOpponentSingsAgainWhatIsHeardAgain(bool isPause)
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.normal, isBot: true);
        var (road, player) = (play.manager.Road!, play.manager.player);
        // At least three opponent notes must have sounded since the last landing, or there would
        // be nothing to sing again.
        game.RunUntil(() => player.Board > 2 && OpponentsSince(road.MeetingTime(player.Board)).Count(static note => note.isTriggered) > 2, limit: 60);
        var back = road.MeetingTime(player.Board);
        if (isPause)
            play.PauseGame();
        else
            play.healthBar.Decrease(1000, 0);
        game.Run(1);
        if (isPause)
            play.ResumeGame();
        else
            play.Revival(halfHealth: true);
        game.RunUntil(play.isPlaying);
        // Play resumes one second before the last landing, which is the time to look.
        Assert.Equal(back - 1, play.musicController.GetChartTime(), 0.05);
        // The flags of the repeated notes must be cleared first; the wait after this shows that
        // they are set again.
        Assert.DoesNotContain(OpponentsSince(back), static note => note.isTriggered);
        game.RunUntil(() => OpponentsSince(back).Count(static note => note.isTriggered) > 2);

        // The query runs anew at each use and so sees the flags as they are then. The offset puts
        // the notes on the same clock as the road's meeting times.
        IEnumerable<HopNote> OpponentsSince(float time) =>
            ((BounderMusicController)play.musicController).Chart.listNotesData.Where(note => !note.mustHit && note.time + play.GetNoteTimeOffset() > time);
    }

    [Fact]
    public void AMissedBoardCostsHealthAndTheBallHopsOn()
    {
        using var game = new GameDriver();
        var play = Start(game, "quillop", GameDifficulty.hard);
        var health = play.healthBar.currentHealth;
        // The outermost lane on the left is at -4, so the ball comes down beside the boards of the
        // other lanes.
        play.manager.player.Steering.Aim = -5;
        game.RunUntil(() => play.card.missCount > 2);
        // The expected health is worked out from the counts: a miss costs HDCSAM, while a perfect
        // and a bad landing give back one each.
        Assert.Equal(health - GameConstants.HDCSAM * play.card.missCount + play.card.perfectCount + play.card.badCount, play.healthBar.currentHealth);
        Assert.True(play.manager.player.isMoving);
        // The singer is still dark, though the board lay on a beat.
        game.Run(0.08);
        var singer = play.mapData!.myPlayer!;
        Assert.Equal(singer.colorChangeWhenMiss, singer.Object.GetInChildren<SpriteRenderer>(includeInactive: true)!.Color);
        game.RunUntil(() => play.gameState == GameState.GAME_OVER, limit: 60);
        // Measured from the moment the game is over: within a second the ball must have dropped by
        // more than 3.
        var fall = play.manager.player.Place.Y;
        game.Run(1);
        Assert.True(play.manager.player.Place.Y < fall - 3);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(5000)]
    public void ASongWithAnyNumberOfNotesEndsWell(int count)
    {
        // Notes follow one another by 12, so 5000 of them run from 2000 to 61988, far closer than
        // boards may lie. With a count of 0 only the entry in lane -1 is left.
        var notes = Enumerable.Range(0, count).Select(i => $"[{2000 + i * 12},{i % 4},0]").Prepend("[1000,-1,0]");
        // Replace respects case, so the keys "notes" and "sectionNotes" stay as they are.
        WriteChart("""{"song":{"song":"test","bpm":120,"speed":1,"notes":[{"mustHitSection":true,"sectionNotes":[NOTES]}]}}""".Replace("NOTES", string.Join(',', notes)));
        using var game = new GameDriver(folder.FullName) { EndTime = 6 };
        var play = Start(game, "quillop", GameDifficulty.hard, isBot: true);
        game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER);
        // Both numbers are cut to none or at least one, because notes this close do not each get a
        // board. Without any note the accuracy still counts as 100.
        Assert.Equal((Math.Min(count, 1), 100), (Math.Min(play.card.perfectCount, 1), play.GetAccuracy()));
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        Faults.None(game.Errors);
    }

    [Fact]
    public void AChartWithoutANoteWithinTheMusicLeadsHome()
    {
        // The only note lies far behind the end of the music, so none is left to play.
        WriteChart("""{"song":{"song":"test","notes":[{"sectionNotes":[[1e9,0,0]]}]}}""");
        using var game = new GameDriver(folder.FullName);
        // The scene is opened directly, since this chart never gets as far as running play.
        LevelController.ins!.StartGame(GameDriver.Choose("quillop", GameMode.BounderFreePlay) with { Difficulty = GameDifficulty.hard });
        game.GoTo(SceneController.SCENE_GAME_BOUNDER);
        game.RunUntil(() => game.Shows("HOME"));
    }

    /// <summary>The first of a run brings two points in the middle of its board, and none at the edge.</summary>
    [Theory]
    [InlineData(BoostType.SpeedUp, 0, 4)]
    [InlineData(BoostType.SpeedDown, 0, 1)]
    [InlineData(BoostType.SpeedDown, 9, 1)]
    public void ALandingPaysForTheSpeedAndAlwaysSomething(BoostType boost, float distance, int points)
    {
        using var game = new GameDriver();
        // The boost is taken before the play starts, so that it is in force from the beginning.
        TakenBoosts.Add(boost);
        var play = Start(game, "quillop", GameDifficulty.easy);
        // Scores a landing without a hop. In the middle, 4 points with SpeedUp and 1 with
        // SpeedDown stand around the usual 2; at distance 9 there is still 1.
        play.manager.AddScore(distance);
        Assert.Equal(points, play.score);
        Assert.EndsWith($"Accuracy {(distance == 0 ? 100 : 25)} %", play.gameUI.textInfo.Content, StringComparison.Ordinal);
    }

    /// <summary>
    /// The cast holds because the mode is fixed here.
    /// </summary>
    private static BounderGameController Start(GameDriver game, string song, GameDifficulty difficulty, bool isBot = false) =>
        (BounderGameController)game.Play(song, GameMode.BounderFreePlay, difficulty, isBot);

    /// <summary>
    /// The name joins song and difficulty, so only "quillop" at hard reads this chart. It has to be
    /// written before the game is built on the folder.
    /// </summary>
    private void WriteChart(string text) => File.WriteAllText(Path.Combine(folder.FullName, "quillop-hard.json"), text);
}
