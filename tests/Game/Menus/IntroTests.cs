
/*
 * Checks which opening film the title shows at each start, and that the menu music keeps silent
 * meanwhile. The first test makes six starts with a new GameDriver each but one common folder,
 * through which the game remembers what has been seen. The second adds a content folder with a
 * film of its own and listens for its sound.
 */
namespace Quadrille.Tests.Game.Menus;

public sealed class IntroTests
{
    /// <summary>Each clip once, in order; a skipped one counts, one that can't be had or that nobody looked at is due again.</summary>
    [Fact]
    public void EveryStartShowsTheNextClipUntilAllHaveBeenSeen()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        var urls = new List<string?>();
        for (var start = 0; start < 6; start++)
        {
            using var game = new GameDriver(folder);
            game.GoTo(SceneController.SCENE_HOME);
            var intro = GameIntroController.ins!;
            // Only this start gets a list with a film that doesn't exist, hence the null in second
            // place.
            if (start == 1)
                intro.gameIntroDataConfig = new GameIntroDataConfig { listGameIntroData = [new GameIntroData { url = "films/lost" }] };
            game.Run(0.1);
            game.RunUntil(() => !SceneLoading.Instance.bg.IsActive);
            urls.Add(intro.isPlaying ? intro.currentIntro!.url : null);
            if (start == 0)
                intro.SkipGameIntro();
            // At start 2 the window is out of focus while the film runs. It ends, but doesn't
            // count, so start 3 shows "films/echo/film" again.
            game.World.Screen.SetFocus(start != 2, isHidden: false);
            Assert.Equal(intro.isPlaying, intro.gameIntroContainer.IsActive);
            Assert.Equal(!intro.isPlaying, AudioManager2.Instance.musicSource.IsPlaying);
            game.Run(8);
            Assert.False(intro.gameIntroContainer.IsActive);
            Assert.True(AudioManager2.Instance.musicSource.IsPlaying);
        }
        Directory.Delete(folder, recursive: true);
        Assert.Equal(["films/lanterns/film", null, "films/echo/film", "films/echo/film", "films/drum/film", null], urls);
    }

    [Fact]
    public void AClipBringsItsOwnSound()
    {
        var folder = Directory.CreateTempSubdirectory();
        File.WriteAllText(Path.Combine(folder.FullName, "sung.json"), """{ "picture": "films/lanterns/picture", "sound": "music/menu" }""");
        using var game = new GameDriver();
        game.World.Content.AddFolder(folder.FullName);
        game.GoTo(SceneController.SCENE_HOME);
        // The list is replaced before the game runs on, so that "sung" is the film that gets
        // loaded.
        GameIntroController.ins!.gameIntroDataConfig = new GameIntroDataConfig { listGameIntroData = [new GameIntroData { url = "sung" }] };
        game.RunUntil(static () => GameIntroController.ins.isPlaying);
        game.Run(1);
        Assert.Contains(game.World.Audio.Sounds, static sound => sound is { Clip.Name: "music/menu", Volume: > 0 });
        folder.Delete(recursive: true);
    }
}
