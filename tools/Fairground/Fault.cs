namespace Quadrille.Fairground;

/// <summary>How the server misbehaves, so that one can see what the game makes of it.</summary>
public enum Fault
{
    None,

    /// <summary>Knows nobody.</summary>
    Refuse,

    /// <summary>Says that it is broken.</summary>
    Broken,

    /// <summary>Answers, but not what was asked.</summary>
    Nonsense,

    /// <summary>Goes away in the middle of an answer.</summary>
    Half,

    /// <summary>Sends everybody on to an address that is no web page.</summary>
    Away,

    /// <summary>Never answers.</summary>
    Hang,
}
