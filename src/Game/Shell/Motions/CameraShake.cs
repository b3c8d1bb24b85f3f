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

    /// <summary>What shakes at present.</summary>
    private Transform? shaken;
    private Vector3 restPosition;

    /// <summary>Takes the place of a shake that is still going on; 0 ends it.</summary>
    [HookCall]
    public void Shake(float duration) => shakeDuration = duration;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (camTransform == null)
            World.Log.Warning("[CameraShake] camTransform no assigned! Will be taken the MainCamera's transform.");
    }

    protected override void OnStep()
    {
        Hold(shakeDuration > 0 ? camTransform ?? Camera.Main?.Transform : null);
        if (shaken == null)
            return;
        var (sin, cos) = MathF.SinCos(World.Random.NextSingle() * MathF.Tau);
        var strength = MathF.Sqrt(World.Random.NextSingle()) * shakeAmount * shakeDuration;
        var goal = restPosition + new Vector3(cos, sin, 0) * strength;
        shaken.LocalPosition = Vector3.Lerp(goal, shaken.LocalPosition, MathF.Pow(Inertia, Clock.Delta * 60));
        shakeDuration -= Clock.Delta * decreaseFactor;
    }

    protected override void OnDisable() => Hold(null);

    /// <summary>Puts back what shook until now, and remembers where the next one rests.</summary>
    private void Hold(Transform? next)
    {
        if (shaken == next)
            return;
        if (shaken != null)
            shaken.LocalPosition = restPosition;
        shaken = next;
        restPosition = next?.LocalPosition ?? default;
    }
}
