using System.Diagnostics.CodeAnalysis;

namespace Quadrille.Engine;

/// <summary>Something that can be destroyed while others still hold a reference to it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

/// <summary>The one way to test a kept reference.</summary>
public static class Mortal
{
    /// <summary>False for none and for destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this IMortal? thing) => thing is { IsDestroyed: false };

    /// <summary>The thing itself while it lives, otherwise none, so that `?.` and `??` see a destroyed one as absent.</summary>
    public static T? OrNone<T>(this T? thing) where T : class, IMortal => thing.IsAlive() ? thing : null;
}
