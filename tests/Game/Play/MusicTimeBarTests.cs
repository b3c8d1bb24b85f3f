using Quadrille.Engine;
using Quadrille.Game.Core.LanePlay;
using Quadrille.Game.Play.Hud;
using Quadrille.Game.Shell;
using Quadrille.Game.Shell.Utilities;
using Quadrille.Tests.Content;

namespace Quadrille.Tests.Game.Play;

public class MusicTimeBarTests
{
    [Fact]
    public void TheBarFollowsTheRangeThatIsPlayed()
    {
        var world = new World(new WorldOptions { ContentFolder = ContentFolder.Path, FaultsThrow = true });
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        var level = LevelController.ins!;
        level.isBotPlay = true;
        level.StartGame(GameMode.FreePlay, "quillop", false);
        (level.startTimeCustom, level.endTimeCustom) = (30, 50);
        world.Scenes.Load("Game");
        SpinWait.SpinUntil(() =>
        {
            world.Step(1 / 60.0);
            return GameController.THIS?.musicController is { } clock && clock.GetCurrentTimePlay() > 30;
        });
        var bar = world.Find<MusicTimeBar>()!;
        var music = GameController.THIS!.musicController;
        world.Step(35.2 - music.GetCurrentTimePlay());
        Assert.Equal(5.2f / 20, bar.sliderTime.Value, 0.001f);
        Assert.Equal(CommonUtil.FormatDuration(15), bar.txtTimeLeft.Content);
        bar.OnBtnSkipTimeClick();
        world.Step(0.1);
        Assert.Equal(CommonUtil.FormatDuration(5), bar.txtTimeLeft.Content);
    }
}
