/*
 * Interpolates one property of the target from its value at the first step to the end given to
 * Set, by the eased progress that Motion works out.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Takes a property from where it is to a value.</summary>
internal sealed class Glide : Motion
{
    private TweenProperty? property;
    private Vector4 start;
    private Vector4 end;

    public void Set(TweenProperty newProperty, Vector4 newEnd, float seconds)
    {
        property = newProperty;
        end = newEnd;
        Length = Math.Max(0, seconds);
    }

    public override void Reset()
    {
        base.Reset();
        property = null;
    }

    /// <summary>
    /// Read here and not in Set, so that a later part of a sequence starts from what the earlier
    /// ones left.
    /// </summary>
    protected override void Begin() => start = property!.Read(Target);

    protected override void Apply(int loop, float loopTime) =>
        property!.Write(Target, Vector4.Lerp(start, end, Progress(loop, loopTime)));
}
