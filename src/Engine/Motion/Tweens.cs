using System.Numerics;

namespace Quadrille.Engine;

/// <summary>All running tweens of a game, moved once a frame after the routines.</summary>
public sealed class Tweens
{
    private readonly World world;
    private readonly List<Motion> running = [];
    private readonly MotionPool pool = new();

    internal Tweens(World world) => this.world = world;

    /// <summary>Takes a property from its present value to another.</summary>
    public Tween To(object target, TweenProperty property, Vector4 end, float seconds)
    {
        var glide = pool.Take<Glide>();
        glide.Set(property, end, seconds);
        return Start(glide, target);
    }

    /// <summary>Takes any number from one value to another. The tween ends with its target.</summary>
    public Tween Value(object target, float from, float to, float seconds, Action<float> setter) =>
        To(target, new NumberProperty(null, from, setter), new Vector4(to), seconds);

    /// <summary>Takes any number from the value that it has at the first step to another.</summary>
    public Tween Value(object target, Func<float> getter, float to, float seconds, Action<float> setter) =>
        To(target, new NumberProperty(getter, 0, setter), new Vector4(to), seconds);

    /// <summary>An empty sequence, to be filled with Append, Join and Insert.</summary>
    public Tween Sequence(object target) => Start(pool.Take<Sequence>(), target);

    /// <summary>Ends every tween with this target or id. A scene object and its transform are the same target.</summary>
    public void Kill(object idOrTarget, bool complete = false)
    {
        var target = AsTarget(idOrTarget);
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (Belongs(running[i], target))
                running[i].Kill(complete);
        }
    }

    public bool IsTweening(object idOrTarget)
    {
        var target = AsTarget(idOrTarget);
        foreach (var motion in running)
        {
            if (Belongs(motion, target))
                return true;
        }
        return false;
    }

    internal Tween Shake(object target, TweenProperty property, in ShakeForm form, float seconds)
    {
        var shake = pool.Take<Shake>();
        shake.Set(property, form, seconds);
        return Start(shake, target);
    }

    internal Tween Type(Component target, TextBlock block, string text, float seconds)
    {
        var typing = pool.Take<Typing>();
        typing.Set(block, text, seconds);
        return Start(typing, target);
    }

    internal Tween Moment(Action action) => Start(pool.Take<Moment>(), this).OnDone(action);

    /// <summary>Another shake that moves the same thing at present.</summary>
    internal Shake? FindShake(Shake besides, TweenProperty property)
    {
        foreach (var motion in running)
        {
            if (motion.FindShake(besides, property) is { } found)
                return found;
        }
        return null;
    }

    internal void Step()
    {
        // Tweens that are started on the way have their first step in the next frame.
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            if (running[i] is { IsRunning: true, IsPart: false } motion)
                Step(motion);
        }
        Sweep();
    }

    internal static object AsTarget(object thing) => thing is SceneObject sceneObject ? sceneObject.Transform : thing;

    private static bool Belongs(Motion motion, object target) =>
        motion is { IsRunning: true, IsPart: false } && (motion.Target == target || target.Equals(motion.Id));

    private Tween Start(Motion motion, object target)
    {
        motion.SetTarget(AsTarget(target));
        motion.StartedAt = world.Clock.Now;
        running.Add(motion);
        return new Tween(motion);
    }

    private void Step(Motion motion)
    {
        try
        {
            motion.Seek((motion.IsRealTime ? world.Clock.RealNow : world.Clock.Now) - motion.StartedAt);
        }
        catch (Exception fault)
        {
            motion.Kill(complete: false);
            world.Report(fault, $"A tween of {motion.Target}");
        }
    }

    private void Sweep()
    {
        // Parts leave first: giving a sequence back frees them too.
        running.RemoveAll(static motion => motion.IsPart);
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var motion = running[i];
            if (motion.IsRunning)
                running[kept++] = motion;
            else
                pool.GiveBack(motion);
        }
        running.RemoveRange(kept, running.Count - kept);
    }
}
