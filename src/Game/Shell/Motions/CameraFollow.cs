using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Follows another object, as a rule with a camera: it trails behind and settles where it stood beside it at first.</summary>
public sealed class CameraFollow : Component
{
    public Transform target = null!;

    /// <summary>About the seconds by which it trails.</summary>
    public float smoothDamp = 0.5f;

    private Vector3 offset;
    private Vector3 velocity;

    protected override void OnCreate() => offset = Transform.Position - target.Position;

    /// <summary>A spring that is damped just enough not to swing over, exact for frames of any length.</summary>
    protected override void OnLateStep()
    {
        var goal = target.Position + offset;
        var stiffness = 2 / Math.Max(0.0001f, smoothDamp);
        var rest = MathF.Exp(-stiffness * Clock.Delta);
        var way = Transform.Position - goal;
        var pull = (velocity + stiffness * way) * Clock.Delta;
        velocity = (velocity - stiffness * pull) * rest;
        Transform.Position = goal + (way + pull) * rest;
    }
}
