/*
 * Loads the stage of one song as a scene of its own, after the test has damaged or altered its
 * MapData, and lets a bot play it through TestMap. PlayOn registers the scene with the change,
 * which runs inside StageScene.Build and so again whenever the scene is built. The tests then step
 * the game until it plays or offers the way home, and check the errors, the speed or the music.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

/// <summary>Stages are made by hand: a slip in one must neither spoil its song nor hold the player.</summary>
public sealed class BrokenStageTests : IDisposable
{
    private readonly GameDriver game = new();

    private static GameController Play => GameController.THIS!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void PartsThatLackWhatAPlayNeedsMakeWayForItsOwn()
    {
        PlayOn(static stage =>
        {
            // One object without components takes the place of many parts, so whatever the game
            // looks for on it is missing.
            var empty = new SceneObject("empty", stage.Object);
            (stage.tapArea, stage.perfectArea, stage.tapEffect) = (empty, empty, empty);
            (stage.shortNote, stage.longNote, stage.healthBarCustom, stage.timeBarCustom) = (empty, empty, empty, empty);
            stage.noteMappingData = new NoteMappingData
            {
                listNotePrefab = [new NoteMappingPrefab { id = NoteMappingData.ID_FOR_ALL_NOTE, prefab = empty, prefabLong = empty }],
            };
            stage.listStartAnimation = [null!];
            // The score text is broken in another way: the component exists, but nothing in it has
            // been set.
            stage.textScoreBonusEffect = empty.Add<TextScoreBonusEffect>();
        });
        // More than ten perfect hits show that notes still appear and can be hit on the broken
        // stage.
        game.RunUntil(static () => GameController.THIS?.card.perfectCount > 10, limit: 60);
        // The number is exact, so a slip that is no longer told fails the test, and so does one
        // that is told repeatedly.
        Assert.Equal(7, game.Errors.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStageThatCannotBeSetUpIsToldAndLeadsBack(bool isSeenBefore)
    {
        PlayOn(stage =>
        {
            // Two different places of the set-up are made to fail: a missing list of note prefabs,
            // or a list of players with an empty entry.
            if (isSeenBefore)
                stage.noteMappingData = new NoteMappingData { listNotePrefab = null! };
            else
                stage.myPlayers = [null!];
        });
        game.RunUntil(() => game.Shows("HOME"));
        // Five more seconds give the song time to start behind the message, which it must not do.
        game.Run(5);
        Assert.False(Play.isPlaying());
        game.Press("HOME");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
    }

    [Fact]
    public void WhoeverLeavesAtAnotherSpeedGoesOnAtTheUsualOne()
    {
        PlayOn(static _ => { });
        game.RunUntil(static () => GameController.THIS is { gameState: GameState.PLAYING });
        // Neither change of speed is taken back by the test, so the scale of 1 at the end has to
        // come from leaving the scene.
        Play.changeGameSpeed(1.5f);
        Play.SetSlowMotionInTime(60);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        Assert.Equal(1, game.World.Clock.Scale);
    }

    [Fact]
    public void AStageThatIsTriedOutHasItsMusicEachTime()
    {
        var tune = game.World.Content.GetClip("music/menu");
        // The stage loses its own music, so the clip that is heard can only be the one handed to
        // TestMap.
        PlayOn(static stage => stage.musicInst = null, tune);
        for (var play = 0; play < 2; play++)
        {
            var last = GameController.THIS;
            last?.ReplayLevel();
            // In the first round last is null and nothing is replayed. In the second the old
            // controller may still be PLAYING for a moment, so the wait is for a different one.
            game.RunUntil(() => GameController.THIS is { gameState: GameState.PLAYING } present && present != last);
            Assert.Same(tune, Play.musicController.musicPlayer.GetMusicSource().Clip);
        }
        Faults.None(game.Errors);
    }

    private void PlayOn(Action<MapData> change, AudioClip? tune = null)
    {
        game.World.Scenes.Register("stage", () => new StageScene(change, tune));
        game.World.Scenes.Load("stage");
    }

    /// <summary>The stage of a song, changed by hand, which is played at once.</summary>
    private sealed class StageScene(Action<MapData> change, AudioClip? tune) : Scene
    {
        /// <summary>
        /// The change is made before TestMap joins the scene, so the play finds the stage already
        /// altered.
        /// </summary>
        public override void Build()
        {
            var stage = GameContent.MakeStage(LevelController.ins!.GetSong("quillop")!)!;
            stage.Object.Name = "quillop";
            change(stage);
            new SceneObject("test").Add<TestMap>(test => (test.testMapInst, test.isBotPlay) = (tune, true));
        }
    }
}
