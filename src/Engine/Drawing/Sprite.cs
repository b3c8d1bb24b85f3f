using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A rectangle of a texture with the point it stands on.</summary>
public sealed class Sprite
{
    public const float DefaultPixelsPerUnit = 100;

    /// <summary>A white square of one unit.</summary>
    public static readonly Sprite Square = new("square", Texture.White, 0, 0, 1, 1, new Vector2(0.5f), 1);

    /// <param name="name">The path by which the content knows it.</param>
    /// <param name="x">Left edge in picture pixels.</param>
    /// <param name="y">Upper edge in picture pixels, from the top.</param>
    /// <param name="pivot">Pixels from the upper left corner; it may lie outside.</param>
    public Sprite(string name, Texture texture, int x, int y, int width, int height, Vector2 pivot, float pixelsPerUnit, Border border = default)
    {
        Name = name;
        Texture = texture;
        Width = width;
        Height = height;
        PixelsPerUnit = pixelsPerUnit;
        Border = border;
        UvMin = new Vector2(x / (float)texture.Width, y / (float)texture.Height);
        UvMax = new Vector2((x + width) / (float)texture.Width, (y + height) / (float)texture.Height);
        Min = new Vector2(-pivot.X, pivot.Y - height) / pixelsPerUnit;
        Max = new Vector2(width - pivot.X, pivot.Y) / pixelsPerUnit;
    }

    public string Name { get; }

    public Texture Texture { get; }

    /// <summary>Width in picture pixels.</summary>
    public int Width { get; }

    /// <summary>Height in picture pixels.</summary>
    public int Height { get; }

    public float PixelsPerUnit { get; }

    /// <summary>Parts of a nine-part picture that keep their size, in picture pixels.</summary>
    public Border Border { get; }

    /// <summary>Upper left corner on the texture, as fractions.</summary>
    public Vector2 UvMin { get; }

    /// <summary>Lower right corner on the texture, as fractions.</summary>
    public Vector2 UvMax { get; }

    /// <summary>Lower left corner in units, seen from the pivot, y up.</summary>
    public Vector2 Min { get; }

    /// <summary>Upper right corner in units, seen from the pivot, y up.</summary>
    public Vector2 Max { get; }

    /// <summary>Width and height in units.</summary>
    public Vector2 Size => Max - Min;

    public override string ToString() => Name;
}

/// <summary>Widths of the four edges of a nine-part picture.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public bool IsEmpty => this == default;
}
