using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>The window: it steps the world, then draws what the world shows.</summary>
internal sealed class DesktopHost : Microsoft.Xna.Framework.Game
{
    private const int StartWidth = 540;
    private const int StartHeight = 960;

    private readonly World world;
    private readonly DrawList list = new();
    private Painter painter = null!;
    private PictureArea picture;
    private long lastStep;

    public DesktopHost(World world)
    {
        this.world = world;
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = StartWidth,
            PreferredBackBufferHeight = StartHeight,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            SynchronizeWithVerticalRetrace = true,
            HardwareModeSwitch = false,
        };
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.AllowUserResizing = true;
        Window.Title = "Quadrille";
    }

    protected override void LoadContent()
    {
        painter = new Painter(GraphicsDevice);
        lastStep = Stopwatch.GetTimestamp();
    }

    /// <summary>The world gets the real length of the frame: the frame's own limits of the library don't count.</summary>
    protected override void Update(GameTime gameTime)
    {
        FitPicture();
        var now = Stopwatch.GetTimestamp();
        var seconds = Stopwatch.GetElapsedTime(lastStep, now).TotalSeconds;
        lastStep = now;
        world.Step(seconds);
        if (world.WantsToQuit)
            Exit();
    }

    protected override void Draw(GameTime gameTime)
    {
        world.Drawing.Fill(list);
        painter.Draw(list, picture, Camera.Main);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
            painter?.Dispose();
        base.Dispose(disposing);
    }

    private void FitPicture()
    {
        var parameters = GraphicsDevice.PresentationParameters;
        picture = PictureArea.Fit(parameters.BackBufferWidth, parameters.BackBufferHeight, world.Screen.Orientation);
        world.Screen.Resize(picture.Width, picture.Height);
    }
}
