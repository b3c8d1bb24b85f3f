/*
 * Makes broken variants of a text or a byte array by a few random blows. All chance comes from the
 * caller's Random, so the same seed and input give the same damage. Input must not be empty, and
 * the result never is.
 */
using System.Text;

namespace Quadrille.Tests;

/// <summary>Spoils files and answers the way that disks, lines and jokers do.</summary>
internal static class Damage
{
    /// <summary>
    /// Pieces of JSON in wrong places, numbers too large for a double or a 64-bit integer, and half
    /// of a surrogate pair.
    /// </summary>
    private static readonly string[] Fragments =
        ["{", "}", "[", "]", "\"", ",", ":", "\\", "1e999", "-1e308", "99999999999999999999", "NaN", "null", "{\"notes\":", "[[[[", "h1", "track_1", "\0", "\uD800"];

    public static string Text(string text, Random random)
    {
        var damaged = new StringBuilder(text);
        for (var change = random.Next(1, 6); change > 0; change--)
        {
            var place = random.Next(damaged.Length);
            // Keeps the stretch inside the text: at place 7 of 10 characters, 25 becomes 3.
            var length = Math.Min(random.Next(40), damaged.Length - place);
            switch (random.Next(5))
            {
                case 0:
                    damaged.Length = Math.Max(1, place);
                    break;
                case 1:
                    // One character stays even when the stretch is the whole text, so that the
                    // next blow has a place to fall.
                    damaged.Remove(place, Math.Min(length, damaged.Length - 1));
                    break;
                case 2:
                    damaged.Insert(place, damaged.ToString(random.Next(damaged.Length - length), length));
                    break;
                case 3:
                    damaged[place] = (char)random.Next(256);
                    break;
                default:
                    damaged.Insert(place, Fragments[random.Next(Fragments.Length)]);
                    break;
            }
        }
        return damaged.ToString();
    }

    public static byte[] Bytes(byte[] data, Random random)
    {
        // The blows fall on a copy; the caller's array stays whole for further tries.
        var damaged = (byte[])data.Clone();
        if (random.Next(4) == 0)
            Array.Resize(ref damaged, random.Next(1, damaged.Length));
        for (var change = random.Next(1, 8); change > 0; change--)
        {
            // The head decides most: half of the blows fall there.
            var place = random.Next(random.Next(2) == 0 ? Math.Min(damaged.Length, 64) : damaged.Length);
            damaged[place] = random.Next(3) switch { 0 => 0, 1 => 0xFF, _ => (byte)random.Next(256) };
        }
        return damaged;
    }
}
