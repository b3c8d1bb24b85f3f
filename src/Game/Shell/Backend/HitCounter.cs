/*
 * Counts an event with two requests, one after the other, in a routine that nobody hears back
 * from. The first asks for the day in one fixed time zone, so that devices agree on it; the second
 * adds a hit under a name made of event and day.
 */
using System.Collections;
using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Counts presses by the day, which a time service tells: devices may have it wrong.</summary>
public static class HitCounter
{
    public static void Count(string eventName)
    {
        if (GameConstants.ISCLLAPI >= 1 && ServiceSettings.Current.counterAddress.Length > 0)
            Routiner.StartRoutine(SendClickCount(eventName));
    }

    private static IEnumerator SendClickCount(string eventName)
    {
        var (web, settings) = (World.Current.Services.Web, ServiceSettings.Current);
        using var time = web.Send(new WebRequest(settings.timeAddress + "/api/Time/current/zone?timeZone=Europe/Amsterdam"));
        yield return Wait.Until(() => time.IsDone);
        // Without a readable answer the device's own clock gives the day, so the press is still
        // counted.
        var day = (time.IsSuccess ? GeneralUtils.FromJson<TimeData>(time.Text) : null) ?? TimeData.Today;
        // Month and day get no leading zeros: month 3 and day 5 end the name in "-3-5". Another
        // format would start separate counters.
        var name = string.Create(CultureInfo.InvariantCulture, $"{eventName}-{day.year}-{day.month}-{day.day}");
        using var hit = web.Send(new WebRequest($"{settings.counterAddress}/hit/game/{Uri.EscapeDataString(name)}"));
        // The result isn't looked at, but the wait is needed: leaving earlier would dispose the
        // exchange while it is under way.
        yield return Wait.Until(() => hit.IsDone);
    }

    private sealed class TimeData
    {
        public int year;
        public int month;
        public int day;

        public static TimeData Today => new() { year = GameClock.Now.Year, month = GameClock.Now.Month, day = GameClock.Now.Day };
    }
}
