/*
 * Walks from a locked mode to an opened one, into a song and back to the list, for two modes. The
 * same stall is pressed twice: first it must only show its promise and the condition, then, with
 * the week unlocked, it must lead to the mode's list.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Modes;

public sealed class ModeOpeningTests
{
    [Theory]
    [InlineData("BOUNCE", GameMode.BounderFreePlay, "A ball that hops to the song")]
    [InlineData("SHOOTING", GameMode.FreePlayShottingGame, "Hit the notes at the range")]
    public void AModeOpensWithTheSecondWeekAndLeadsToASongAndBack(string stall, GameMode mode, string promise)
    {
        using var game = new GameDriver();
        PlayerProgressPrefs.isLoginBonusShown = true;
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press(stall);
        game.Run(0.5);
        // The press was refused, so the scene is still the same.
        Assert.Equal(SceneController.SCENE_MODE_SELECT, game.Scene);
        Assert.Contains($"{promise}.\nClear Corvo's week in STORY to open it.", game.World.FindAll<Text>().Select(static text => text.Content));

        // Weeks count from zero, so 1 is the second.
        PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryMode, "moth", 1);
        // Leaving and coming back makes the screen meet the new progress.
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press(stall);
        game.RunUntil(() => game.Scene == mode.Record.ListScene);
        game.Run(1);
        game.World.Find<SongUI>()!.Play();
        var play = game.AwaitPlay();
        Assert.Equal((mode.Record.GameScene, mode), (game.Scene, LevelController.ins!.gameMode));
        play.GoToHome();
        game.RunUntil(() => game.Scene == mode.Record.ListScene);
        Faults.None(game.Errors);
    }
}
