using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The lines of the play field and the tests against them. They follow each note's own direction.</summary>
public partial class GameController
{
    /// <summary>Seconds for which a note that nobody has hit yet is sung: whoever comes a little late hears it whole.</summary>
    private const float UnhitVoiceSeconds = 0.12f;

    private readonly HitGeometry geometry;

    /// <summary>Where notes are judged. Nothing but a change of the window moves the two lines; the tap areas hang on them.</summary>
    protected SceneObject tapLine => field ??= Object.Child("tap line");

    /// <summary>The upper one, for rising notes.</summary>
    protected SceneObject tapLine2 => field ??= Object.Child("upper tap line");

    /// <summary>Beyond these, notes have left the play field: the lower edge for falling ones, an upper one for rising ones.</summary>
    public SceneObject bottom1Transform = null!;
    public SceneObject topTransform = null!;

    public float GetJudgeScale() => geometry.Scale;

    protected float GoodReach => geometry.GoodReach;

    /// <summary>The line at which notes of a direction are judged.</summary>
    public virtual Transform GetPerfectArea(bool isDownToUp) => (isDownToUp ? tapLine2 : tapLine).Transform;

    public virtual TouchRating GetTouchRating(BoxBase note) => geometry.Rate(note);

    /// <summary>The note has come to the perfect line. The first time, the play answers it.</summary>
    public virtual bool isTriggerPerfect(BoxBase note)
    {
        if (note.WayLeft > 0)
            return false;
        OnBoxTriggerPrefectLine(note);
        return true;
    }

    /// <summary>The whole note lies beyond the end of the play field.</summary>
    public virtual bool isTriggerExitBottom1(BoxBase note) => note.isNoteDownToUp
        ? note.Height - topTransform.Transform.LocalY >= note.sizeY
        : bottom1Transform.Transform.LocalY - note.Height >= note.sizeY;

    public virtual bool IsBoxPassTouchArea(BoxBase note) => geometry.HasPassed(note);

    /// <summary>The note should have been hit a moment ago; it still can be.</summary>
    public bool IsBoxOverdue(BoxBase note) => ChartTime >= note.noteStartTime + GetNoteTimeOffset() + UnhitVoiceSeconds;

    public virtual bool IsBoxOverLine(BoxBase note, float offset) => note.WayLeft <= -offset;

    public virtual bool IsBoxTouchLine(BoxBase note) => MathF.Abs(note.WayLeft) <= GameConstants.OBOXT;

    /// <summary>Presses in the half of the screen with the lanes' buttons count.</summary>
    public virtual bool IsPressLine(float x, float y) => y <= 0;

    /// <summary>A finger at this place can play the note, if it comes at the right time.</summary>
    public virtual bool AnswersTo(BoxBase note, Vector2 finger) => !note.isOpponent;

    /// <summary>The notes that a finger reaches, the best first.</summary>
    /// <param name="isHolding">The finger rests: only what it can hold on counts.</param>
    /// <param name="found">Emptied and filled.</param>
    public virtual void getBoxTouched(Vector2 finger, bool isHolding, List<BoxBase> found)
    {
        if (isHolding)
            geometry.FindHeld(finger, pools, found);
        else
            geometry.FindPressed(finger, pools, found);
    }

    public virtual bool IsBoxUnderTouch(float x, BoxBase note) => geometry.IsUnder(x, note);

    public virtual bool IsBoxNearTouch(float x, BoxBase note) => geometry.IsNear(x, note);

    /// <summary>Answers a note that reaches the perfect line: the view follows.</summary>
    public virtual void OnBoxTriggerPrefectLine(BoxBase note)
    {
        if (note.isTriggerPerfect)
            return;
        CheckFocusCharacterChange(note);
        note.OnTriggerPerfect();
    }

    /// <summary>Breaks off the voice in a note that nobody hits, until the next hit. What was hit beside it or since is sung on.</summary>
    public void SilenceNote(BoxBase note)
    {
        foreach (var other in notesInPlay)
        {
            if (other.isTouched && other.noteStartTime >= note.noteStartTime)
                return;
        }
        musicController.musicPlayer.SetVolume(isVoice: true, 0);
    }
}
