using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>A play that waits for its player: at each note the song stands still until a touch, wherever it comes, plays that note. Nothing can be lost.</summary>
public abstract class WaitingGameController : GameController
{
    private GameState stateBeforePause;

    /// <summary>Which finger holds which note.</summary>
    private readonly List<(int Finger, BoxBase Note)> holds = [];

    public override bool GivesHealthForHolds => false;

    /// <summary>The note at which the song stands still; none while it goes on.</summary>
    public BoxBase? WaitingNote { get; private set; }

    /// <summary>How far behind the line a note waits, in units; below 0 before it.</summary>
    protected abstract float StopMargin { get; }

    /// <summary>Seconds by which a touch must be early for the song to jump to its note.</summary>
    protected abstract float LeastJump { get; }

    public override void HandleTouch()
    {
        for (var i = 0; i < Fingers.Count; i++)
        {
            var finger = Fingers[i];
            if (finger.Phase == FingerPhase.Began && IsPressLine(finger.Point.X, finger.Point.Y) && !TryGoOn(finger.Index))
                Play(finger);
        }
        HoldOn();
        WaitAtLine();
    }

    public override void TouchBox(BoxBase note, int fingerIndex, Vector2 press)
    {
        note.touchedBox();
        ResumeTutorial();
    }

    /// <summary>While the game stands still, no key may play the note that waits.</summary>
    public override void PauseGame()
    {
        stateBeforePause = gameState;
        base.PauseGame();
        gameState = GameState.PAUSE;
    }

    public override void ResumeGame()
    {
        if (stateBeforePause == GameState.PAUSE_TUTORIAL)
            gameState = GameState.PAUSE_TUTORIAL;
        else
            base.ResumeGame();
    }

    public override void UnloadSong()
    {
        holds.Clear();
        WaitingNote = null;
        base.UnloadSong();
    }

    public override void FocusCharacter(Character? singer) { }

    public override void HandleTouchSuccessNote(BoxBase note) { }

    public override bool IsUnDying() => true;

    /// <summary>The next note is played, also when it is still on its way: then the song goes on from there.</summary>
    private void Play(in PlayFinger finger)
    {
        if (FindNext(GetLanePress(finger.Point.X, isOpponent: false)) is not { } note)
            return;
        TouchBox(note, finger.Index, finger.Point);
        if (note is { canTouchLong: true, isTouchEnded: false })
            holds.Add((finger.Index, note));
        if (ScoreTime < note.noteStartTime - LeastJump)
            JumpTo(note.noteStartTime + GetNoteTimeOffset());
    }

    /// <summary>Whoever comes back after a pause holds on to the same note, with whichever finger.</summary>
    private bool TryGoOn(int finger)
    {
        for (var i = 0; i < holds.Count; i++)
        {
            var (before, note) = holds[i];
            if (!IsAwaited(note) || (before != finger && IsDown(before)))
                continue;
            holds[i] = (finger, note);
            return true;
        }
        return false;
    }

    /// <summary>A hold that has come to its end is let go at once: its object may soon be another note.</summary>
    private void HoldOn()
    {
        for (var i = holds.Count - 1; i >= 0; i--)
        {
            var (finger, note) = holds[i];
            if (!IsDown(finger) && !IsAwaited(note))
                TouchEndBox(note);
            if (note.isTouchEnded)
                holds.RemoveAt(i);
            else
                HoldTouchBox(note, finger, default);
        }
    }

    private bool IsDown(int finger)
    {
        for (var i = 0; i < Fingers.Count; i++)
        {
            if (Fingers[i].Index == finger && !Fingers[i].IsUp)
                return true;
        }
        return false;
    }

    /// <param name="lane">Of notes that come together, the one on this lane is the next.</param>
    private BoxBase? FindNext(int lane = -1)
    {
        BoxBase? next = null;
        foreach (var note in NotesInPlay())
        {
            if (note is { isOpponent: false, isTouched: false } && note.IsMustTouch() && (next == null || IsBefore(note, next, lane)))
                next = note;
        }
        return next;
    }

    private static bool IsBefore(BoxBase note, BoxBase other, int lane) =>
        note.noteStartTime == other.noteStartTime && (note.lane == lane) != (other.lane == lane)
            ? note.lane == lane
            : note.boxID < other.boxID;

    private void WaitAtLine()
    {
        // A finger that comes or goes without playing leaves the song waiting.
        if (gameState != GameState.PLAYING)
            return;
        WaitingNote = null;
        if (LevelController.ins!.isBotPlay || FindNext() is not { } next || !IsBoxOverLine(next, StopMargin))
            return;
        WaitingNote = next;
        PauseTutorial();
    }
}
