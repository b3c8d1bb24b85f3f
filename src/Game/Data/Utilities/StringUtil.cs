/*
 * Raises only the first character, by culture-independent rules: "aBC" becomes "ABC". Null and
 * empty texts throw.
 */
namespace Quadrille.Game.Data.Utilities;

/// <summary>Small changes to texts.</summary>
public static class StringUtil
{
    public static string FirstCharToUpper(string input)
    {
        ArgumentNullException.ThrowIfNull(input);
        if (input.Length == 0)
            throw new ArgumentException("input cannot be empty", nameof(input));
        return char.ToUpperInvariant(input[0]) + input[1..];
    }
}
