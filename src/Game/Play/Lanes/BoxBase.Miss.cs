namespace Quadrille.Game.Play.Lanes;

/// <summary>What comes of a note that nobody hits: first the voice breaks off, then it counts as missed.</summary>
public partial class BoxBase
{
    public bool isTriggerMissed;

    /// <summary>The voice no longer waits for this note to be hit.</summary>
    public bool isTriggerSilence;

    /// <summary>The duel's way of reporting a miss.</summary>
    public void HandleMissNote()
    {
        if (!isTouched && gameController.isPlaying() && isMustTouch)
            gameController.HandleMissNote(this);
    }

    /// <param name="isOut">It has left the field: nobody hits it, however much time is left.</param>
    private void NoteDelay(bool isOut)
    {
        if (!isTriggerSilence && gameController.IsBoxOverdue(this))
        {
            isTriggerSilence = true;
            if (!isTouched && IsMustTouch() && NoteEventHandler.ins?.GetEvent(NoteEventType.MISS_NOTE, EventSubject) == null)
                gameController.SilenceNote(this);
        }
        if (!isTriggerMissed && (isOut || gameController.IsBoxPassTouchArea(this)))
        {
            isTriggerMissed = true;
            if (gameController.isTwoDuelistMode)
                HandleMissNote();
            else
                ReportMiss();
        }
    }

    private void ReportMiss()
    {
        if (isTouched || !gameController.isPlaying() || isOpponent || !IsMustTouch())
            return;
        if (NoteEventHandler.ins?.HandleEvent(NoteEventType.MISS_NOTE, EventSubject) == true)
            return;
        gameController.MissNote(lane, (int)(gameController.damageReceivedWhenMissNote ?? (IsLongNote() ? calculateLength(sizeY) : 1)));
        if (PreGameOverController.Instance is { } blame)
            blame.missNoteTarget = this;
        onMiss.Invoke();
    }
}
