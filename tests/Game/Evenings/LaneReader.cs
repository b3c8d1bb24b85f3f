/*
 * Plays the keys for one song at a time: Begin draws how much is missed, then each Step lifts keys
 * that are done and answers notes that have come due. Each note is decided on once, by its boxID,
 * and each lane remembers the note its key is held for.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Reads the notes on the lanes and presses their keys, as well as somebody can who misses a share of them.</summary>
internal sealed class LaneReader(Hands hands, Random random)
{
    public static readonly Key[] Keys = [Key.D, Key.F, Key.J, Key.K];

    private readonly List<BoxBase> notes = [];
    private readonly HashSet<int> seen = [];
    private readonly int[] heldNotes = new int[Keys.Length];
    private double missedShare;

    public void Begin()
    {
        seen.Clear();
        // One play in four misses everything, one in four misses 30%, and the other half 2%.
        missedShare = random.Next(4) switch { 0 => 1, 1 => 0.3, _ => 0.02 };
    }

    public void Step(GameController play)
    {
        notes.Clear();
        play.boxsContainer.CollectInChildren(notes, includeInactive: false);
        for (var lane = 0; lane < Keys.Length; lane++)
            LiftWhenDone(lane);
        foreach (var note in notes)
        {
            // With a start of 10 and no offset, a note is due once the chart passes 9.98.
            var isDue = play.ChartTime > note.noteStartTime + play.GetNoteTimeOffset() - 0.02f;
            // Add comes last, so only a due note is marked, and a missed one isn't tried again.
            if (isDue && note is { isOpponent: false, isTouched: false, isMustTouch: true } && seen.Add(note.boxID))
                Answer(note);
        }
    }

    private void Answer(BoxBase note)
    {
        if (random.NextDouble() < missedShare)
            return;
        var lane = note.lane % Keys.Length;
        // A key still held is lifted first, so that the next note gets a press of its own.
        if (heldNotes[lane] != 0)
            hands.Set(Keys[lane], isDown: false);
        hands.Set(Keys[lane], isDown: true);
        heldNotes[lane] = note.boxID;
    }

    private void LiftWhenDone(int lane)
    {
        // The key stays down while its note is untouched or can be touched long, and goes up once
        // the note is gone.
        if (heldNotes[lane] == 0 || notes.Exists(note => note.boxID == heldNotes[lane] && (!note.isTouched || note.canTouchLong)))
            return;
        hands.Set(Keys[lane], isDown: false);
        heldNotes[lane] = 0;
    }
}
