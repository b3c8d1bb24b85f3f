using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>What a song's singer leaves on the dish when the song is won.</summary>
public sealed class Food
{
    public Sprite? foodImage;

    /// <summary>A singer gets the food that comes nearest to its own colour.</summary>
    public Color color;
}
