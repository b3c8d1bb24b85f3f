using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Quadrille.Painter;

/// <summary>One sprite to be cut out; all measures in drawing units.</summary>
internal sealed record SpriteDrawing(string Name, XElement Shapes)
{
    public required float Scale { get; init; }
    public Vector2? Pivot { get; init; }
    public float[]? Border { get; init; }
    /// <summary>The exact rectangle to keep; without it the sprite is trimmed to what is painted.</summary>
    public SKRect? Frame { get; init; }
    public float Ink { get; init; }
    public float Rim { get; init; }
    /// <summary>Nothing but the paper that lies under the figure, as wide as its rim.</summary>
    public bool IsPaperOnly { get; init; }
}
