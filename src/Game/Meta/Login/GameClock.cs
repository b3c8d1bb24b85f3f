using System.Globalization;

namespace Quadrille.Game.Meta.Login;

/// <summary>The date and time by which login days are counted.</summary>
public static class GameClock
{
    public static DateTime Now => DateTime.Now;

    /// <summary>Notes how far another time is away, for looking into a saved game. It changes no clock.</summary>
    public static void SetTimeOffset(DateTime target) =>
        PlayerProgressPrefs.SetDebugOffsetTime((target - Now).Ticks.ToString(CultureInfo.InvariantCulture));

    public static void ResetTimeOffset() => PlayerProgressPrefs.SetDebugOffsetTime("");
}
