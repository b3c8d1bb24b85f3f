namespace Quadrille.Game.Play.Events;

/// <summary>The occasion on which a stage's note event happens.</summary>
public enum NoteEventType
{
    /// <summary>A chart note is about to appear.</summary>
    GENERATE_NOTE = 0,
    TOUCHED_NOTE = 1,

    /// <summary>The song has reached a row of the event chart.</summary>
    DATA_MUSIC_TRIGGER = 2,
    MISS_NOTE = 3,
    NONE = 4,
}

/// <summary>What the play does for an event of the event chart. Charts name these with spaces.</summary>
public enum NoteEventTriggerType
{
    None = 0,
    Add_Camera_Zoom = 1,
    Play_Animation = 2,
    Change_Character = 3,
    Lyric = 4,
    Screen_Shake = 5,
    Change_Scroll_Speed = 6,
    Add_Map_Zoom = 7,
}
