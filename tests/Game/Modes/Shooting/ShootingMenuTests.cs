/*
 * Walks through the menus as a player would: the shooting mode is first locked and answers with a
 * hint, then opens once its week is unlocked, starts a song and returns to its own song list.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Modes.Shooting;

public sealed class ShootingMenuTests
{
    [Fact]
    public void TheModeOpensWithTheSecondWeekAndLeadsToASongAndBack()
    {
        using var game = new GameDriver();
        PlayerProgressPrefs.isLoginBonusShown = true;
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("SHOOTING");
        game.Run(0.5);
        var texts = new List<Text>();
        game.World.FindAll(texts);
        // The press on the locked mode has left this text on the screen.
        Assert.Contains(
            "Clear Corvo in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hold and drag the Gun follow the rhythm (music)</color>",
            texts.Select(static text => text.Content));

        PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryMode, "moth", 1);
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        // The detour over another scene loads the mode selection anew, with the week now unlocked.
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("SHOOTING");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME);
        game.Run(1);
        game.World.Find<SongUI>()!.Play();
        // The scene alone isn't enough: the play has to be running before it is left.
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_SHOTTING_GAME && GameController.THIS!.isPlaying());
        Assert.Equal(GameMode.FreePlayShottingGame, LevelController.ins!.gameMode);
        GameController.THIS!.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME);
        Assert.Empty(game.Errors);
    }
}
