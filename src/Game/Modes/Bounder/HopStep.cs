namespace Quadrille.Game.Modes.Bounder;

/// <summary>One board of the road.</summary>
/// <param name="Time">Song time of its note in seconds.</param>
/// <param name="Lane">0 to 4 from the left.</param>
/// <param name="Note">None for the first board and for those after the last note.</param>
/// <param name="Swing">How it moves from side to side; none for one that rests.</param>
public sealed record HopStep(float Time, int Lane, HopNote? Note, Swing? Swing)
{
    private const float LaneWidth = 2;

    /// <summary>Where the board is across the road.</summary>
    public float XAt(float songTime) => Swing?.XAt(songTime) ?? (Lane - 2) * LaneWidth;
}

/// <summary>The way of a board that moves from side to side, as a function of the song's time.</summary>
/// <param name="Phase">Where it begins, in radians.</param>
/// <param name="Direction">1 or −1.</param>
public sealed record Swing(float Phase, int Direction)
{
    private const float Range = 3;

    /// <summary>Radians a second.</summary>
    private const float Speed = 2;

    public float XAt(float songTime) => Range * MathF.Cos(songTime * Speed * Direction + Phase);
}
