namespace Quadrille.Engine;

/// <summary>Paints glyphs and discs as the share of each pixel that they cover.</summary>
internal sealed class GlyphPainter
{
    private readonly OutlinePainter outlines = new();
    private byte[] coverage = new byte[4096];
    private byte[] fineCoverage = new byte[4096];

    /// <param name="box">The painted pixels; empty for a blank.</param>
    /// <returns>Valid until the next call.</returns>
    public ReadOnlySpan<byte> Paint(in GlyphKey key, out PixelBox box)
    {
        box = key.Font.BoxOf(key.Glyph, key.Pixels, key.Shift);
        if (box.IsEmpty)
            return default;
        // One clear pixel all around keeps neighbours out of glyphs that are drawn turned or between two pixels.
        box = box.Grow(1 + (int)MathF.Ceiling(key.Outline));
        var area = Clear(ref coverage, box.Width * box.Height);
        PaintFace(key, box, area);
        if (key.Outline > 0)
        {
            outlines.Begin(box, key.Outline);
            key.Font.Trace(key.Glyph, key.Pixels, key.Shift, outlines);
            outlines.End(area);
        }
        return area;
    }

    public ReadOnlySpan<byte> PaintDisc(int radius, out PixelBox box)
    {
        box = new PixelBox(-radius, -radius, radius * 2, radius * 2).Grow(1);
        var area = Clear(ref coverage, box.Width * box.Height);
        for (var i = 0; i < area.Length; i++)
        {
            var (y, x) = Math.DivRem(i, box.Width);
            var (right, down) = (x + 0.5f + box.Left, y + 0.5f + box.Top);
            area[i] = (byte)(Math.Clamp(radius + 0.5f - MathF.Sqrt(right * right + down * down), 0, 1) * 255);
        }
        return area;
    }

    private static Span<byte> Clear(ref byte[] buffer, int length)
    {
        if (buffer.Length < length)
            buffer = new byte[length];
        var area = buffer.AsSpan(0, length);
        area.Clear();
        return area;
    }

    /// <summary>Strokes of a letter may overlap, and the library counts their edges twice there; painted larger first, that can't be seen.</summary>
    private static int FinenessFor(float pixels) => pixels switch
    {
        < 48 => 4,
        < 120 => 2,
        _ => 1,
    };

    private void PaintFace(in GlyphKey key, PixelBox box, Span<byte> area)
    {
        var fineness = FinenessFor(key.Pixels);
        var (pixels, shift) = (key.Pixels * fineness, key.Shift * fineness);
        var inner = key.Font.BoxOf(key.Glyph, pixels, shift);
        var stride = box.Width * fineness;
        var fine = Clear(ref fineCoverage, stride * box.Height * fineness);
        var start = (inner.Top - box.Top * fineness) * stride + inner.Left - box.Left * fineness;
        key.Font.Paint(key.Glyph, pixels, shift, fine[start..], stride, inner);
        for (var i = 0; i < area.Length; i++)
        {
            var (y, x) = Math.DivRem(i, box.Width);
            area[i] = Mean(fine[(y * fineness * stride + x * fineness)..], stride, fineness);
        }
    }

    private static byte Mean(ReadOnlySpan<byte> corner, int stride, int size)
    {
        var sum = 0;
        for (var y = 0; y < size; y++)
        {
            foreach (var part in corner.Slice(y * stride, size))
                sum += part;
        }
        return (byte)(sum / (size * size));
    }
}
