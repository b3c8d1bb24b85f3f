using System.Numerics;

namespace Quadrille.Engine;

/// <summary>An upright box in space.</summary>
public readonly record struct Block(Vector3 Min, Vector3 Max)
{
    public static Block Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);

    /// <summary>True where a ball reaches into the box or touches it.</summary>
    public bool Touches(Vector3 center, float radius) =>
        Vector3.DistanceSquared(center, Vector3.Clamp(center, Min, Max)) <= radius * radius;
}
