using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

public enum ScreenAnchor
{
    TOP_LEFT = 0,
    TOP_CENTER = 1,
    TOP_RIGHT = 2,
    MIDDLE_LEFT = 3,
    MIDDLE_CENTER = 4,
    MIDDLE_RIGHT = 5,
    BOTTOM_LEFT = 6,
    BOTTOM_CENTER = 7,
    BOTTOM_RIGHT = 8,
}

/// <summary>Moves an object of the world to an edge or a corner of the screen. A middle leaves its own axis alone.</summary>
public sealed class WorldObjectPositionController : Component
{
    public ScreenAnchor anchor = ScreenAnchor.MIDDLE_CENTER;

    /// <summary>Taken off the place: positive is to the left and down, at every edge.</summary>
    public Vector3 offsetPosition;

    protected override void OnStart()
    {
        if (!Enum.IsDefined(anchor) || Camera.Main is not { } camera)
            return;
        var (row, column) = Math.DivRem((int)anchor, 3);
        var corner = camera.ScreenToWorld(World.Screen.Size * new Vector2(column / 2f, 1 - row / 2f));
        var place = Transform.Position;
        if (column != 1)
            place.X = corner.X - offsetPosition.X;
        if (row != 1)
            place.Y = corner.Y - offsetPosition.Y;
        Transform.Position = place;
    }
}
