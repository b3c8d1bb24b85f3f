namespace Quadrille.Engine;

/// <summary>Keeps every glyph that the texts of one game show, painted at the size at which it appears, on a few shared pictures.</summary>
internal sealed class GlyphAtlas
{
    private const int MostPages = 6;

    private readonly Dictionary<GlyphKey, GlyphPicture> pictures = [];
    private readonly List<GlyphPage> pages = [new()];
    private readonly OutlinePainter outlines = new();
    private byte[] coverage = new byte[4096];

    /// <summary>Changes when the pictures given out so far are no longer valid.</summary>
    public int Edition { get; private set; }

    public GlyphPicture Get(in GlyphKey key)
    {
        if (!pictures.TryGetValue(key, out var picture))
            pictures[key] = picture = Paint(key);
        return picture;
    }

    /// <summary>Starts afresh when too many sizes have gathered. To be called between two frames' pictures only.</summary>
    public void Tidy()
    {
        if (pages.Count <= MostPages)
            return;
        pictures.Clear();
        pages.RemoveRange(MostPages, pages.Count - MostPages);
        foreach (var page in pages)
            page.Clear();
        Edition++;
    }

    private GlyphPicture Paint(in GlyphKey key)
    {
        var inner = key.Font.BoxOf(key.Glyph, key.Pixels, key.Shift);
        if (inner.IsEmpty)
            return default;
        // One clear pixel all around keeps neighbours out of glyphs that are drawn turned or between two pixels.
        var box = inner.Grow(1 + (int)MathF.Ceiling(key.Outline));
        var area = Clear(box.Width * box.Height);
        key.Font.Paint(key.Glyph, key.Pixels, key.Shift, area[((inner.Top - box.Top) * box.Width + inner.Left - box.Left)..], box.Width, inner);
        if (key.Outline > 0)
        {
            outlines.Begin(box, key.Outline);
            key.Font.Trace(key.Glyph, key.Pixels, key.Shift, outlines);
            outlines.End(area);
        }
        return Place(box, area);
    }

    private Span<byte> Clear(int length)
    {
        if (coverage.Length < length)
            coverage = new byte[length];
        var area = coverage.AsSpan(0, length);
        area.Clear();
        return area;
    }

    private GlyphPicture Place(PixelBox box, ReadOnlySpan<byte> area)
    {
        foreach (var page in pages)
        {
            if (page.TryAdd(box, area, out var picture))
                return picture;
        }
        pages.Add(new GlyphPage());
        pages[^1].TryAdd(box, area, out var onNewPage);
        return onNewPage;
    }
}

/// <summary>What makes one picture of a glyph differ from another. The steps are coarse enough to be met again.</summary>
internal readonly record struct GlyphKey
{
    private const float SizeSteps = 8;
    private const float ShiftSteps = 4;
    private const float OutlineSteps = 4;

    private readonly short size;
    private readonly short outline;
    private readonly byte shift;

    public GlyphKey(FontFile font, int glyph, float pixels, float shift, float outline)
    {
        Font = font;
        Glyph = glyph;
        size = (short)MathF.Round(pixels * SizeSteps);
        this.shift = (byte)MathF.Round(shift * ShiftSteps);
        this.outline = (short)MathF.Round(outline * OutlineSteps);
    }

    public FontFile Font { get; }

    public int Glyph { get; }

    /// <summary>Size of the font in pixels.</summary>
    public float Pixels => size / SizeSteps;

    /// <summary>Part of a pixel by which the glyph stands further right.</summary>
    public float Shift => shift / ShiftSteps;

    /// <summary>Width of the outline in pixels; 0 for the glyph itself.</summary>
    public float Outline => outline / OutlineSteps;
}
