using Quadrille.Game;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>All screens that a player comes by, in windows of all shapes, with the longest names and numbers that there are. What opens on them, the random player finds.</summary>
public sealed class LooksTests
{
    private const int MostCoins = 99_999;

    private static readonly (int Width, int Height)[] Windows = [(1080, 1920), (405, 720), (900, 2100), (1440, 1920)];

    private readonly HashSet<string> faults = [];

    [Fact]
    public void TextsCanBeReadOnEveryMenu()
    {
        using var game = new GameDriver { FrameSeconds = 1 / 30.0 };
        LevelController.UnlockWeek(LevelController.ins!.GetMaxWeek());
        PlayerProgressPrefs.SetCoins(MostCoins);
        var lists = Enum.GetValues<GameMode>().Select(static mode => mode.Record.ListScene).OfType<string>();
        foreach (var scene in lists.Append(SceneTable.First).Append(SceneController.SCENE_MODE_SELECT).Distinct().Where(game.World.Scenes.Has))
        {
            game.GoTo(scene);
            Look(game);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private void Look(GameDriver game)
    {
        var looks = new Looks(game.World, fault => faults.Add(fault));
        game.Run(1);
        foreach (var (width, height) in Windows)
        {
            game.World.Screen.Resize(width, height);
            game.Run(0.1);
            looks.Look();
            game.Run(0.1);
            looks.Look();
        }
    }
}
