using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Shakes its object again and again, always after the same wait, which chance has set.</summary>
public sealed class ShakeRandom : Component
{
    private const int Times = 1000;

    /// <summary>Bounds of the wait in seconds.</summary>
    public float minTime = 3;
    public float maxTime = 6;

    /// <summary>Seconds of one shake.</summary>
    public float timeShake = 1;

    /// <summary>Degrees around each axis.</summary>
    public Vector3 strengthRotate = new(0, 0, 70);

    protected override void OnStart()
    {
        var wait = minTime + World.Random.NextSingle() * (maxTime - minTime);
        World.Tweens.Sequence(this).AppendInterval(wait).Append(Transform.ShakeRotation(timeShake, strengthRotate)).SetLoops(Times).SetId(this);
    }

    protected override void OnDestroy() => World.Tweens.Kill(this);
}
