/*
 * Collects what the game writes to its log and compares the analytics lines with those expected of
 * a mode. The first test unlocks a song through a break and then plays it, checking each step's
 * lines; the second loses a dish's song and expects no song line at all.
 */
using Quadrille.Game.Modes.Meal;

namespace Quadrille.Tests.Game.Modes;

/// <summary>What whoever runs the game learns of the songs of each mode.</summary>
public sealed class ReportTests
{
    /// <summary>Reports know some modes in a spelling of their own.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, "FreePlay", "song_index_")]
    [InlineData(GameMode.BounderFreePlay, "BounderFreePlay", "bounder_song_index_")]
    [InlineData(GameMode.FreePlayShottingGame, "ShottingGameFreePlay", "shooting_song_index_")]
    [InlineData(GameMode.TwoDuelist, "TwoDuelistFreePlay", "2duelist_song_index_")]
    [InlineData(GameMode.CharacterTestV2, "ShottingGameFreePlay", "song_index_")]
    public void ABreakForASongAndItsWholePlayAreCountedForTheirMode(GameMode mode, string nameOfBreaks, string nameOfPlays)
    {
        using var game = new GameDriver();
        var told = new List<string>();
        game.World.Log.Written += (_, text) => told.Add(text);
        GameConstants.NATUSONG.Set(1);
        game.GoTo(mode.Record.ListScene!);
        game.Run(0.5);
        var row = game.World.Find<SongUI>()!;
        var wanted = row.song!;
        row.viewAdsToUnlock();
        // The wait is the check: it ends only when exactly this line has been logged.
        game.RunUntil(() => told.Contains($"Analytics: event {nameOfBreaks}:WatchAds:{wanted.id}"));

        // Emptied so that the lines of the unlocking don't mix with those of the play.
        told.Clear();
        game.Play(wanted.id, mode).EndSong();
        game.RunUntil(() => game.Scene == mode.Record.ResultScene);
        var name = nameOfPlays + LevelController.ins!.currentSongId;
        // Exactly one start and one completion, in this order. "song_index_" is also part of the
        // longer names, so a line under another mode's prefix would be caught in the plain cases.
        Assert.Equal(["Start " + name, $"Complete {name} {DataTransaction.Instance!.matchRecorder!.score}"],
            told.FindAll(text => text.Contains(nameOfPlays, StringComparison.Ordinal)).Select(static text => text.Replace("Analytics: ", "")));
    }

    /// <summary>The song that leads to the table isn't played, and what lies under the lids is left to chance.</summary>
    [Fact]
    public void AMealReportsNoSongs()
    {
        using var game = new GameDriver();
        var told = new List<string>();
        game.World.Log.Written += (_, text) => told.Add(text);
        LevelController.ins!.StartGame(GameDriver.Choose("quillop", GameMode.Food));
        game.GoTo(SceneController.SCENE_GAME_FOOD);
        var meal = (FoodGameController)GameController.THIS!;
        game.RunUntil(() => meal.isAnimationDone);
        meal.disks[0].OnClick();
        game.RunUntil(meal.isPlaying);
        // Far more than the strength can hold, so the song is lost at once.
        meal.healthBar.Decrease(1000);
        game.RunUntil(() => meal.gameState == GameState.GAME_OVER);
        // Gives lines that come after the loss time to arrive.
        game.Run(1);
        // The names of plays in the other test all end in this, so it covers each mode's spelling.
        Assert.DoesNotContain(told, static text => text.Contains("song_index_", StringComparison.Ordinal));
    }
}
