using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;
using Quadrille.Game;

namespace Quadrille.Bench;

/// <summary>The whole game in a window that runs it frame by frame, as a measurement asks.</summary>
/// <remarks>The window shows a corner of the picture only: painting the pixels is the card's work, whoever sends them.</remarks>
internal sealed class GameWindow : Microsoft.Xna.Framework.Game
{
    public const int PictureHeight = 960;

    private const int PictureWidth = 540;
    private const double FrameSeconds = 1 / 60.0;

    private static readonly PictureArea Picture = new(0, 0, PictureWidth, PictureHeight);

    private readonly Painter painter;

    /// <param name="readsBehindTheGame">Reads files as the real window does, on other threads; otherwise they are there at once.</param>
    public GameWindow(bool readsBehindTheGame)
    {
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = PictureWidth / 10,
            PreferredBackBufferHeight = PictureHeight / 10,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            SynchronizeWithVerticalRetrace = false,
        };
        IsFixedTimeStep = false;
        RunOneFrame();
        painter = new Painter(GraphicsDevice);
        World = new World(new WorldOptions
        {
            ContentFolder = GameFolders.FindContent(),
            ScreenWidth = PictureWidth,
            ScreenHeight = PictureHeight,
            HasWindow = readsBehindTheGame,
        });
        World.Services.Calm = new CollectorCalm();
        GameSetup.Prepare(World);
        GameSetup.Begin(World);
    }

    public World World { get; }

    public CardTextures Textures => painter.Textures;

    /// <summary>What the last frame drew.</summary>
    public DrawList List { get; } = new();

    /// <summary>Runs a sixtieth of a second of the game and draws it, with all that the game's own window does in a frame.</summary>
    public void RunFrame()
    {
        World.Step(FrameSeconds);
        painter.Textures.SendAhead(World.Content.PicturesAhead);
        World.Drawing.Fill(List);
        painter.Draw(List, Picture, Camera.Main);
        if (World.Scenes.HasJustChanged)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            World.Dispose();
            painter.Dispose();
        }
        base.Dispose(disposing);
    }
}
