using System.Numerics;

namespace Quadrille.Engine;

/// <summary>One picture full of glyphs, filled in rows from top to bottom.</summary>
internal sealed class GlyphPage
{
    private const int Size = 1024;

    private readonly LiveTexture texture = new("glyphs", Size, Size);
    private readonly List<Row> rows = [];

    /// <summary>Copies a glyph to a free place.</summary>
    /// <param name="box">The glyph's pixels, seen from its place on the line.</param>
    /// <param name="coverage">How much of each pixel it covers.</param>
    /// <returns>False when the page is full. A glyph too large for any page is cut.</returns>
    public bool TryAdd(PixelBox box, ReadOnlySpan<byte> coverage, out GlyphPicture picture)
    {
        var (width, height) = (Math.Min(box.Width, Size), Math.Min(box.Height, Size));
        picture = default;
        if (FindRow(width, height) is not { } row)
            return false;
        for (var y = 0; y < height; y++)
        {
            var to = texture.Pixels.AsSpan(((row.Top + y) * Size + row.Filled) * 4);
            for (var x = 0; x < width; x++)
                to.Slice(x * 4, 4).Fill(coverage[y * box.Width + x]);
        }
        var corner = new Vector2(row.Filled, row.Top);
        row.Filled += width;
        texture.MarkChanged(row.Top, height);
        picture = new GlyphPicture(
            texture, new Vector2(box.Left, -box.Top - height), new Vector2(box.Left + width, -box.Top),
            corner / Size, (corner + new Vector2(width, height)) / Size);
        return true;
    }

    public void Clear()
    {
        rows.Clear();
        texture.Pixels.AsSpan().Clear();
    }

    /// <summary>The lowest row that is high enough without waste, or a new one.</summary>
    private Row? FindRow(int width, int height)
    {
        Row? best = null;
        foreach (var row in rows)
        {
            if (row.Height >= height && row.Height <= height * 1.3f + 2 && row.Filled + width <= Size && row.Height < (best?.Height ?? int.MaxValue))
                best = row;
        }
        if (best != null)
            return best;
        var top = rows.Count == 0 ? 0 : rows[^1].Top + rows[^1].Height;
        if (top + height > Size)
            return null;
        rows.Add(new Row(top, height));
        return rows[^1];
    }

    private sealed class Row(int top, int height)
    {
        public int Top { get; } = top;

        public int Height { get; } = height;

        public int Filled { get; set; }
    }
}

/// <summary>Where a painted glyph is found, and the pixels it covers around its place on the line, y up. Empty for a blank.</summary>
internal readonly record struct GlyphPicture(Texture? Texture, Vector2 Min, Vector2 Max, Vector2 UvMin, Vector2 UvMax);
