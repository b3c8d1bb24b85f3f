/*
 * Walks the challenge road and checks its goals, its promises during a song and the result that
 * follows. A simulated song goes through WaitForRoad, which brings up the road, Open, which finds
 * a goal and starts it, and Sing, which feeds scripted fingers frame by frame until the result
 * scene; Reach adds a demanded win and the way back. Outcome then reads the result from the shared
 * DataTransaction, so it has to be read before another song is played. Tests that need a special
 * goal change the shared ChallengeRoadMap before the road or the song is opened.
 */
using System.Globalization;
using Quadrille.Engine;
using Quadrille.Game.Modes.Challenge;
using Quadrille.Tests.Engine;
using Quadrille.Tests.Game.Play;

namespace Quadrille.Tests.Game.Meta;

/// <summary>The challenge road, walked by scripted fingers.</summary>
public sealed class ChallengeTests : IDisposable
{
    private const double FrameSeconds = 1 / 20.0;

    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-test-").FullName;
    /// <summary>
    /// Not readonly, because a restart replaces it with a second driver over the same folder.
    /// </summary>
    private GameDriver game;

    public ChallengeTests() => game = new GameDriver(folder);

    public void Dispose()
    {
        // The game goes first, since it works in the folder that is deleted next.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private static MatchOutcome Outcome => DataTransaction.Instance!.gameResult;

    [Fact]
    public void EveryGoalOfTheRoadCanBeShownAndReached()
    {
        var nodes = Walk(ChallengeRoadMap.Instance.StartChallenge).ToList();
        Assert.InRange(nodes.Count, 16, 100);
        // Walk lists a node once for each way that leads to it, so this also fails when two ways
        // meet in one node.
        Assert.Equal(nodes.Count, nodes.DistinctBy(static node => node.Id).Count());
        foreach (var goal in nodes.SelectMany(static node => node.ChallengeAchievements))
        {
            Faults.None(RuleWalk.FindFaults(goal));
            Assert.Empty(goal.Filters.OfType<BaseCountableFilter>());
            // An empty record is how each song begins; a goal that is broken by it would end
            // before the first note.
            Assert.False(goal.IsBroke(new MatchRecorder()), goal.Title);
            Assert.NotEmpty(goal.SongId);
            // Each rule must accept one and the same imagined play, so rules that contradict each
            // other are found as well.
            var perfect = new MatchRecordPayload(ImaginePerfectPlay(goal));
            Assert.All(goal.Filters, rule => Assert.True(rule.Match(perfect), $"{goal.Title}: {rule.Description}"));
        }
        // On a weekday somebody must be able to go on.
        Assert.All(nodes, static node => Assert.Contains(node.ChallengeAchievements, static goal => !goal.Filters.OfType<PlayAtDayOfWeekFilter>().Any()));
        Assert.All(nodes, static node => Assert.InRange(node.ChallengeAchievements.Count, 1, 2));
    }

    [Fact]
    public void TheRoadIsWalkedToItsEndWithEveryMisfortuneOnTheWay()
    {
        Reach("Anybody can");

        // Three lanes are promised, and a fourth is sung: a break passes the stall.
        Sing("Quillop on three lanes");
        Assert.Equal(MatchOutcome.CHALLENGE_BROKEN, Outcome);
        Assert.Equal([("Exactly three lanes", false)], ReadResult());
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE);

        // A lost song, and the same again.
        Lose("Sawdust in your shoes");
        Assert.Equal(MatchOutcome.LOSE, Outcome);
        Assert.Contains(("Sing the song to its end", false), ReadResult());
        game.Press("REPLAY");
        // The offer is left unanswered: Reach goes through WaitForRoad, which loads the road from
        // whatever scene is shown.
        game.RunUntil(() => game.Shows("NO THANKS"));
        Reach("Sawdust in your shoes");
        Reach("Faster, said the lantern");

        // Read before the driver is disposed, then compared with what a new one loads from the
        // folder.
        var before = ReadRoad();
        game.Dispose();
        game = new GameDriver(folder);
        Assert.Equal(before, ReadRoad());
        Assert.Contains("Half past perfect: open", before);

        Reach("Any day clockwork");
        // Breaks the promise on purpose; the loop below then sings the same goal again and must
        // win it.
        Sing("Mind the teeth", errors: 1);
        Assert.Equal(MatchOutcome.CHALLENGE_BROKEN, Outcome);
        foreach (var title in new[] { "Mind the teeth", "Before the twelfth slip", "Last Lamp Out!" })
            Reach(title);
        Faults.None(game.Errors);
    }

    [Fact]
    public void ABrokenPromiseEndsTheSongAtOnceAndTheLinesAreRightAtEveryNote()
    {
        var node = ChallengeRoadMap.Instance.StartChallenge;
        // Covers plain, nested and either-or rules, and with AtTheTop one that has no figure
        // during the song.
        node.ChallengeAchievements[0].filters = [Rules.MissesBelow(4), Rules.Either(Rules.All(Rules.ScoreAbove(200)), Rules.All(Rules.PerfectsAbove(20))), Rules.AccuracyAbove(90), Rules.AtTheTop];
        var tickets = new List<PromiseTicket>();
        var steps = 0;
        Sing("Anybody can", errors: 1, eachFrame: play =>
        {
            tickets.Clear();
            game.World.FindAll(tickets);
            // Before the song runs or the tickets exist there is nothing to compare.
            if (!play.isPlaying() || tickets.Count == 0)
                return;
            steps++;
            var goal = BaseChallenge.PlayingChallengeAchievement!;
            // Both sides are sorted, so the order of the tickets doesn't matter.
            var lines = tickets.SelectMany(static ticket => ticket.Lines).Order();
            // Who is at the top is known at the end alone.
            Assert.Equal(goal.CheckerFilters.SelectMany(rule => rule.Lines).Where(static line => line is not TopPercentFilter).Select(line => $"{line.LiveRule}: {line.Write(line.GetFigure(play.matchRecorder))}").Order(), lines);
        });
        // Fewer than four misses are promised: the third still keeps it and the fourth breaks it.
        // A count of exactly 4 shows that the song ended there and didn't run on.
        Assert.Equal((MatchOutcome.CHALLENGE_BROKEN, 4), (Outcome, DataTransaction.Instance!.matchRecorder!.missCount));
        // Proves that the comparison really ran; with no tickets each frame would return early and
        // the test would pass empty.
        Assert.InRange(steps, 50, 5000);
        Assert.True(AudioManager2.Instance.musicSource.IsPlaying, "The result is silent.");
        Assert.False(node.IsGotOver);
        Assert.True(game.Shows("REPLAY") && game.Shows("ROAD"));
        // No boost helps against a broken promise, so none holds up the next try.
        game.Press("REPLAY");
        // The condition is asked again as the game steps, so an offer that appears just briefly
        // fails too.
        game.RunUntil(() =>
        {
            Assert.False(game.Shows("NO THANKS"));
            return game.Scene == SceneController.SCENE_GAME_CHALLENGE;
        });
        Faults.None(game.Errors);
    }

    /// <summary>Below the lanes are the names of the keys, and now and then a word to spell.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, 960)]
    [InlineData(GameMode.FreePlay, 1260)]
    [InlineData(GameMode.FreePlayNoteUp, 1260)]
    public void NothingLiesOnTheTickets(GameMode way, int height)
    {
        // Resized before the play is opened, so that the scene is laid out for this height.
        game.World.Screen.Resize(540, height);
        var node = ChallengeRoadMap.Instance.StartChallenge;
        node.SetPlaying(node.ChallengeAchievements[0]);
        var play = game.Play(GameDriver.Choose("faster-said-the-crow", GameMode.Challenge) with { ChallengeMode = way });
        game.Run(0.1);
        var ticket = game.World.Find<PromiseTicket>()!.Object.Rect;
        // The key names must lie above the ticket, by 0.1 to 1 world units.
        Assert.InRange(game.World.Find<KeyCaps>()!.Transform.Y - UpperEdge(ticket), 0.1f, 1);

        var word = TextGameController.ins!;
        word.Play(9);
        game.Run(0.1);
        var board = word.Object.Children[0].Rect;
        // LocalMin is the lower corner, so the whole ticket lies above the word board.
        Assert.True(ticket.ToWorld(ticket.LocalMin).Y > UpperEdge(board));
        word.Close();
        game.Run(0.1);
        Assert.True(UpperEdge(ticket) < play.GetPressPoint(lane: 0, isUpper: false).Y);

        // LocalMin plus Size is the upper corner of the rectangle, taken to world units so that
        // parts with different parents can be compared.
        static float UpperEdge(UiRect rect) => rect.ToWorld(rect.LocalMin + rect.Size).Y;
    }

    /// <summary>
    /// Both songs begin a minute before midnight and the clock then jumps two minutes on: the first
    /// goes from Sunday to Monday and wins, the second from Saturday to Sunday and loses.
    /// </summary>
    [Theory]
    [InlineData("2026-12-27T23:59", MatchOutcome.WIN)]
    [InlineData("2026-12-26T23:59", MatchOutcome.LOSE)]
    public void ASundayGoalGoesByTheDayOnWhichItsSongBegins(string begin, MatchOutcome expected)
    {
        ChallengeRoadMap.Instance.StartChallenge.ChallengeAchievements[0].filters = [Rules.On(DayOfWeek.Sunday)];
        game.Date = DateTime.Parse(begin, CultureInfo.InvariantCulture);
        var end = game.Date.AddMinutes(2);
        // Set after a frame of the running song, when the beginning has already been noted.
        Sing("Anybody can", eachFrame: _ => game.Date = end);
        Assert.Equal(expected, Outcome);
    }

    [Fact]
    public void ABoostServesUntilTheGoalIsReached()
    {
        TakenBoosts.Add(BoostType.Health);
        var play = Open("Anybody can");
        play.EndSong();
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE_GAME_RESULT && game.Shows("REPLAY"));
        // The song itself counts as won, as it came to its end, but the goal was missed; the boost
        // must go by the goal.
        Assert.Equal((MatchOutcome.LOSE, true), (Outcome, DataTransaction.Instance!.matchRecorder!.isWin));
        game.Press("REPLAY");
        // Waits until the old play is gone, or the condition could be met by the one that just
        // ended.
        game.RunUntil(() => !play.IsAlive() && GameController.THIS?.isPlaying() == true);
        Assert.True(BoostFlags.IsServing(BoostType.Health));
    }

    /// <summary>Whichever lane it is, and also where the press hits nothing and costs nothing.</summary>
    [Fact]
    public void AFourthLaneBreaksThePromiseOfThreeAtOnce()
    {
        ChallengeRoadMap.Instance.StartChallenge.ChallengeAchievements[0].filters = [Rules.Lanes(3)];
        TakenBoosts.Add(BoostType.GhostTap);
        var play = Open("Anybody can");
        // K, D and J are three lanes and the second D adds none, so F is the fourth. The state is
        // checked before each press, which shows that the first four presses leave the song
        // running.
        foreach (var key in new[] { Key.K, Key.D, Key.J, Key.D, Key.F })
        {
            Assert.Equal(GameState.PLAYING, play.gameState);
            game.World.Input.FeedKey(key, isDown: true, game.World.Audio.Now);
            game.Run(0.05);
            game.World.Input.FeedKey(key, isDown: false, game.World.Audio.Now);
            game.Run(0.05);
        }
        // The limit of two seconds is what "at once" means here.
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE_GAME_RESULT, limit: 2);
        Assert.Equal(MatchOutcome.CHALLENGE_BROKEN, Outcome);
    }

    /// <summary>Two fingers press both before the break covers the screen.</summary>
    [Fact]
    public void WhoLeavesTheRoadIsNotCalledBackByTheBreakOfAGoal()
    {
        var node = ChallengeRoadMap.Instance.StartChallenge;
        // The goal counts as passed by an earlier break, which opens the way this test is about.
        node.ChallengeAchievements[0].MarkBypassedIn(node.Id);
        WaitForRoad();
        game.Press("Anybody can");
        game.Press("PLAY");
        // No Run stands between the two presses, so leaving follows while the start is still under
        // way.
        game.Press("left");
        // Long enough for a late scene change to show itself.
        game.Run(10);
        Assert.Equal(SceneController.SCENE_MODE_SELECT, game.Scene);
    }

    [Fact]
    public void APromiseBrokenWithTheLastHealthHasNoWayBack()
    {
        ChallengeRoadMap.Instance.StartChallenge.ChallengeAchievements[0].filters = [Rules.NoMiss];
        // With one point of health left and nobody singing, the first miss breaks the promise and
        // takes the last health together; the break must win.
        Open("Anybody can").healthBar.SetPlayerHealth(1);
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE_GAME_RESULT || game.Shows("ROAD"), limit: 60);
        Assert.Equal((SceneController.SCENE_CHALLENGE_GAME_RESULT, MatchOutcome.CHALLENGE_BROKEN), (game.Scene, Outcome));
    }

    [Fact]
    public void ARoadWithoutEndIsRefusedAtOnce()
    {
        // Each names the other twice, so a walk that noticed the circle late would double its work
        // at each step.
        var (start, behind) = (new GeneralChallenge { id = "start" }, new GeneralChallenge { id = "behind" });
        (start.nextChallenges, behind.nextChallenges) = ([behind, behind], [start, start]);
        ChallengeRoadMap.Instance.start = start;
        // ToString also contains inner exceptions, so the message is found even when it arrives
        // wrapped.
        Assert.Contains("leads back to \"start\"", Assert.ThrowsAny<Exception>(WaitForRoad).ToString());
    }

    [Fact]
    public void ALongRoadScrollsWithoutGarbage()
    {
        // Captured by MakeRoad, which numbers the goals through it, so it must be assigned before
        // the first call.
        var length = 0;
        ChallengeRoadMap.Instance.start = MakeRoad(40);
        WaitForRoad();
        var roads = game.World.FindAll<ChallengeController>();
        var road = roads.Single().scrollContainer;
        Allocation.AssertEndsFor(() =>
        {
            for (var i = 0; i < 100; i++)
            {
                road.Offset = new(0, i * 140);
                game.World.Step(1 / 60.0);
            }
        });

        // Counts down to a node without followers. Odd nodes get two goals and even ones one, and
        // at 40, 30, 20 and 10 a side way of one node branches off: 44 nodes with 68 goals in all.
        GeneralChallenge MakeRoad(int left) => new()
        {
            id = $"long-{left}",
            challengeAchievements = [.. Enumerable.Range(0, 1 + left % 2).Select(_ => new ChallengeAchievement
            {
                id = $"goal-{++length}",
                title = $"Stall {length}",
                songFilter = Rules.Song("quillop"),
                filters = [Rules.NoMiss],
            })],
            nextChallenges = left <= 1 ? [] : left % 10 == 0 ? [MakeRoad(left - 1), MakeRoad(1)] : [MakeRoad(left - 1)],
        };
    }

    /// <summary>On a Sunday, with a lane left alone. Later songs may have fewer notes than the goals were made for.</summary>
    private static MatchRecorder ImaginePerfectPlay(ChallengeAchievement goal)
    {
        var chart = new LevelData();
        chart.Init(new Song { id = goal.SongId }, goal.difficultMode, mapData: null);
        // Counts the notes the player has to hit, which are the ones a perfect play can earn.
        var notes = chart.boxes.Count(static note => note.mustHitSection);
        // The score grows with the square of the notes: 100 notes give 100 perfects and 5000
        // points.
        return new MatchRecorder { perfectCount = notes, score = notes * notes / 2, accuracy = 100, rating = 1, date = new DateTime(2026, 12, 27), pressedLanes = { 0, 1, 2 } };
    }

    /// <summary>
    /// Gives each node before its followers, way by way. It keeps no list of visited nodes, so it
    /// would not end on a road that leads back to itself.
    /// </summary>
    private static IEnumerable<BaseChallenge> Walk(BaseChallenge node) => node.NextChallenges.SelectMany(Walk).Prepend(node);

    /// <summary>Every stall that can be seen or scrolled to, and how the player stands with it.</summary>
    private List<string> ReadRoad()
    {
        WaitForRoad();
        // The first state that fits is named, so a goal both passed by a break and won reads as
        // passed.
        return [.. Walk(ChallengeRoadMap.Instance.StartChallenge).SelectMany(static node => node.ChallengeAchievements.Select(goal =>
            $"{goal.Title}: {(node.Locked ? "locked" : goal.IsBypassedIn(node.Id) ? "passed by a break" : goal.IsCompletedIn(node.Id) ? "won" : "open")}"))];
    }

    /// <summary>The rules on the tickets of the result, which are longer than their figures, and whether they were kept.</summary>
    private IEnumerable<(string Rule, bool IsKept)> ReadResult() =>
        game.World.FindAll<PromiseTicket>().Select(static ticket => (ticket.Object.CollectInChildren<Text>().Select(static text => text.Content).MaxBy(static words => words.Length)!, ticket.IsKept));

    private void Reach(string title)
    {
        Sing(title);
        // The title stands on both sides so that a failure names the goal.
        Assert.Equal((title, MatchOutcome.WIN), (title, Outcome));
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE);
    }

    private void Lose(string title)
    {
        game.Lose(Open(title));
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE_GAME_RESULT);
        game.Run(0.5);
    }

    private void WaitForRoad()
    {
        // Loads the road directly, whatever scene the last song left; the wait after it lets the
        // road settle.
        if (game.Scene != SceneController.SCENE_CHALLENGE)
            game.World.Scenes.Load(SceneController.SCENE_CHALLENGE);
        game.RunUntil(() => game.Scene == SceneController.SCENE_CHALLENGE);
        game.Run(1.5);
    }

    /// <summary>
    /// Plays in simulated time, 0.05 seconds a frame, and gives up after 300. The callback comes
    /// after each step, also when the song isn't running, so it has to check that itself.
    /// </summary>
    private void Sing(string title, double errors = 0, Action<GameController>? eachFrame = null)
    {
        var play = Open(title);
        var fingers = new ScriptedPlayer(game.World, play, errors: errors);
        for (var passed = 0.0; game.Scene != SceneController.SCENE_CHALLENGE_GAME_RESULT; passed += FrameSeconds)
        {
            Assert.True(passed < 300, $"\"{title}\" doesn't end.");
            if (play.isPlaying())
                fingers.Feed(FrameSeconds);
            game.World.Step(FrameSeconds);
            eachFrame?.Invoke(play);
        }
        game.Run(0.5);
    }

    /// <summary>Scrolls to a goal, touches it and begins.</summary>
    private GameController Open(string title)
    {
        WaitForRoad();
        var road = game.World.Find<ChallengeController>()!;
        ChallengeAchievementItemController? window = null;
        // Only the goals near the current place have an item, so the road is scrolled level by
        // level, from 0 to 19, until the title turns up.
        for (var level = 0; window == null && level < 20; level++)
        {
            road.scrollContainer.JumpTo(level);
            game.Run(0.1);
            var windows = game.World.FindAll<ChallengeAchievementItemController>();
            window = windows.Find(shown => shown.txtTitle.Content == title);
        }
        window!.OnClick();
        game.Run(0.5);
        game.Press("PLAY");
        game.RunUntil(() => GameController.THIS?.isPlaying() == true);
        return GameController.THIS!;
    }
}
