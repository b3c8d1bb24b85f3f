using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.People;

/// <summary>What somebody sees of the notes: only those on the screen, where they are now, and how fast they go.</summary>
/// <param name="isUpper">Looks at the upper half of a duel.</param>
internal sealed class NoteSight(GameController play, bool isUpper = false)
{
    private readonly Dictionary<int, double> firstSeen = [];
    private readonly HashSet<int> decided = [];
    private readonly List<BoxBase> notes = [];
    private readonly List<(BoxBase Note, double Due, double Seen)> near = [];

    /// <summary>The notes that must be decided on now, the first one first. Each comes once.</summary>
    /// <param name="ahead">Seconds before a note is due.</param>
    public List<(BoxBase Note, double Due, double Seen)> Decide(double now, double ahead)
    {
        notes.Clear();
        play.GetBoxsContainer(isUpper).CollectInChildren(notes, includeInactive: false);
        near.Clear();
        foreach (var note in notes)
        {
            if (note.isTouched || !note.isShowNote || !note.IsMustTouch() || !IsMine(note) || !IsOnScreen(note))
                continue;
            firstSeen.TryAdd(note.boxID, now);
            var due = now + note.WayLeft / play.boxSpeed;
            if (due - now <= ahead && decided.Add(note.boxID))
                near.Add((note, due, firstSeen[note.boxID]));
        }
        near.Sort(static (one, other) => one.Due.CompareTo(other.Due));
        return near;
    }

    private bool IsMine(BoxBase note) => play.isTwoDuelistMode ? note.isNoteDownToUp == isUpper : !note.isOpponent;

    private bool IsOnScreen(BoxBase note) =>
        new Bounds(default, play.World.Screen.Size).Contains(play.mainCamera.WorldToScreen(new Vector2(note.Transform.X, note.Height)));
}
