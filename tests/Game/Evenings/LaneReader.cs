using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Reads the notes that fall and presses the keys of their lanes, as well as somebody can who misses a share of them.</summary>
internal sealed class LaneReader(Hands hands, Random random)
{
    private static readonly Key[] Keys = [Key.D, Key.F, Key.J, Key.K];

    private readonly List<BoxBase> notes = [];
    private readonly HashSet<int> seen = [];
    private readonly int[] heldNotes = new int[Keys.Length];
    private GameController? play;
    private double missedShare;

    /// <summary>The player thinks of nothing but the song.</summary>
    public bool IsAbsorbed { get; private set; }

    public void Step()
    {
        IsAbsorbed &= GameController.THIS?.isPlaying() == true;
        if (GameController.THIS is not { } present || !present.isPlaying())
            return;
        if (present != play)
            Begin(present);
        notes.Clear();
        present.boxsContainer.CollectInChildren(notes, includeInactive: false);
        for (var lane = 0; lane < Keys.Length; lane++)
            LiftWhenDone(lane);
        foreach (var note in notes)
        {
            if (note is { isOpponent: false, isTouched: false, isMustTouch: true } && IsDue(note) && seen.Add(note.boxID))
                Answer(note);
        }
    }

    private bool IsDue(BoxBase note) => play!.ChartTime > note.noteStartTime + play.GetNoteTimeOffset() - 0.02f;

    private void Begin(GameController present)
    {
        play = present;
        seen.Clear();
        IsAbsorbed = random.Next(3) > 0;
        missedShare = random.Next(4) switch { 0 => 1, 1 => 0.3, _ => 0.02 };
    }

    private void Answer(BoxBase note)
    {
        if (random.NextDouble() < missedShare)
            return;
        var lane = note.lane % Keys.Length;
        if (heldNotes[lane] != 0)
            hands.Set(Keys[lane], isDown: false);
        hands.Set(Keys[lane], isDown: true);
        heldNotes[lane] = note.boxID;
    }

    private void LiftWhenDone(int lane)
    {
        if (heldNotes[lane] == 0 || notes.Exists(note => note.boxID == heldNotes[lane] && (!note.isTouched || note.canTouchLong)))
            return;
        hands.Set(Keys[lane], isDown: false);
        heldNotes[lane] = 0;
    }
}
