using Quadrille.Engine;

namespace Quadrille.Game.Play.Events;

/// <summary>Something that a stage does on an occasion.</summary>
public class EventItem : ICopied
{
    public NoteEventType eventType;
    public SceneEvent onTrigger = new();

    /// <summary>Seconds of game time by which the action follows the occasion.</summary>
    public float delayTime;
}

/// <summary>Something that a stage does when a certain note appears, is hit or missed, or when the event chart says so.</summary>
public sealed class NoteEventItem : EventItem
{
    /// <summary>Note code that the item answers; −2 for all.</summary>
    public int noteID;
    public string noteTag = "";
    public string eventName = "";
    public string eventData1 = "";
    public string eventData2 = "";
    public string eventData3 = "";

    /// <summary>The arguments that the play uses.</summary>
    public string mappingEventData1 = "";
    public string mappingEventData2 = "";
    public string mappingEventData3 = "";
    public bool mustHitSection;
    public NoteEventTriggerType triggerType;

    /// <summary>The note of a matching GENERATE_NOTE event does not appear.</summary>
    public bool ignoreGenerateNote;
    public List<float> startTimes = [];

    public NoteEventItem()
    {
    }

    public NoteEventItem(
        int noteID, string noteTag, string eventName, string eventData1, string eventData2, string eventData3,
        bool mustHitSection, NoteEventType eventType, float time)
    {
        this.noteID = noteID;
        this.noteTag = noteTag;
        this.eventName = eventName;
        this.eventData1 = mappingEventData1 = eventData1;
        this.eventData2 = mappingEventData2 = eventData2;
        this.eventData3 = mappingEventData3 = eventData3;
        this.mustHitSection = mustHitSection;
        this.eventType = eventType;
        var member = eventName.Replace(' ', '_');
        triggerType = Enum.IsDefined(typeof(NoteEventTriggerType), member) ? Enum.Parse<NoteEventTriggerType>(member) : NoteEventTriggerType.None;
        AddTime(time);
    }

    /// <summary>The event as a song's score has it: "Screen Shake / 0.4,0.1".</summary>
    public override string ToString() =>
        $"{triggerType.ToString().Replace('_', ' ')} / {mappingEventData1} / {mappingEventData2} / {mappingEventData3}".TrimEnd(' ', '/');

    public void AddTime(float time)
    {
        startTimes.Add(time);
        startTimes.Sort();
    }

    public bool Matches(NoteEventType type, in NoteEventSubject subject) =>
        eventType == type
        && (noteID == NoteEventHandler.ID_FOR_ALL_NOTE || noteID == subject.NoteId)
        && (noteTag ?? "") == (subject.NoteTag ?? "")
        && mustHitSection == subject.MustHitSection;
}
