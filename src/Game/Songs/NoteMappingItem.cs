namespace Quadrille.Game.Songs;

/// <summary>A rule that turns notes of a stage into others, or drops them.</summary>
public sealed class NoteMappingItem
{
    /// <summary>Note code that the rule answers; −2 for all.</summary>
    public int id;

    /// <summary>New note code; −2 keeps it, any other negative one drops the note.</summary>
    public int mappingId;
    public string tag = "";

    /// <summary>New tag; empty clears it.</summary>
    public string mappingTag = "";

    /// <summary>Side that the rule answers: 0 both, 1 opponent, 2 player.</summary>
    public int noteType;

    /// <summary>New side: 0 keeps it, 1 opponent, 2 player, −1 drops the note.</summary>
    public int mappingNoteType;
}
