using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>The event that is being played; its records are kept apart from the story's.</summary>
public static class RunningEvent
{
    /// <summary>Empty while no event runs.</summary>
    public static string Id
    {
        get => World.Current.State<Slot>().Id;
        set => World.Current.State<Slot>().Id = value;
    }

    private sealed class Slot
    {
        public string Id = "";
    }
}
