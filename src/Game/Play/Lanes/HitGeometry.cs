using System.Numerics;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Where notes stand to the perfect line, and which of them a finger reaches.</summary>
/// <remarks>World units along the way of a note, so that falling and rising notes are the same here.</remarks>
internal sealed class HitGeometry(GameController play)
{
    /// <summary>Distance from the line, at the reference speed, up to which a hit has a rating.</summary>
    private const float PerfectRange = 0.5f;
    private const float GoodRange = 0.75f;
    private const float CoolRange = 0.9f;

    private readonly List<BoxBase> candidates = [];

    /// <summary>Grows all reaches with the note speed, so that they last equally long.</summary>
    public float Scale => Math.Min(GameConstants.MAXMTTAREA, play.boxSpeed / play.baseBoxSpeed);

    /// <summary>Distance from the line up to which a hit is good.</summary>
    public float GoodReach => GoodRange * Scale;

    private float Margin => GameConstants.OBOXT * Scale;

    /// <summary>How much of a note lies behind its head.</summary>
    private static float Reach(BoxBase note) => Math.Max(GameConstants.DBSIZE / 2, note.sizeY - GameConstants.DBSIZE / 2);

    public TouchRating Rate(BoxBase note)
    {
        var distance = MathF.Abs(note.WayLeft);
        var scale = Scale;
        if (distance <= PerfectRange * scale)
            return TouchRating.PERFECT;
        if (distance <= GoodReach)
            return TouchRating.GOOD;
        return distance <= CoolRange * scale ? TouchRating.COOL : TouchRating.BAD;
    }

    /// <summary>The whole note lies so far behind the line that nobody can hit it any more.</summary>
    public bool HasPassed(BoxBase note) => note.WayLeft + Reach(note) + Margin < 0;

    public bool IsUnder(float x, BoxBase note) =>
        IsAcross(x, note, BoxBase.SIZE_X) && note.WayLeft <= GameConstants.DBSIZE / 2 && note.WayLeft >= -Reach(note);

    public bool IsNear(float x, BoxBase note) =>
        IsAcross(x, note, BoxBase.SIZE_X + BoxBase.EXTRA_X)
        && note.WayLeft <= Margin
        && note.WayLeft >= -Reach(note) - (note.IsLongNote() ? 0 : Margin);

    /// <summary>The notes that a press reaches, the best first. Of its height only the half of the screen counts.</summary>
    /// <param name="found">Emptied and filled.</param>
    public void FindPressed(Vector2 press, NotePools pools, List<BoxBase> found)
    {
        Collect(press, pools, holdsOnly: false);
        found.Clear();
        foreach (var note in candidates)
        {
            if (!note.isTouched && play.IsBoxUnderTouch(press.X, note))
                found.Add(note);
        }
        if (found.Count == 0)
        {
            foreach (var note in candidates)
            {
                if (note is { isTouched: false, isMustTouchExactly: false } && play.IsBoxNearTouch(press.X, note))
                    found.Add(note);
            }
        }
        found.Sort(static (one, other) => one.priorityCheckTouch != other.priorityCheckTouch
            ? one.priorityCheckTouch.CompareTo(other.priorityCheckTouch)
            : one.WayLeft.CompareTo(other.WayLeft));
    }

    /// <summary>The holds that go on while a finger rests here: once hit, all that counts is the lane.</summary>
    /// <param name="found">Emptied and filled.</param>
    public void FindHeld(Vector2 finger, NotePools pools, List<BoxBase> found)
    {
        Collect(finger, pools, holdsOnly: true);
        found.Clear();
        foreach (var note in candidates)
        {
            if (note is { canTouchLong: true, isTouchEnded: false } && IsAcross(finger.X, note, BoxBase.SIZE_X))
                found.Add(note);
        }
    }

    private static bool IsAcross(float x, BoxBase note, float halfWidth) => MathF.Abs(x - note.Transform.LocalX) <= halfWidth;

    private void Collect(Vector2 finger, NotePools pools, bool holdsOnly)
    {
        candidates.Clear();
        pools.Collect(candidates, holdsOnly);
        for (var i = candidates.Count - 1; i >= 0; i--)
        {
            if (!play.AnswersTo(candidates[i], finger))
                candidates.RemoveAt(i);
        }
    }
}
