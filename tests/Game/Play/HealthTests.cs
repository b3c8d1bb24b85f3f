using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public sealed class HealthTests
{
    [Theory]
    [InlineData(12, 5, 10, 10)]
    [InlineData(8.5f, 5, 10, 8)]
    [InlineData(10, 5, 10, 10)]
    [InlineData(3, 5, 0, 0)]
    [InlineData(3, 5, -1, -1)]
    [InlineData(29, -3, 10, 30)]
    public void HealthFallsToAFloorButIsNeverLiftedToIt(float health, float damage, int floor, float expected)
    {
        using var world = new World(new WorldOptions { FaultsThrow = true });
        var bar = new SceneObject("bar").Add<HealthBar>(b => b.currentHealth = health);
        var deaths = 0;
        bar.onDie += () => deaths++;
        bar.Decrease(damage, floor);
        Assert.Equal((expected, expected <= 0 ? 1 : 0), (bar.currentHealth, deaths));
    }

    [Fact]
    public void AStagesOwnHealthEndsThePlayAndComesBackWithARevival()
    {
        using var game = new GameDriver();
        LevelController.ins!.StartGame(GameDriver.Choose("quillop"));
        game.GoTo(SceneController.SCENE_GAME);
        var health = new SceneObject("second health").Add<PlayerHealth2>();
        game.Run(0.1);
        health.Change(-25);
        Assert.Equal(20, health.currentHealth);

        var play = GameController.THIS!;
        game.RunUntil(() => play.gameState == GameState.PLAYING);
        health.Change(-25);
        Assert.Equal((0, GameState.GAME_OVER), (health.currentHealth, play.gameState));
        play.Revival(halfHealth: false);
        Assert.Equal(20, health.currentHealth);
    }
}
