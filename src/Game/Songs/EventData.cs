namespace Quadrille.Game.Songs;

/// <summary>Describes a time-limited event.</summary>
public sealed class EventData
{
    /// <summary>Parts the event's records from the story's, and names its scene.</summary>
    public string eventId = "";
    public string eventName = "";
}
