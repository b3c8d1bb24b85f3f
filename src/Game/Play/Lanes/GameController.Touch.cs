using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Fingers on the lanes: hits, holds, releases and presses beside.</summary>
public partial class GameController
{
    /// <summary>Receives the note that was hit, or none for a miss or a press beside.</summary>
    public delegate void BoxEventHandler(BoxBase? note);

    private readonly List<SceneObject> touchDownBlockers = [];
    private readonly List<SceneObject> touchUpBlockers = [];
    private readonly List<BoxBase> reached = [];
    private readonly List<BoxBase> touchedNow = [];
    private readonly List<BoxBase> heldNotes = [];

    public Camera mainCamera = null!;

    /// <summary>Raised after every hit.</summary>
    public event BoxEventHandler? onTouchBox;

    /// <summary>Raised after every miss and every press beside.</summary>
    public event BoxEventHandler? onMissOrWrongTapBox;

    /// <summary>Plays what the fingers do at this moment.</summary>
    public virtual void HandleTouch()
    {
        if (LevelController.ins!.isBotPlay)
            return;
        touchedNow.Clear();
        var isAnyDown = false;
        for (var i = 0; i < touches.Fingers.Count; i++)
        {
            var finger = touches.Fingers[i];
            isAnyDown |= finger.Phase is FingerPhase.Began or FingerPhase.Moved or FingerPhase.Stationary;
            if (!IsPointInObjects(finger.Phase is FingerPhase.Ended or FingerPhase.Cancelled ? touchUpBlockers : touchDownBlockers, finger.Point))
                HandleFinger(finger);
        }
        ReleaseForsakenNotes();
        if (isAnyDown || touches.IsAnyoneWaiting)
            return;
        touchDownBlockers.Clear();
        touchUpBlockers.Clear();
    }

    /// <summary>The lane whose marker is nearest across the screen; −1 without markers.</summary>
    public virtual int GetLanePress(float x, bool isDownToUp)
    {
        var nearest = -1;
        for (var lane = 0; lane < defaulBoxPos.Length; lane++)
        {
            if (nearest < 0 || MathF.Abs(defaulBoxPos[lane].Transform.X - x) < MathF.Abs(defaulBoxPos[nearest].Transform.X - x))
                nearest = lane;
        }
        return nearest;
    }

    /// <summary>A fresh press, after the notes it hit: without any it is a wrong tap.</summary>
    public virtual void OnLanePress(Vector2 press, List<BoxBase> notesTouched)
    {
        if (notesTouched.Count > 0 || !IsPressLine(press.X, press.Y))
            return;
        var lane = GetLanePress(press.X, false);
        matchRecorder.OnPressedLane(lane);
        if (lane < 0)
            return;
        if (gameState == GameState.PAUSE_TUTORIAL || HasPassedUntouchedNote())
            PlayTouchAnim(lane, isNoteDownToUp);
        else
            MissPressButton(lane, isNoteDownToUp);
    }

    /// <summary>A note has just been missed: while its miss is counted, a late press costs nothing more.</summary>
    public bool HasPassedUntouchedNote()
    {
        foreach (var note in NotesInPlay())
        {
            if (note is { isOpponent: false, isTouched: false } && IsBoxPassTouchArea(note))
                return true;
        }
        return false;
    }

    public virtual bool IsPointInObjects(List<SceneObject> objects, Vector2 point)
    {
        foreach (var blocker in objects)
        {
            if (blocker.IsAlive() && blocker.Get<BoxCollider>() is { } area && IsInside(area.Bounds, point))
                return true;
        }
        return false;
    }

    /// <summary>Lets an object swallow presses above it until all fingers are up.</summary>
    public void PushObjectPreventTouchDown(SceneObject blocker) => AddOnce(touchDownBlockers, blocker);

    public void RemoveObjectPreventTouchDown(SceneObject blocker) => touchDownBlockers.Remove(blocker);

    public void PushObjectPreventTouchUp(SceneObject blocker) => AddOnce(touchUpBlockers, blocker);

    public void RemoveObjectPreventTouchUp(SceneObject blocker) => touchUpBlockers.Remove(blocker);

    public virtual void TouchBox(BoxBase note, int fingerIndex, Vector2 press)
    {
        if (IsPressLine(press.X, press.Y) && !note.isOpponent)
            note.touchedBox();
    }

    public virtual void HoldTouchBox(BoxBase note, int fingerIndex, Vector2 press)
    {
        if (!note.canTouchLong)
            return;
        var line = GetPerfectArea(note.isNoteDownToUp).Y;
        note.longTouchedBox(note.isNoteDownToUp ? note.Height - line : line - note.Height);
    }

    public virtual void TouchEndBox(BoxBase? note, int fingerIndex)
    {
        if (!note.IsAlive())
            return;
        note.touchEnd();
        heldNotes.Remove(note);
    }

    private static bool IsInside(Bounds area, Vector2 point) =>
        point.X > area.Min.X && point.X < area.Max.X && point.Y > area.Min.Y && point.Y < area.Max.Y;

    private static void AddOnce(List<SceneObject> list, SceneObject item)
    {
        if (!list.Contains(item))
            list.Add(item);
    }

    private void HandleFinger(in PlayFinger finger)
    {
        switch (finger.Phase)
        {
            case FingerPhase.Began:
                Press(finger);
                break;
            case FingerPhase.Ended or FingerPhase.Cancelled:
                Lift(finger);
                break;
            default:
                Hold(finger);
                break;
        }
    }

    private void Press(in PlayFinger finger)
    {
        getBoxTouched(finger.Point, holding: false, includeHeld: false, reached);
        if (reached.Count > 0)
        {
            var note = reached[0];
            matchRecorder.OnPressedLane(note.lane);
            TouchBox(note, finger.Index, finger.Point);
            touchedNow.Add(note);
            if (note.relationshipBox is { IsDestroyed: false, isTouched: false } partner && partner.IsMustTouch())
            {
                TouchBox(partner, finger.Index, finger.Point);
                touchedNow.Add(partner);
            }
        }
        OnLanePress(finger.Point, touchedNow);
    }

    private void Hold(in PlayFinger finger)
    {
        getBoxTouched(finger.Point, holding: true, includeHeld: true, reached);
        foreach (var note in reached)
        {
            HoldTouchBox(note, finger.Index, finger.Point);
            touchedNow.Add(note);
            if (!note.relationshipBox.IsAlive())
                continue;
            HoldTouchBox(note.relationshipBox, finger.Index, finger.Point);
            touchedNow.Add(note.relationshipBox);
        }
    }

    private void Lift(in PlayFinger finger)
    {
        getBoxTouched(finger.Point, holding: false, includeHeld: true, reached);
        foreach (var note in reached)
        {
            TouchEndBox(note, finger.Index);
            TouchEndBox(note.relationshipBox, finger.Index);
        }
    }

    /// <summary>Ends the touch of every note whose finger has gone or slid away.</summary>
    private void ReleaseForsakenNotes()
    {
        foreach (var note in heldNotes)
        {
            if (note.IsAlive() && !touchedNow.Contains(note))
                note.touchEnd();
        }
        heldNotes.Clear();
        heldNotes.AddRange(touchedNow);
    }
}
