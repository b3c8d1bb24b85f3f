/*
 * Opens the leaderboard against the server of an OnlineGame and checks its rows, the posting of
 * scores and the player's name. The static LeaderboardController.gameMode decides which board is
 * shown, so it is set before the scene is entered. Answers take their time, so tests wait with
 * online.Await, mostly until List.Source is there, which means that the rows have come. Save
 * changes the name through the popup of the open board.
 */
using System.Text;
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

/// <summary>The board of free play is crowded: a thousand players, of whom two at a time have the same score.</summary>
public sealed class LeaderboardTests : IDisposable
{
    private readonly OnlineGame online = new();

    public LeaderboardTests()
    {
        RepositoryHub.Instance.PlayerInfoRepository.SetPlayerName("Zoe");
        LeaderboardController.gameMode = GameMode.FreePlay;
        Game.GoTo(SceneController.SCENE_LEADERBOARD);
    }

    private GameDriver Game => online.Game;

    private static RecyclingList List => World.Current.Find<LeaderboardController>()!.list;

    public void Dispose() => online.Dispose();

    [Fact]
    public void AThousandPlayersOpenAtOnceInTheOrderOfTheServer()
    {
        online.Await(static () => List.Source != null);
        var players = LeaderboardService.Instance.GetGameModeLeaderboard(GameMode.FreePlay).Players;
        Assert.Equal(1000, players.Length);
        // Six characters are cut off, "Guest" and one more, which leaves the number. Rising
        // numbers show that players with equal scores kept the order of the server.
        var guests = players.Where(static player => player.name.StartsWith("Guest", StringComparison.Ordinal)).Select(static player => int.Parse(player.name[6..], null)).ToArray();
        Assert.Equal(guests.Order(), guests);
        // On the second visit the rows must be there after a single step of a thirtieth of a
        // second, without waiting for the server.
        Effort.AssertBelow(seconds: 0.1, () =>
        {
            Game.GoTo(SceneController.SCENE_LEADERBOARD);
            Game.Run(1 / 30.0);
            Assert.NotNull(List.Source);
        });
        // The list keeps objects only for the rows around the visible part, not for all 1000
        // players.
        Assert.InRange(List.ContentRect.Object.Children.Count, 5, 30);
    }

    /// <summary>Whole numbers within limits are scores; half a character can't be read.</summary>
    [Theory]
    [InlineData("{\"score\":12.5}")]
    [InlineData("{\"score\":\"12\"}")]
    [InlineData("{\"score\":9999999999}")]
    [InlineData("{\"name\":\"\\uD800\",\"score\":1}")]
    [InlineData("[]")]
    [InlineData("null")]
    public void AnOddRowIsLeftOut(string row)
    {
        // Holds the server's answer back until the test has seen the sign that the board is
        // coming. Without it a quick answer could hide that sign too early.
        using var isSeenComing = new ManualResetEventSlim();
        online.Server.Spoils = _ =>
        {
            isSeenComing.Wait();
            // The odd row stands between two good ones, so the test fails both when it is let in
            // and when it spoils the rest. The score 9999999999, for one, is beyond the
            // 2,147,483,647 that an int can hold.
            return Encoding.UTF8.GetBytes($$"""{"topPlayers":[{"name":"Ada","score":12},{{row}},{"name":"Bo","score":11}]}""");
        };
        // The constructor has already opened the board of free play, so this one is asked for
        // anew.
        LeaderboardController.gameMode = GameMode.BounderFreePlay;
        Game.GoTo(SceneController.SCENE_LEADERBOARD);
        online.Await(static () => World.Current.Find<LeaderboardController>()!.coming.IsActive);
        isSeenComing.Set();
        online.Await(static () => List.Source != null);
        Assert.False(World.Current.Find<LeaderboardController>()!.coming.IsActive);
        Assert.Equal(["Ada", "Bo"], LeaderboardService.Instance.GetGameModeLeaderboard(GameMode.BounderFreePlay).Players.Select(static player => player.name));
    }

    /// <summary>Also the one that an earlier version has sent without keeping its name.</summary>
    [Fact]
    public void TheBestScoreGoesOutOnceMoreUnderEachNewName()
    {
        // Only the score is stored, with no name beside it, so it has to go out under the present
        // name, Zoe.
        World.Current.Store.SetInt("LeaderboardStoryMode", 5000);
        LeaderboardController.gameMode = GameMode.StoryMode;
        Game.GoTo(SceneController.SCENE_LEADERBOARD);
        AwaitPosts("Zoe 5000");
        Save("Mai");
        AwaitPosts("Zoe 5000", "Mai 5000");
        // Saving the same name and coming back to the board must send nothing. A second "Mai 5000"
        // would show in the last comparison, ahead of "Bo 5000".
        Save("Mai");
        Game.GoTo(SceneController.SCENE_LEADERBOARD);
        online.Await(static () => List.Source != null);
        Save("Bo");
        AwaitPosts("Zoe 5000", "Mai 5000", "Bo 5000");

        void AwaitPosts(params string[] expected)
        {
            // Waits for at least as many posts as expected and then compares them all, so one too
            // many that has come by then fails as well.
            online.Await(() => Posts().Length >= expected.Length);
            Assert.Equal(expected, Posts());
        }

        string[] Posts() => [.. online.Server.Questions.Where(static question => question.Method == "POST")
            .Select(static question => JsonNode.Parse(question.Body)).Select(static post => $"{post["player"]["name"].AsString} {post["score"].AsInt}")];
    }

    [Fact]
    public void ANewNameStandsInThePlayersOwnRowAtOnce()
    {
        var board = LeaderboardService.Instance.GetGameModeLeaderboard(GameMode.BounderFreePlay);
        // A score this high puts the player on top of the board, so that row 0 is the player's
        // own.
        board.PostScore(9_999_999);
        online.Await(() => board.Players.Length > 0);
        LeaderboardController.gameMode = GameMode.BounderFreePlay;
        Game.GoTo(SceneController.SCENE_LEADERBOARD);
        online.Await(static () => List.Source != null);
        Assert.Equal("Zoe", ReadFirst());
        Save("Mai");
        // Nothing is awaited after saving: the row has to change without an answer from the
        // server.
        Assert.Equal("Mai", ReadFirst());

        static string ReadFirst() => List.FindRow(0)!.Need<LeaderboardItemController>().txtPlayerName.Content;
    }

    [Theory]
    [InlineData("Zoe")]
    [InlineData("WWWWWWWWWWWWWWWWWWWWWWWW")]
    public void ANameStaysOnItsButton(string name)
    {
        Save(name);
        Game.Run(0.1);
        var button = Game.World.Find<PlayerNameButtonController>()!;
        // Single demands that the name stays on one line; a name that wraps throws here. The 24
        // wide letters of the second case must be made to fit.
        var (face, letters) = (Ink.Of(button.Object.Rect), Ink.OfLines(button.playerName).Single());
        Assert.True(letters.Min.X > face.Min.X && letters.Max.X < face.Max.X);
        // The button may not grow out over the left edge of the screen.
        Assert.InRange(face.Min.X, 0, face.Max.X);
    }

    [Fact]
    public void NamesAreOnePlainLine()
    {
        var item = World.Current.Find<LeaderboardController>()!.leaderboardPlayerPrefab.Copy().Need<LeaderboardItemController>();
        // The line break and the sign that turns the writing direction each become a space, which
        // makes two. The tag stays as plain letters and has no effect.
        Assert.Equal("<b>Up  down", Show("<b>Up\n\u202Edown"));
        // Of 10,000 letters 40 are left.
        Assert.Equal(40, Show(new string('W', 10_000)).Length);
        Assert.False(item.txtPlayerName.Block.HasTags);

        string Show(string name)
        {
            item.Show(new LeaderboardPlayer { name = name }, 1);
            return item.txtPlayerName.Content;
        }
    }

    /// <summary>
    /// Needs the leaderboard to be the current scene, since the popup belongs to its controller.
    /// </summary>
    private static void Save(string name)
    {
        var popup = World.Current.Find<LeaderboardController>()!.playerNamePopup!;
        popup.Open();
        popup.nameField.Content = name;
        popup.SaveName();
    }
}
