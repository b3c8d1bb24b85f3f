using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Swings a property around its value and leaves it exactly where it was.</summary>
internal sealed class Shake : Motion
{
    private TweenProperty? property;
    private Vector4 rest;
    private ShakeForm form;
    private int swings;
    private uint seed;

    public void Set(TweenProperty newProperty, in ShakeForm newForm, float seconds)
    {
        property = newProperty;
        form = newForm;
        Length = Math.Max(0, seconds);
        swings = Math.Max(2, (int)MathF.Round(form.Vibrations * Length));
    }

    public override Shake? FindShake(Shake besides, TweenProperty wanted) =>
        this != besides && IsRunning && !IsUntouched && Target == besides.Target && property == wanted ? this : null;

    public override void Reset()
    {
        base.Reset();
        property = null;
    }

    protected override void Begin()
    {
        var world = World.Current;
        seed = (uint)world.Random.Next();
        // During another shake the present value is not where the target rests.
        rest = world.Tweens.FindShake(this, property!)?.rest ?? property!.Read(Target);
    }

    protected override void Apply(int loop, float loopTime)
    {
        var time = Length > 0 ? loopTime / Length * swings : swings;
        var swing = Math.Min((int)time, swings - 1);
        var offset = Vector4.Lerp(Extreme(swing), Extreme(swing + 1), Ease.OutQuad.Apply(time - swing));
        property!.Write(Target, rest + offset);
    }

    protected override void OnKilled() => property!.Write(Target, rest);

    /// <summary>How far out the target is between two swings. The first and the last time it is at rest.</summary>
    private Vector4 Extreme(int index)
    {
        if (index == 0 || index == swings)
            return Vector4.Zero;
        var side = index % 2 == 1 ? 1 : -form.Elasticity;
        var force = side * (form.FadesOut ? 1 - (index - 1f) / swings : 1);
        return form.Strength * force * Direction(index);
    }

    /// <summary>Turns the swing away from a straight line, by as much as the randomness allows.</summary>
    private Vector4 Direction(int index)
    {
        if (form.Randomness == 0)
            return Vector4.One;
        var turn = (Noise(index) * 2 - 1) * form.Randomness * (MathF.PI / 180);
        var (sin, cos) = MathF.SinCos(turn + MainDirection);
        return new Vector4(cos, sin, MathF.Cos(turn), 0);
    }

    // A shake along one axis alone must not lose its force to the other.
    private float MainDirection =>
        form.Strength.Y == 0 ? 0 : form.Strength.X == 0 ? MathF.PI / 2 : Noise(0) * MathF.Tau;

    /// <summary>0 to 1, always the same for the same swing.</summary>
    private float Noise(int index)
    {
        var mixed = (seed + (uint)index * 0x9E3779B9u) * 0x85EBCA6Bu;
        mixed = (mixed ^ mixed >> 13) * 0xC2B2AE35u;
        return (mixed ^ mixed >> 16) / (float)uint.MaxValue;
    }
}

/// <summary>How a shake feels.</summary>
/// <param name="Strength">Greatest way out on each axis.</param>
/// <param name="Vibrations">Swings a second.</param>
/// <param name="Randomness">Degrees by which a swing may leave the straight line.</param>
/// <param name="FadesOut">Whether it calms down towards the end.</param>
/// <param name="Elasticity">How far the swings to the other side go, as a share.</param>
internal readonly record struct ShakeForm(Vector4 Strength, int Vibrations, float Randomness, bool FadesOut, float Elasticity = 1);
