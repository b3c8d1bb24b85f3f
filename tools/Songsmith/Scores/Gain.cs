using System.Globalization;

namespace Quadrille.Songsmith.Scores;

/// <summary>How much louder a line is played or sung, in dB at the section's beginning and at its end.</summary>
public readonly record struct Gain(double From, double To)
{
    /// <summary>Takes "-4dB" or "-9..0dB" from the beginning of a line.</summary>
    public static Gain Take(ref string text)
    {
        var first = text.Split(' ')[0];
        if (!first.EndsWith("dB"))
            return default;
        text = text[first.Length..].Trim();
        var ends = first[..^2].Split("..");
        return new Gain(double.Parse(ends[0], CultureInfo.InvariantCulture), double.Parse(ends[^1], CultureInfo.InvariantCulture));
    }

    /// <param name="at">Place in quarter notes from the beginning of the song.</param>
    public double At(Section section, double at) => From + (To - From) * (at - section.Start) / section.Length;
}
