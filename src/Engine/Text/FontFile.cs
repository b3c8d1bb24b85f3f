using System.Buffers.Binary;
using StbTrueTypeSharp;

namespace Quadrille.Engine;

/// <summary>A TrueType file: which glyph stands for a letter, its measures and its shape.</summary>
/// <remarks>Measures are fractions of the font's size. The library reads without bounds, so the file is checked as a whole first.</remarks>
internal sealed unsafe class FontFile
{
    private readonly StbTrueType.stbtt_fontinfo info;
    private readonly KerningTable kerning;
    private readonly float unit;

    /// <exception cref="InvalidDataException">The file is no whole TrueType font.</exception>
    public FontFile(byte[] data)
    {
        CheckTables(data);
        info = StbTrueType.CreateFont(data, 0) ?? throw new InvalidDataException("it has no letters");
        unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1);
        kerning = KerningTable.Read(FindTable(data, "GPOS"u8));
        CapHeight = TopOf('H');
    }

    /// <summary>Height of the capital letters without marks.</summary>
    public float CapHeight { get; }

    /// <summary>The glyph's number; 0 is the sign for a missing letter.</summary>
    public int FindGlyph(int letter) => StbTrueType.stbtt_FindGlyphIndex(info, letter);

    public float AdvanceOf(int glyph)
    {
        int advance, bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
        return advance * unit;
    }

    public float KerningBetween(int left, int right) => kerning.Find(left, right) * unit;

    /// <summary>The pixels that a glyph touches at a size, y down, seen from its place on the line.</summary>
    public PixelBox BoxOf(int glyph, float pixels, float shift)
    {
        int left, top, right, bottom;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(info, glyph, unit * pixels, unit * pixels, shift, 0, &left, &top, &right, &bottom);
        return new PixelBox(left, top, right - left, bottom - top);
    }

    /// <summary>Paints how much of each pixel the glyph covers.</summary>
    /// <param name="shift">Part of a pixel by which the glyph stands further right.</param>
    public void Paint(int glyph, float pixels, float shift, Span<byte> target, int stride, PixelBox box)
    {
        fixed (byte* to = target)
            StbTrueType.stbtt_MakeGlyphBitmapSubpixel(info, to, box.Width, box.Height, stride, unit * pixels, unit * pixels, shift, 0, glyph);
    }

    /// <summary>Hands the glyph's edge, in pixels with y down, to a painter of outlines.</summary>
    public void Trace(int glyph, float pixels, float shift, OutlinePainter painter)
    {
        StbTrueType.stbtt_vertex* points;
        var count = StbTrueType.stbtt_GetGlyphShape(info, glyph, &points);
        var scale = unit * pixels;
        for (var i = 0; i < count; i++)
        {
            var point = points[i];
            var end = new System.Numerics.Vector2(point.x * scale + shift, -point.y * scale);
            if (point.type == StbTrueType.STBTT_vmove)
                painter.MoveTo(end);
            else if (point.type == StbTrueType.STBTT_vline)
                painter.LineTo(end);
            else
                painter.CurveTo(new System.Numerics.Vector2(point.cx * scale + shift, -point.cy * scale), end);
        }
        StbTrueType.stbtt_FreeShape(info, points);
    }

    private float TopOf(char letter)
    {
        int left, bottom, right, top;
        StbTrueType.stbtt_GetCodepointBox(info, letter, &left, &bottom, &right, &top);
        return top * unit;
    }

    private static void CheckTables(byte[] data)
    {
        if (data.Length < 12 || BinaryPrimitives.ReadUInt32BigEndian(data) is not (0x00010000 or 0x74727565))
            throw new InvalidDataException("it is no TrueType font");
        foreach (var name in (ReadOnlySpan<string>)["cmap", "glyf", "head", "hhea", "hmtx", "loca", "maxp"])
        {
            if (FindTable(data, System.Text.Encoding.ASCII.GetBytes(name)).IsEmpty)
                throw new InvalidDataException($"its table \"{name}\" is missing");
        }
    }

    /// <summary>A table whose bounds and checksum hold; empty when the font has none of this name.</summary>
    private static ReadOnlySpan<byte> FindTable(ReadOnlySpan<byte> data, ReadOnlySpan<byte> name)
    {
        var count = BinaryPrimitives.ReadUInt16BigEndian(data[4..]);
        for (var i = 0; i < count && 28 + i * 16 <= data.Length; i++)
        {
            var entry = data.Slice(12 + i * 16, 16);
            if (!entry[..4].SequenceEqual(name))
                continue;
            var start = BinaryPrimitives.ReadUInt32BigEndian(entry[8..]);
            var length = BinaryPrimitives.ReadUInt32BigEndian(entry[12..]);
            if (start + (ulong)length > (ulong)data.Length)
                throw new InvalidDataException("it ends too early");
            var table = data.Slice((int)start, (int)length);
            if (!name.SequenceEqual("head"u8) && SumOf(table) != BinaryPrimitives.ReadUInt32BigEndian(entry[4..]))
                throw new InvalidDataException("its data is damaged");
            return table;
        }
        return default;
    }

    private static uint SumOf(ReadOnlySpan<byte> table)
    {
        var sum = 0u;
        for (; table.Length >= 4; table = table[4..])
            sum += BinaryPrimitives.ReadUInt32BigEndian(table);
        for (var i = 0; i < table.Length; i++)
            sum += (uint)table[i] << (24 - i * 8);
        return sum;
    }
}

/// <summary>A rectangle of whole pixels, y down.</summary>
internal readonly record struct PixelBox(int Left, int Top, int Width, int Height)
{
    public bool IsEmpty => Width <= 0 || Height <= 0;

    public PixelBox Grow(int margin) => new(Left - margin, Top - margin, Width + margin * 2, Height + margin * 2);
}
