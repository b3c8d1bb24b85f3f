/*
 * Reacts only to a collider tagged "Player": a copy of the effect takes the star's place, and the
 * star is destroyed.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Something to collect: it bursts when the ball touches it.</summary>
public sealed class Star : Component, ITriggerListener
{
    private const float EffectSeconds = 3;

    public SceneObject collectedEffect = null!;

    public void OnTriggerEnter(BoxCollider other)
    {
        if (other.Object.Tag != "Player")
            return;
        var effect = collectedEffect.Copy();
        effect.Transform.Position = Transform.Position;
        effect.Transform.LocalRotation = new Vector3(-90, 0, 0);
        effect.SetActive(true);
        // Runs on the shared RoutineFunction, because this star is destroyed before the effect's
        // time is up.
        RoutineFunction.Instance.PlayAfterTime(EffectSeconds, effect.Destroy);
        Object.Destroy();
    }
}
