/*
 * Computes with axis-aligned boxes as plain values: each operation returns a new box or an answer,
 * and none puts the corners of Min and Max in order.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>An upright rectangle, y up.</summary>
public readonly record struct Bounds(Vector2 Min, Vector2 Max)
{
    public Vector2 Center => (Min + Max) / 2;

    public Vector2 Size => Max - Min;

    public static Bounds Around(Vector2 center, Vector2 size) => new(center - size / 2, center + size / 2);

    /// <summary>The upright rectangle around a rectangle that a matrix has moved, turned or scaled.</summary>
    public static Bounds Of(Vector2 min, Vector2 max, in Matrix3x2 matrix)
    {
        // All four corners are needed, as a turn can make any of them the outermost: the square
        // (0, 0) to (1, 1), turned by 45 degrees, has both a and b at x = 0, while c and d reach
        // to about -0.71 and 0.71.
        var a = Vector2.Transform(min, matrix);
        var b = Vector2.Transform(max, matrix);
        var c = Vector2.Transform(new Vector2(min.X, max.Y), matrix);
        var d = Vector2.Transform(new Vector2(max.X, min.Y), matrix);
        return new Bounds(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X <= Max.X && point.Y <= Max.Y;

    /// <summary>
    /// Edges count, so boxes that merely touch overlap.
    /// </summary>
    public bool Overlaps(Bounds other) =>
        Min.X <= other.Max.X && other.Min.X <= Max.X && Min.Y <= other.Max.Y && other.Min.Y <= Max.Y;

    public Bounds Union(Bounds other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));
}
