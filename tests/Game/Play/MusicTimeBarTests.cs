
/*
 * Plays only the stretch from second 30 to 50 and checks that the bar measures progress and time
 * left against those 20 seconds, not the whole song.
 */
namespace Quadrille.Tests.Game.Play;

public class MusicTimeBarTests
{
    [Fact]
    public void TheBarFollowsTheRangeThatIsPlayed()
    {
        using var game = new GameDriver();
        LevelController.ins!.StartGame(GameDriver.Choose("quillop") with { IsBotPlay = true, StartTime = 30, EndTime = 50 });
        game.GoTo("Game");
        game.RunUntil(() => GameController.THIS!.gameUI.gStartGameCountDown.IsActive);
        var world = game.World;
        var bar = world.Find<MusicTimeBar>()!;
        Assert.Equal((0, CommonUtil.FormatDuration(20)), (bar.sliderTime.Value, bar.txtTimeLeft.Content));
        game.RunUntil(() => GameController.THIS!.musicController.GetCurrentTimePlay() > 30);
        var music = GameController.THIS!.musicController;
        // Lands on second 35.2: 5.2 of 20 are played, and the 14.8 left are shown as 15.
        world.Step(35.2 - music.GetCurrentTimePlay());
        Assert.Equal(5.2f / 20, bar.sliderTime.Value, 0.001f);
        Assert.Equal(CommonUtil.FormatDuration(15), bar.txtTimeLeft.Content);
        // The skip takes about ten seconds off, from 15 left to 5.
        bar.OnBtnSkipTimeClick();
        world.Step(0.1);
        Assert.Equal(CommonUtil.FormatDuration(5), bar.txtTimeLeft.Content);
    }
}
