using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>The lane play with a toy gun in place of taps: while the trigger is held, every note of the player's that comes into the sight is hit.</summary>
public sealed class ShottingGameController : GameController
{
    /// <summary>How much farther a second look reaches, at the base speed. It sees a note only just before its line.</summary>
    private const float sightMarginFactor = 0.3f;

    /// <summary>Of the rating over the line.</summary>
    private const float RatingHeight = 2.15f;

    private const float SecondsToAim = 0.4f;

    private static readonly Vector2 StarPlace = new(2.5f, -4.25f);

    private readonly List<BoxBase> targets = [];

    public GunController gun = null!;
    public GunHand hand = null!;

    /// <summary>What is left of the notes that were hit, one for each lane.</summary>
    public HitPicture[] hits = [];

    /// <summary>Beside the toy, where no note comes.</summary>
    public override Vector2 LuckyStarPlace => StarPlace;

    /// <summary>The space bar shoots.</summary>
    public override Key LuckyStarKey => Key.Enter;

    private Vector2 Sight => new(gun.SightX, GetPerfectArea(isDownToUp: false).Y);

    /// <summary>The markers of a stage or a note skin are made for taps; under a sight that moves, plain ones are quiet enough.</summary>
    protected override IEnumerator LoadTapArea()
    {
        yield return base.LoadTapArea();
        ChangeTapArea(gDefaultTapArea);
        tTapArea!.SetActive(false);
        PulseLine(laneGround.line!.Need<SpriteRenderer>());
    }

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
        hand.FindMouse();
    }

    /// <summary>Only the gun's own hand listens to the fingers.</summary>
    public override void HandleTouch() { }

    /// <summary>Hits all that is in reach of the sight at this moment, and goes on with what is held.</summary>
    public void FireAtNotesInSight()
    {
        LuckyItemManager.ins?.HandleTouch(Sight, isNoteDownToUp: false);
        // A hit may look at the notes in play itself.
        targets.Clear();
        targets.AddRange(NotesInPlay());
        foreach (var note in targets)
        {
            if (note.isOpponent || !note.isShowNote)
                continue;
            if (!IsNoteInSight(note) && !IsNoteNearSight(note))
                TouchEndBox(note);
            else if (note.isTouched)
                HoldTouchBox(note, 0, Vector2.Zero);
            else if (!note.isTriggerMissed)
                TouchBox(note, 0, Vector2.Zero);
        }
    }

    /// <summary>Every hit of the player's is a shot, whoever aims.</summary>
    public override void OnTouchedBox(BoxBase note)
    {
        base.OnTouchedBox(note);
        if (note.isOpponent)
            return;
        if (note.IsLongNote())
            heldNotes.Add(note);
        if (heldNotes.Count > 0)
            gun.PlayShotEffLoop();
        else
            gun.PlayShotEff();
        hits[note.lane].Show(note);
    }

    /// <summary>A note that is only grazed is hit late, which must not pay: nobody shall aim beside the notes.</summary>
    public override TouchRating GetTouchRating(BoxBase note)
    {
        var rating = base.GetTouchRating(note);
        return rating == TouchRating.PERFECT && !IsNoteInSight(note) && !LevelController.ins!.isBotPlay ? TouchRating.GOOD : rating;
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

    protected override void PlayField(float seconds)
    {
        base.PlayField(seconds);
        if (!isPlaying())
            return;
        if (LevelController.ins!.isBotPlay)
            AimAtNextNote(seconds);
        else
            FollowHand(seconds);
        KeepFiring();
    }

    /// <summary>Over the sight, also while a shot makes it grow.</summary>
    protected override void PlaceScorePopup(SceneObject popup)
    {
        base.PlaceScorePopup(popup);
        popup.Transform.Position = new Vector3(0, Sight.Y + RatingHeight, 0);
    }

    private void PulseLine(SpriteRenderer line)
    {
        World.Tweens.Kill(line);
        line.Alpha = 1;
        World.Tweens.Sequence(line).Append(line.FadeTo(0.2f, 1)).Append(line.FadeTo(1, 1)).SetLoops(-1);
    }

    /// <summary>A held gun fires at the first moment at which that is good.</summary>
    private bool IsNoteInSight(BoxBase note) => IsInReach(note, BoxBase.SIZE_X, Math.Min(GameConstants.DBSIZE / 2, GoodReach));

    private bool IsNoteNearSight(BoxBase note)
    {
        var margin = Math.Clamp(sightMarginFactor * boxSpeed / GameConstants.DBSPEED, 0, 1);
        return IsInReach(note, BoxBase.SIZE_X + margin, margin);
    }

    /// <param name="ahead">How far before its line a note is seen. Behind it, a held one is seen for its whole length.</param>
    private bool IsInReach(BoxBase note, float aside, float ahead) =>
        MathF.Abs(gun.SightX - note.Transform.X) <= aside && note.WayLeft <= ahead && note.WayLeft >= -Math.Max(ahead, note.sizeY);

    private void FollowHand(float seconds)
    {
        hand.Advance(seconds);
        hand.PlayUntil(ChartTime);
        if (hand.IsTriggerHeld)
            FireAtNotesInSight();
        else
            ReleaseHeldNotes();
    }

    private void ReleaseHeldNotes()
    {
        foreach (var note in heldNotes)
            TouchEndBox(note);
    }

    /// <summary>The gun fires for as long as a note is held.</summary>
    private void KeepFiring()
    {
        heldNotes.RemoveAll(static note => !note.IsAlive() || !note.isTouched || note.isTouchEnded);
        if (gun.IsFiring == heldNotes.Count > 0)
            return;
        if (gun.IsFiring)
            gun.StopShotEffLoop();
        else
            gun.PlayShotEffLoop();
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
