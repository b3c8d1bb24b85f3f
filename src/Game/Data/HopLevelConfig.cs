namespace Quadrille.Game.Data;

/// <summary>The fixed tuning of the ball mode.</summary>
public static class HopLevelConfig
{
    /// <summary>How far a finger's drag moves the ball until the player chooses otherwise.</summary>
    public const float DEFAULT_PLAYER_SENSITIVITY = 2.7f;

    /// <summary>Teal, violet, blue and red.</summary>
    public static readonly IReadOnlyList<GameColor> THEME_COLORS =
    [
        new(33 / 255f, 111 / 255f, 106 / 255f, 1),
        new(93 / 255f, 35 / 255f, 222 / 255f, 1),
        new(4 / 255f, 64 / 255f, 255 / 255f, 1),
        new(179 / 255f, 39 / 255f, 57 / 255f, 1),
    ];
}
