namespace Quadrille.Painter;

/// <summary>A fault in a drawing, told so that its author can mend it.</summary>
internal sealed class ArtException(string message) : Exception(message);
