using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>One colour of a theme. Its channels may go above 1.</summary>
public readonly record struct GameColor(float r, float g, float b, float a)
{
    public static implicit operator Color(GameColor color) => new(color.r, color.g, color.b, color.a);

    /// <summary>The colour brightened or darkened; its alpha stays.</summary>
    public GameColor Scaled(float factor) => new(r * factor, g * factor, b * factor, a);
}
