using System.Globalization;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for a play that begins on a day of the week, between two hours of the local clock, both included.</summary>
public sealed class PlayAtDayOfWeekFilter : RecordFilter
{
    public DayOfWeek dayOfWeek;
    public float fromHour;
    public float toHour;

    /// <summary>The last hour counts whole.</summary>
    public override string Description =>
        $"On a {dayOfWeek}" + (fromHour <= 0 && toHour >= 23 ? "" : string.Create(CultureInfo.InvariantCulture, $", {fromHour}:00 to {toHour + 1}:00"));

    public override bool CanBeMetAt(DateTime time) => time.DayOfWeek == dayOfWeek && time.Hour >= fromHour && time.Hour <= toHour;

    protected override bool Judge(MatchRecorder record) => CanBeMetAt(record.date);
}
