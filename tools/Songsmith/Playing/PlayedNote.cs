namespace Quadrille.Songsmith.Playing;

/// <summary>One note of an instrument, in seconds from the first beat.</summary>
public readonly record struct PlayedNote(double Start, double Length, int Key, int Velocity);
