using Quadrille.Game.Core.Data;
using Quadrille.Game.Core.LanePlay;
using Quadrille.Game.Menus.Results;
using Quadrille.Game.Shell.Scenes;

namespace Quadrille.Tests.Game.Menus;

public sealed class StoryTests : IDisposable
{
    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void AWeekIsPlayedSongAfterSongAndOpensTheNext()
    {
        OpenStory();
        Assert.Equal(0, Level.currentWeek);
        var songs = Level.GetWeekSong(0);
        Assert.True(songs.Count > 1);
        game.Press("START");
        game.Press("START");
        foreach (var song in songs)
        {
            game.RunUntil(() => game.Scene == SceneController.SCENE_GAME && GameController.THIS != null);
            Assert.Same(song, Level.GetCurrentSong());
            PlayQuickly();
            game.Press("NEXT");
        }
        game.Run(0.1);
        Assert.True(PlayerProgressPrefs.IsWeekCompleted(GameMode.StoryMode, songs[0].weekId));
        Assert.False(Level.IsWeekUnlocked(GameMode.StoryMode, 1));
        var panel = game.World.Find<WeekClearUI>()!;
        game.RunUntil(() => panel.isInfoShown);
        Assert.True(panel.gUnlockWeek.IsActive);
        game.Press("NEXT");
        game.Press("NEXT");
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);

        Assert.True(Level.IsWeekUnlocked(GameMode.StoryMode, 1));
        Assert.False(Level.IsWeekUnlocked(GameMode.StoryMode, 2));
        Assert.Same(Level.GetWeekSong(1)[0], Level.GetCurrentSong());
        Assert.Empty(game.Errors);
    }

    /// <summary>Lets the game play a short piece of the present song.</summary>
    private void PlayQuickly()
    {
        Level.isBotPlay = true;
        Level.endTimeCustom = 8;
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME_RESULT && game.Shows("NEXT"), 200);
    }

    private void OpenStory()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        game.Press("STORY");
        game.Run(0.1);
    }
}
