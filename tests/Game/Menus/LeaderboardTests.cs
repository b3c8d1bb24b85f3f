using System.Diagnostics;
using Quadrille.Engine;
using Quadrille.Fairground;

namespace Quadrille.Tests.Game.Menus;

/// <summary>The board of free play is crowded: a thousand players, of whom two at a time have the same score.</summary>
public sealed class LeaderboardTests : IDisposable
{
    private readonly FairServer server = new();
    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-fair-").FullName;
    private readonly GameDriver game;

    public LeaderboardTests()
    {
        DataFolder.Prepare(folder, server.Address);
        game = new GameDriver(folder);
        game.Run(0.5);
        RepositoryHub.Instance.PlayerInfoRepository.SetPlayerName("Zoe");
        LeaderboardController.gameMode = GameMode.FreePlay;
        game.GoTo(SceneController.SCENE_LEADERBOARD);
    }

    private static RecyclingList List => World.Current.Find<LeaderboardController>()!.list;

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void AThousandPlayersOpenAtOnceInTheOrderOfTheServer()
    {
        for (var watch = Stopwatch.StartNew(); List.Source == null; game.Run(1 / 60.0))
            Assert.True(watch.Elapsed.TotalSeconds < 20, "The board never came.");
        var players = LeaderboardService.Instance.GetGameModeLeaderboard(GameMode.FreePlay).Players;
        Assert.Equal(1000, players.Length);
        var guests = players.Where(static player => player.name.StartsWith("Guest", StringComparison.Ordinal)).Select(static player => int.Parse(player.name[6..], null)).ToArray();
        Assert.Equal(guests.Order(), guests);
        Effort.AssertBelow(seconds: 0.1, () =>
        {
            game.GoTo(SceneController.SCENE_LEADERBOARD);
            game.Run(1 / 30.0);
            Assert.NotNull(List.Source);
        });
        Assert.InRange(List.ContentRect.Object.Children.Count, 5, 30);
    }

    [Fact]
    public void NamesAreOnePlainLine()
    {
        var item = World.Current.Find<LeaderboardController>()!.leaderboardPlayerPrefab.Copy().Need<LeaderboardItemController>();
        Assert.Equal("<b>Up  down", Show("<b>Up\n\u202Edown"));
        Assert.Equal(40, Show(new string('W', 10_000)).Length);
        Assert.False(item.txtPlayerName.Block.HasTags);

        string Show(string name)
        {
            item.Show(new LeaderboardPlayer { name = name }, 1);
            return item.txtPlayerName.Content;
        }
    }
}
