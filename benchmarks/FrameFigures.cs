using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;

namespace Quadrille.Bench;

/// <summary>A frame of 300 moving, tinted sprites and 20 changing texts through the engine, against the bare loop that draws the same.</summary>
internal sealed class FrameFigures : BenchWindow
{
    private const int Rounds = 200;
    private const int FramesARound = 20;

    private readonly List<double> ratios = [];
    private readonly List<double> engineSeconds = [];
    private long bytes;

    public static IEnumerable<(string Name, double Value, string Unit)> Measure()
    {
        using var window = new FrameFigures();
        window.RunOneFrame();
        window.Compare();
        yield return ("frame-ratio", Median(window.ratios), "x");
        yield return ("frame-time", Median(window.engineSeconds) * 1000, "ms");
        yield return ("frame-bytes", window.bytes, "B");
    }

    private void Compare()
    {
        using var world = new World(new WorldOptions { ContentFolder = GameFolders.FindContent(), ScreenWidth = Show.Width, ScreenHeight = Show.Height });
        using var painter = new Painter(GraphicsDevice);
        var bare = new BareLoop(GraphicsDevice, new BareFont(Fonts.Body.File, Fonts.Shelf.Atlas, painter.Textures));
        EngineLoop.Build();
        var engine = new EngineLoop(world, painter);
        CheckPictures(engine, bare);
        Action drawBare = bare.DrawFrame, drawEngine = engine.DrawFrame;
        for (var round = -Rounds / 4; round < Rounds; round++)
        {
            var bareTime = Time(drawBare);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var engineTime = Time(drawEngine);
            if (round < 0)
                continue;
            bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / FramesARound;
            engineSeconds.Add(engineTime);
            ratios.Add(engineTime / bareTime);
        }
    }

    /// <summary>Seconds that the program works on the quickest of some frames: what others do on the machine only ever adds.</summary>
    /// <remarks>Painting the pixels is left out. It is the card's work, and the same for both.</remarks>
    private double Time(Action drawFrame)
    {
        var best = double.MaxValue;
        for (var i = 0; i < FramesARound; i++)
        {
            var start = Stopwatch.GetTimestamp();
            drawFrame();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
            GraphicsDevice.Present();
        }
        return best;
    }

    /// <summary>A comparison is worth nothing unless both draw the same.</summary>
    private void CheckPictures(EngineLoop engine, BareLoop bare)
    {
        var (one, other) = (new byte[Show.Width * Show.Height * 4], new byte[Show.Width * Show.Height * 4]);
        engine.DrawFrame();
        GraphicsDevice.GetBackBufferData(one);
        bare.DrawFrame();
        GraphicsDevice.GetBackBufferData(other);
        var different = one.Zip(other).Count(static pair => Math.Abs(pair.First - pair.Second) > 64);
        if (different > one.Length / 100)
            throw new InvalidOperationException($"The two loops draw different pictures: {different} of {one.Length} bytes.");
    }
}
