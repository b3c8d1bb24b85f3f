namespace Quadrille.Tests;

/// <summary>Tells a game the date that a test chooses: an ordinary one, so that no hour or weekday earns anything by itself.</summary>
internal class TestCalendar : TimeProvider
{
    /// <summary>A Wednesday at noon, until a test sets another.</summary>
    public DateTime Date { get; set; } = new(2027, 3, 10, 12, 0, 0, DateTimeKind.Utc);

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(Date, TimeSpan.Zero);
}
