namespace Quadrille.Game.Play.Events;

/// <summary>One row of a stage's event chart.</summary>
public sealed class NoteEventData(
    int noteID, string noteTag, string eventName, string eventData1, string eventData2, string eventData3, float time, bool mustHitSection)
{
    public readonly int noteID = noteID;
    public readonly string noteTag = noteTag;
    public readonly string eventName = eventName;
    public readonly string eventData1 = eventData1;
    public readonly string eventData2 = eventData2;
    public readonly string eventData3 = eventData3;

    /// <summary>Seconds of song time after which the row is due.</summary>
    public readonly float time = time;
    public readonly bool mustHitSection = mustHitSection;

    /// <summary>Set when the row has fired or was passed over; nothing clears it.</summary>
    public bool isTriggered;
}
