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
        var scaleX = numbers.ElementAtOrDefault(3) is var x && numbers.Count > 3 ? x : 1;
        var scaleY = numbers.Count > 4 ? numbers[4] : scaleX;
        return new PartMove(look, numbers.ElementAtOrDefault(0), new Vector2(numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2)), new Vector2(scaleX, scaleY));
    }

    public Matrix3x2 Around(Vector2 hinge) =>
        Matrix3x2.CreateScale(Scale, hinge)
        * Matrix3x2.CreateRotation(AngleDegrees * MathF.PI / 180, hinge)
        * Matrix3x2.CreateTranslation(Shift);
}
