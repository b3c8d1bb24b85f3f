/*
 * Reads a turn from a text, so that a hook can set angles, time and repeats with a single
 * argument. Both public turns end in Rotate, which differs only in the angles it starts counting
 * from, and replaces the turn that is still going on.
 */
using System.Globalization;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Motions;

/// <summary>Turns its object as a text says, and fires a trigger at the end of each turn.</summary>
/// <remarks>The text is "x,y,z:seconds:times" in degrees; −1 times is without end.</remarks>
public sealed class ObjectAnimation : Component
{
    public LogicTrigger? logicTrigger;

    [HookCall]
    public void SetLogicTrigger(LogicTrigger? trigger) => logicTrigger = trigger;

    /// <summary>Turns to angles.</summary>
    [HookCall]
    public void RotateObject(string text) => Rotate(text, Vector3.Zero);

    /// <summary>Turns on by angles.</summary>
    [HookCall]
    public void RotateObjectByValue(string text) => Rotate(text, Transform.LocalRotation);

    /// <summary>
    /// With "0,0,90:0.5:2" and from at zero the goal is 90 degrees; from 30 it is 120. The text is
    /// read first, so an unreadable one leaves a running turn alone.
    /// </summary>
    private void Rotate(string text, Vector3 from)
    {
        if (!TryRead(text, out var angles, out var seconds, out var times))
        {
            World.Log.Error($"\"{Object.Name}\" can't turn by \"{text}\": write x,y,z:seconds:times.");
            return;
        }
        World.Tweens.Kill(this);
        // The callback is part of the loop, so the trigger fires after every round. It is looked
        // up only then: one set during a turn already counts for it.
        World.Tweens.Sequence(this)
            .Append(Transform.RotateTo(from + angles, seconds))
            .AppendCallback(() => logicTrigger.OrNone()?.Trigger())
            .SetLoops(times)
            .SetId(this);
    }

    private static bool TryRead(string text, out Vector3 angles, out float seconds, out int times)
    {
        (angles, seconds, times) = (default, 0, 0);
        // The patterns demand exactly three parts and three angles; one more or less fails.
        return text.Split(':') is [var turn, var length, var count]
            && turn.Split(',') is [var x, var y, var z]
            && TryRead(x, out angles.X) && TryRead(y, out angles.Y) && TryRead(z, out angles.Z)
            && TryRead(length, out seconds)
            && int.TryParse(count, NumberStyles.Integer, CultureInfo.InvariantCulture, out times);
    }

    /// <summary>
    /// Parsing also accepts NaN and infinity, which would spoil the rotation, hence the second
    /// test.
    /// </summary>
    private static bool TryRead(string text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
