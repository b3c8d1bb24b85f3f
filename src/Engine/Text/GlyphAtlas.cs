namespace Quadrille.Engine;

/// <summary>Keeps every glyph that the texts of one game show, and the round corners of its boxes, painted at the size at which they appear, on a few shared pictures.</summary>
internal sealed class GlyphAtlas
{
    private const int MostPages = 6;

    private readonly Dictionary<GlyphKey, GlyphPicture> pictures = [];
    private readonly Dictionary<int, GlyphPicture> discs = [];
    private readonly List<GlyphPage> pages = [];
    private readonly GlyphPainter painter = new();

    /// <summary>Changes when the pictures given out so far are no longer valid.</summary>
    public int Edition { get; private set; }

    public GlyphPicture Get(in GlyphKey key)
    {
        if (!pictures.TryGetValue(key, out var picture))
            pictures[key] = picture = Place(painter.Paint(key, out var box), box);
        return picture;
    }

    /// <summary>A disc with one clear pixel around it.</summary>
    /// <param name="radius">In pixels.</param>
    public GlyphPicture GetDisc(int radius)
    {
        if (!discs.TryGetValue(radius, out var picture))
            discs[radius] = picture = Place(painter.PaintDisc(radius, out var box), box);
        return picture;
    }

    /// <summary>Starts afresh when too many sizes have gathered. To be called between two frames' pictures only.</summary>
    public void Tidy()
    {
        if (pages.Count <= MostPages)
            return;
        pictures.Clear();
        discs.Clear();
        pages.RemoveRange(MostPages, pages.Count - MostPages);
        foreach (var page in pages)
            page.Clear();
        Edition++;
    }

    private GlyphPicture Place(ReadOnlySpan<byte> area, PixelBox box)
    {
        if (box.IsEmpty)
            return default;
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

    /// <summary>Looked up for every letter of a changing text. A game has two fonts, so they needn't be told apart here.</summary>
    public override int GetHashCode() => Glyph ^ size << 12 ^ shift << 24 ^ outline << 27;
}
