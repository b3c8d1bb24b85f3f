using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>The date and time by which the game counts days and hours.</summary>
public static class GameClock
{
    public static DateTime Now => World.Current.Clock.LocalTime;

    /// <summary>Notes how far another time is away, for looking into a saved game. It changes no clock.</summary>
    public static void SetTimeOffset(DateTime target) =>
        PlayerProgressPrefs.SetDebugOffsetTime((target - Now).Ticks.ToString(CultureInfo.InvariantCulture));

    public static void ResetTimeOffset() => PlayerProgressPrefs.SetDebugOffsetTime("");
}
