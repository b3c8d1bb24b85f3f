using Quadrille.Engine;

namespace Quadrille.Game;

/// <summary>Makes an empty world into this game. Every host and every test of the whole game begins here.</summary>
public static class GameSetup
{
    public static IEnumerable<string> SongIds => LevelController.ins!.allSongs.Select(static song => song.id);

    /// <summary>Teaches the world the game's components and scenes.</summary>
    public static void Prepare(World world)
    {
        world.Content.Components.Add(typeof(GameSetup).Assembly);
        SceneTable.Fill(world.Scenes);
        if (world.Services.Ads is LocalAds ads)
        {
            ads.BreakStarted += BreakPanel.Show;
            ads.BannerChanged += BannerStrip.Show;
            if (ServiceSettings.Current.offersAllAds)
                ads.OffersAll = true;
        }
    }

    /// <summary>Makes what lives as long as the game: its songs, the current play and what scenes share.</summary>
    public static void Begin(World world)
    {
        var game = new SceneObject("game");
        world.Scenes.Keep(game);
        game.Add<GameStatic>();
        game.Add<NetworkConnectionStatus>();
        game.Add<UnsavedNotice>();
        game.Add<AchievementEventHandler>();
        game.Add<AchievementNotificationController>();
        game.Add<PressSounds>();
        // Breaks load ahead, so that the first one asked for is there.
        _ = AdsManager.Instance;
        new SceneObject("remote values").Add<RemoteConfig>();
        new SceneObject("level").Add<LevelController>(static level => level.songData = SongLibrary.Load());
    }

    /// <summary>Plays a stage with some song, for whoever builds it.</summary>
    public static bool TryStartStage(string id, bool isBot)
    {
        var world = World.Current;
        if (world.Content.FindFile($"stages/{id}/stage", ".json") == null)
            return false;
        world.Scenes.Register("StageTest", () => new StageTestScene(id, isBot));
        world.Scenes.Load("StageTest");
        return true;
    }

    /// <summary>Makes a sound file the music of one free play.</summary>
    /// <param name="source">A file on this computer, or the address of one on a server.</param>
    public static void StartOwnMusic(string source)
    {
        World.Current.Scenes.Register("OwnMusic", () => new OwnMusicScene(source));
        World.Current.Scenes.Load("OwnMusic");
    }

    /// <summary>Goes to the songs of a mode, or into a play of any song where nobody chooses.</summary>
    public static void StartMode(GameMode mode, GameDifficulty difficulty, bool isBot)
    {
        var level = LevelController.ins!;
        (level.gameMode, level.ChosenDifficulty) = (mode, difficulty);
        // A challenge is more than its song: it has to be chosen even for the bot.
        if ((!isBot || mode == GameMode.Challenge) && mode.Record.ListScene is { } list)
            World.Current.Scenes.Load(list);
        else
            TryStartSong(level.SetRandomSong().id, mode, difficulty, isBot);
    }

    /// <summary>Goes straight into a play, for whoever works on songs or on the play.</summary>
    public static bool TryStartSong(string id, GameMode mode, GameDifficulty difficulty, bool isBot)
    {
        var level = LevelController.ins!;
        level.gameMode = mode;
        if (level.GetSong(id) is not { } song)
            return false;
        level.StartGame(new PlayChoice(song) { Mode = mode, Difficulty = difficulty, IsBotPlay = isBot });
        SceneController.SetScreenOrientation(LevelController.GetSceneGameName());
        World.Current.Scenes.Load(LevelController.GetSceneGameName());
        return true;
    }
}
