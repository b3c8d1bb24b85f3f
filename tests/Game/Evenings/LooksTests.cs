/*
 * Brings up menus, result scenes and the leaderboard with extreme values and fails with the list
 * of faults seen there. Each test prepares a game, goes to a scene and hands it to Look, which
 * takes the window through four shapes and the lists to both ends, while a Looks reports into the
 * shared set. The assertion comes after the last scene, so that one run names the faults of all of
 * them.
 */
using System.Numerics;
using System.Text;
using Quadrille.Engine;
using Quadrille.Game;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>All screens that a player comes by, in windows of all shapes, with the longest names and numbers that there are. What opens on them, the random player finds.</summary>
public sealed class LooksTests
{
    private const int MostCoins = 99_999;
    private const string LongestName = "Maximiliana von Quendorf";

    /// <summary>
    /// In pixels: 9:16 large and small, then a narrower 3:7 and a wider 3:4.
    /// </summary>
    private static readonly (int Width, int Height)[] Windows = [(1080, 1920), (405, 720), (900, 2100), (1440, 1920)];

    /// <summary>
    /// A set, because the same fault turns up in several windows and should be listed once. xUnit
    /// makes a new instance for each test case, so it starts empty.
    /// </summary>
    private readonly HashSet<string> faults = [];

    [Fact]
    public void TextsCanBeReadOnEveryMenu()
    {
        using var game = new GameDriver { FrameSeconds = 1 / 30.0 };
        LevelController.UnlockWeek(LevelController.ins!.GetMaxWeek());
        PlayerProgressPrefs.SetCoins(MostCoins);
        // Modes without a list scene give null here, which OfType drops.
        var lists = Enum.GetValues<GameMode>().Select(static mode => mode.Record.ListScene).OfType<string>();
        var events = EventCatalogue.All.Select(static plan => plan.Id);
        foreach (var scene in lists.Concat(events).Append(SceneTable.First).Append(SceneController.SCENE_MODE_SELECT).Distinct().Where(game.World.Scenes.Has))
        {
            game.GoTo(scene);
            Look(game);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Theory]
    [InlineData(MatchOutcome.WIN)]
    [InlineData(MatchOutcome.LOSE)]
    public void TextsCanBeReadOnEveryResult(MatchOutcome outcome)
    {
        using var game = new GameDriver { FrameSeconds = 1 / 30.0 };
        // Name and singer count together: 20 and 15 letters win over 30 and 1.
        var song = LevelController.ins!.allSongs.MaxBy(static song => song.songName!.Length + song.singer!.Length)!;
        foreach (var mode in Enum.GetValues<GameMode>().Where(mode => mode.Record.ResultScene is { } scene && game.World.Scenes.Has(scene)))
        {
            // The play is started first, then its results are written, and only then is the scene
            // opened, so that it finds them.
            LevelController.ins.StartGame(new PlayChoice(song) { Mode = mode, Difficulty = GameDifficulty.normal });
            LevelController.ins.currentScore = 99_999;
            var play = DataTransaction.Instance!;
            (play.gameResult, play.gameAccuracy, play.topPercent, play.coinBonus, play.totalDisk) = (outcome, 99.99f, 10, outcome == MatchOutcome.WIN ? 999 : 0, 999);
            (play.perfectCount, play.goodCount, play.coolCount, play.badCount, play.missCount) = (999, 999, 999, 999, 999);
            play.matchRecorder = new MatchRecorder { worth = PlayWorth.Skill };
            game.GoTo(mode.Record.ResultScene!);
            game.Run(6);
            Look(game);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void TextsCanBeReadOnTheBoard()
    {
        using var online = new OnlineGame();
        online.Server.Spoils = _ => Encoding.UTF8.GetBytes($$"""{"topPlayers":[{"name":"{{LongestName}}","score":9999999}]}""");
        RepositoryHub.Instance.PlayerInfoRepository.SetPlayerName(LongestName);
        LeaderboardController.gameMode = GameMode.FreePlay;
        online.Game.GoTo(SceneController.SCENE_LEADERBOARD);
        // The list has no source until the server's answer has been taken in; an earlier look
        // would miss the long name.
        online.Await(static () => World.Current.Find<LeaderboardController>()!.list.Source != null);
        Look(online.Game);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>At both ends of each list: in between, things pass by.</summary>
    private void Look(GameDriver game)
    {
        var looks = new Looks(game.World, fault => faults.Add(fault));
        game.Run(1);
        foreach (var (width, height) in Windows)
        {
            game.World.Screen.Resize(width, height);
            foreach (var end in (Vector2[])[Vector2.One, Vector2.Zero])
            {
                // Set again after each resize, on lists found afresh.
                game.World.FindAll<ScrollView>().ForEach(list => list.NormalizedPosition = end);
                game.Run(0.1);
                // Two looks, 0.1 apart, at two ends in four windows make 16 looks for a scene.
                looks.Look();
                game.Run(0.1);
                looks.Look();
            }
        }
    }
}
