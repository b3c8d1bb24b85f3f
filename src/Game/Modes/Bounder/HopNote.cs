namespace Quadrille.Game.Modes.Bounder;

/// <summary>One note of a chart as the ball mode plays it. A held note is a row of them.</summary>
public sealed class HopNote
{
    /// <summary>Seconds of song time.</summary>
    public float time;

    /// <summary>Note code; the lane is its remainder by four.</summary>
    public int noteId;

    /// <summary>True for the player's side.</summary>
    public bool mustHit;

    /// <summary>How long the whole note is held; 0 for a tap.</summary>
    public float length;

    /// <summary>Part of a row, but not its first.</summary>
    public bool isLongTick;

    /// <summary>The last of a row.</summary>
    public bool isLongEnd;

    /// <summary>Names the singer; empty for the main one of the side.</summary>
    public string tag = "";
    public HopNote? previousNote;
    public HopNote? nextNote;

    /// <summary>The view has answered it.</summary>
    public bool isTriggered;

    public int Lane => noteId % GameController.LaneCount;

    /// <summary>Held long enough for the singer to hold it too.</summary>
    public bool IsSungLong => length > 2 * HopLevelConfig.SUSTAIN_TICK_TIME;
}
