using System.Numerics;
namespace Quadrille.Game.Play.Lanes;

/// <summary>Where notes stand to the tap line, and which of them a finger reaches. World units.</summary>
internal sealed class HitGeometry(GameController play)
{
    /// <summary>Distance from the line, at the reference speed, up to which a hit has a rating.</summary>
    private const float PerfectRange = 0.5f;
    private const float GoodRange = 0.75f;
    private const float CoolRange = 0.9f;

    private readonly List<BoxBase> candidates = [];

    /// <summary>Grows all reaches with the note speed, so that they last equally long.</summary>
    public float Scale => Math.Min(GameConstants.MAXMTTAREA, play.boxSpeed / play.baseBoxSpeed);

    private static float Reach(BoxBase note) => Math.Max(GameConstants.DBSIZE / 2, note.sizeY - GameConstants.DBSIZE / 2);

    public TouchRating Rate(BoxBase note)
    {
        var distance = MathF.Abs(note.Height - play.GetPerfectArea(note.isNoteDownToUp).Y);
        var scale = Scale;
        if (distance <= PerfectRange * scale)
            return TouchRating.PERFECT;
        if (distance <= GoodRange * scale)
            return TouchRating.GOOD;
        return distance <= CoolRange * scale ? TouchRating.COOL : TouchRating.BAD;
    }

    /// <summary>The whole note lies so far below the line that nobody can hit it any more.</summary>
    public bool HasPassed(BoxBase note) =>
        note.Height + Reach(note) + GameConstants.OBOXT * Scale < play.tTapArea!.Transform.Y;

    public bool IsUnder(Vector2 point, BoxBase note, bool isHoldPool, bool includeHeld)
    {
        var below = GameConstants.DBSIZE / 2;
        // A fast hold that was hit early must not be lost in the next moment: its reach grows as the ratings do.
        if (isHoldPool && includeHeld && note.canTouchLong)
            below *= Math.Max(1, Scale);
        return IsAcross(point, note, BoxBase.SIZE_X)
            && point.Y >= note.Height - below
            && point.Y <= note.Height + Reach(note)
            && IsFree(note, isHoldPool, includeHeld);
    }

    public bool IsNear(Vector2 point, BoxBase note, bool isHoldPool, bool includeHeld)
    {
        var margin = GameConstants.OBOXT * Scale;
        return IsAcross(point, note, BoxBase.SIZE_X + BoxBase.EXTRA_X)
            && point.Y >= note.Height - margin
            && point.Y <= note.Height + Reach(note) + (note.IsLongNote() ? 0 : margin)
            && IsFree(note, isHoldPool, includeHeld);
    }

    /// <summary>The notes that a finger reaches, the best first. Only its place across the lanes counts.</summary>
    /// <param name="found">Emptied and filled.</param>
    /// <param name="isHolding">Only notes that can be held count.</param>
    public void Find(float x, bool isHolding, bool includeHeld, NotePools pools, List<BoxBase> found)
    {
        found.Clear();
        candidates.Clear();
        pools.Collect(candidates, holdsOnly: isHolding);
        var point = new Vector2(x, play.GetPerfectArea(play.isNoteDownToUp).Y);
        foreach (var note in candidates)
        {
            if (play.IsBoxUnderTouch(point, note, IsFromHoldPool(note), includeHeld))
                found.Add(note);
        }
        if (!includeHeld && found.Count == 0)
        {
            foreach (var note in candidates)
            {
                if (!note.isMustTouchExactly && play.IsBoxNearTouch(point, note, IsFromHoldPool(note), includeHeld: false))
                    found.Add(note);
            }
        }
        found.Sort(static (one, other) => one.priorityCheckTouch != other.priorityCheckTouch
            ? one.priorityCheckTouch.CompareTo(other.priorityCheckTouch)
            : one.Height.CompareTo(other.Height));
    }

    private static bool IsFromHoldPool(BoxBase note) => note.lineObj != null;

    private static bool IsAcross(Vector2 point, BoxBase note, float halfWidth) =>
        MathF.Abs(point.X - note.Transform.LocalX) <= halfWidth;

    private static bool IsFree(BoxBase note, bool isHoldPool, bool includeHeld) =>
        !note.isOpponent && (!note.isTouched || (isHoldPool && includeHeld));
}
