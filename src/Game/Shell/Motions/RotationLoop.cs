using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Turns its object without end, counter-clockwise.</summary>
public sealed class RotationLoop : Component
{
    /// <summary>Seconds for a full turn; 0 stands still.</summary>
    public float timePerLoop = 10;

    protected override void OnStep()
    {
        if (timePerLoop != 0)
            Transform.LocalAngle = (Transform.LocalAngle + 360 * Clock.Delta / timePerLoop) % 360;
    }
}
