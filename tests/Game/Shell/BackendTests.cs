/*
 * Checks what the game sends to its web services, what it makes of the answers and how it behaves
 * when they fail or come late. OnlineGame joins a driven game to a FairServer, whose Fault and
 * Spoils settings make it misbehave and whose Questions record what arrived. Answers need real
 * time as well as game frames, so the tests wait with online.Await for a condition and only then
 * compare. Several tests run the game on for a few seconds afterwards, so that a late and unwanted
 * change of scene would show.
 */
using Quadrille.Engine;
using Quadrille.Fairground;
using Quadrille.Game.Modes.Challenge;

namespace Quadrille.Tests.Game.Shell;

/// <summary>The game against a server on this machine, which can misbehave in every way.</summary>
public sealed class BackendTests : IDisposable
{
    private readonly OnlineGame online = new();

    private GameDriver Game => online.Game;

    private FairServer Server => online.Server;

    private static ApplicationClient Client => ApplicationClient.Instance;

    public void Dispose() => online.Dispose();

    /// <summary>Whatever the server does, exactly one callback runs, and a refusal is never taken for an answer.</summary>
    [Theory]
    [InlineData(Fault.None, "answer answer answer answer answer")]
    [InlineData(Fault.Refuse, "failure failure failure failure failure")]
    [InlineData(Fault.Broken, "failure failure failure failure failure")]
    [InlineData(Fault.Nonsense, "failure failure failure failure failure")]
    [InlineData(Fault.Half, "failure failure failure failure failure")]
    [InlineData(Fault.Away, "failure failure failure failure failure")]
    public void EachRequestHasOneOutcome(Fault fault, string expected)
    {
        Server.Fault = fault;
        // One place per request, empty until a callback runs. The callbacks append instead of
        // assigning, so a second call would leave "answeranswer" or "answerfailure" and fail the
        // comparison.
        var outcomes = new string[5];
        Client.LeaderboardClient.GetGameModeLeaderboard(new GetGameModeLeaderboardRequest(GameMode.FreePlay), Answered<GetGameModeLeaderboardResponse>(0), Failed(0));
        Client.LeaderboardClient.PostGameModeScore(new PostGameModeScoreRequest(GameMode.StoryMode, 1500), Answered<PostGameModeScoreResponse>(1), Failed(1));
        Client.AdsBannerClient.GetAdsBanners(Answered<CloudAdsBannerCollection>(2), Failed(2));
        Client.SupporterClient.GetUserInformation(Answered<GetUserInformationResponse>(3), Failed(3));
        Client.SupporterClient.SendFeedback(new SendFeedbackRequest { feedback = { content = "Größer!" } }, Answered<SendFeedbackResponse>(4), Failed(4));
        online.Await(() => Array.TrueForAll(outcomes, static outcome => outcome != null));
        // Gives a second callback time to arrive after the first ones.
        Game.Run(0.2);
        Assert.Equal(expected, string.Join(' ', outcomes));
        Faults.None(Game.Errors);

        Action<T> Answered<T>(int place) => _ => outcomes[place] += "answer";
        Action Failed(int place) => () => outcomes[place] += "failure";
    }

    [Fact]
    public void RequestsSayWhatTheServicesExpectAndTellTheLogNothingPrivate()
    {
        var log = new List<string>();
        Game.World.Log.Written += (_, text) => log.Add(text);
        // Set before the score is posted, because the request carries the player's name.
        RepositoryHub.Instance.PlayerInfoRepository.SetPlayerName("Zoe");
        var isDone = false;
        Client.LeaderboardClient.PostGameModeScore(new PostGameModeScoreRequest(GameMode.FreePlay, 1500), _ => isDone = true, null);
        online.Await(() => isDone);
        // isDone is turned to and fro, so each wait ends with its own request. One request at a
        // time also fixes the order of Questions that the lines below rely on.
        Client.SupporterClient.SendFeedback(
            new SendFeedbackRequest { feedback = { content = "Größer!", email = "zoe@example.com", type = 1 } }, _ => isDone = false, static () => { });
        online.Await(() => !isDone);
        Client.LeaderboardClient.GetGameModeLeaderboard(new GetGameModeLeaderboardRequest(GameMode.StoryMode), _ => isDone = true, null);
        online.Await(() => isDone);

        var questions = Server.Questions.ToArray();
        var post = JsonNode.Parse(questions[0].Body);
        Assert.Equal(("/leaderboard/player", "application/json"), (questions[0].Path, questions[0].Headers["Content-Type"]));
        Assert.Equal((0, "FreePlay", 1500, "Zoe", Device.Id),
            (post["gameMode"].AsInt, post["gameModeName"].AsString, post["score"].AsInt, post["player"]["name"].AsString, post["player"]["playerId"].AsString));
        // The body is pure ASCII, so the letters ö and ß must travel as escapes; reading the JSON
        // gives them back unchanged.
        Assert.All(questions[1].Body, static sign => Assert.True(sign < 128));
        Assert.Equal("Größer!", JsonNode.Parse(questions[1].Body)["feedback"]["content"].AsString);
        Assert.Equal("android StoryMode", questions[2].Query["os"] + " " + questions[2].Query["gameModeName"]);
        var told = string.Join('\n', log);
        // The log may hold neither the tokens nor the device's id, the address or the words of the
        // feedback.
        foreach (var secret in new[] { questions[0].Headers["cloudToken"], questions[1].Headers["cloudToken"], Device.Id, "zoe@example.com", "Größer" })
            Assert.DoesNotContain(secret, told, StringComparison.Ordinal);
        // The settings kept on disk may not show the token in readable form either.
        Assert.DoesNotContain(questions[0].Headers["cloudToken"], File.ReadAllText(Path.Combine(online.Folder, "remote.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void ABoardTakesOnlyScoresThatTheServerDoesNotHave()
    {
        var board = LeaderboardService.Instance.GetGameModeLeaderboard(GameMode.StoryMode);
        Post(5000);
        // None of these two may be sent: the next one that is would not be the second question.
        board.PostScore(5000);
        board.PostScore(4000);
        Server.Fault = Fault.Broken;
        // This one reaches the server but is refused, so the board may not count 6000 as known.
        // The same score must go out again, which gives 5000, 6000, 6000.
        Post(6000);
        Server.Fault = Fault.None;
        Post(6000);
        Assert.Equal([5000, 6000, 6000], Server.Questions.Select(static question => JsonNode.Parse(question.Body)["score"].AsInt));
        Assert.Equal(board.Players.OrderByDescending(static player => player.score), board.Players);
        // However many scores were posted, the player has one row.
        Assert.Single(board.Players, static player => player.IsMainPlayer);
        Assert.Empty(LeaderboardService.Instance.GetGameModeLeaderboard(GameMode.Challenge).Players);

        void Post(int score)
        {
            var isDone = false;
            // Either callback ends the wait, so Post also serves for a score that the server
            // refuses.
            board.PostScore(score, _ => isDone = true, () => isDone = true);
            online.Await(() => isDone);
        }
    }

    /// <summary>Some games are to look for a network first. Without one the player is told and stays; without that wish nobody looks.</summary>
    [Theory]
    [InlineData(true, Fault.None, SceneController.SCENE_GAME)]
    [InlineData(true, Fault.Broken, SceneController.SCENE_MODE_SELECT)]
    [InlineData(false, Fault.Broken, SceneController.SCENE_GAME)]
    public void AStoryCanWaitForTheNetwork(bool isWanted, Fault fault, string goal)
    {
        // Set before the scene is entered, as is the server's fault, so that both hold when the
        // story is started.
        GameConstants.CHECK_NETWORK_BEFORE_PLAY.Set(isWanted);
        Server.Fault = fault;
        Game.GoTo(SceneController.SCENE_MODE_SELECT);
        Game.Run(0.5);
        var menu = (ModeSelectController)SceneController.ins!;
        menu.OnClickStoryMode();
        menu.OnClickStartStoryMode();
        // The scene doesn't change when the player has to stay, so the message is what to wait for
        // then.
        online.Await(() => goal == SceneController.SCENE_GAME ? Game.Scene == goal : Game.World.Find<Toast>() != null);
        Assert.Equal(goal, Game.Scene);
        // After a refusal the choice must be open again, or the menu would still count a mode as
        // chosen.
        Assert.Equal(goal == SceneController.SCENE_GAME, menu.isModeChosen);
    }

    /// <summary>While the game looks for a network, the boards are one press away.</summary>
    [Fact]
    public void WhoeverGoesOnBeforeTheNetworkAnswersStaysThere()
    {
        GameConstants.CHECK_NETWORK_BEFORE_PLAY.Set(true);
        RepositoryHub.Instance.PlayerInfoRepository.SetPlayerName("Zoe");
        Game.GoTo(SceneController.SCENE_MODE_SELECT);
        Game.Run(0.5);
        Game.Press("STORY");
        Game.Run(0.5);
        using var isAnswering = new ManualResetEventSlim();
        // Holds every answer back until isAnswering is set, for 10 s at most. The wait is on the
        // server's side, so the game can go on and change scenes meanwhile.
        Server.Spoils = answer =>
        {
            isAnswering.Wait(10_000);
            return answer;
        };
        Game.Press("START");
        Game.Press("podium");
        Game.RunUntil(() => Game.Scene == SceneController.SCENE_LEADERBOARD);
        // Only now can the check begun by START be answered, when the player is already at the
        // boards.
        isAnswering.Set();
        // The notice goes when the board has its answer, a sign that answers are coming through
        // again.
        online.Await(static () => SceneController.ins is LeaderboardController { coming.ActiveSelf: false });
        Game.Run(3);
        Assert.Equal(SceneController.SCENE_LEADERBOARD, Game.Scene);
        Faults.None(Game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverTurnsFromAGoalBeforeTheNetworkAnswersPlaysNone(bool looksAtAnother)
    {
        GameConstants.CHECK_NETWORK_BEFORE_PLAY.Set(true);
        Game.GoTo(SceneController.SCENE_CHALLENGE);
        var (first, next) = (ChallengeRoadMap.Instance.StartChallenge, ChallengeRoadMap.Instance.StartChallenge.NextChallenges[0]);
        var sheet = Game.World.Find<ChallengeController>()!.challengeAchievementDetail;
        sheet.Show(first, first.ChallengeAchievements[0]);
        // Starts the look for a network. The sheet is closed before an answer can be dealt with,
        // as no frame runs in between.
        sheet.OnPlayButtonClicked();
        sheet.Close();
        // An open sheet with another goal must not be taken for the one whose button was pressed.
        if (looksAtAnother)
            sheet.Show(next, next.ChallengeAchievements[0]);
        var isAnswered = false;
        // A check of the test's own, asked after the sheet's, gives it an answer to wait for.
        NetworkConnectionStatus.ins!.checkNetwork(_ => isAnswered = true);
        online.Await(() => isAnswered);
        Game.Run(3);
        Assert.Equal(SceneController.SCENE_CHALLENGE, Game.Scene);
    }

    [Fact]
    public void AKeptListOfBannersCountsForItsOwnServerOnly()
    {
        var kept = RepositoryHub.Instance.AdsBannerRepository;
        // A list stored under another origin. It must be replaced by one from the present server
        // and not be shown as its own.
        kept.SaveCachedBanners(new CloudAdsBannerCollection { origin = "http://127.0.0.1:1", banners = [new RawCloudAdsBanner { id = "old" }] });
        Game.GoTo(SceneController.SCENE_HOME);
        online.Await(() => kept.GetCachedBanners().origin == Server.Address);
        Assert.DoesNotContain(kept.GetCachedBanners().banners, static banner => banner.id == "old");
    }

    [Fact]
    public void PrivateThingsGoNowhereElse()
    {
        // Six requests that must come to nothing, each for a reason of its own: a private one over
        // plain HTTP to another host, a file, an answer above 100 bytes, one that takes longer
        // than 0.2 s, a server that is away and an odd host name.
        using var open = Game.World.Services.Web.Send(new WebRequest("http://fair.example/leaderboard") { IsPrivate = true });
        using var file = Game.World.Services.Web.Send(new WebRequest("file:///etc/hostname"));
        using var long_ = Game.World.Services.Web.Send(new WebRequest(Server.Address + "/leaderboard/") { Headers = [new("cloudToken", ServiceSettings.Current.cloudToken)], LimitBytes = 100 });
        // The long answer must be in before the server's fault changes, or it could fail for
        // another reason than its size.
        online.Await(() => long_.IsDone);
        Server.Fault = Fault.Hang;
        using var hanging = Game.World.Services.Web.Send(new WebRequest(Server.Address + "/check") { LimitSeconds = 0.2f });
        Server.Fault = Fault.Away;
        using var away = Game.World.Services.Web.Send(new WebRequest(Server.Address + "/check"));
        using var odd = Game.World.Services.Web.Send(new WebRequest("http://℀.com"));
        online.Await(() => open.IsDone && file.IsDone && hanging.IsDone && away.IsDone && odd.IsDone);
        // Failures are reported through Fault on a finished exchange and not thrown by Send, so
        // callers have one place to look.
        Assert.All(new[] { open, file, long_, hanging, away, odd }, static exchange => Assert.NotNull(exchange.Fault));
    }
}
