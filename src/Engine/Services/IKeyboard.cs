namespace Quadrille.Engine;

/// <summary>Knows what is written on the player's keyboard.</summary>
public interface IKeyboard
{
    /// <param name="place">The key that stands there on an American keyboard.</param>
    /// <returns>The code of the letter; 0 for a key that writes none.</returns>
    int LetterAt(Key place);
}

internal sealed class AmericanKeyboard : IKeyboard
{
    public int LetterAt(Key place) => place is > Key.Space and < Key.Delete ? (int)place : 0;
}
