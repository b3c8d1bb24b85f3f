using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Decides which chart notes appear, on which side, and what they remember of the notes before them.</summary>
internal sealed class NoteSpawner(GameController play)
{
    private readonly LaneMemory[] lanes = new LaneMemory[GameController.LaneCount];
    private readonly Dictionary<string, float> lastTimeByTag = [];

    /// <summary>Chart notes that appeared or were filtered out so far.</summary>
    public int Count { get; set; }

    /// <summary>End of the player's last note in song seconds.</summary>
    public float LastPlayerNoteEnd { get; private set; }

    /// <summary>The last note that appeared.</summary>
    public BoxBase? LastNote { get; set; }

    public void Reset()
    {
        Count = 0;
        LastPlayerNoteEnd = -10;
        Array.Fill(lanes, new LaneMemory(-10, -10, null));
        lastTimeByTag.Clear();
    }

    /// <summary>Lets every chart note appear that is due before a song time.</summary>
    public void SpawnUntil(float songTime)
    {
        var music = play.musicController;
        if (Count >= music.levelData.numNote || !music.CanGenerateNextNote())
            return;
        while (music.GetNextNote(songTime) is { } record)
            Take(record);
    }

    private void Take(BoxBaseData record)
    {
        if (!Map(record) || IsTakenByEvent(record))
            return;
        if (record.note_id < 0)
        {
            record.note_id = 0;
            return;
        }
        record.mustHitSection ^= LevelController.ins!.isSwapCharacter ^ play.isDataSwap;
        var size = Math.Max(record.length * play.boxSpeed, GameConstants.DBSIZE);
        var isSpecial = IsSpecial(record, size);
        // In a duel both sides get what the chart says.
        if (record.mustHitSection && !play.isTwoDuelistMode && !Passes(record, isSpecial))
        {
            Count++;
            return;
        }
        if (record.mustHitSection)
            ShortenPreviousHold(record, size);
        var note = Spawn(record, size, extra: 0);
        if (play.isTestGroupNote)
            SpawnPartners(record, size, note);
        if (record.mustHitSection)
            Remember(record, note, isSpecial);
    }

    private BoxBase Spawn(BoxBaseData record, float size, int extra)
    {
        var note = play.SpawnNote(
            record.start_time, record.length, size, record.mustHitSection, (record.note_id + extra) % GameController.LaneCount, record.note_id + extra,
            IsVisible(record), record.note_tag ?? "", record.midi);
        note.boxBaseData = record;
        return note;
    }

    /// <summary>For trying out chords: two more notes beside each, of which outer ones hang on their inner neighbour.</summary>
    private void SpawnPartners(BoxBaseData record, float size, BoxBase note)
    {
        BoxBase[] group = [note, Spawn(record, size, extra: 1), Spawn(record, size, extra: 2)];
        Count -= 2;
        foreach (var outer in group)
        {
            if (outer.isOpponent || outer.lane is 1 or 2)
                continue;
            var inner = Array.Find(group, other => other.lane == (outer.lane == 0 ? 1 : 2));
            if (inner == null)
                continue;
            outer.relationshipBox = inner;
            inner.relationshipBox = outer;
        }
    }

    /// <summary>Applies the stage's rules.</summary>
    /// <returns>False when a rule drops the note.</returns>
    private bool Map(BoxBaseData record)
    {
        if (play.mapData!.noteMappingData?.FindMapping(record.note_id, record.note_tag, record.mustHitSection) is not { } rule)
            return true;
        if (rule.mappingId != NoteMappingData.ID_FOR_ALL_NOTE)
            record.note_id = rule.mappingId;
        record.note_tag = rule.mappingTag;
        if (rule.mappingNoteType is 1 or 2)
            record.mustHitSection = rule.mappingNoteType == 2;
        return rule.mappingNoteType != -1;
    }

    private static bool IsTakenByEvent(BoxBaseData record) => NoteEventHandler.ins?.HandleEvent(
        NoteEventType.GENERATE_NOTE, new NoteEventSubject(record.note_id, record.note_tag, record.mustHitSection)) == true;

    /// <summary>The note has a model of its own.</summary>
    private bool IsSpecial(BoxBaseData record, float size) =>
        !string.IsNullOrEmpty(record.note_tag)
        && play.mapData!.noteMappingData?.GetNotePrefab(record.note_id, record.note_tag, record.mustHitSection, BoxBase.IsLongNote(size)) != null;

    /// <summary>Drops player notes that nobody could tell apart or reach.</summary>
    private bool Passes(BoxBaseData record, bool isSpecial)
    {
        ref readonly var before = ref lanes[LaneOf(record)];
        if (before.Start == record.start_time)
            return false;
        if (isSpecial)
        {
            return !lastTimeByTag.TryGetValue(record.note_tag!, out var last)
                || record.start_time - last >= play.minTimeBetweenTwoSpecialNote;
        }
        return record.start_time - before.Start > GameConstants.TIMEB2NCI
            && record.start_time + record.length >= before.Start + before.Length
            && record.start_time - LastPlayerNoteEnd >= play.minTimeBetweenTwoNote;
    }

    /// <summary>A hold that begins inside the lane's previous one ends that one.</summary>
    private void ShortenPreviousHold(BoxBaseData record, float size)
    {
        ref readonly var before = ref lanes[LaneOf(record)];
        if (before.ShownNote is { } hold && record.start_time < before.Start + before.Length && hold.IsLongNote() && BoxBase.IsLongNote(size))
            hold.SetScaleBoxForLongNote((record.start_time - before.Start) * play.boxSpeed);
        LastPlayerNoteEnd = record.start_time + record.length;
    }

    private bool IsVisible(BoxBaseData record) =>
        record.mustHitSection
        || play.isTwoDuelistMode
        || (record.start_time - LastPlayerNoteEnd > GameConstants.MINTSOAMN
            && SettingController.isDisplayOpNote
            && (play.songID != Song.TutorialId || GameConstants.ISOPNINTU == 1)
            && play.mapData!.isShowOpNote);

    private void Remember(BoxBaseData record, BoxBase note, bool isSpecial)
    {
        lanes[LaneOf(record)] = new LaneMemory(record.start_time, record.length, note);
        if (isSpecial)
            lastTimeByTag[record.note_tag!] = record.start_time;
    }

    private static int LaneOf(BoxBaseData record) => record.note_id % GameController.LaneCount;

    /// <summary>The last player note of a lane.</summary>
    private readonly record struct LaneMemory(float Start, float Length, BoxBase? Note)
    {
        /// <summary>The note while it is still this one: pools soon give it to another time and lane.</summary>
        public BoxBase? ShownNote => Note.IsAlive() && Note.noteStartTime == Start ? Note : null;
    }
}
