namespace Quadrille.Game.Songs;

/// <summary>A section-notes chart as its author wrote it, without the notes. Field names are the chart's keys.</summary>
public sealed class LevelSong
{
    public Level? song;
}

/// <summary>Head of a section-notes chart and its sections.</summary>
public sealed class Level
{
    public string? player1;
    public string? gfVersion;
    public string? gf;
    public List<Note> notes = [];
    public string? player2;
    public string? player3;
    public string? player4;
    public string? splashSkin;
    public string? song;
    public string? needsVoices;
    public string? arrowSkin;
    public string? stage;
    public string? validScore;
    public float bpm;

    /// <summary>1 keeps the base note speed.</summary>
    public float speed;
}

/// <summary>What all notes of one section have in common.</summary>
public sealed class Note
{
    public int sectionBeats;
    public int typeOfSection;
    public bool gfSection;
    public bool altAnim;
    public bool mustHitSection;

    /// <summary>The section sets a new tempo. The reader clears it once a note carries the tempo.</summary>
    public bool changeBPM;
    public int bpm;
}
