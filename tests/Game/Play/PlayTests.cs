
/*
 * Lets the bot play songs up to their end and checks the accuracy, the way the end is reached and
 * that no stage stays in memory. PlayToTheEnd plays one song through to its result and hands back
 * only a weak reference to the stage.
 */
namespace Quadrille.Tests.Game.Play;

public sealed class PlayTests
{
    /// <summary>Every song is played to its end at every difficulty, in one run of the game as a player's evening would be.</summary>
    [Theory]
    [Trait("Category", "Slow")]
    [InlineData(GameMode.FreePlay, GameDifficulty.easy, GameDifficulty.normal, GameDifficulty.hard)]
    [InlineData(GameMode.FreePlayNoteUp, GameDifficulty.hard)]
    [InlineData(GameMode.FreePlayLandscape, GameDifficulty.hard)]
    public void TheBotPlaysAllSongsWithoutAMissAndLeavesNothingBehind(GameMode mode, params GameDifficulty[] difficulties)
    {
        // Coarse frames of 0.05 seconds keep the long run short.
        using var game = new GameDriver { FrameSeconds = 1 / 20.0 };
        var songs = LevelController.ins!.allSongs.Select(static song => song.id!).ToList();
        Assert.True(songs.Count >= 12);
        // Weak references, as ordinary ones would themselves keep the stages alive.
        var plays = new List<WeakReference>();
        foreach (var difficulty in difficulties)
        {
            foreach (var song in songs)
                plays.Add(PlayToTheEnd(game, mode, song, difficulty));
        }
        // The last play has to be left as well before the collection, or its stage would still be
        // in use.
        game.GoTo(SceneController.SCENE_HOME);
        game.Run(0.1);
        GC.Collect();
        Assert.DoesNotContain(plays, static play => play.IsAlive);
        Faults.None(game.Errors);
    }

    [Fact]
    public void ASongEndsEvenWhenItsLastMomentFallsIntoASlowFrame()
    {
        using var game = new GameDriver();
        LevelController.ins!.StartGame(GameDriver.Choose("quillop") with { IsBotPlay = true, StartTime = 69 });
        game.GoTo(SceneController.SCENE_GAME);
        var play = GameController.THIS!;
        game.RunUntil(() => play.isPlaying() && play.ChartTime > play.musicController.GetTotalTimePlay() - 0.2f);
        // From less than 0.2 seconds before the end, one frame of 0.5 leaps well past it, so the
        // end is never met exactly.
        game.World.Step(0.5);
        game.Run(0.1);
        Assert.Equal(GameState.PRE_GAME_OVER, play.gameState);
    }

    [Fact]
    public void APartOfASongFadesOutAtItsEnd()
    {
        using var game = new GameDriver { EndTime = 12 };
        var play = game.Play("quillop", isBot: true);
        var song = play.musicController.musicPlayer.GetMusicSource();
        game.RunUntil(() => song.Time > 10);
        // Read after second 10 as the full volume, and compared once the part has ended at 12.
        var full = song.Volume;
        game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER);
        Assert.InRange(song.Volume, 0, full / 10);
    }

    /// <returns>The stage that was played on.</returns>
    private static WeakReference PlayToTheEnd(GameDriver game, GameMode mode, string song, GameDifficulty difficulty)
    {
        var play = game.Play(song, mode, difficulty, isBot: true);
        game.RunUntil(() => play.gameState == GameState.PRE_GAME_OVER, limit: 150);
        var card = play.card;
        // Only notes with mustHitSection are the player's, and each must be a perfect hit.
        var notes = play.musicController.levelData.boxes.Count(static note => note.mustHitSection);
        Assert.True(play.GetAccuracy() == 100 && card.perfectCount == notes, $"{song}, {difficulty}: {play.GetAccuracy()} %, {card.perfectCount} of {notes} notes.");
        // Taken before the result replaces the play.
        var stage = new WeakReference(play.mapData);
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT);
        return stage;
    }
}
