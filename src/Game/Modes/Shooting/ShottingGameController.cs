using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>The lane play with a toy gun in place of taps: a shot hits what comes to the line in the lane over which the sight stands.</summary>
public sealed class ShottingGameController : GameController
{
    /// <summary>Seconds of the song for which the sight stands over a lane before it reaches it: nobody shall sweep over them all.</summary>
    private const float SecondsToSettle = 0.08f;

    /// <summary>Units of the line. A sight that goes farther without a stop only passes through its lane.</summary>
    private const float SettledReach = 1;

    /// <summary>Of the rating over the line.</summary>
    private const float RatingHeight = 2.15f;

    private const float SecondsToAim = 0.4f;

    private readonly List<BoxBase> targets = [];

    /// <summary>The lane over which the sight stands, where it began to, and for how long.</summary>
    private int sightLane;
    private float sightStart;
    private float secondsOverLane;
    private bool hasHit;

    public GunController gun = null!;
    public GunHand hand = null!;

    /// <summary>What is left of the notes that were hit, one for each lane.</summary>
    public HitPicture[] hits = [];

    /// <summary>The space bar shoots.</summary>
    public override Key LuckyStarKey => Key.Enter;

    /// <summary>Over the ratings.</summary>
    protected override float? LyricHeight => 180;

    private bool IsSettled => secondsOverLane >= SecondsToSettle;

    /// <summary>The markers of a stage or a note skin are made for taps; under a sight that moves, plain ones are quiet enough.</summary>
    protected override IEnumerator LoadTapArea()
    {
        yield return base.LoadTapArea();
        base.ChangeTapArea(gDefaultTapArea);
        tTapArea!.SetActive(false);
        PulseLine(laneGround.line!.Need<SpriteRenderer>());
    }

    public override void ChangeTapArea(SceneObject template) { }

    public override void HidePlayField()
    {
        base.HidePlayField();
        gun.Object.SetActive(false);
    }

    public override void ShowPlayField()
    {
        base.ShowPlayField();
        gun.Object.SetActive(true);
    }

    public override void ShowGameOver()
    {
        gun.Object.SetActive(false);
        base.ShowGameOver();
    }

    public override void PauseGame()
    {
        base.PauseGame();
        gun.StopShotEffLoop();
    }

    public override void OnTapAreaSizeChange(float oldSize, float newSize)
    {
        base.OnTapAreaSizeChange(oldSize, newSize);
        gun.SetGunPosXConfig(-newSize / 2, newSize / 2);
    }

    /// <summary>Only the gun's own hand listens to the fingers.</summary>
    public override void HandleTouch() { }

    /// <summary>A press shoots at once, at the note that is first in its lane. Where there is none, it catches a lucky star.</summary>
    public void Shoot()
    {
        FollowSight();
        if (!IsSettled)
            return;
        BoxBase? first = null;
        FindTargets();
        foreach (var note in targets)
        {
            if (note.lane == sightLane && IsInTime(note, GoodReach) && (first == null || note.WayLeft < first.WayLeft))
                first = note;
        }
        if (first != null)
            Hit(first);
        else
            hasHit |= LuckyItemManager.ins?.HandleTouch(GetPressPoint(sightLane, isUpper: false), isNoteDownToUp: false, BoxBase.SIZE_X) == true;
    }

    /// <summary>Every hit of the player's is a shot, whoever aims.</summary>
    public override void OnTouchedBox(BoxBase note)
    {
        base.OnTouchedBox(note);
        if (note.isOpponent)
            return;
        hasHit = true;
        if (note.IsLongNote())
            heldNotes.Add(note);
        hits[note.lane].Show(note);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        gun.Object.SetParent(tapLine, keepWorldPlace: false);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (gun.IsFiring && !isPlaying())
            gun.StopShotEffLoop();
    }

    protected override void LoadLayoutConstants()
    {
        base.LoadLayoutConstants();
        tapAreaY = GameConstants.shootingLinePosY;
    }

    /// <summary>Only here the sight goes to a mouse that rests: later, keys may have moved it.</summary>
    protected override void FitField()
    {
        base.FitField();
        hand.FindMouse();
    }

    protected override void PlayField(float seconds)
    {
        base.PlayField(seconds);
        if (!isPlaying())
            return;
        if (LevelController.ins!.isBotPlay)
            AimAtNextNote(seconds);
        else
            FollowHand(seconds);
        AnswerHits();
    }

    /// <summary>Over the sight, also while a shot makes it grow.</summary>
    protected override void PlaceScorePopup(SceneObject popup)
    {
        base.PlaceScorePopup(popup);
        popup.Transform.Position = new Vector3(0, GetPerfectArea(isDownToUp: false).Y + RatingHeight, 0);
    }

    private void PulseLine(SpriteRenderer line)
    {
        World.Tweens.Kill(line);
        line.Alpha = 1;
        World.Tweens.Sequence(line).Append(line.FadeTo(0.2f, 1)).Append(line.FadeTo(1, 1)).SetLoops(-1);
    }

    private void FollowHand(float seconds)
    {
        secondsOverLane += seconds;
        hand.Advance(seconds);
        hand.PlayUntil(ChartTime);
        FollowSight();
        if (hand.IsTriggerHeld)
            FireOn();
        else
            ReleaseHeldNotes();
    }

    private void FollowSight()
    {
        var lane = GetLanePress(gun.SightX, isOpponent: false);
        if (lane != sightLane || MathF.Abs(gun.SightX - sightStart) > SettledReach)
            (sightLane, sightStart, secondsOverLane) = (lane, gun.SightX, 0);
    }

    /// <summary>A held gun waits for each note to come to the line, and goes on with what is held under its sight.</summary>
    private void FireOn()
    {
        FindTargets();
        foreach (var note in targets)
        {
            if (note.lane != sightLane)
                TouchEndBox(note);
            else if (note.isTouched)
                HoldTouchBox(note, 0, Vector2.Zero);
            else if (IsSettled && IsInTime(note, ahead: 0))
                Hit(note);
        }
    }

    /// <summary>The player's notes. Kept apart, as a hit may look at the notes in play itself.</summary>
    private void FindTargets()
    {
        targets.Clear();
        foreach (var note in NotesInPlay())
        {
            if (note is { isOpponent: false, isShowNote: true })
                targets.Add(note);
        }
    }

    /// <param name="ahead">How far before its line a note can be shot. Behind it, a held one can be for its whole length.</param>
    private bool IsInTime(BoxBase note, float ahead) => note is { isTouched: false, isTriggerMissed: false }
        && note.WayLeft <= ahead && note.WayLeft >= -Math.Max(GoodReach, note.IsLongNote() ? note.sizeY : 0);

    /// <summary>One shot takes a whole chord, but only what the sight stands over can be held.</summary>
    private void Hit(BoxBase target)
    {
        foreach (var note in targets)
        {
            if (note.noteStartTime != target.noteStartTime || !IsInTime(note, GoodReach))
                continue;
            TouchBox(note, 0, Vector2.Zero);
            if (note.lane != sightLane)
                TouchEndBox(note);
        }
    }

    private void ReleaseHeldNotes()
    {
        foreach (var note in heldNotes)
        {
            if (!IsAwaited(note))
                TouchEndBox(note);
        }
    }

    /// <summary>The gun shoots once, however many notes it hits together, and goes on for as long as one is held.</summary>
    private void AnswerHits()
    {
        heldNotes.RemoveAll(static note => !note.IsAlive() || !note.isTouched || note.isTouchEnded);
        if (heldNotes.Count > 0 && (hasHit || !gun.IsFiring))
            gun.PlayShotEffLoop();
        else if (heldNotes.Count == 0 && hasHit)
            gun.PlayShotEff();
        else if (heldNotes.Count == 0 && gun.IsFiring)
            gun.StopShotEffLoop();
        hasHit = false;
    }

    /// <summary>When the game plays by itself, the sight goes to whatever is due next.</summary>
    private void AimAtNextNote(float seconds)
    {
        BoxBase? next = null;
        foreach (var note in NotesInPlay())
        {
            if (!note.isOpponent && note.IsMustTouch() && !note.isTouchEnded && (next == null || Urgency(note) < Urgency(next)))
                next = note;
        }
        // It stays with the last hit until the next note comes near.
        if (next != null && Urgency(next) < boxSpeed * SecondsToAim)
            hand.SlideTowards(next.Transform.X, seconds);
    }

    /// <summary>A held note is left only for one that comes at once.</summary>
    private static float Urgency(BoxBase note) => note.isTouched ? GameConstants.DBSIZE : note.WayLeft;
}
