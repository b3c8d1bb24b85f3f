using Microsoft.Xna.Framework;
using Quadrille.Engine;

namespace Quadrille.Desktop;

/// <summary>Size, place and full screen of the window, kept from one start to the next.</summary>
/// <remarks>
/// What is kept is the window as the player left it. While it is maximised, fills the screen or lies on its side for a
/// wide song it is only lent, and comes back to that size and place.
/// </remarks>
internal sealed class WindowFrame
{
    private const string WidthKey = "window-width";
    private const string HeightKey = "window-height";
    private const string LeftKey = "window-left";
    private const string TopKey = "window-top";
    private const string MaximizedKey = "window-maximized";
    private const string FullScreenKey = "window-full-screen";

    /// <summary>The system changes a window in several steps; what stays for so long is meant.</summary>
    private const double SettleSeconds = 0.25;

    private const SdlWindowState Lent = SdlWindowState.FullScreen | SdlWindowState.Maximized | SdlWindowState.Minimized | SdlWindowState.Hidden;

    private readonly GameWindow window;
    private readonly KeyValueStore store;

    /// <summary>The window as the player left it.</summary>
    private SdlArea own;
    private ScreenOrientation orientation;

    /// <summary>The scene's orientation when the window was last given its shape.</summary>
    private ScreenOrientation arranged;

    /// <summary>Where the game has put the window, until the system has done so.</summary>
    private SdlArea? asked;

    /// <summary>What the window had filled that has just been made smaller again.</summary>
    private SdlArea? filled;

    /// <summary>Nobody but the game itself could fill the screen.</summary>
    private bool isFillingAlone;
    private (SdlWindowState State, SdlArea Area) seen;
    private double seenSince;
    private bool isSettled;

    public WindowFrame(GameWindow window, GraphicsDeviceManager graphics, KeyValueStore store)
    {
        this.window = window;
        this.store = store;
        own = WindowPlan.Restore(
            Display.FindAll(),
            store.Has(WidthKey) ? new(store.GetInt(WidthKey), store.GetInt(HeightKey)) : null,
            store.Has(LeftKey) ? new(store.GetInt(LeftKey), store.GetInt(TopKey)) : null);
        (graphics.PreferredBackBufferWidth, graphics.PreferredBackBufferHeight) = (own.Width, own.Height);
    }

    private nint Handle => window.Handle;

    private SdlWindowState State => (Sdl.SDL_GetWindowFlags(Handle) & Lent) | (isFillingAlone ? SdlWindowState.FullScreen : SdlWindowState.None);

    private bool WasMaximized => store.GetInt(MaximizedKey) != 0;

    /// <summary>It lies for the scene, not for the player.</summary>
    private bool IsLaidDown => orientation == ScreenOrientation.Landscape && own.Width < own.Height;

    /// <summary>Puts the window where it was, before it is shown.</summary>
    public void Open(ScreenOrientation sceneOrientation)
    {
        orientation = sceneOrientation;
        Arrange();
        if (store.GetInt(FullScreenKey) != 0)
            FillScreen(true);
        else if (WasMaximized)
            Sdl.SDL_MaximizeWindow(Handle);
    }

    public void ToggleFullScreen() => FillScreen(!State.HasFlag(SdlWindowState.FullScreen));

    /// <summary>Lays the window down for a wide picture, and sets it up again afterwards. One that lies already stays as it is.</summary>
    public void Turn(ScreenOrientation sceneOrientation)
    {
        orientation = sceneOrientation;
        if (State == SdlWindowState.None)
            Arrange();
    }

    /// <summary>Looks at the window once a frame, and learns how the player wants it.</summary>
    public void Follow()
    {
        var now = (State, Area: ReadArea());
        if (now != seen)
        {
            var before = seen;
            seen = now;
            AwaitRest();
            if (now.State == SdlWindowState.None && before.State != SdlWindowState.None)
                TakeBack(before.State, before.Area);
        }
        else if (!isSettled && EventTap.Now > seenSince + SettleSeconds)
        {
            isSettled = true;
            Settle();
        }
    }

    private void AwaitRest() => (seenSince, isSettled) = (EventTap.Now, false);

    private void FillScreen(bool isOn)
    {
        // Who has filled the screen gives it back: a window manager may have come or gone since.
        if (!isFillingAlone && (!isOn || WindowManager.IsThere))
        {
            Sdl.SDL_SetWindowFullscreen(Handle, isOn ? SdlWindowState.FullScreen : SdlWindowState.None);
            return;
        }
        isFillingAlone = isOn;
        if (isOn)
            Place(WindowPlan.Under(Display.FindAll(), own).Bounds);
    }

    /// <summary>The system gives the window back.</summary>
    private void TakeBack(SdlWindowState before, SdlArea area)
    {
        if (before == SdlWindowState.Maximized && arranged == orientation)
        {
            // The player may still be dragging it away by its title bar.
            filled = area;
            return;
        }
        own = WindowPlan.Reach(Display.FindAll(), own);
        Arrange();
        if (before == SdlWindowState.FullScreen && WasMaximized)
            Sdl.SDL_MaximizeWindow(Handle);
    }

    /// <summary>After a start with a maximised window, some systems give it back with their frame where the picture was.</summary>
    private bool IsPushedByFrame(SdlArea area)
    {
        Sdl.SDL_GetWindowBordersSize(Handle, out var top, out var left, out _, out _);
        return asked is { } place && area with { X = place.X, Y = place.Y } == place
            && area.X >= place.X && area.X <= place.X + left && area.Y >= place.Y && area.Y <= place.Y + top;
    }

    private SdlArea ReadArea()
    {
        Sdl.SDL_GetWindowPosition(Handle, out var x, out var y);
        Sdl.SDL_GetWindowSize(Handle, out var width, out var height);
        return new SdlArea(x, y, width, height);
    }

    /// <summary>Gives the window the shape that the present scene needs.</summary>
    private void Arrange()
    {
        var displays = Display.FindAll();
        var scale = WindowPlan.Under(displays, own).Scale;
        var (shortest, longest) = ((int)(WindowPlan.SmallestSize.X * scale), (int)(WindowPlan.SmallestSize.Y * scale));
        arranged = orientation;
        var isWide = orientation == ScreenOrientation.Landscape;
        Sdl.SDL_SetWindowMinimumSize(Handle, isWide ? longest : shortest, isWide ? shortest : longest);
        asked = own;
        if (IsLaidDown)
        {
            Sdl.SDL_GetWindowBordersSize(Handle, out var top, out var left, out var bottom, out var right);
            asked = WindowPlan.LayDown(own, displays, new(left, top, right, bottom));
        }
        Place(asked.Value);
        // Where it lies there already, no change will come.
        AwaitRest();
    }

    private void Place(SdlArea area)
    {
        Sdl.SDL_SetWindowSize(Handle, area.Width, area.Height);
        Sdl.SDL_SetWindowPosition(Handle, area.X, area.Y);
    }

    private void Settle()
    {
        var (state, area) = seen;
        if ((state & (SdlWindowState.Minimized | SdlWindowState.Hidden)) != 0)
            return;
        store.SetInt(FullScreenKey, state.HasFlag(SdlWindowState.FullScreen) ? 1 : 0);
        if (!state.HasFlag(SdlWindowState.FullScreen))
            store.SetInt(MaximizedKey, state.HasFlag(SdlWindowState.Maximized) ? 1 : 0);
        if (state != SdlWindowState.None)
        {
            // Where it fills another screen than before, it comes back to that one.
            if (WindowPlan.MoveAlong(own, area, Display.FindAll()) is { } moved)
                Keep(moved);
            return;
        }
        if (filled is { } before)
        {
            filled = null;
            if (area == before)
            {
                // Some systems leave a window that came maximised as large as it was.
                Arrange();
                return;
            }
            if (!IsPushedByFrame(area))
                asked = null;
        }
        if (asked is { } place && place != area)
            // The system has put its frame around the window, or an older place of its own before ours.
            Place(place);
        else if (!IsLaidDown)
            Keep(area);
        asked = null;
    }

    private void Keep(SdlArea area)
    {
        own = area;
        var scale = WindowPlan.Under(Display.FindAll(), area).Scale;
        store.SetInt(WidthKey, (int)MathF.Round(area.Width / scale));
        store.SetInt(HeightKey, (int)MathF.Round(area.Height / scale));
        store.SetInt(LeftKey, area.X);
        store.SetInt(TopKey, area.Y);
    }
}
