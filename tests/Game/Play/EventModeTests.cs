/*
 * Enters and leaves events to see that weeks and scores are kept apart by event id, and plays a
 * stage that already lies in a scene beside a TestMap. Each test makes its own driver and reaches
 * the level through the static LevelController.ins, so the driver must exist first.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public sealed class EventModeTests
{
    [Fact]
    public void AnEventKeepsWeeksAndScoresOfItsOwn()
    {
        using var game = new GameDriver();
        var level = LevelController.ins!;
        var storySongs = level.listSong.Count;
        Enter("harvest");
        Assert.Equal((GameMode.EventMode, 0, 1), (level.gameMode, level.currentWeek, level.listSong.Count));
        LevelController.SetCurrentWeekUnlock(1);
        level.AddScore(500, PlayWorth.Everything);

        Enter("snow");
        Assert.Equal(0, level.currentWeek);
        // Both events contain the same song, so a score kept by song id alone would show 500 here.
        Assert.Equal(0, level.GetHighScore("quillop"));
        Enter("harvest");
        Assert.Equal(1, level.currentWeek);
        Assert.Equal(500, level.GetHighScore("quillop"));

        level.QuitEventMode();
        Assert.Equal((GameMode.StoryMode, LevelController.NoWeek, true), (level.gameMode, level.currentWeek, level.IsDefaultEventID));
        // The event's list has one song; at least two show that the story's list is back.
        Assert.InRange(level.listSong.Count, 2, storySongs);

        void Enter(string id)
        {
            // The data is made anew at each entry, so whatever is still known on coming back was
            // kept under the event's id and not in these objects.
            level.eventSongData = new SongData { listSong = [level.allSongs.Find(static song => song.id == "quillop")!], eventData = new EventData { eventId = id } };
            level.EnterEventMode();
        }
    }

    [Fact]
    public void AStageThatLiesInASceneWithTheHookIsPlayedAtOnceAndAgain()
    {
        using var game = new GameDriver();
        game.World.Scenes.Register("stage test", static () => new StageTestScene());
        game.World.Scenes.Load("stage test");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME && GameController.THIS?.isPlaying() == true);
        Assert.Equal(7, GameController.THIS!.mapData!.maxHealth);
        // The second play starts from the game scene without the test scene being loaded again,
        // and must still find the same stage.
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(() => GameController.THIS?.isPlaying() == true);
        Assert.Equal(7, GameController.THIS!.mapData!.maxHealth);
    }

    private sealed class StageTestScene : Scene
    {
        public override void Build()
        {
            // The unusual health of 7 is the mark by which the test recognises this stage.
            GameContent.MakeSilentStage(LevelController.ins!.allSongs[2])!.maxHealth = 7;
            new SceneObject("hook").Add<TestMap>();
        }
    }
}
