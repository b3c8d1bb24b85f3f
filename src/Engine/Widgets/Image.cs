using System.Numerics;

namespace Quadrille.Engine;

public enum ImageType
{
    /// <summary>The whole picture, stretched over the rectangle.</summary>
    Simple,

    /// <summary>Corners keep their size and edges their thickness; needs a sprite with borders.</summary>
    NineParts,

    /// <summary>Only a part of the picture, as much as <see cref="Image.FillAmount"/> says.</summary>
    Filled,
}

/// <summary>Where a filled image ends when it is full.</summary>
public enum FillDirection
{
    Right,
    Left,
    Up,
    Down,
}

/// <summary>A picture in a rectangle; without a sprite a plain coloured area.</summary>
public sealed class Image : Widget, IPictured
{
    public Sprite? Sprite { get; set; }

    public ImageType Type { get; set; }

    /// <summary>0 to 1.</summary>
    public float FillAmount { get; set; } = 1;

    public FillDirection FillDirection { get; set; }

    /// <summary>Shows the picture as large as it fits into the rectangle without distortion.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Fills the whole rectangle without distortion; what juts out of it is cut off.</summary>
    public bool Crops { get; set; }

    /// <summary>How many picture pixels of a nine-part border go into one canvas unit.</summary>
    public float BorderScale { get; set; } = 1;

    /// <summary>Gives the rectangle the size of the picture, one pixel a unit.</summary>
    public void FitSprite()
    {
        if (Sprite != null)
            Rect.Size = new Vector2(Sprite.Width, Sprite.Height);
    }

    /// <summary>Keeps the rectangle's width and makes it as high as the picture then is.</summary>
    public void FitHeight()
    {
        if (Sprite != null)
            Rect.Size = Rect.Size with { Y = Rect.Size.X * Sprite.Height / Sprite.Width };
    }

    internal override void Draw(in WidgetPainter painter, in Inheritance inheritance)
    {
        var sprite = Sprite ?? Sprite.Square;
        var matrix = WidgetPainter.MatrixOf(this, inheritance);
        var color = (Color * inheritance.Tint).Pack();
        painter.List.Use(painter.StateFor(sprite.Texture, inheritance));
        var (min, max) = (Rect.LocalMin, Rect.LocalMin + Rect.Size);
        if (KeepAspect)
            (min, max) = Shrink(min, max, sprite);
        if (Type == ImageType.NineParts && !sprite.Border.IsEmpty)
            DrawParts(painter.List, sprite, matrix, min, max, color);
        else if (Type == ImageType.Filled)
            DrawFilled(painter.List, sprite, matrix, min, max, color);
        else
            DrawWhole(painter.List, sprite, matrix, min, max, color);
    }

    private void DrawWhole(DrawList list, Sprite sprite, in Matrix3x2 matrix, Vector2 min, Vector2 max, uint color)
    {
        var (uvMin, uvMax) = (sprite.UvMin, sprite.UvMax);
        if (Crops)
        {
            var shares = (max - min) / new Vector2(sprite.Width, sprite.Height);
            var cut = (uvMax - uvMin) * (Vector2.One - shares / Math.Max(shares.X, shares.Y)) / 2;
            (uvMin, uvMax) = (uvMin + cut, uvMax - cut);
        }
        list.Quad(matrix, min, max, uvMin, uvMax, color);
    }

    private static (Vector2 Min, Vector2 Max) Shrink(Vector2 min, Vector2 max, Sprite sprite)
    {
        var size = max - min;
        var picture = new Vector2(sprite.Width, sprite.Height);
        var shown = picture * Math.Min(size.X / picture.X, size.Y / picture.Y);
        var corner = min + (size - shown) / 2;
        return (corner, corner + shown);
    }

    private void DrawFilled(DrawList list, Sprite sprite, in Matrix3x2 matrix, Vector2 min, Vector2 max, uint color)
    {
        var amount = Math.Clamp(FillAmount, 0, 1);
        if (amount == 0)
            return;
        var (from, to) = FillDirection switch
        {
            FillDirection.Right => (Vector2.Zero, new Vector2(amount, 1)),
            FillDirection.Left => (new Vector2(1 - amount, 0), Vector2.One),
            FillDirection.Up => (Vector2.Zero, new Vector2(1, amount)),
            _ => (new Vector2(0, 1 - amount), Vector2.One),
        };
        // The picture's y goes down, the rectangle's up.
        var uvSize = sprite.UvMax - sprite.UvMin;
        list.Quad(
            matrix, min + (max - min) * from, min + (max - min) * to,
            sprite.UvMin + uvSize * new Vector2(from.X, 1 - to.Y), sprite.UvMin + uvSize * new Vector2(to.X, 1 - from.Y), color);
    }

    private void DrawParts(DrawList list, Sprite sprite, in Matrix3x2 matrix, Vector2 min, Vector2 max, uint color)
    {
        var border = sprite.Border;
        var size = max - min;
        // A rectangle smaller than its borders shows them smaller.
        var scale = 1 / BorderScale;
        scale = Math.Min(scale, Math.Min(size.X / (border.Left + border.Right), size.Y / (border.Top + border.Bottom)));
        var uvPixel = (sprite.UvMax - sprite.UvMin) / new Vector2(sprite.Width, sprite.Height);
        ReadOnlySpan<float> x = [min.X, min.X + border.Left * scale, max.X - border.Right * scale, max.X];
        ReadOnlySpan<float> y = [min.Y, min.Y + border.Bottom * scale, max.Y - border.Top * scale, max.Y];
        ReadOnlySpan<float> u = [sprite.UvMin.X, sprite.UvMin.X + border.Left * uvPixel.X, sprite.UvMax.X - border.Right * uvPixel.X, sprite.UvMax.X];
        ReadOnlySpan<float> v = [sprite.UvMax.Y, sprite.UvMax.Y - border.Bottom * uvPixel.Y, sprite.UvMin.Y + border.Top * uvPixel.Y, sprite.UvMin.Y];
        NineParts.Draw(list, matrix, x, y, u, v, color);
    }
}
