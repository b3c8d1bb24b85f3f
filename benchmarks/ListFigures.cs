using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;
using Quadrille.Game;
using Vector2 = System.Numerics.Vector2;

namespace Quadrille.Bench;

/// <summary>The song selection with 1,000 songs that scroll at full speed, against a bare loop that draws the same sprites and letters.</summary>
internal sealed class ListFigures : BenchWindow
{
    private const int Songs = 1000;
    private const int Rounds = 60;
    private const int FramesARound = 10;

    /// <summary>18 songs a second. Every round brings the same work: as many rows, in the same frames.</summary>
    private const int RowsARound = 3;

    private readonly double[] bareSeconds = new double[FramesARound];
    private readonly double[] engineSeconds = new double[FramesARound];
    private readonly DrawList list = new();
    private World world = null!;
    private Painter painter = null!;
    private RecyclingList scroller = null!;

    public static IEnumerable<(string Name, double Value, string Unit)> Measure()
    {
        using var window = new ListFigures();
        window.RunOneFrame();
        return window.Compare();
    }

    private (string Name, double Value, string Unit)[] Compare()
    {
        using var game = world = new World(new WorldOptions { ContentFolder = GameFolders.FindContent(), ScreenWidth = Show.Width, ScreenHeight = Show.Height });
        using var brush = painter = new Painter(GraphicsDevice);
        OpenSongs();
        // All rows and letters have been seen once.
        for (var frame = 0; frame < Songs * FramesARound / RowsARound; frame++)
            Scroll();
        scroller.Offset = Vector2.Zero;
        DrawEngine();
        var bare = new BareQuads(GraphicsDevice, list, painter.Textures);
        Action drawBare = bare.DrawFrame, drawEngine = DrawEngine;
        Array.Fill(bareSeconds, double.MaxValue);
        Array.Fill(engineSeconds, double.MaxValue);
        var bytes = new List<double>();
        for (var round = 0; round < Rounds; round++)
        {
            Time(drawBare, bareSeconds);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Time(drawEngine, engineSeconds);
            bytes.Add((GC.GetAllocatedBytesForCurrentThread() - before) / FramesARound);
        }
        return
        [
            ("list-frame-ratio", engineSeconds.Sum() / bareSeconds.Sum(), "x"),
            ("list-frame-time", engineSeconds.Average() * 1000, "ms"),
            ("list-frame-bytes", Median(bytes), "B"),
        ];
    }

    private void OpenSongs()
    {
        GameSetup.Prepare(world);
        GameSetup.Begin(world);
        var level = LevelController.ins!;
        var own = level.allSongs.ToArray();
        for (var i = own.Length; i < Songs; i++)
            level.allSongs.Add(new Song(own[i % own.Length]) { id = $"{own[i % own.Length].id}-{i}" });
        level.UpdateListSong();
        world.Scenes.Load(SceneController.SCENE_LEVEL_SELECT);
        while (ListSongController.ins?.listSongs.Count != Songs)
            world.Step(1 / 60.0);
        scroller = ListSongController.ins.scroller;
    }

    private void DrawEngine()
    {
        Scroll();
        painter.Draw(list, new PictureArea(0, 0, Show.Width, Show.Height), Camera.Main);
    }

    private void Scroll()
    {
        var rowHeight = (scroller.ContentRect.Size.Y - 2 * scroller.Padding + scroller.Spacing) / Songs;
        scroller.Offset += new Vector2(0, rowHeight * RowsARound / FramesARound);
        world.Step(1 / 60.0);
        world.Drawing.Fill(list);
    }

    /// <summary>Keeps the shortest time that the program has worked on each frame of a round: what others do on the machine only ever adds.</summary>
    /// <remarks>Painting the pixels is left out. It is the card's work, and the same for both.</remarks>
    private void Time(Action drawFrame, double[] best)
    {
        for (var i = 0; i < FramesARound; i++)
        {
            var start = Stopwatch.GetTimestamp();
            drawFrame();
            best[i] = Math.Min(best[i], Stopwatch.GetElapsedTime(start).TotalSeconds);
            GraphicsDevice.Present();
        }
    }
}
