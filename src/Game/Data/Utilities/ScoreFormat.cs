/*
 * Formats numbers, strips accents from names and checks the form of e-mail addresses. The letter
 * table is built once for the class, and RemoveDiacritics looks up each character in it.
 */
using System.Collections.Frozen;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quadrille.Game.Data.Utilities;

/// <summary>Scores with grouped digits, names without accents for the search, and the test of e-mail addresses.</summary>
public static partial class ScoreFormat
{
    private static readonly FrozenDictionary<char, char> PlainLetters = ListPlainLetters().ToFrozenDictionary();

    /// <summary>A whole number with a comma before each group of three digits.</summary>
    public static string FormatNumber(double value) => value.ToString("#,###0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Replaces character by character, so the length stays the same. What the table lacks passes
    /// unchanged, a separate combining mark included: "Đàn" becomes "Dan".
    /// </summary>
    public static string RemoveDiacritics(string text) => string.Create(text.Length, text, static (plain, text) =>
    {
        for (var i = 0; i < text.Length; i++)
            plain[i] = PlainLetters.GetValueOrDefault(text[i], text[i]);
    });

    public static bool IsValidEmail(string text) => EmailPattern().IsMatch(text);

    private static IEnumerable<KeyValuePair<char, char>> ListPlainLetters()
    {
        (string Accented, char Plain)[] groups =
        [
            ("áàảãạâấầẩẫậăắằẳẵặ", 'a'),
            ("đ", 'd'),
            ("éèẻẽẹêếềểễệ", 'e'),
            ("íìỉĩị", 'i'),
            ("óòỏõọôốồổỗộơớờởỡợ", 'o'),
            ("úùủũụưứừửữự", 'u'),
            ("ýỳỷỹỵ", 'y'),
        ];
        foreach (var (accented, plain) in groups)
        {
            foreach (var letter in accented)
            {
                yield return new(letter, plain);
                // Capitals are derived here, so the groups above list small letters only: 'đ' to
                // 'd' also yields 'Đ' to 'D'.
                yield return new(char.ToUpperInvariant(letter), char.ToUpperInvariant(plain));
            }
        }
    }

    [GeneratedRegex(@"\A(?:[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?)\Z", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex EmailPattern();
}
