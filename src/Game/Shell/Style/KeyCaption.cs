using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Style;

/// <summary>Tells players which key to press. The keys of a play go by their place, and each keyboard has other letters there.</summary>
public static class KeyCaption
{
    /// <param name="place">The key that stands there on an American keyboard.</param>
    public static string Of(Key place)
    {
        var letter = World.Current.Services.Keyboard.LetterAt(place);
        // Keyboards with a script that we can't write have the American letters beside it.
        if (letter == 0 || !Fonts.Title.Has(letter))
            letter = (int)place;
        return place is > Key.Space and < Key.Delete ? Rune.ToUpperInvariant(new Rune(letter)).ToString() : place.ToString().ToUpperInvariant();
    }

    /// <summary>All keys of a hand: "A S D F".</summary>
    public static string Of(IEnumerable<Key> places) => string.Join(' ', places.Select(Of));
}
