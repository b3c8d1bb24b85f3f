/*
 * Holds a colour as four floats and turns it into the packed 32-bit form that vertices carry. Text
 * becomes a colour through TryParse, which splits into a hex path and a table of names. Pack
 * clamps and premultiplies a straight colour, while Tint takes a value that is already
 * premultiplied and scales it, as the draw list does for the light in a depth view.
 */
using System.Globalization;
using System.Runtime.Intrinsics;

namespace Quadrille.Engine;

/// <summary>A colour with straight alpha. 0 to 1 a channel; more is legal and shows as full.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    /// <summary>
    /// White without alpha, so a blend from here to White changes only the alpha and passes through
    /// no grey.
    /// </summary>
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>
    /// Must stay below White and Black: static fields are set in textual order, and above them it
    /// would store all-zero colours.
    /// </summary>
    private static readonly Dictionary<string, Color> ByName = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = White,
        ["black"] = Black,
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 0.5f, 0),
        ["lime"] = new(0, 1, 0),
        ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 1, 0),
        ["cyan"] = new(0, 1, 1),
        ["magenta"] = new(1, 0, 1),
        ["orange"] = new(1, 0.647f, 0),
        ["purple"] = new(0.5f, 0, 0.5f),
        ["grey"] = new(0.5f, 0.5f, 0.5f),
        ["gray"] = new(0.5f, 0.5f, 0.5f),
        ["silver"] = new(0.753f, 0.753f, 0.753f),
    };

    /// <summary>Reads "#" with 3, 4, 6 or 8 hex digits, or a name.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        text = text.Trim();
        if (text.StartsWith("#"))
            return TryParseHex(text[1..], out color);
        // The alternate lookup compares the span itself, so no string is made for it; an unknown
        // name leaves all channels 0.
        return ByName.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);
    }

    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour: write #RRGGBB or a name.");

    /// <summary>
    /// The part is not clamped: below 0 or above 1 it runs past the two ends.
    /// </summary>
    public static Color Lerp(Color from, Color to, float part) => new(
        from.R + (to.R - from.R) * part,
        from.G + (to.G - from.G) * part,
        from.B + (to.B - from.B) * part,
        from.A + (to.A - from.A) * part);

    public static Color operator *(Color one, Color other) => new(one.R * other.R, one.G * other.G, one.B * other.B, one.A * other.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>The form that the graphics card takes: alpha worked into the other channels, red in the lowest byte.</summary>
    public uint Pack()
    {
        // All four channels at once: this runs for everything that is drawn.
        var alpha = Math.Clamp(A, 0, 1);
        // The 1 in the fourth place makes that channel the bare alpha. Example: (1, 0.5, 0, 0.5)
        // becomes 0.5, 0.25, 0, 0.5, then the bytes 128, 64, 0, 128, packed as 0x80004080.
        var channels = Vector128.Create(R, G, B, 1) * alpha;
        channels = Vector128.Min(Vector128.Max(channels, Vector128<float>.Zero), Vector128<float>.One);
        // The conversion cuts off the fraction, so the added half makes it round to nearest.
        var rounded = Vector128.ConvertToInt32(channels * 255 + Vector128.Create(0.5f)).AsUInt32();
        var halves = Vector128.Narrow(rounded, rounded);
        return Vector128.Narrow(halves, halves).AsUInt32().ToScalar();
    }

    /// <summary>Multiplies a packed colour by this one.</summary>
    public uint Tint(uint packed)
    {
        if (this == White)
            return packed;
        var bytes = Vector128.CreateScalar(packed).AsByte();
        var channels = Vector128.ConvertToSingle(Vector128.WidenLower(Vector128.WidenLower(bytes)).AsInt32());
        // The packed channels already contain their own alpha, so this colour's alpha must scale
        // all four: opaque red 0xFF0000FF under white with alpha 0.5 gives 0x80000080.
        channels *= Vector128.Create(R, G, B, 1) * A;
        var rounded = Vector128.ConvertToInt32(channels + Vector128.Create(0.5f)).AsUInt32();
        var halves = Vector128.Narrow(rounded, rounded);
        return Vector128.Narrow(halves, halves).AsUInt32().ToScalar();
    }

    private static bool TryParseHex(ReadOnlySpan<char> digits, out Color color)
    {
        color = default;
        // Fails on no digits, signs, inner spaces and values beyond 32 bits; the digit count is
        // checked afterwards.
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        switch (digits.Length)
        {
            case 3:
                // Appends a full alpha digit: F80 becomes 0xF80F, which reads as 1, 8/15, 0, 1.
                color = FromNibbles(value << 4 | 0xF);
                return true;
            case 4:
                color = FromNibbles(value);
                return true;
            case 6:
                color = FromBytes(value << 8 | 0xFF);
                return true;
            case 8:
                color = FromBytes(value);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Dividing by 15 equals writing the digit twice: 8/15 is 0x88/255.
    /// </summary>
    private static Color FromNibbles(uint value) =>
        new((value >> 12 & 15) / 15f, (value >> 8 & 15) / 15f, (value >> 4 & 15) / 15f, (value & 15) / 15f);

    private static Color FromBytes(uint value) =>
        new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
}
