using System.Globalization;

namespace Quadrille.Engine;

/// <summary>Reads numbers; charts hold tens of thousands of them, nearly all short.</summary>
internal static class JsonNumber
{
    /// <summary>Up to here a whole number and a power of ten are exact, and so is the rounding of their quotient.</summary>
    private const int ExactDigits = 15;

    private static readonly double[] PowersOfTen =
        [1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15];

    public static bool TryRead(ReadOnlySpan<char> text, out double number) =>
        TryReadShort(text, out number)
        || (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && double.IsFinite(number));

    /// <summary>Digits with an optional sign and point, and nothing else.</summary>
    private static bool TryReadShort(ReadOnlySpan<char> text, out double number)
    {
        number = 0;
        var isNegative = text.Length > 0 && text[0] == '-';
        var digits = 0;
        var decimals = -1;
        long whole = 0;
        for (var i = isNegative ? 1 : 0; i < text.Length; i++)
        {
            var digit = text[i] - '0';
            if ((uint)digit <= 9)
            {
                whole = (whole * 10) + digit;
                if (++digits > ExactDigits)
                    return false;
                if (decimals >= 0)
                    decimals++;
            }
            else if (text[i] == '.' && decimals < 0)
            {
                decimals = 0;
            }
            else
            {
                return false;
            }
        }
        if (digits == 0)
            return false;
        number = decimals > 0 ? whole / PowersOfTen[decimals] : whole;
        if (isNegative)
            number = -number;
        return true;
    }
}
