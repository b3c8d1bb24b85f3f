using System.Numerics;

namespace Quadrille.Engine;

/// <summary>One value of one object over the time of a clip.</summary>
public abstract class AnimationTrack(string target, float[] times)
{
    /// <summary>Path of the object from the animator's own; empty for that one.</summary>
    public string Target { get; } = target;

    /// <summary>The part of the target that the track writes to; none when the target lacks it.</summary>
    internal abstract object? FindReceiver(SceneObject target);

    internal abstract void Write(object receiver, float time);

    /// <summary>The last key that is reached; −1 before the first.</summary>
    protected int KeyAt(float time)
    {
        var key = -1;
        while (key + 1 < times.Length && times[key + 1] <= time)
            key++;
        return key;
    }

    protected float TimeOf(int key) => times[key];
}

/// <summary>A value that goes from key to key.</summary>
internal sealed class GlidingTrack(string target, TrackField field, float[] times, Vector4[] values, Ease[] eases)
    : AnimationTrack(target, times)
{
    internal override object? FindReceiver(SceneObject target) => field.Find(target);

    internal override void Write(object receiver, float time)
    {
        var key = KeyAt(time);
        if (key < 0 || key == values.Length - 1)
        {
            field.Write(receiver, values[Math.Max(key, 0)]);
            return;
        }
        var share = (time - TimeOf(key)) / (TimeOf(key + 1) - TimeOf(key));
        field.Write(receiver, Vector4.Lerp(values[key], values[key + 1], eases[key + 1].Apply(share)));
    }
}

/// <summary>Changes the sprite at each key.</summary>
internal sealed class SpriteTrack(string target, float[] times, Sprite?[] sprites) : AnimationTrack(target, times)
{
    internal override object? FindReceiver(SceneObject target) => target.Get<IPictured>();

    internal override void Write(object receiver, float time) => ((IPictured)receiver).Sprite = sprites[Math.Max(KeyAt(time), 0)];
}

/// <summary>Switches an object on and off.</summary>
internal sealed class ActiveTrack(string target, float[] times, bool[] states) : AnimationTrack(target, times)
{
    internal override object? FindReceiver(SceneObject target) => target;

    internal override void Write(object receiver, float time) => ((SceneObject)receiver).SetActive(states[Math.Max(KeyAt(time), 0)]);
}
