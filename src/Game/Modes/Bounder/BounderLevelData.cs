namespace Quadrille.Game.Modes.Bounder;

/// <summary>A song's chart as hops: held notes are rows of single ones.</summary>
public sealed class BounderLevelData : LevelData
{
    /// <summary>The player hops along the other side of the chart.</summary>
    public bool isSwapped;

    /// <summary>Sorted by time. Made once it is known where the music ends.</summary>
    public List<HopNote> listNotesData { get; private set; } = [];

    public override void EndAt(float end)
    {
        base.EndAt(end);
        var notes = new List<HopNote>();
        foreach (var record in boxes)
        {
            // Negative codes are orders to the stage.
            if (record.note_id >= 0)
                SplitLongNote(record, notes);
        }
        LinkNotes(notes);
        listNotesData = [.. notes.OrderBy(static note => note.time)];
    }

    private void SplitLongNote(BoxBaseData record, List<HopNote> notes)
    {
        const float tick = HopLevelConfig.SUSTAIN_TICK_TIME;
        var count = record.length >= 2 * tick ? (int)(record.length / tick) : 1;
        for (var i = 0; i < count; i++)
        {
            notes.Add(new HopNote
            {
                time = record.start_time + tick * i,
                noteId = record.note_id,
                mustHit = record.mustHitSection != isSwapped,
                length = record.length,
                isLongTick = i > 0,
                isLongEnd = count > 1 && i == count - 1,
                tag = record.note_tag ?? "",
            });
        }
    }

    /// <summary>A row stays together, also where another note sounds within it.</summary>
    private static void LinkNotes(List<HopNote> notes)
    {
        for (var i = 1; i < notes.Count; i++)
            (notes[i].previousNote, notes[i - 1].nextNote) = (notes[i - 1], notes[i]);
    }
}
