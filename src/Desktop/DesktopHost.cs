using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>The window: it steps the world, then draws what the world shows.</summary>
internal sealed class DesktopHost : Microsoft.Xna.Framework.Game
{
    private const double LongestFirstFrame = 1 / 60.0;

    /// <summary>After a longer one nobody was there to play: the computer slept, or the system held the program up.</summary>
    private const double LongestFrame = 1;

    private readonly World world;
    private readonly GraphicsDeviceManager graphics;
    private readonly WindowFrame frame;
    private readonly DrawList list = new();
    private readonly EventTap events;
    private readonly FramePacer pacer;
    private readonly InputFeeder input;
    private Task firstScene = Task.CompletedTask;
    private Surface? surface;
    private Painter? painter;
    private PictureArea picture;
    private double lastStep;
    private bool hasShownPicture;

    /// <param name="making">The game, which may still be on its way: it is waited for once the system has given a window.</param>
    public DesktopHost(Task<World> making)
    {
        world = making.Result;
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        graphics = new GraphicsDeviceManager(this)
        {
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            HardwareModeSwitch = false,
        };
        frame = new WindowFrame(Window, graphics, world.Store);
        Window.AllowUserResizing = true;
        Window.Title = "Quadrille";
        events = new EventTap();
        events.HeldUp += FollowHoldUp;
        events.Keyboard.Changed += TellWindowState;
        pacer = new FramePacer(events);
        input = new InputFeeder(world, events);
        input.FullScreenAsked += frame.ToggleFullScreen;
        world.Screen.Turned += () => frame.Turn(world.Screen.Orientation);
    }

    /// <summary>Shows the game until the player closes it.</summary>
    public void Open()
    {
        firstScene = Task.Run(BuildFirstScene);
        try
        {
            Run();
        }
        finally
        {
            firstScene.Wait();
            // What is left to save may take a while, and nobody should wait for it before a dead picture.
            Sdl.SDL_HideWindow(Window.Handle);
        }
    }

    protected override void LoadContent()
    {
        surface = new Surface(GraphicsDevice);
        painter = new Painter(GraphicsDevice);
        while (!firstScene.Wait(millisecondsTimeout: 1))
            painter.Textures.SendAhead(world.Content.PicturesAhead);
        // The game was made on other threads; the scene follows the window's size before the first frame.
        world.Enter();
        frame.Open(world.Screen.Orientation);
        TellWindowState();
        lastStep = EventTap.Now;
    }

    protected override void Update(GameTime gameTime)
    {
        pacer.WaitForFrame(world.Screen.RefreshRate);
        frame.Follow();
        TakeEvents();
        input.FollowTyping();
        input.FollowMouse();
        // The world gets the real length of the frame: MonoGame would shorten a long one.
        var now = EventTap.Now;
        var seconds = now - lastStep;
        if (seconds > LongestFrame && !world.Scenes.HasJustChanged)
        {
            FollowHoldUp(true);
            FollowHoldUp(false);
        }
        // What it took to build a scene would skip the first moments that the scene shows.
        world.Step(world.Scenes.HasJustChanged ? Math.Min(seconds, LongestFirstFrame) : seconds);
        lastStep = now;
        if (world.WantsToQuit)
            Exit();
    }

    protected override bool BeginDraw() => !world.Screen.IsHidden && base.BeginDraw();

    protected override void Draw(GameTime gameTime)
    {
        painter!.Textures.SendAhead(world.Content.PicturesAhead);
        world.Drawing.Fill(list);
        surface!.Begin();
        painter.Draw(list, picture, Camera.Main);
        surface.Show();
    }

    protected override void EndDraw()
    {
        var workDone = EventTap.Now;
        base.EndDraw();
        if (world.Scenes.HasJustChanged || !hasShownPicture)
            Settle();
        pacer.NoteShown(workDone, world.Screen.RefreshRate);
    }

    protected override void Dispose(bool disposing)
    {
        // The system library would wait for the card for ever. What is open here goes with the process.
        if (world.Audio.IsStuck)
            return;
        if (disposing)
        {
            events.Dispose();
            painter?.Dispose();
            surface?.Dispose();
        }
        base.Dispose(disposing);
    }

    /// <summary>Builds the first scene while the graphics card gets ready. No time passes in it yet.</summary>
    private void BuildFirstScene()
    {
        PictureArea.Fit(graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight, world.Screen.Orientation).Shape(world.Screen);
        for (var watch = Stopwatch.StartNew(); world.Scenes.ActiveName == "" && watch.Elapsed.TotalSeconds < 5; Thread.Sleep(1))
            world.Step(0);
        // The first picture takes longest: all its letters have to be painted.
        world.Drawing.Fill(list);
    }

    /// <summary>Once a scene has shown itself: gives back the old one's memory and that of pictures which are on the card now, before it could disturb a play.</summary>
    private void Settle()
    {
        if (!hasShownPicture)
            world.Log.Info(FirstFrame.Report());
        hasShownPicture = true;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
    }

    private void TakeEvents()
    {
        FitPicture();
        // Going to full screen brings further events on the way.
        for (var i = 0; i < events.Events.Count; i++)
        {
            var (happened, moment) = events.Events[i];
            if (happened.Type == SdlEventType.Window)
                TellWindowState();
            else
                input.Feed(happened, world.Audio.TimeAt((long)(moment * Stopwatch.Frequency)));
        }
        events.Clear();
    }

    private void FitPicture()
    {
        surface!.Fit(world.Quality.PictureScale);
        picture = PictureArea.Fit(surface.Width, surface.Height, world.Screen.Orientation);
        input.Fit(picture, new(surface.Width, surface.Height), world.Quality.PictureScale);
        picture.Shape(world.Screen);
    }

    /// <summary>While the player drags the window, some systems give the program no time at all: a song must not run on without its player.</summary>
    private void FollowHoldUp(bool isHeld)
    {
        if (isHeld)
            world.Screen.SetFocus(false, world.Screen.IsHidden);
        else
            TellWindowState();
    }

    private void TellWindowState()
    {
        world.Screen.RefreshRate = Display.RefreshRateOf(Window.Handle);
        var state = Sdl.SDL_GetWindowFlags(Window.Handle);
        world.Screen.SetFocus(state.HasFlag(SdlWindowState.HasFocus) && !events.Keyboard.IsTaken, state.HasFlag(SdlWindowState.Minimized));
        if (!world.Screen.HasFocus)
            input.LoseMouse();
    }
}
