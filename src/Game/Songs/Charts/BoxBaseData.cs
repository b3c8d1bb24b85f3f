namespace Quadrille.Game.Songs.Charts;

/// <summary>One note of a chart. Times are in seconds of song time.</summary>
public sealed class BoxBaseData
{
    /// <summary>Note code; the lane is its remainder by four.</summary>
    public int note_id;

    /// <summary>True for the player's side as the chart gives it; the spawner writes the swapped side back.</summary>
    public bool mustHitSection;

    public bool gfSection;

    /// <summary>Kind of the note; empty for a plain one. Absent only on a record that no reader has filled.</summary>
    public string? note_tag;

    /// <summary>How long the note is held; 0 for a tap.</summary>
    public float length;

    public float start_time;

    /// <summary>New tempo from this note on, when above 0.</summary>
    public int bpm;

    /// <summary>Pitch for modes that play notes as instrument sounds.</summary>
    public int midi;

    /// <summary>The song clock has handed this note out or gone past it.</summary>
    public bool isGenerate;

    public bool isPlayed;

    public bool IsLongNote => length > 0;

    public void ResetFlags()
    {
        isGenerate = false;
        isPlayed = false;
    }
}
