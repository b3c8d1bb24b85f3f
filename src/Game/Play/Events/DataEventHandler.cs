using Quadrille.Engine;

namespace Quadrille.Game.Play.Events;

/// <summary>Plays a stage's event chart: what happens on it at fixed points of the song.</summary>
public sealed class DataEventHandler : Component
{
    /// <summary>Event chart written like a note chart.</summary>
    public TextAsset? asset;

    /// <summary>Event chart written as a list of events.</summary>
    public TextAsset? eventJsonV2;
    public bool isConvertEventV1ToV2;

    /// <summary>The stage's events, which the play hands to the dispatcher.</summary>
    public List<NoteEventItem> listNoteEvents = [];

    /// <summary>What a screen shake moves.</summary>
    public bool isShakePostion = true;
    public bool isShakeRotation;
    public bool isShakeScale;

    [NotCopied] public readonly List<NoteEventData> listNoteEventsData = [];
    [NotCopied] public readonly List<NoteEventData> listNoteEventsDataV2 = [];

    /// <summary>The event chart of the play: of the stage that woke last, until the play chooses one.</summary>
    public static DataEventHandler? ins
    {
        get => Latest<DataEventHandler>.Value;
        set => Latest<DataEventHandler>.Value = value;
    }

    /// <summary>Replaces the second event chart; works before the component starts.</summary>
    public void SetData(TextAsset text) => eventJsonV2 = text;

    /// <summary>Goes on with the song; called by the play, step by step, so that events fall on the same moment in every play.</summary>
    public void Advance(float time)
    {
        if (listNoteEvents.Count > 0)
            TriggerEvent(time);
    }

    /// <summary>Lets every row happen that lies before a song time.</summary>
    public void TriggerEvent(float time)
    {
        if (NoteEventHandler.ins is not { } dispatcher)
            return;
        TriggerRows(dispatcher, listNoteEventsData, time);
        TriggerRows(dispatcher, listNoteEventsDataV2, time);
    }

    /// <summary>Passes over every row before a song time.</summary>
    public void SkipEventToTime(float time)
    {
        SkipRows(listNoteEventsData, time);
        SkipRows(listNoteEventsDataV2, time);
    }

    protected override void OnCreate() => ins = this;

    protected override void OnStart()
    {
        Read(asset, listNoteEventsData, (text, rows) => EventChartReader.ReadSections(text, isConvertEventV1ToV2, rows));
        Read(eventJsonV2, listNoteEventsDataV2, EventChartReader.ReadEvents);
    }

    private static void TriggerRows(NoteEventHandler dispatcher, List<NoteEventData> rows, float time)
    {
        foreach (var row in rows)
        {
            if (row.isTriggered || row.time >= time)
                continue;
            row.isTriggered = true;
            dispatcher.HandleEvent(NoteEventType.DATA_MUSIC_TRIGGER, new NoteEventSubject(row.noteID, row.noteTag, row.mustHitSection));
        }
    }

    private static void SkipRows(List<NoteEventData> rows, float time)
    {
        foreach (var row in rows)
        {
            if (row.time < time)
                row.isTriggered = true;
        }
    }

    private void Read(TextAsset? chart, List<NoteEventData> rows, Action<string, List<NoteEventData>> read)
    {
        if (chart == null)
            return;
        rows.Clear();
        try
        {
            if (chart.Text.Length > 0)
                read(chart.Text, rows);
            else
                World.Content.Complain($"The event chart \"{chart.Name}\" is missing or empty.");
        }
        catch (FormatException fault)
        {
            World.Content.Complain($"The event chart \"{chart.Name}\" ends at a fault: {fault.Message}");
        }
    }
}
