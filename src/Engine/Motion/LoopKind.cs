namespace Quadrille.Engine;

/// <summary>How a tween begins its next loop.</summary>
public enum LoopKind
{
    /// <summary>Again from the start value.</summary>
    Restart,

    /// <summary>Back the way it came, then forth again.</summary>
    PingPong,
}
