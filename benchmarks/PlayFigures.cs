using Quadrille.Game;
using GameState = Quadrille.Game.Data.GameState;

namespace Quadrille.Bench;

/// <summary>Whole songs, played by the game itself frame by frame, against a bare loop that draws the same pictures.</summary>
internal static class PlayFigures
{
    private const int Plays = 5;
    private const int FramesBetweenReplays = 10;

    /// <summary>The song with the most notes, and the one on whose stage the most happens.</summary>
    private static readonly string[] Songs = ["seven-teeth", "one-minute-to-midnight"];

    /// <summary>Of a mode whose play is drawn in another way one song tells enough.</summary>
    private static readonly string[] OneSong = ["seven-teeth"];

    private static bool IsPlaying => GameController.THIS is { gameState: GameState.PLAYING };

    public static IEnumerable<(string Name, double Value, string Unit)> Measure() => Measure("play", GameMode.FreePlay, Songs);

    /// <summary>The hopping ball.</summary>
    public static IEnumerable<(string Name, double Value, string Unit)> MeasureBounder() => Measure("bounder", GameMode.BounderFreePlay, OneSong);

    /// <summary>Two stages at once, and the notes of both singers.</summary>
    public static IEnumerable<(string Name, double Value, string Unit)> MeasureDuel() => Measure("duel", GameMode.TwoDuelist, OneSong);

    private static IEnumerable<(string Name, double Value, string Unit)> Measure(string name, GameMode mode, string[] ids)
    {
        var songs = ids.Select(id => MeasureSong(id, mode)).ToList();
        yield return ($"{name}-frame-ratio", songs.Max(static song => song.Ratio), "x");
        yield return ($"{name}-frame-time", songs.Max(static song => song.Median) * 1000, "ms");
        yield return ($"{name}-frame-bytes", songs.Max(static song => song.Bytes), "B");
        yield return ($"{name}-collections", songs.Max(static song => song.Collections), "times");
        yield return ($"{name}-hitch-ratio", songs.Max(static song => song.Late / song.Median), "x");
    }

    /// <summary>Plays a song several times. All plays go the same way, so each frame counts as its quickest: what others do on the machine only ever adds.</summary>
    private static SongFigures MeasureSong(string id, GameMode mode)
    {
        using var window = new GameWindow(readsBehindTheGame: false);
        var plays = Enumerable.Range(0, Plays).Select(_ => Play(window, id, mode)).ToList();
        var frames = Enumerable.Range(0, plays.Min(static play => play.Frames.Count))
            .Select(frame => plays.Min(play => play.Frames[frame].Seconds)).Order().ToList();
        var last = plays[^1];
        return new SongFigures(
            Middle(last.Ratios), Middle(frames), frames[frames.Count * 99 / 100], Middle(last.Frames.Select(static frame => (double)frame.Bytes)), last.Collections);
    }

    private static double Middle(IEnumerable<double> values) => values.Order().ElementAt(values.Count() / 2);

    private static Record Play(GameWindow window, string id, GameMode mode)
    {
        GameSetup.TryStartSong(id, mode, GameDifficulty.hard, isBot: true);
        while (!IsPlaying)
            RunFrame(window);
        AwaitTracks();
        // The calm of the song began before them, and they took its room.
        window.World.Services.Calm!.End();
        window.World.Services.Calm.Begin();
        var record = new Record([], [], GC.CollectionCount(0));
        var bare = new BareReplay(window.GraphicsDevice, window.Textures);
        while (RunFrame(window) is var frame && IsPlaying)
        {
            record.Frames.Add(frame);
            if (record.Frames.Count % FramesBetweenReplays != 0)
                continue;
            bare.Learn(window.List, GameWindow.PictureHeight);
            var start = WorkClock.Now;
            bare.Draw();
            record.Ratios.Add(frame.Seconds / (WorkClock.Now - start));
            window.GraphicsDevice.Present();
        }
        return record with { Collections = GC.CollectionCount(0) - record.Collections };
    }

    /// <summary>Other threads decode the song during the countdown, which passes in no time here.</summary>
    private static void AwaitTracks()
    {
        var stage = GameController.THIS!.mapData!;
        while (stage.musicInst!.LengthReady < stage.musicInst.Length || stage.musicVoice?.LengthReady < stage.musicVoice?.Length)
            Thread.Sleep(10);
    }

    private static (double Seconds, long Bytes) RunFrame(GameWindow window)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var start = WorkClock.Now;
        window.RunFrame();
        var work = (WorkClock.Now - start, GC.GetAllocatedBytesForCurrentThread() - bytes);
        window.GraphicsDevice.Present();
        return work;
    }

    /// <param name="Ratios">Some of the frames against the bare loop.</param>
    /// <param name="Collections">How often garbage was collected.</param>
    private sealed record Record(List<(double Seconds, long Bytes)> Frames, List<double> Ratios, int Collections);

    /// <param name="Median">Seconds of the middle frame.</param>
    /// <param name="Late">Seconds that one frame in a hundred takes longer than.</param>
    /// <param name="Bytes">Allocated in the middle frame.</param>
    private sealed record SongFigures(double Ratio, double Median, double Late, double Bytes, int Collections);
}
