namespace Quadrille.Game.Play.Ending;

/// <summary>How a lost song can go on.</summary>
public enum RevivalOffer
{
    /// <summary>Not at all: its result follows.</summary>
    None,

    /// <summary>At once, with half of the health: little of the song was sung.</summary>
    HalfHealth,

    /// <summary>At once, with full health.</summary>
    FullHealth,

    /// <summary>After a break that the player asks for.</summary>
    Break,

    /// <summary>After a break that begins unless the player gives up.</summary>
    BreakByItself,
}
