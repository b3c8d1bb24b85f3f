using Quadrille.Engine;

namespace Quadrille.Game.Data.Singletons;

/// <summary>Keeps the component behind a static name such as <c>ins</c>, one for each running game.</summary>
public static class Latest<T> where T : Component
{
    /// <summary>None when nobody has set it, and once the component is destroyed.</summary>
    public static T? Value
    {
        get => World.Current.State<Slot>().Component.OrNone();
        set => World.Current.State<Slot>().Component = value;
    }

    private sealed class Slot
    {
        public T? Component;
    }
}
