
namespace Quadrille.Tests.Game.Play;

/// <summary>What a player does counts the same on every computer.</summary>
public sealed class FairnessTests
{
    private const string SongThatChangesSpeed = "faster-said-the-crow";

    [Fact]
    [Trait("Category", "Slow")]
    public void TheSameFingersGiveTheSameResultAtEveryFrameRate()
    {
        var expected = Play(60, longFrames: false);
        Assert.Contains("revived", expected);
        foreach (var (rate, longFrames) in new[] { (30, false), (144, false), (240, false), (60, true), (144, true) })
            Assert.Equal(expected, Play(rate, longFrames));
    }

    [Theory]
    [InlineData(30, GameMode.FreePlay)]
    [InlineData(144, GameMode.FreePlay)]
    [InlineData(30, GameMode.FreePlayNoteUp)]
    [InlineData(144, GameMode.FreePlayLandscape)]
    public void NotesMeetTheLineWhenTheyAreDueWhateverTheWindowDoes(int framesPerSecond, GameMode mode)
    {
        using var game = new GameDriver();
        LevelController.ins!.StartGame(mode, "quillop", isTryWeek: false);
        game.GoTo(LevelController.GetSceneGameName());
        game.RunUntil(() => GameController.THIS!.isPlaying());
        var play = GameController.THIS!;
        var notes = new List<BoxBase>();
        var seen = 0;
        for (var frame = 0; frame < 20 * framesPerSecond && play.isPlaying(); frame++)
        {
            if (frame == 8 * framesPerSecond)
                game.World.Screen.Resize(400, 933);
            game.World.Step(1.0 / framesPerSecond);
            notes.Clear();
            game.World.FindAll(notes);
            foreach (var note in notes.Where(static note => note is { isTouched: false, isPassedBottom: false }))
            {
                seen++;
                var due = note.noteStartTime + GameConstants.DTPMUSIC + GameConstants.DTCDEF;
                var expected = (due - play.musicController.GetChartTime()) * play.boxSpeed;
                Assert.InRange(note.WayLeft - expected, -play.boxSpeed / framesPerSecond, play.boxSpeed / framesPerSecond);
            }
        }
        Assert.True(seen > 1000);
    }

    private static string Play(int framesPerSecond, bool longFrames)
    {
        using var game = new GameDriver();
        var level = LevelController.ins!;
        level.gameDifficultMode = GameDifficulty.hard;
        level.StartGame(GameMode.FreePlay, SongThatChangesSpeed, isTryWeek: false);
        game.GoTo(SceneController.SCENE_GAME);
        game.RunUntil(() => GameController.THIS!.isPlaying());

        var play = GameController.THIS!;
        var player = new ScriptedPlayer(game.World, play, forget: (28, 60));
        var log = new List<string>();
        var isPaused = false;
        for (var frame = 0; play.gameState != GameState.PRE_GAME_OVER && frame < 200 * framesPerSecond; frame++)
        {
            var seconds = longFrames && frame % 101 == 100 ? 0.2 : 1.0 / framesPerSecond;
            if (play.isPlaying())
                player.Feed(seconds);
            game.World.Step(seconds);
            if (play.gameState == GameState.GAME_OVER)
            {
                log.Add($"lost at {play.ChartTime:F3}, score {play.score}");
                game.Run(5);
                play.Revival(halfHealth: false);
                log.Add("revived");
                game.RunUntil(play.isPlaying);
            }
            if (!isPaused && play.ChartTime > 20)
            {
                isPaused = true;
                play.PauseGame();
                game.Run(1.234);
                play.ResumeGame();
                game.RunUntil(play.isPlaying);
            }
        }
        var card = play.card;
        log.Add($"{card.perfectCount} perfect, {card.goodCount} good, {card.coolCount} cool, {card.badCount} bad, {card.missCount} missed, "
            + $"score {play.score}, combo {card.combo}, health {play.healthBar.currentHealth}");
        return string.Join("; ", log);
    }
}
