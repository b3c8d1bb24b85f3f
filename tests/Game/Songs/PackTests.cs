using Quadrille.Engine;

namespace Quadrille.Tests.Game.Songs;

public sealed class PackTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("quadrille-pack-").FullName;
    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    private LocalPacks Packs => (LocalPacks)game.World.Services.Packs;

    public void Dispose()
    {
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
        song.isIncludeInBuild = false;
        if (pack != "missing")
            AddPack(song, "songs/wind-up-moon/stage.json", """{ "name": "packed", "template": "stages/clockwork/stage" }""");
        (Packs.Fails, Packs.WaitsForWiFi, Packs.AcceptsMobileData) = (pack == "broken off", pack is "refused" or "allowed", pack != "refused");
        Assert.Equal(pack != "missing", Level.songData.listSongOffline.Contains(song));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        SceneController.ins!.EnterGame(new PlayChoice(song));
        game.RunUntil(() => game.Scene == goal);
        game.RunUntil(() => goal == SceneController.SCENE_HOME ? game.World.Find<Toast>() != null : GameController.THIS!.isPlaying());
        if (goal == SceneController.SCENE_GAME)
            Assert.Equal("packed", GameController.THIS!.mapData!.Object.Name);
        Faults.None(game.Errors);
    }

    [Fact]
    public void ASingerComesOutOfItsPackWhileThatIsSwitchedOn()
    {
        game.World.Content.AddFolder(folder, "packs/guest");
        File.WriteAllText(Path.Combine(folder, "guest.json"), """{ "name": "guest", "template": "characters/bf-kite/character" }""");
        var resource = new CharacterResource { id = "guest", assetBundleFilePath = "guest", templateFolder = "characters" };
        var found = new List<string>();
        foreach (var isOn in new[] { 0, 1 })
        {
            GameConstants.EGABL.Set(isOn);
            resource.Load(GameStatic.ins!, singer => found.Add(singer.Object.Name), () => found.Add("none"));
            game.Run(1);
        }
        Assert.Equal(["none", "guest"], found);
    }

    /// <summary>Each place takes over in its order, also when the song jumps past its moment.</summary>
    [Fact]
    public void ASongTravelsFromPlaceToPlace()
    {
        Assert.True(Quadrille.Game.GameSetup.TryStartStage("journey", isBot: true));
        game.RunUntil(() => GameController.THIS?.isPlaying() == true);
        var play = GameController.THIS!;
        Assert.Equal("lantern-yard", PlaceOf(play.mapData!.opPlayer!));
        play.SkipTime(32);
        game.Run(1);
        Assert.Equal("clockwork", PlaceOf(play.mapData!.opPlayer!));
        game.Run(10);
        var stages = game.World.FindAll<MapData>();
        Assert.Equal(["clockwork", "journey"], stages.Where(static stage => stage.Object.IsActive).Select(static stage => stage.Object.Name).Order());
        Faults.None(game.Errors);

        static string PlaceOf(Character singer) => singer.Object.Parent!.Name;
    }

    private void AddPack(Song song, string file, string text)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        game.World.Content.AddFolder(folder, "packs/" + song.weekId);
    }
}
