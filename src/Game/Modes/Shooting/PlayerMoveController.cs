using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>Lets a joystick move an object about between two corners. However little the stick leans, it goes at full speed.</summary>
public sealed class PlayerMoveController : Component
{
    public Joystick inputControl = null!;
    public Transform target = null!;

    /// <summary>Units a frame in the direction in which the stick leans more.</summary>
    public float moveSpeed = 5;
    public bool canMove = true;

    /// <summary>The lower left and the upper right corner.</summary>
    public Transform boundaryTransform1 = null!;
    public Transform boundaryTransform2 = null!;

    /// <summary>The way of a stick, made so long that its greater part is 1.</summary>
    public static Vector3 GetJoystickDirection(float horizontal, float vertical)
    {
        var longer = Math.Max(MathF.Abs(horizontal), MathF.Abs(vertical));
        return longer == 0 ? Vector3.Zero : new Vector3(horizontal, vertical, 0) / longer;
    }

    protected override void OnStep()
    {
        if (!canMove)
            return;
        var place = target.Position + GetJoystickDirection(inputControl.Horizontal, inputControl.Vertical) * moveSpeed;
        var (low, high) = (boundaryTransform1.Position, boundaryTransform2.Position);
        target.Position = new Vector3(Math.Clamp(place.X, low.X, high.X), Math.Clamp(place.Y, low.Y, high.Y), target.Position.Z);
    }
}
