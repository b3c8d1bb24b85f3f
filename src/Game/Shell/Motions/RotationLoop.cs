using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Turns its object without end, counter-clockwise.</summary>
public sealed class RotationLoop : Component
{
    /// <summary>Seconds for a full turn.</summary>
    public float timePerLoop = 10;

    protected override void OnStep() => Transform.LocalAngle = (Transform.LocalAngle + 360 * Clock.Delta / timePerLoop) % 360;
}
