using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>The boosts that were taken for the next play.</summary>
public static class BoostFlags
{
    public static bool Health { get => Flags.Health; set => Flags.Health = value; }

    public static bool SpeedDown { get => Flags.SpeedDown; set => Flags.SpeedDown = value; }

    public static bool SpeedUp { get => Flags.SpeedUp; set => Flags.SpeedUp = value; }

    /// <summary>Wrong taps cost nothing.</summary>
    public static bool GhostTap { get => Flags.GhostTap; set => Flags.GhostTap = value; }

    public static bool LuckyStar { get => Flags.LuckyStar; set => Flags.LuckyStar = value; }

    private static State Flags => World.Current.State<State>();

    public static void Reset() => (Health, SpeedDown, SpeedUp, GhostTap, LuckyStar) = (false, false, false, false, false);

    /// <summary>Factor on the full health.</summary>
    public static float GetHealthRate() => Health ? GameConstants.boostHealthRate : 1;

    /// <summary>Factor on the note speed, and on what a tap scores.</summary>
    public static float GetSpeedRate() =>
        (SpeedDown ? GameConstants.boostSpeedDownRate : 1) * (SpeedUp ? GameConstants.boostSpeedUpRate : 1);

    private sealed class State
    {
        public bool Health;
        public bool SpeedDown;
        public bool SpeedUp;
        public bool GhostTap;
        public bool LuckyStar;
    }
}
