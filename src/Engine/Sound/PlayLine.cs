namespace Quadrille.Engine;

/// <summary>How a clip runs along with the mixer: where it stands at one frame of the mix, and how fast it goes from there.</summary>
/// <param name="Start">Place in the clip, in its own frames.</param>
/// <param name="Anchor">Frame of the mix at which the clip stands there; before it the clip waits.</param>
/// <param name="Step">Clip frames for each frame of the mix.</param>
internal readonly record struct PlayLine(double Start, double Anchor, double Step)
{
    public double PlaceAt(double mixFrame) => Start + Math.Max(0, mixFrame - Anchor) * Step;
}
