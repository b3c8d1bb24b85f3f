namespace Quadrille.Game.Play.Boosts;

/// <summary>What the boosts of the present play do.</summary>
public static class BoostFlags
{
    /// <summary>Wrong taps cost nothing.</summary>
    public static bool GhostTap => IsServing(BoostType.GhostTap);

    /// <summary>A star waits until the player lights it.</summary>
    public static bool LuckyStar => IsServing(BoostType.LuckyStar);

    public static bool IsServing(BoostType type) => LevelController.ins!.Choice.Boosts.Contains(type);

    /// <summary>Factor on the full health.</summary>
    public static float GetHealthRate() => IsServing(BoostType.Health) ? GameConstants.boostHealthRate : 1;

    /// <summary>Factor on the note speed, and on what a tap scores.</summary>
    public static float GetSpeedRate() =>
        (IsServing(BoostType.SpeedDown) ? GameConstants.boostSpeedDownRate : 1) * (IsServing(BoostType.SpeedUp) ? GameConstants.boostSpeedUpRate : 1);
}
