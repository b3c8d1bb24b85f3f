namespace Quadrille.Engine;

/// <summary>A line around letters or boxes; no width, no line.</summary>
public readonly record struct Outline(Color Color, float Width);
