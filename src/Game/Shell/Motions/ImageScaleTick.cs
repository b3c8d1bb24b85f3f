using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Swells its object for a moment on every beat.</summary>
public sealed class ImageScaleTick : Component, ITick
{
    /// <summary>Scale at the height of the beat.</summary>
    public Vector2 scale = Vector2.One;

    /// <summary>Seconds up, and as many down.</summary>
    public float time = 0.5f;

    private Vector3 baseScale;

    private bool IsSwelling => World.Tweens.IsTweening(this);

    public void Tick(int bpm)
    {
        if (!IsWorking)
            return;
        Rest();
        World.Tweens.Sequence(this)
            .Append(Transform.ScaleTo(new Vector3(scale, baseScale.Z), time))
            .Append(Transform.ScaleTo(baseScale, time))
            .SetId(this);
    }

    protected override void OnEnable() => baseScale = Transform.LocalScale;

    /// <summary>Whoever made the object may have scaled it since.</summary>
    protected override void OnStart()
    {
        if (!IsSwelling)
            baseScale = Transform.LocalScale;
    }

    /// <summary>An object that vanishes in the middle of a beat must not keep its size for its next showing.</summary>
    protected override void OnDisable()
    {
        if (IsSwelling)
            Rest();
    }

    private void Rest()
    {
        World.Tweens.Kill(this);
        Transform.LocalScale = baseScale;
    }
}
