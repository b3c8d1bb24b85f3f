using SkiaSharp;

namespace Quadrille.Painter;

/// <summary>A finished sprite; all measures in its own pixels.</summary>
internal sealed record Cutout(string Name, SKBitmap Picture, SKPoint? Pivot, int[]? Border);
