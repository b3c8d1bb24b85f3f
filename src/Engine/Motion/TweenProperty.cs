using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Something that a tween can change: how it is read and written, in up to four numbers.</summary>
public abstract class TweenProperty
{
    internal abstract Vector4 Read(object target);

    internal abstract void Write(object target, Vector4 value);
}

/// <summary>A property of one kind of target. Keep it in a static field, so that starting a tween makes nothing new.</summary>
public sealed class TweenProperty<T>(Func<T, Vector4> read, Action<T, Vector4> write) : TweenProperty
    where T : class
{
    internal override Vector4 Read(object target) => read((T)target);

    internal override void Write(object target, Vector4 value) => write((T)target, value);
}

/// <summary>A number that only the caller knows how to reach.</summary>
internal sealed class NumberProperty(Func<float>? read, float start, Action<float> write) : TweenProperty
{
    internal override Vector4 Read(object target) => new(read?.Invoke() ?? start);

    internal override void Write(object target, Vector4 value) => write(value.X);
}
