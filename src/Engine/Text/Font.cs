namespace Quadrille.Engine;

/// <summary>A typeface, in all sizes. All measures are fractions of the size.</summary>
public sealed class Font
{
    private readonly Dictionary<int, Glyph> glyphs = [];
    private readonly Dictionary<long, float> kernings = [];

    internal Font(string name, FontFile file, float lineHeight)
    {
        Name = name;
        File = file;
        LineHeight = lineHeight;
    }

    public string Name { get; }

    /// <summary>Distance between two lines.</summary>
    public float LineHeight { get; }

    /// <summary>Height of a capital letter. Lines are centred by it.</summary>
    public float CapHeight => File.CapHeight;

    internal FontFile File { get; }

    public bool Has(int letter) => Find(letter).Index != 0;

    public override string ToString() => Name;

    internal Glyph Find(int letter)
    {
        if (!glyphs.TryGetValue(letter, out var glyph))
        {
            var index = File.FindGlyph(letter);
            glyphs[letter] = glyph = new Glyph(index, File.AdvanceOf(index));
        }
        return glyph;
    }

    internal float KerningBetween(int left, int right)
    {
        var pair = (long)left << 32 | (uint)right;
        if (!kernings.TryGetValue(pair, out var distance))
            kernings[pair] = distance = File.KerningBetween(left, right);
        return distance;
    }
}

/// <summary>The glyph of a letter and how far the next one stands from it.</summary>
internal readonly record struct Glyph(int Index, float Advance);
