using System.Numerics;

namespace Quadrille.Engine;

/// <summary>A plain area with round corners and up to two lines around it, sharp at every size: the paper that screens are cut from.</summary>
/// <remarks>The lines lie inside of the rectangle. A radius of half the height makes a pill, one of a square a disc.</remarks>
public sealed class RoundBox : Widget
{
    [NotCopied] private PaintScale scale;
    [NotCopied] private PixelGrid grid;

    /// <summary>Radius of the outermost corners in canvas units; larger ones than fit are made to fit.</summary>
    public float Radius { get; set; } = 1000;

    /// <summary>The line next to the area.</summary>
    public Outline Outline { get; set; }

    /// <summary>The line around the first.</summary>
    public Outline OuterOutline { get; set; }

    internal override void Draw(in WidgetPainter painter, in Inheritance inheritance)
    {
        var canvas = inheritance.Canvas;
        var matrix = WidgetPainter.MatrixOf(this, inheritance);
        var stretch = MathF.Sqrt(Math.Max(matrix.M11 * matrix.M11 + matrix.M12 * matrix.M12, matrix.M21 * matrix.M21 + matrix.M22 * matrix.M22));
        if (stretch <= 0)
            return;
        scale.Follow(stretch * canvas.PixelsPerWorldUnit, canvas.PixelsPerUnit);
        var place = Matrix3x2.CreateScale(1 / scale.Painted) * Matrix3x2.CreateTranslation(Rect.LocalMin) * matrix;
        if (canvas.Space == CanvasSpace.Overlay)
            grid.Settle(ref place);

        var brush = new BoxBrush(painter.List, painter.StateFor(Texture.White, inheritance), place);
        var size = new Vector2(MathF.Round(Rect.Size.X * scale.Painted), MathF.Round(Rect.Size.Y * scale.Painted));
        var radius = Math.Min(Radius * scale.Painted, Math.Min(size.X, size.Y) / 2);
        var inset = 0f;
        foreach (var line in (ReadOnlySpan<Outline>)[OuterOutline, Outline])
        {
            if (line.Width <= 0)
                continue;
            brush.Fill(inset, size, radius, line.Color * inheritance.Tint with { A = inheritance.Tint.A * Color.A });
            inset += Math.Max(1, MathF.Round(line.Width * scale.Painted, MidpointRounding.AwayFromZero));
        }
        brush.Fill(inset, size, radius, Color * inheritance.Tint);
    }

    /// <summary>Lays boxes of one size into each other. All measures are painted pixels.</summary>
    private readonly struct BoxBrush(DrawList list, DrawState state, Matrix3x2 place)
    {
        public void Fill(float inset, Vector2 size, float outerRadius, Color color)
        {
            if (color.A <= 0 || inset * 2 >= Math.Min(size.X, size.Y))
                return;
            var radius = Math.Max(1, (int)(outerRadius - inset));
            var disc = Fonts.Shelf.Atlas.GetDisc(radius);
            list.Use(state with { Texture = disc.Texture! });
            // The disc's clear border goes along, for edges that don't lie on whole pixels.
            ReadOnlySpan<float> x = [inset - 1, inset + radius, size.X - inset - radius, size.X - inset + 1];
            ReadOnlySpan<float> y = [inset - 1, inset + radius, size.Y - inset - radius, size.Y - inset + 1];
            var middle = (disc.UvMin + disc.UvMax) / 2;
            ReadOnlySpan<float> u = [disc.UvMin.X, middle.X, middle.X, disc.UvMax.X];
            ReadOnlySpan<float> v = [disc.UvMax.Y, middle.Y, middle.Y, disc.UvMin.Y];
            NineParts.Draw(list, place, x, y, u, v, color.Pack());
        }
    }
}
