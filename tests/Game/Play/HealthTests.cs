/*
 * Checks how health is lost, bounded and given back, first on a bare HealthBar and then in whole
 * plays. The bare tests call the bar directly, while the others start a song through GameDriver
 * and wait for notes, time or a state before they look. Where the player's own misses would
 * disturb the figure, notDie is set before the play starts. The last test covers PlayerHealth2, a
 * separate health that can end the play by itself.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public sealed class HealthTests
{
    /// <summary>
    /// The floor stops a fall but never raises: 12 - 5 would be 7 and stops at 10, while 8.5 is
    /// already below 10 and ends at 8. A floor of 0 or -1 lets the bar run out, and onDie must then
    /// come exactly once. Negative damage heals, up to 30: 29 + 3 gives 30.
    /// </summary>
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

    /// <summary>On every stage. Who holds a lit star, or a toy gun, keeps all health.</summary>
    [Theory]
    [InlineData("quillop", GameMode.FreePlay, false, 10)]
    [InlineData("hush-hush-hum", GameMode.FreePlayNoteUp, false, 10)]
    [InlineData("dust-on-a-wing", GameMode.FreePlayLandscape, false, 10)]
    [InlineData("wind-up-moon", GameMode.FreePlay, false, 10)]
    [InlineData("seven-teeth", GameMode.FreePlay, false, 10)]
    [InlineData("escapement", GameMode.FreePlay, false, 10)]
    [InlineData("last-lamp-out", GameMode.FreePlay, false, 10)]
    [InlineData("faster-said-the-crow", GameMode.FreePlay, true, 15)]
    [InlineData("faster-said-the-crow", GameMode.FreePlayShottingGame, false, 15)]
    public void TheOpponentsNotesPullTheBarAndLeaveAThird(string song, GameMode mode, bool isStarLit, float expected)
    {
        using var game = new GameDriver();
        if (isStarLit)
            TakenBoosts.Add(BoostType.LuckyStar);
        // What the player misses meanwhile costs nothing.
        GameController.notDie = true;
        var play = game.Play(song, mode, GameDifficulty.normal);
        // Index 1 holds the star that was taken along, which has to be in TakenBoosts before the
        // play begins. It is lit by hand here, since no one presses its key.
        if (isStarLit)
            LuckyItemManager.ins!.luckyItemsController[1].AllLuckyItems.Single().OnActivate();
        var notes = 0;
        play.onTouchBox += note => notes += note is { isOpponent: true } ? 1 : 0;
        // Waits for the eleventh note of the opponent, and by then the bar must have come to rest
        // on its floor.
        game.RunUntil(() => notes > 10);
        Assert.Equal(expected, play.healthBar.currentHealth);
    }

    [Fact]
    public void NobodyDiesOfTheOpponentsNotes()
    {
        using var game = new GameDriver();
        GameController.notDie = true;
        var play = game.Play("quillop", difficulty: GameDifficulty.normal);
        // Half a point is far below the floor of the opponent's notes, so the slightest loss would
        // show in the final figure.
        play.healthBar.SetPlayerHealth(0.5f);
        game.RunUntil(() => play.musicController.GetCurrentTimePlay() > 10);
        Assert.Equal((true, 0.5f), (play.isPlaying(), play.healthBar.currentHealth));
    }

    [Fact]
    public void BothFacesOnTheBarSwellOnTheBeat()
    {
        using var game = new GameDriver();
        var bar = game.Play("quillop").healthBar;
        foreach (var face in new[] { bar.myIcon, bar.opIcon })
        {
            // Each face must grow past 1.05 and return to exactly 1, each within its limit, so a
            // face that stays large fails too.
            game.RunUntil(() => face.Transform.LocalScale.X > 1.05f, limit: 1);
            game.RunUntil(() => face.Transform.LocalScale.X == 1, limit: 1);
        }
    }

    [Fact]
    public void AStagesOwnHealthEndsThePlayAndComesBackWithARevival()
    {
        using var game = new GameDriver();
        LevelController.ins!.StartGame(GameDriver.Choose("quillop"));
        game.GoTo(SceneController.SCENE_GAME);
        var health = new SceneObject("second health").Add<PlayerHealth2>();
        // Gives the new component a moment in the running scene before its health is changed.
        game.Run(0.1);
        health.Change(-25);
        Assert.Equal(20, health.currentHealth);

        var play = GameController.THIS!;
        game.RunUntil(() => play.gameState == GameState.PLAYING);
        // 20 - 25 would be -5, but health stops at 0. No frame is run before the check, so the
        // game must be over within the same call.
        health.Change(-25);
        Assert.Equal((0, GameState.GAME_OVER), (health.currentHealth, play.gameState));
        play.Revival(halfHealth: false);
        Assert.Equal(20, health.currentHealth);
    }
}
