using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>Size, place and full screen of the window, kept from one start to the next.</summary>
internal sealed class WindowFrame
{
    private const string WidthKey = "window-width";
    private const string HeightKey = "window-height";
    private const string LeftKey = "window-left";
    private const string TopKey = "window-top";
    private const string FullScreenKey = "window-full-screen";

    /// <summary>Part of the screen that a window may take, so that its edges stay in reach.</summary>
    private const float LargestPart = 0.9f;

    private static readonly Point StartSize = new(540, 960);

    private readonly GameWindow window;
    private readonly GraphicsDeviceManager graphics;
    private readonly KeyValueStore store;

    /// <summary>The game has laid the window down.</summary>
    private bool isTurned;

    public WindowFrame(GameWindow window, GraphicsDeviceManager graphics, KeyValueStore store)
    {
        this.window = window;
        this.graphics = graphics;
        this.store = store;
        SetSize(KeptSize);
        graphics.IsFullScreen = store.GetInt(FullScreenKey) != 0;
    }

    private Point KeptSize => new(store.GetInt(WidthKey, StartSize.X), store.GetInt(HeightKey, StartSize.Y));

    /// <summary>Puts the opened window where it was, if there is still a screen.</summary>
    public void Place()
    {
        var place = new Point(store.GetInt(LeftKey), store.GetInt(TopKey));
        if (store.Has(LeftKey) && !graphics.IsFullScreen && Displays.Show(place.X + window.ClientBounds.Width / 2, place.Y))
            window.Position = place;
    }

    public void ToggleFullScreen()
    {
        Remember();
        SetSize(KeptSize);
        graphics.ToggleFullScreen();
        store.SetInt(FullScreenKey, graphics.IsFullScreen ? 1 : 0);
    }

    /// <summary>Lays the window down for a wide picture, and sets it up again afterwards. One that lies already stays as it is.</summary>
    public void Turn(ScreenOrientation orientation)
    {
        var isWide = orientation == ScreenOrientation.Landscape;
        if (graphics.IsFullScreen || (isWide ? window.ClientBounds.Width > window.ClientBounds.Height : !isTurned))
            return;
        isTurned = isWide;
        SetSize(new Point(window.ClientBounds.Height, window.ClientBounds.Width));
        graphics.ApplyChanges();
    }

    /// <summary>Notes how the window stands; a full screen says nothing about that.</summary>
    public void Remember()
    {
        var bounds = window.ClientBounds;
        if (graphics.IsFullScreen || isTurned)
            return;
        store.SetInt(WidthKey, bounds.Width);
        store.SetInt(HeightKey, bounds.Height);
        store.SetInt(LeftKey, bounds.X);
        store.SetInt(TopKey, bounds.Y);
    }

    private void SetSize(Point size)
    {
        var screen = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        var shrink = Math.Min(1, LargestPart * Math.Min((float)screen.Width / size.X, (float)screen.Height / size.Y));
        graphics.PreferredBackBufferWidth = (int)(size.X * shrink);
        graphics.PreferredBackBufferHeight = (int)(size.Y * shrink);
    }
}
