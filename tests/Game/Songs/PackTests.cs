/*
 * Plays songs, weeks and singers whose files lie in packs outside the build. A test writes small
 * JSON files into a temporary folder, mounts it as content under "packs/", and sets the switches
 * of LocalPacks to make a download fail or wait for Wi-Fi. It then drives the menus through
 * GameDriver until a scene, a toast or a running song shows the outcome. AddPack does the writing
 * and mounting for songs; the singer's test does it by hand.
 */
using Quadrille.Engine;
using Quadrille.Game;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game.Songs;

public sealed class PackTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-pack-").FullName;
    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    private LocalPacks Packs => (LocalPacks)game.World.Services.Packs;

    public void Dispose()
    {
        // The game goes first, as its content may still read from the folder.
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A song whose stage lies in a pack is played on it; without the pack the player is told and led back.</summary>
    [Theory]
    [InlineData("there", SceneController.SCENE_GAME)]
    [InlineData("missing", SceneController.SCENE_HOME)]
    [InlineData("broken off", SceneController.SCENE_HOME)]
    [InlineData("refused", SceneController.SCENE_HOME)]
    [InlineData("allowed", SceneController.SCENE_GAME)]
    public void ASongWaitsForItsPack(string pack, string goal)
    {
        var song = Level.GetSong("wind-up-moon")!;
        // Only a song outside the build needs its pack. The switches below then tell the cases
        // apart: "refused" and "allowed" both wait for Wi-Fi, but only "refused" turns mobile data
        // down.
        song.isIncludeInBuild = false;
        if (pack != "missing")
            AddPack(song, "songs/wind-up-moon/stage.json", """{ "name": "packed", "template": "stages/clockwork/stage" }""");
        (Packs.Fails, Packs.WaitsForWiFi, Packs.AcceptsMobileData) = (pack == "broken off", pack is "refused" or "allowed", pack != "refused");
        // A pack that will break off or be refused still counts here; only the missing one keeps
        // the song out of the list.
        Assert.Equal(pack != "missing", Level.songData.listSongOffline.Contains(song));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        SceneController.ins!.EnterGame(new PlayChoice(song));
        game.RunUntil(() => game.Scene == goal);
        // Reaching the scene is not enough: at home the player must also be told by a toast, and
        // in the game the song must really start.
        game.RunUntil(() => goal == SceneController.SCENE_HOME ? game.World.Find<Toast>() != null : GameController.THIS!.isPlaying());
        // The name "packed" stands only in the pack's stage.json, so it proves that the stage came
        // from there and not straight from its template.
        if (goal == SceneController.SCENE_GAME)
            Assert.Equal("packed", GameController.THIS!.mapData!.Object.Name);
        Faults.None(game.Errors);
    }

    /// <summary>Where nobody chooses the song, only one that is there is drawn.</summary>
    [Theory]
    [InlineData(GameMode.Food)]
    [InlineData(GameMode.FreePlay)]
    public void NoDrawnSongLacksItsPack(GameMode mode)
    {
        // All songs but the first are moved to a week without a pack. Drawing one of them would
        // keep the game scene from being reached, and the wait below would fail.
        foreach (var song in Level.allSongs.Skip(1))
            (song.weekId, song.isIncludeInBuild) = ("nowhere", false);
        if (mode == GameMode.Food)
        {
            game.GoTo(SceneController.SCENE_MODE_SELECT);
            game.World.Find<ModeSelectController>()!.OnClickFoodMode();
        }
        else
        {
            // Own music has to be a real file with strokes to find: 40 seconds with one every half
            // second.
            var file = Path.Combine(folder, "strokes.wav");
            File.WriteAllBytes(file, OnsetFinderTests.MakeStrokes(seconds: 40, gap: 0.5, hum: 0));
            GameSetup.StartOwnMusic(file);
            game.RunUntil(() => game.Shows("PLAY"));
            game.Press("PLAY");
        }
        game.RunUntil(() => game.Scene == mode.Record.GameScene);
        Faults.None(game.Errors);
    }

    /// <summary>Nobody sits out a break for songs that don't come.</summary>
    [Fact]
    public void AWeekIsTriedOnceItsPackIsThere()
    {
        var song = Level.GetSong("wind-up-moon")!;
        song.isIncludeInBuild = false;
        AddPack(song, "songs/wind-up-moon/stage.json", """{ "template": "stages/clockwork/stage" }""");
        // Counts the breaks that begin, to show when the player is made to watch one.
        var breaks = 0;
        ((LocalAds)game.World.Services.Ads).BreakStarted += _ => breaks++;
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        var fair = game.World.Find<ModeSelectController>()!;
        fair.OnClickStoryMode();
        game.Run(0.1);
        Level.currentWeek = song.week;
        Packs.Fails = true;
        fair.OnClickTryWeekWithAds();
        game.RunUntil(() => game.World.Find<Toast>() != null);
        // After the failed download no break has run and no mode is chosen, so the same button can
        // be pressed again.
        Assert.Equal((0, false), (breaks, fair.isModeChosen));
        // The pack now arrives, and the second try costs exactly one break.
        Packs.Fails = false;
        fair.OnClickTryWeekWithAds();
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
        Assert.Equal((1, true), (breaks, Level.IsTryWeek));
    }

    [Fact]
    public void ASingerComesOutOfItsPackWhileThatIsSwitchedOn()
    {
        game.World.Content.AddFolder(folder, "packs/guest");
        File.WriteAllText(Path.Combine(folder, "guest.json"), """{ "name": "guest", "template": "characters/bf-kite/character" }""");
        var resource = new CharacterResource { id = "guest", assetBundleFilePath = "guest", templateFolder = "characters" };
        var found = new List<string>();
        // Off comes first, so a singer already loaded by the other round can't answer for it.
        foreach (var isOn in new[] { 0, 1 })
        {
            GameConstants.EGABL.Set(isOn);
            // One of the two callbacks adds to the list: the singer's name or "none". The order in
            // the list is therefore the order of the rounds.
            resource.Load(GameStatic.ins!, singer => found.Add(singer.Object.Name), () => found.Add("none"));
            game.Run(1);
        }
        Assert.Equal(["none", "guest"], found);
    }

    /// <summary>Each place takes over in its order, also when the song jumps past its moment, and whoever was chosen sings in all of them.</summary>
    [Fact]
    public void ASongTravelsFromPlaceToPlaceWithItsSingers()
    {
        game.World.Store.SetString("InUseCharacter", "bf-corn");
        // The second play shows that the song starts at its first place again and that the chosen
        // singer is kept.
        for (var play = 0; play < 2; play++)
        {
            Level.StartGame(new PlayChoice(Level.GetSong("wind-up-moon")!) { IsBotPlay = true });
            game.GoTo(SceneController.SCENE_GAME);
            game.RunUntil(static () => GameController.THIS?.isPlaying() == true);
            Assert.Equal(("moth", "characters/bf-corn/sheet#icon"), Look());
            // The jump lands beyond the moment of the change, so the new place can't rely on that
            // moment being played through.
            GameController.THIS!.SkipTime(54);
            game.Run(2);
            Assert.Equal(("lantern-yard", "characters/bf-corn/sheet#icon"), Look());
        }
        Faults.None(game.Errors);

        static (string Place, string Singer) Look()
        {
            var stage = GameController.THIS!.mapData!;
            // Single fails on none as well as on two, so the old place must be switched off when
            // the new one takes over.
            var place = Assert.Single(stage.Object.Children, static part => part.IsActive && part.Get<MapData>() != null);
            // The singers belong to the stage and not to a place; a place with its own, even a
            // hidden one, would double them.
            Assert.Null(place.GetInChildren<Character>(includeInactive: true));
            return (place.Name, stage.myPlayer!.icon!.Name);
        }
    }

    private void AddPack(Song song, string file, string text)
    {
        // The file may name subfolders, which are made first. The pack is mounted under the song's
        // week, so songs of one week share it.
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        game.World.Content.AddFolder(folder, "packs/" + song.weekId);
    }
}
