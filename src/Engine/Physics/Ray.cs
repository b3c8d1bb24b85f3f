using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A straight line into space, such as the one from the eye through a finger.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Direction)
{
    public static Plane Floor(float height = 0) => new(Vector3.UnitY, -height);

    /// <summary>An upright wall that faces the viewer.</summary>
    public static Plane Wall(float distance) => new(Vector3.UnitZ, -distance);

    /// <summary>Where the line meets a plane; none when it runs beside it or away from it.</summary>
    /// <param name="length">No farther than this.</param>
    public Vector3? On(Plane plane, float length = float.MaxValue)
    {
        var steps = -Plane.DotCoordinate(plane, From) / Plane.DotNormal(plane, Direction);
        return steps >= 0 && steps * Direction.Length() <= length ? From + Direction * steps : null;
    }
}
