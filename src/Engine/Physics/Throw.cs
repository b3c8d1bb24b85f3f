using System.Numerics;

namespace Quadrille.Engine;

/// <summary>The way of a thing that was thrown or dropped: a formula, so that it flies the same at every frame rate.</summary>
/// <param name="Velocity">Units a second at the start.</param>
/// <param name="Gravity">Units a second that it falls faster each second.</param>
public readonly record struct Throw(Vector3 From, Vector3 Velocity, float Gravity = 9.81f)
{
    /// <param name="seconds">Time since it left the hand.</param>
    public Vector3 At(float seconds) => From + Velocity * seconds - Vector3.UnitY * (Gravity / 2 * seconds * seconds);
}
