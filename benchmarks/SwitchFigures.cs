using System.Diagnostics;
using Quadrille.Desktop;
using Quadrille.Engine;

namespace Quadrille.Bench;

/// <summary>A player's way from home into a song and to its result: how long a change of scene holds up the picture, and how soon the song counts down.</summary>
internal static class SwitchFigures
{
    private const int Rounds = 5;
    private const double OrdinaryFrame = 1 / 60.0;
    private const string SongId = "seven-teeth";
    private const int Achievements = 500;
    private const int RoadLength = 40;

    private static Song Song => LevelController.ins!.GetSong(SongId)!;

    public static IEnumerable<(string Name, double Value, string Unit)> Measure()
    {
        var rounds = Enumerable.Range(0, Rounds).Select(static _ => (LongestFrame: WalkThroughTheGame(), Start: StartSong(), Decoding: DecodeSong())).ToList();
        // What others do on the machine only ever adds.
        yield return ("switch-frames", rounds.Min(static round => round.LongestFrame) / OrdinaryFrame, "frames");
        yield return ("song-start-ratio", rounds.Min(static round => round.Start) / rounds.Min(static round => round.Decoding), "x");
        yield return ("song-start-time", rounds.Min(static round => round.Start) * 1000, "ms");
    }

    /// <returns>Seconds of the longest frame.</returns>
    private static double WalkThroughTheGame()
    {
        using var window = new GameWindow(readsBehindTheGame: true);
        window.World.Scenes.Load(SceneController.SCENE_HOME);
        RunIn(window, SceneController.SCENE_HOME);
        SceneController.ins!.LoadScene(SceneController.SCENE_MODE_SELECT);
        var longest = RunIn(window, SceneController.SCENE_MODE_SELECT);
        SceneController.ins.LoadScene(SceneController.SCENE_LEVEL_SELECT);
        longest = Math.Max(longest, RunIn(window, SceneController.SCENE_LEVEL_SELECT));
        SceneController.ins!.EnterGame(new PlayChoice(Song));
        longest = Math.Max(longest, RunIn(window, SceneController.SCENE_GAME));
        // Many achievements judge the play at its result, and a long road follows it.
        AchievementCollection.Instance.allAchievements = [.. Enumerable.Range(0, Achievements).Select(MakeAchievement)];
        ChallengeRoadMap.Instance.start = MakeRoad(RoadLength);
        GameController.THIS!.GoToWinResult();
        longest = Math.Max(longest, RunIn(window, SceneController.SCENE_GAME_RESULT));
        SceneController.ins.LoadScene(SceneController.SCENE_CHALLENGE);
        return Math.Max(longest, RunIn(window, SceneController.SCENE_CHALLENGE));
    }

    private static GeneralAchievement MakeAchievement(int number) => new()
    {
        id = $"bench-{number}",
        filters = [Rules.Song(SongId), Rules.Times(100, Rules.MissesBelow(1000)), Rules.Either(Rules.All(Rules.NoMiss), Rules.All(Rules.ScoreAbove(1)))],
    };

    private static GeneralChallenge MakeRoad(int length) => new()
    {
        id = $"bench-{length}",
        challengeAchievements = [new ChallengeAchievement { id = "goal", title = "As long as it takes", songFilter = Rules.Song(SongId), filters = [Rules.NoMiss] }],
        nextChallenges = length > 1 ? [MakeRoad(length - 1)] : [],
    };

    /// <summary>Runs at the pace of a screen until a scene has stood for a second.</summary>
    /// <returns>Seconds of the longest frame.</returns>
    private static double RunIn(GameWindow window, string scene)
    {
        var longest = 0.0;
        while (window.World.Scenes.ActiveName != scene || window.World.Clock.SinceSceneLoad < 1)
        {
            var start = Stopwatch.GetTimestamp();
            window.RunFrame();
            var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            window.GraphicsDevice.Present();
            longest = Math.Max(longest, seconds);
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, OrdinaryFrame - seconds)));
        }
        return longest;
    }

    /// <summary>From the choice of a song to the first figure of its countdown. Frames follow each other at once, so that the waits of the design take no time.</summary>
    private static double StartSong()
    {
        using var window = new GameWindow(readsBehindTheGame: true);
        window.World.Scenes.Load(SceneController.SCENE_LEVEL_SELECT);
        RunIn(window, SceneController.SCENE_LEVEL_SELECT);
        var start = Stopwatch.GetTimestamp();
        SceneController.ins!.EnterGame(new PlayChoice(Song));
        while (GameController.THIS is not { } play || !play.gameUI.listCountDown.Any(static figure => figure.IsActive))
            window.RunFrame();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// <summary>Both tracks, one after the other.</summary>
    private static double DecodeSong()
    {
        var start = Stopwatch.GetTimestamp();
        var samples = new float[4096];
        foreach (var track in Directory.GetFiles(Path.Combine(GameFolders.FindContent()!, "songs", SongId), "*.ogg"))
        {
            using var reader = SampleReaders.Open(File.OpenRead(track));
            while (reader.Read(samples) > 0)
            {
            }
        }
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
