using Quadrille.Engine;

namespace Quadrille.Game.Data.Singletons;

/// <summary>Keeps the component behind a static name such as <c>ins</c>, one for each running game.</summary>
public static class Latest<T> where T : Component
{
    /// <summary>None when nobody has set it, and once the component is destroyed.</summary>
    public static T? Value
    {
        get => World.Current.State<Slot>().Component.TryGetTarget(out var component) ? component.OrNone() : null;
        set => World.Current.State<Slot>().Component.SetTarget(value);
    }

    /// <summary>Its scene keeps the component. What held it any longer would keep the whole scene.</summary>
    private sealed class Slot
    {
        public WeakReference<T?> Component { get; } = new(null);
    }
}
