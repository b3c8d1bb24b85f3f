namespace Quadrille.Game.Data;

/// <summary>The fixed tuning of the ball mode. Times are in seconds of the song, lengths in units of its road.</summary>
public static class HopLevelConfig
{
    /// <summary>Units a second, before what song, difficulty and boosts make of it.</summary>
    public const float BALL_BASE_SPEED = 15;

    /// <summary>Farthest from the middle of a board that a landing may be for each rating; what is farther still is bad.</summary>
    public const float PERFECT_LANDING_DISTANCE = 0.6f;
    public const float GOOD_LANDING_DISTANCE = 0.8f;
    public const float COOL_LANDING_DISTANCE = 1.2f;

    /// <summary>A note that comes sooner after the last board gets none.</summary>
    public const float MIN_PLATFORM_GAP = 0.15f;

    /// <summary>A board swings only when the next one is at least so far.</summary>
    public const float MOVING_MIN_NEXT_GAP = 0.5f;

    /// <summary>A board swings only when the last one is at least so far.</summary>
    public const float MOVING_MIN_PREVIOUS_GAP = 0.5f;

    /// <summary>Percent by which the chance to swing grows with each board that doesn't.</summary>
    public const int MOVING_CHANCE_STEP = 30;

    /// <summary>How far a finger's drag moves the ball until the player chooses otherwise.</summary>
    public const float DEFAULT_PLAYER_SENSITIVITY = 2.7f;

    /// <summary>Held notes are rows of boards so far apart.</summary>
    public const float SUSTAIN_TICK_TIME = 0.2f;

    /// <summary>How far the road may jump sideways, by the player's experience.</summary>
    public static readonly IReadOnlyList<HopChangeLaneConfig> LANE_CHANGE_CONFIGS = [new(0, 9_999_999, 0.8f, 0.6f, 0.15f)];

    /// <summary>Teal, violet, blue and red.</summary>
    public static readonly IReadOnlyList<GameColor> THEME_COLORS =
    [
        new(33 / 255f, 111 / 255f, 106 / 255f, 1),
        new(93 / 255f, 35 / 255f, 222 / 255f, 1),
        new(4 / 255f, 64 / 255f, 255 / 255f, 1),
        new(179 / 255f, 39 / 255f, 57 / 255f, 1),
    ];
}
