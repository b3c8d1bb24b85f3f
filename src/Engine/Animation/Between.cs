namespace Quadrille.Engine;

/// <summary>A number that is chosen anew each time, between two others. Content files write one number or two.</summary>
public readonly record struct Between(float Min, float Max)
{
    public static implicit operator Between(float value) => new(value, value);

    internal float Choose() => Min + (Max - Min) * Random.Shared.NextSingle();
}
