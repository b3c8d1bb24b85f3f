using System.ComponentModel;

namespace Quadrille.Game.Data;

/// <summary>The kind of play. Stored keys hold these names as they are written here.</summary>
public enum GameMode
{
    [Description("free play")]
    FreePlay = 0,
    [Description("story")]
    StoryMode = 1,
    [Description("event")]
    EventMode = 2,
    [Description("challenge")]
    Challenge = 3,
    [Description("bounce")]
    BounderFreePlay = 4,
    [Description("shooting")]
    FreePlayShottingGame = 5,
    [Description("singer test")]
    CharacterTest = 6,
    [Description("rising notes")]
    FreePlayNoteUp = 7,
    [Description("rising story")]
    StoryModeNoteUp = 8,
    [Description("duel")]
    TwoDuelist = 9,
    [Description("food")]
    Food = 10,
    [Description("second singer test")]
    CharacterTestV2 = 11,
    [Description("landscape")]
    FreePlayLandscape = 12,
    [Description("rising landscape")]
    FreePlayNoteUpLandscape = 13,
}

/// <summary>Modes that have no list of their own: their songs are chosen in that of the falling notes.</summary>
public static class RisingModes
{
    extension(GameMode mode)
    {
        /// <summary>In whose list the songs of a mode are chosen.</summary>
        public GameMode ListMode => mode switch
        {
            GameMode.FreePlayNoteUp => GameMode.FreePlay,
            GameMode.FreePlayNoteUpLandscape => GameMode.FreePlayLandscape,
            _ => mode,
        };

        /// <summary>The mode in which songs of the same list are played with rising notes; none where that isn't offered.</summary>
        public GameMode? RisingMode => mode == GameMode.FreePlay ? GameMode.FreePlayNoteUp : null;
    }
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
