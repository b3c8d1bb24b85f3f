namespace Quadrille.Songsmith.Scores;

/// <summary>One written sign with its place and length in quarter notes.</summary>
public readonly record struct Step(double At, double Length, string Sign)
{
    public double End => At + Length;
}
