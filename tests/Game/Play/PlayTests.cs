using Quadrille.Engine;
using Quadrille.Game.Core.LanePlay;
using Quadrille.Game.Shell;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game.Play;

public class PlayTests
{
    [Theory]
    [InlineData("quillop")]
    public void TheBotPlaysASongWithoutAMiss(string songId)
    {
        var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, FaultsThrow = true });
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        var level = LevelController.ins!;
        level.isBotPlay = true;
        level.StartGame(GameMode.FreePlay, songId, false);
        world.Scenes.Load("Game");
        for (var frame = 0; frame < 60 * 130 && GameController.THIS?.gameState != GameState.PRE_GAME_OVER; frame++)
            world.Step(1 / 60.0);
        var play = GameController.THIS!;
        Assert.Equal(GameState.PRE_GAME_OVER, play.gameState);
        Assert.Equal(100, play.GetAccuracy());
        Assert.True(play.card.perfectCount > 50);
    }
}
