using System.Numerics;

namespace Quadrille.Bench;

/// <summary>What both loops draw: where everything stands at a moment, in window pixels from the upper left corner.</summary>
internal static class Show
{
    public const int Width = 540;
    public const int Height = 960;
    public const int Sprites = 300;
    public const int Texts = 20;
    public const int SpriteRadius = 20;
    public const int TextSize = 20;

    public static Vector2 PlaceOf(int sprite, float time)
    {
        var (sin, cos) = MathF.SinCos(time + sprite);
        return new Vector2(Width / 2 + cos * (sprite * 0.8f), Height / 2 + sin * (sprite * 1.5f));
    }

    /// <summary>Red, green and blue, 0 to 1.</summary>
    public static Vector3 TintOf(int sprite, float time) => new((sprite & 15) / 15f, 0.5f, time - MathF.Floor(time));

    /// <summary>Left end of the line on which a text stands.</summary>
    public static Vector2 PlaceOfText(int text) => new(20 + text % 2 * 260, 60 + text / 2 * 90);

    public static int NumberOf(int text, int frame) => 10_000 + text * 1000 + frame % 1000;
}
