namespace Quadrille.Tests.Game.Menus;

public sealed class BackKeyTests
{
    /// <summary>For whoever works on the game; the player never comes there.</summary>
    public static readonly string[] Workshops = ["Sampler", "Singers", "Widgets", "Motion", "Bounce", "SingerBench"];

    [Fact]
    public void TheBackKeyLeadsHomeFromEveryMenu()
    {
        using var game = new GameDriver();
        var lost = new List<string>();
        foreach (var scene in game.World.Scenes.Names.Except(Workshops).ToList())
        {
            game.World.Scenes.Load(scene);
            game.Run(2);
            // The results of some modes open only after a play.
            if (game.Scene == scene && SceneController.ins is { IsPlay: false } && !LeadsHome(game))
                lost.Add($"{scene} ends in {game.Scene}");
        }
        Faults.None(lost);
    }

    private static bool LeadsHome(GameDriver game)
    {
        for (var presses = 0; presses < 6 && game.Scene != SceneController.SCENE_HOME; presses++)
        {
            game.PressBack();
            game.Run(6);
        }
        return game.Scene == SceneController.SCENE_HOME;
    }
}
