using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Events;

/// <summary>Finds the event that answers an occasion of the play and lets it happen.</summary>
public sealed class NoteEventHandler : Component
{
    public const int ID_FOR_ALL_NOTE = -2;

    public List<EventItem> events = [];

    /// <summary>Searched from the start; the first match acts.</summary>
    public List<NoteEventItem> noteEvents = [];

    public static NoteEventHandler? ins
    {
        get => Latest<NoteEventHandler>.Value;
        set => Latest<NoteEventHandler>.Value = value;
    }

    public void AppendNoteEventListener(List<NoteEventItem> items) => noteEvents.AddRange(items);

    public void RemoveNoteEventListener(List<NoteEventItem> items) => noteEvents.RemoveAll(items.Contains);

    public void AppendEventListener(List<EventItem> items) => events.AddRange(items);

    public NoteEventItem? GetEvent(NoteEventType type, in NoteEventSubject subject)
    {
        if (type == NoteEventType.NONE)
            return null;
        foreach (var item in noteEvents)
        {
            if (item.Matches(type, subject))
                return item;
        }
        return null;
    }

    /// <summary>Reports an occasion.</summary>
    /// <returns>True when an event takes it: the note does not appear, or the hit or miss has no consequences of its own.</returns>
    public bool HandleEvent(NoteEventType type, in NoteEventSubject subject)
    {
        if (GetEvent(type, subject) is not { } item)
            return false;
        if (item.delayTime > 0)
            StartRoutine(ActLater(type, item));
        else
            Act(type, item);
        return type != NoteEventType.GENERATE_NOTE || item.ignoreGenerateNote;
    }

    /// <summary>Lets the play perform an event of the event chart.</summary>
    public static void HandleEvent(NoteEventItem item) => GameController.THIS?.HandleEvent(item);

    /// <summary>A target for trying out authored events.</summary>
    [HookCall]
    public void SampleEvent() => World.Log.Info("Trigger Sample Event");

    protected override void OnCreate() => ins = this;

    private static void Act(NoteEventType type, NoteEventItem item)
    {
        if (type == NoteEventType.DATA_MUSIC_TRIGGER)
            HandleEvent(item);
        else
            item.onTrigger.Invoke();
    }

    private static IEnumerator ActLater(NoteEventType type, NoteEventItem item)
    {
        yield return Wait.Seconds(item.delayTime);
        Act(type, item);
    }
}
