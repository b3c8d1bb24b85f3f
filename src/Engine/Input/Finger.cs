using System.Numerics;

namespace Quadrille.Engine;

public enum FingerPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>What one finger did in this frame.</summary>
/// <param name="Index">Tells fingers apart: the mouse is 0.</param>
/// <param name="Position">Screen pixels, y up.</param>
/// <param name="Time">When it happened, in seconds on the clock of the sound.</param>
public readonly record struct Finger(int Index, FingerPhase Phase, Vector2 Position, double Time)
{
    /// <summary>True for a key that presses a lane: widgets don't feel it.</summary>
    public bool IsKey => Index >= Input.FirstKeyFinger;

    /// <summary>The key that presses here; none for a finger or the mouse.</summary>
    public Key Key => IsKey ? (Key)(Index - Input.FirstKeyFinger) : Key.None;

    /// <summary>True for a real finger on a touch screen: neither the mouse nor a key.</summary>
    public bool IsTouch => Index is > 0 and < Input.FirstKeyFinger;

    /// <summary>True while the finger is on the screen.</summary>
    public bool IsDown => Phase is FingerPhase.Began or FingerPhase.Moved or FingerPhase.Stationary;
}
