/*
 * Walks through the menus of the bounder mode as a player would: a press while it is locked, the
 * unlock, the song list, a song and the way home. One GameDriver carries the whole walk, so later
 * steps rest on the progress set earlier.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Modes.Bounder;

public sealed class BounderMenuTests
{
    [Fact]
    public void TheModeOpensWithTheSecondWeekAndLeadsToASongAndBack()
    {
        using var game = new GameDriver();
        PlayerProgressPrefs.isLoginBonusShown = true;
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("BOUNCE");
        game.Run(0.5);
        // Half a second after the press the scene is unchanged, and the text names what has to be
        // cleared.
        Assert.Equal(SceneController.SCENE_MODE_SELECT, game.Scene);
        var texts = new List<Text>();
        game.World.FindAll(texts);
        Assert.Contains(
            "Clear Corvo in STORY MODE to unlock.\n----------------\n<color=#1AA200>Hop the ball follow the music.</color>", texts.Select(static text => text.Content));

        PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryMode, "moth", 1);
        // The week was unlocked while the menu stood open, so the scene is left and entered again
        // before the next press.
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("BOUNCE");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT_BOUNDER);
        game.Run(1);
        game.World.Find<SongUI>()!.Play();
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_BOUNDER && GameController.THIS!.isPlaying());
        Assert.Equal(GameMode.BounderFreePlay, LevelController.ins!.gameMode);
        GameController.THIS!.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT_BOUNDER);
        Assert.Empty(game.Errors);
    }
}
