using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A straight line into space, such as the one from the eye through a finger.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Direction)
{
    /// <summary>Where the line meets a level floor; none when it runs above it or away from it.</summary>
    /// <param name="height">How high the floor lies.</param>
    /// <param name="length">No farther than this.</param>
    public Vector3? OnFloor(float height = 0, float length = float.MaxValue)
    {
        var steps = (height - From.Y) / Direction.Y;
        return steps >= 0 && steps * Direction.Length() <= length ? From + Direction * steps : null;
    }
}
