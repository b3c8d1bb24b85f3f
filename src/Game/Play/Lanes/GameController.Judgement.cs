using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The lines of the play field and the tests against them. Modes with rising notes turn them round.</summary>
public partial class GameController
{
    private readonly HitGeometry geometry;

    /// <summary>The tap area; its height is the perfect line.</summary>
    public SceneObject? tTapArea;

    /// <summary>The upper one, for rising notes and for the second player.</summary>
    public SceneObject? tTapArea2;

    /// <summary>Limits of the play field.</summary>
    public SceneObject bottom1Transform = null!;
    public SceneObject topTransform = null!;

    public float GetJudgeScale() => geometry.Scale;

    public virtual Transform GetPerfectArea(bool isDownToUp) => tTapArea!.Transform;

    public virtual TouchRating GetTouchRating(BoxBase note) => geometry.Rate(note);

    /// <summary>The note has come to the perfect line. The first time, the play answers it.</summary>
    public virtual bool isTriggerPerfect(BoxBase note)
    {
        if (GetPerfectArea(note.isNoteDownToUp).Y < note.Height)
            return false;
        OnBoxTriggerPrefectLine(note);
        return true;
    }

    public virtual bool isTriggerEnterTop(BoxBase note) => topTransform.Transform.LocalY >= note.Height;

    public virtual bool isTriggerEnterBottom1(BoxBase note) => bottom1Transform.Transform.LocalY >= note.Height;

    /// <summary>The whole note lies below the play field.</summary>
    public virtual bool isTriggerExitBottom1(BoxBase note) => bottom1Transform.Transform.LocalY - note.Height >= note.sizeY;

    public virtual bool IsBoxPassTouchArea(BoxBase note) => geometry.HasPassed(note);

    public virtual bool IsBoxOverLine(BoxBase note, float offset) => note.Height <= GetPerfectArea(note.isNoteDownToUp).Y - offset;

    public virtual bool IsBoxTouchLine(BoxBase note) =>
        MathF.Abs(note.Height - GetPerfectArea(note.isNoteDownToUp).Y) <= GameConstants.OBOXT;

    /// <summary>Presses in the half of the screen with the tap line count.</summary>
    public virtual bool IsPressLine(float x, float y) => y <= 0;

    /// <summary>The notes that a finger reaches, the best first.</summary>
    /// <param name="found">Emptied and filled.</param>
    public virtual void getBoxTouched(Vector2 point, bool holding, bool includeHeld, List<BoxBase> found) =>
        geometry.Find(point.X, holding, includeHeld, pools, found);

    public virtual bool IsBoxUnderTouch(Vector2 point, BoxBase note, bool isHoldPool, bool includeHeld) =>
        geometry.IsUnder(point, note, isHoldPool, includeHeld);

    public virtual bool IsBoxNearTouch(Vector2 point, BoxBase note, bool isHoldPool, bool includeHeld) =>
        geometry.IsNear(point, note, isHoldPool, includeHeld);

    /// <summary>Answers a note that reaches the perfect line: the voice falls silent after missed notes, the view and the tempo follow.</summary>
    public virtual void OnBoxTriggerPrefectLine(BoxBase note)
    {
        if (note.isTriggerPerfect)
            return;
        if (!note.isTouched && note.previousBox is { IsDestroyed: false, isTouched: false })
            musicController.musicPlayer.SetVolume(isVoice: true, 0);
        CheckFocusCharacterChange(note);
        note.OnTriggerPerfect();
        if (note.boxBaseData?.bpm > 0)
            musicController.ChangeBPM(note.boxBaseData.bpm);
    }
}
