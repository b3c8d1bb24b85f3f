using System.Globalization;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for a play that ends on a day of the week, between two hours of the local clock, both included.</summary>
public sealed class PlayAtDayOfWeekFilter : RecordFilter
{
    public DayOfWeek dayOfWeek;
    public float fromHour;
    public float toHour;

    public override string Description => string.Create(CultureInfo.InvariantCulture, $"Playing from {fromHour} to {toHour} on {dayOfWeek}");

    public override bool CanBeMetAt(DateTime time) => time.DayOfWeek == dayOfWeek && time.Hour >= fromHour && time.Hour <= toHour;

    protected override bool Judge(MatchRecorder record) => CanBeMetAt(record.date);
}

/// <summary>Asks for a play on exactly so many different lanes.</summary>
public sealed class LimitLaneFilter : RecordFilter
{
    public int limitLane;

    public override string Description => $"Only press on {limitLane} lanes";

    protected override bool AsksForSkill => true;

    protected override bool Judge(MatchRecorder record) => record.CountDistinctLanes == limitLane;
}
