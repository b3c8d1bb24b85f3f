/*
 * Plays the short scene between the loss of the last health and whatever the caller does next. The
 * caller fills in the reason, and the note or lane that goes with it, before PreGameOver starts
 * the routine, since the routine reads these fields as it goes. Run picks a culprit, then either
 * lets a copy of that note pulse and burst or, without one, just shows the singer's miss. The
 * health bar is updated and slow motion ends only after that, and the callback comes last.
 */
using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Ending;

/// <summary>What the last health was lost to.</summary>
public enum GameOverReason
{
    NONE = 0,
    MISS_NOTE = 1,
    WRONG_NOTE = 2,
    OP_DAMAGE = 3,
    HURT_NOTE = 4,
}

/// <summary>Shows in slow motion why a play was lost: the note that did it lifts off, pulses and bursts.</summary>
public sealed class PreGameOverController : Component
{
    private const int Lift = 100;
    private const float FallBelowLine = 1.5f;

    public GameOverReason gameOverReason;
    public BoxBase? missNoteTarget;
    public BoxBase? touchNoteTarget;
    public int wrongTouchedLane;

    public static PreGameOverController? Instance => Latest<PreGameOverController>.Value;

    private GameController Play => GameController.THIS!;

    /// <param name="onFinish">Called once, at the very end.</param>
    public void PreGameOver(Action onFinish) => StartRoutine(Run(onFinish));

    protected override void OnCreate() => Latest<PreGameOverController>.Value = this;

    private IEnumerator Run(Action onFinish)
    {
        Play.StartSlowMotion();
        // A missed or hurtful note that is no longer alive falls through to the last case, as do
        // the other reasons: no culprit and a random lane, so the scene still runs to its end.
        var (culprit, lane) = MakeCulprit();
        if (culprit != null)
            yield return Explode(culprit, lane);
        else
            yield return Flinch(lane);
        Play.healthBar.UpdateBar();
        Play.FinishSlowMotion();
        // Slow motion is over by now; the longer rest follows a burst, the shorter one a mere
        // flinch.
        yield return Wait.Seconds(culprit != null ? 1 : 0.5f);
        onFinish();
    }

    /// <summary>A copy of the note that is to blame, if any, and the lane of the mistake.</summary>
    private (SceneObject? Note, int Lane) MakeCulprit() => gameOverReason switch
    {
        GameOverReason.MISS_NOTE when missNoteTarget.IsAlive() => (CopyOf(missNoteTarget), missNoteTarget.lane),
        GameOverReason.HURT_NOTE when touchNoteTarget.IsAlive() => (CopyOf(touchNoteTarget), touchNoteTarget.lane),
        GameOverReason.WRONG_NOTE => (MakeWrongNote(), wrongTouchedLane),
        _ => (null, World.Random.Next(GameController.LaneCount)),
    };

    private SceneObject CopyOf(BoxBase note)
    {
        var copy = note.Object.Copy(note.Object.Parent);
        copy.SetActive(true);
        // A long note that was already being held shows no icon on its copy; any other note does.
        copy.Need<BoxBase>().icon.Object.SetActive(!note.IsLongNote() || !note.isTouched);
        return copy;
    }

    /// <summary>A wrong tap has no note: one of its lane stands in.</summary>
    private SceneObject MakeWrongNote()
    {
        var copy = Play.boxSquarePrefab.Copy(Play.Object);
        var note = copy.Need<BoxBase>();
        note.SetInfo(Play);
        note.initBox(0, 0, Vector3.Zero, wrongTouchedLane, 0, isOpponent: false, isShowNote: true, "", 0, -1, 0);
        note.setScaleBox(1);
        copy.Transform.Position = new Vector3(Play.GetPressPoint(wrongTouchedLane, isUpper: false), 0);
        copy.SetActive(true);
        return copy;
    }

    private IEnumerator Explode(SceneObject culprit, int lane)
    {
        // Raising all pictures by the same amount keeps their order among themselves.
        foreach (var picture in culprit.CollectInChildren<SpriteRenderer>())
            picture.Order += Lift;
        if (gameOverReason == GameOverReason.MISS_NOTE)
        {
            var line = Play.GetPerfectArea(Play.isNoteDownToUp).Y;
            // Falling notes sink past the line, so with the line at -3 the copy stops at -4.5;
            // rising ones stop on the line itself.
            yield return Until(culprit.Transform.MoveYTo(Play.isNoteDownToUp ? line : line - FallBelowLine, 0.2f));
        }
        ShowMiss(lane);
        // Kept because the copy need not have scale 1: each of the five pulses returns to it, and
        // the burst grows to three times it.
        var scale = culprit.Transform.LocalScale;
        var pulse = World.Tweens.Sequence(culprit.Transform)
            .AppendCallback(() => Sound("heartbeat"))
            .Append(culprit.Transform.ScaleTo(scale * 1.3f, 0.15f))
            .Append(culprit.Transform.ScaleTo(scale, 0.15f));
        pulse.SetLoops(5);
        yield return Until(pulse);
        yield return Until(culprit.Transform.ScaleTo(scale * 3, 0.2f));
        culprit.Destroy();
        ShowMiss(lane);
    }

    private IEnumerator Flinch(int lane)
    {
        ShowMiss(lane);
        yield return Wait.Seconds(1);
    }

    private static Wait Until(Tween tween) => Wait.Until(() => !tween.IsRunning);

    private void ShowMiss(int lane)
    {
        Sound("missnote1", 0.1f);
        // Without a living singer only the sound remains.
        Play.mapData!.myPlayer.OrNone()?.MissNote(lane);
    }

    /// <summary>Behind the curtain of whoever has left, the loss goes on unheard.</summary>
    private void Sound(string name, float volume = 0)
    {
        if (Play.CanBeStopped)
            AudioManager2.Instance.PlaySFX(name, "", volume);
    }
}
