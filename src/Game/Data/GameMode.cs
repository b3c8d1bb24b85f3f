namespace Quadrille.Game.Data;

/// <summary>The kind of play. Stored keys hold these names as they are written here.</summary>
public enum GameMode
{
    FreePlay = 0,
    StoryMode = 1,
    EventMode = 2,
    Challenge = 3,
    BounderFreePlay = 4,
    FreePlayShottingGame = 5,
    CharacterTest = 6,
    FreePlayNoteUp = 7,
    StoryModeNoteUp = 8,
    TwoDuelist = 9,
    Food = 10,
    CharacterTestV2 = 11,
    FreePlayLandscape = 12,
    FreePlayNoteUpLandscape = 13,
}

/// <summary>Chart names end with these names ("-easy"), so they keep their lower case.</summary>
public enum GameDifficulty
{
    easy = 0,
    normal = 1,
    hard = 2,
}

public enum NoteDirection
{
    UP_TO_DOWN = 0,
    DOWN_TO_UP = 1,
}
