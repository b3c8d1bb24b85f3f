using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Steers the ball with the mouse, a finger or keys.</summary>
public sealed class BallHand : SongHand
{
    /// <summary>Share of the picture's width. A fast mouse that leaves the window is last seen a little before its edge.</summary>
    private const float EdgeShare = 0.02f;

    public BounderGameManager manager = null!;

    protected override GameController Play => manager.gameController;

    private Steering Steering => manager.player.Steering;

    /// <summary>The window's edge, as far from the middle of the road as a finger there points.</summary>
    private float Edge => Across(new(World.Screen.Width * (1 - EdgeShare) + World.Screen.SideMargin, 0));

    protected override void OnEnable()
    {
        // Each key is a finger at its edge of the screen.
        var map = new KeyFingerMap();
        foreach (var key in (Key[])[Key.Left, Key.A])
            map.Add(key, static () => Vector2.Zero);
        foreach (var key in (Key[])[Key.Right, Key.D])
            map.Add(key, () => new Vector2(World.Screen.Width, 0));
        World.Input.KeyFingers = map;
    }

    protected override void Take(in Finger finger)
    {
        if (!finger.IsKey && finger.Phase == FingerPhase.Moved)
            Steering.Drag(finger.Index, Across(finger.Position), Edge);
        else if (finger.IsKey && finger.Phase == FingerPhase.Began)
            Steering.Press(DirectionOf(finger));
        else
            Rest(finger);
    }

    protected override void Rest(in Finger finger)
    {
        if (!finger.IsKey)
            Steering.Touch(finger.Index, Across(finger.Position));
        else if (!finger.IsDown)
            Steering.Release(DirectionOf(finger));
    }

    private int DirectionOf(in Finger finger) => finger.Position.X > 0 ? 1 : -1;

    private float Across(Vector2 pixels) => manager.AcrossRoad(Play.mainCamera.ScreenToWorld(pixels));
}
