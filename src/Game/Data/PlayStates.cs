namespace Quadrille.Game.Data;

/// <summary>What a play is doing.</summary>
public enum GameState
{
    PREPARING = 0,
    PLAYING = 1,
    PAUSE = 2,
    GAME_OVER = 3,
    PRE_GAME_OVER = 4,

    /// <summary>A hint stands on the screen: time stops, touches count.</summary>
    PAUSE_TUTORIAL = 5,
}

/// <summary>How close a hit came.</summary>
public enum TouchRating
{
    PERFECT = 0,
    GOOD = 1,
    COOL = 2,
    BAD = 3,
}

/// <summary>How a play ended.</summary>
public enum MatchOutcome
{
    WIN = 0,
    LOSE = 1,
    CHALLENGE_BROKEN = 2,
}
