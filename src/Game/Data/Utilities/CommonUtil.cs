using System.Globalization;
using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Data.Utilities;

/// <summary>Texts of durations, and searches that several screens share.</summary>
public static class CommonUtil
{
    private const int DaySeconds = 86400;

    /// <summary>False without an animator, too. Upper and lower case differ.</summary>
    public static bool HasParameter(string name, Animator? animator) => animator.IsAlive() && animator.HasParameter(name);

    /// <summary>"05", "01:05", "1:00:05" …: minutes have two digits, and a part that is 0 is left out.</summary>
    public static string FormatDuration(int seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        var text = new StringBuilder();
        if (seconds >= DaySeconds)
            text.Append(CultureInfo.InvariantCulture, $"{days}:");
        if (hours >= 1)
            text.Append(CultureInfo.InvariantCulture, $"{hours}:");
        if (minutes >= 1)
            text.Append(CultureInfo.InvariantCulture, $"{minutes:00}:");
        if (rest <= 9)
            text.Append('0');
        return text.Append(CultureInfo.InvariantCulture, $"{rest}").ToString();
    }

    /// <summary>"1d 2h 3m 4sec"; parts that are 0 are left out, but for the seconds.</summary>
    public static string FormatDurationUnits(int seconds)
    {
        var (days, hours, minutes, rest) = Split(seconds);
        var text = new StringBuilder();
        if (seconds >= DaySeconds)
            text.Append(CultureInfo.InvariantCulture, $"{days}d ");
        if (hours >= 1)
            text.Append(CultureInfo.InvariantCulture, $"{hours}h ");
        if (minutes >= 1)
            text.Append(CultureInfo.InvariantCulture, $"{minutes}m ");
        return text.Append(CultureInfo.InvariantCulture, $"{rest}sec").ToString();
    }

    public static string FormatNumber(double value) => ScoreFormat.FormatNumber(value);

    public static bool ContainsIgnoreCase(string[] list, string value) => list.Contains(value, StringComparer.OrdinalIgnoreCase);

    private static (int Days, int Hours, int Minutes, int Seconds) Split(int seconds) =>
        (seconds / DaySeconds, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}
