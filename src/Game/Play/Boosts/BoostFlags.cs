using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>The boosts that were taken for the next play.</summary>
public static class BoostFlags
{
    public static bool Health { get => IsSet(BoostType.Health); set => Set(BoostType.Health, value); }

    public static bool SpeedDown { get => IsSet(BoostType.SpeedDown); set => Set(BoostType.SpeedDown, value); }

    public static bool SpeedUp { get => IsSet(BoostType.SpeedUp); set => Set(BoostType.SpeedUp, value); }

    /// <summary>Wrong taps cost nothing.</summary>
    public static bool GhostTap { get => IsSet(BoostType.GhostTap); set => Set(BoostType.GhostTap, value); }

    public static bool LuckyStar { get => IsSet(BoostType.LuckyStar); set => Set(BoostType.LuckyStar, value); }

    private static HashSet<BoostType> Taken => World.Current.State<State>().Taken;

    public static bool IsSet(BoostType type) => Taken.Contains(type);

    public static void Set(BoostType type, bool isTaken)
    {
        if (isTaken)
            Taken.Add(type);
        else
            Taken.Remove(type);
    }

    public static void Reset() => Taken.Clear();

    /// <summary>Factor on the full health.</summary>
    public static float GetHealthRate() => Health ? GameConstants.boostHealthRate : 1;

    /// <summary>Factor on the note speed, and on what a tap scores.</summary>
    public static float GetSpeedRate() =>
        (SpeedDown ? GameConstants.boostSpeedDownRate : 1) * (SpeedUp ? GameConstants.boostSpeedUpRate : 1);

    private sealed class State
    {
        public HashSet<BoostType> Taken { get; } = [];
    }
}
