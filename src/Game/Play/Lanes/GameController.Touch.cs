using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Fingers on the lanes: hits, holds, releases and presses beside.</summary>
public partial class GameController
{
    /// <summary>Receives the note that was hit, or none for a miss or a press beside.</summary>
    public delegate void BoxEventHandler(BoxBase? note);

    /// <summary>Objects that keep the presses above them from the lanes until all fingers are up.</summary>
    protected readonly List<SceneObject> touchDownBlockers = [];

    /// <summary>The notes that were hit or held at the last moment at which somebody's fingers were read.</summary>
    protected readonly List<BoxBase> heldNotes = [];

    /// <summary>Seconds of the song in which fingers may come back after a pause.</summary>
    private const float ReturnSeconds = 0.5f;

    private readonly TouchReader touches;
    private readonly List<BoxBase> reached = [];
    private readonly List<BoxBase> touchedNow = [];

    /// <summary>Song time at which the last countdown was over.</summary>
    private float returnTime;

    public Camera mainCamera = null!;

    /// <summary>Raised after every hit.</summary>
    public event BoxEventHandler? onTouchBox;

    /// <summary>Raised after every miss and every press beside.</summary>
    public event BoxEventHandler? onMissOrWrongTapBox;

    /// <summary>The fingers at the moment that is being played: those that were there, then the one that came or went.</summary>
    protected IReadOnlyList<PlayFinger> Fingers => touches.Fingers;

    /// <summary>Plays what the fingers do at this moment.</summary>
    public virtual void HandleTouch()
    {
        if (LevelController.ins!.isBotPlay)
            return;
        touchedNow.Clear();
        var isAnyDown = false;
        for (var i = 0; i < Fingers.Count; i++)
        {
            var finger = Fingers[i];
            if (finger.IsUp)
                continue;
            isAnyDown = true;
            if (IsPointInObjects(touchDownBlockers, finger.Point))
                continue;
            if (finger.Phase == FingerPhase.Began)
                Press(finger);
            else
                Hold(finger);
        }
        ReleaseForsakenNotes();
        if (!isAnyDown && !touches.IsAnyoneWaiting)
            touchDownBlockers.Clear();
    }

    /// <summary>Where a lane is pressed. Keys put their fingers there.</summary>
    /// <param name="isUpper">The lane belongs to the player at the upper edge, where there is one.</param>
    public virtual Vector2 GetPressPoint(int lane, bool isUpper) =>
        new(GetDefaultBoxPos(isNoteDownToUp, isOpponent: false)[lane].Transform.X, tapLine.Transform.Y);

    /// <summary>The lane whose marker is nearest across the screen; −1 without markers.</summary>
    public virtual int GetLanePress(float x, bool isOpponent)
    {
        var markers = GetDefaultBoxPos(isNoteDownToUp, isOpponent);
        var nearest = -1;
        for (var lane = 0; lane < markers.Length; lane++)
        {
            if (nearest < 0 || MathF.Abs(markers[lane].Transform.X - x) < MathF.Abs(markers[nearest].Transform.X - x))
                nearest = lane;
        }
        return nearest;
    }

    /// <summary>A fresh press, after the notes it hit: without any it is a wrong tap.</summary>
    public virtual void OnLanePress(Vector2 press, List<BoxBase> notesTouched)
    {
        if (!IsPressLine(press.X, press.Y))
            return;
        var lane = GetLanePress(press.X, isOpponent: false);
        if (notesTouched.Count == 0)
            matchRecorder.OnPressedLane(lane);
        if (LuckyItemManager.ins?.HandleTouch(new(press.X, GetPerfectArea(isNoteDownToUp).Y), isNoteDownToUp) == true)
        {
            PlayTouchAnim(lane, isNoteDownToUp);
            return;
        }
        if (notesTouched.Count > 0 || lane < 0)
            return;
        if (gameState == GameState.PAUSE_TUTORIAL || HasPassedUntouchedNote(press))
            PlayTouchAnim(lane, isNoteDownToUp);
        else
            MissPressButton(lane, isNoteDownToUp);
    }

    /// <summary>A note has just been missed: while its miss is counted, a late press costs nothing more.</summary>
    public bool HasPassedUntouchedNote(Vector2 press)
    {
        foreach (var note in NotesInPlay())
        {
            if (!note.isTouched && AnswersTo(note, press) && IsBoxPassTouchArea(note))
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
    public void PushObjectPreventTouchDown(SceneObject blocker)
    {
        if (!touchDownBlockers.Contains(blocker))
            touchDownBlockers.Add(blocker);
    }

    public void RemoveObjectPreventTouchDown(SceneObject blocker) => touchDownBlockers.Remove(blocker);

    public virtual void TouchBox(BoxBase note, int fingerIndex, Vector2 press)
    {
        if (IsPressLine(press.X, press.Y))
            note.touchedBox();
    }

    public virtual void HoldTouchBox(BoxBase note, int fingerIndex, Vector2 press)
    {
        if (note.canTouchLong)
            note.longTouchedBox(-note.WayLeft);
    }

    /// <summary>The finger that held the note has gone or slid away.</summary>
    public virtual void TouchEndBox(BoxBase note) => note.touchEnd();

    private static bool IsInside(Bounds area, Vector2 point) =>
        point.X > area.Min.X && point.X < area.Max.X && point.Y > area.Min.Y && point.Y < area.Max.Y;

    private void Press(in PlayFinger finger)
    {
        getBoxTouched(finger.Point, isHolding: false, reached);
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
        else
        {
            // Back after a pause, it goes on with what waits for it.
            Hold(finger);
        }
        OnLanePress(finger.Point, touchedNow);
    }

    private void Hold(in PlayFinger finger)
    {
        getBoxTouched(finger.Point, isHolding: true, reached);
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

    /// <summary>Held before a pause that is just over, the note waits for its finger.</summary>
    protected bool IsAwaited(BoxBase note) => note.touchTime <= returnTime && ChartTime < returnTime + ReturnSeconds;

    /// <summary>Ends the touch of every note on which no finger rests any more; who lifts one leaves the others' holds alone.</summary>
    private void ReleaseForsakenNotes()
    {
        foreach (var note in heldNotes)
        {
            if (!note.IsAlive() || touchedNow.Contains(note))
                continue;
            if (IsAwaited(note))
                touchedNow.Add(note);
            else
                TouchEndBox(note);
        }
        heldNotes.Clear();
        heldNotes.AddRange(touchedNow);
    }
}
