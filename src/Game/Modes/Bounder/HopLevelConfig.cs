namespace Quadrille.Game.Modes.Bounder;

/// <summary>The fixed tuning of the ball mode.</summary>
public static class HopLevelConfig
{
    /// <summary>How far a finger's drag moves the ball until the player chooses otherwise.</summary>
    public const float DEFAULT_PLAYER_SENSITIVITY = 2.7f;
}
