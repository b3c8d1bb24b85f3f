using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A picture in three rows and columns, of which the outer ones keep their thickness.</summary>
internal static class NineParts
{
    /// <param name="x">The four borders of the columns, from left to right.</param>
    /// <param name="y">The four borders of the rows, upwards.</param>
    /// <param name="u">The same borders on the texture, as fractions.</param>
    /// <param name="v">The same borders on the texture, as fractions that go down.</param>
    public static void Draw(
        DrawList list, in Matrix3x2 matrix, ReadOnlySpan<float> x, ReadOnlySpan<float> y, ReadOnlySpan<float> u, ReadOnlySpan<float> v, uint color)
    {
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                    list.Quad(matrix, new(x[column], y[row]), new(x[column + 1], y[row + 1]), new(u[column], v[row + 1]), new(u[column + 1], v[row]), color);
            }
        }
    }
}
