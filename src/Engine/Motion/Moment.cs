namespace Quadrille.Engine;

/// <summary>A call at its time of a sequence: it changes nothing and is done at once.</summary>
internal sealed class Moment : Motion
{
    protected override void Apply(int loop, float loopTime) { }
}
