/*
 * Reads a move from its short text and turns it into a matrix around a hinge. Empty text gives the
 * move that changes nothing: no look, no angle, no shift and a scale of 1.
 */
using System.Globalization;
using System.Numerics;

namespace Quadrille.Painter;

/// <summary>What a pose does to one part, written "look angle dx dy scaleX scaleY", each of them optional from the right.</summary>
internal readonly record struct PartMove(string? Look, float AngleDegrees, Vector2 Shift, Vector2 Scale)
{
    public static PartMove Read(string text)
    {
        string? look = null;
        List<float> numbers = [];
        foreach (var word in text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
        {
            if (float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
                numbers.Add(number);
            else
                look = word;
        }
        // "open 10 0 5 2" gives the look open, 10 degrees, a shift of (0, 5) and a scale of (2,
        // 2), as scaleY follows scaleX.
        return new PartMove(look, Number(0, 0), new Vector2(Number(1, 0), Number(2, 0)), new Vector2(Number(3, 1), Number(4, Number(3, 1))));

        float Number(int index, float otherwise) => index < numbers.Count ? numbers[index] : otherwise;
    }

    /// <summary>
    /// Scales first, then turns, then shifts; only the shift moves the hinge itself.
    /// </summary>
    public Matrix3x2 Around(Vector2 hinge) =>
        Matrix3x2.CreateScale(Scale, hinge)
        * Matrix3x2.CreateRotation(AngleDegrees * MathF.PI / 180, hinge)
        * Matrix3x2.CreateTranslation(Shift);
}
