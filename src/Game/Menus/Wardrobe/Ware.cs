using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>Something that can be looked at, got and then used: a singer, a note skin, a place, a toy.</summary>
public sealed record Ware(string Id, Sprite? Icon)
{
    /// <summary>Set by the shelves of what is worn.</summary>
    public Wearable Kind { get; init; } = Wearable.Player;

    public string Name { get; init; } = "";

    /// <summary>Shown below the name. Colour tags are allowed.</summary>
    public string Description { get; init; } = "";

    /// <summary>Stands above the name on the cells of those that can't be told by their icons.</summary>
    public string Label { get; init; } = "";

    /// <summary>Price; 0 for what costs none.</summary>
    public int Coin { get; init; }

    public bool CanUnlockByAds { get; init; } = true;

    /// <summary>The event that gives it, named like its scene.</summary>
    public string EventId { get; init; } = "";
}

/// <summary>What the one button of a shelf does with a ware.</summary>
public enum WareOffer
{
    /// <summary>It is in use.</summary>
    None,
    Use,

    /// <summary>Costs coins.</summary>
    Price,

    /// <summary>Costs a break.</summary>
    Break,

    /// <summary>Leads to the event that gives it.</summary>
    Event,

    /// <summary>Only an event gives it, and that one isn't here.</summary>
    EventOnly,
}
