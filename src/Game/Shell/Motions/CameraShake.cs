using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Shakes the main camera, or another object, for a time: strongest at first, then ever less.</summary>
public sealed class CameraShake : Singleton<CameraShake>
{
    /// <summary>What is left after a sixtieth of a second of the way to where the shake leads.</summary>
    private const float Inertia = 0.7f;

    public Transform? camTransform;

    /// <summary>Seconds that are left.</summary>
    public float shakeDuration;

    /// <summary>World units for each second that is left.</summary>
    public float shakeAmount = 0.7f;

    /// <summary>Seconds of the shake that pass in a second.</summary>
    public float decreaseFactor = 1;

    private Vector3 restPosition;

    /// <summary>Takes the place of a shake that is still going on.</summary>
    [HookCall]
    public void Shake(float duration)
    {
        if (shakeDuration <= 0 && Target is { } resting)
            restPosition = resting.LocalPosition;
        shakeDuration = duration;
    }

    protected override void OnStep()
    {
        if (shakeDuration <= 0 || Target is not { } shaken)
            return;
        var (sin, cos) = MathF.SinCos(World.Random.NextSingle() * MathF.Tau);
        var strength = MathF.Sqrt(World.Random.NextSingle()) * shakeAmount * shakeDuration;
        var goal = restPosition + new Vector3(cos, sin, 0) * strength;
        shaken.LocalPosition = Vector3.Lerp(goal, shaken.LocalPosition, MathF.Pow(Inertia, Clock.Delta * 60));
        shakeDuration -= Clock.Delta * decreaseFactor;
        if (shakeDuration <= 0)
            shaken.LocalPosition = restPosition;
    }

    private Transform? Target => camTransform ?? Camera.Main?.Transform;
}
