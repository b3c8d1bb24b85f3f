using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>A note on the screen: it is hit, held or missed, and goes back to its pool below the play field.</summary>
public partial class BoxBase : PoolItemComponent
{
    /// <summary>Half width of a note for the strict hit test, in units.</summary>
    public const float SIZE_X = 0.79f;

    /// <summary>What the second, widened hit test adds on each side.</summary>
    public const float EXTRA_X = 0.3f;

    /// <summary>Notes of this drawn length and more are held.</summary>
    public const float HOLD_SIZE = 2.8f;

    /// <summary>Running number of the note in its play, from 1.</summary>
    public int boxID;
    public bool isTouched;

    /// <summary>Song time at which it was.</summary>
    public float touchTime;

    /// <summary>The note is being held.</summary>
    public bool canTouchLong;

    /// <summary>Drawn length along the lane, in units.</summary>
    public float sizeY;
    public bool isBoxTouchFail;

    public string noteTag = "";
    public float noteStartTime;
    public int noteId = -1;
    public int midi;

    /// <summary>Length of the note's sound in modes that play notes as an instrument, in seconds.</summary>
    public float midiLengthNote;

    /// <summary>Partner that one finger hits and holds along with this note.</summary>
    [NotCopied] public BoxBase? relationshipBox;
    public bool isLastBox;
    public bool isTouchEnded;
    public bool isPassedBottom;
    public bool isTriggerPerfect;
    public bool isRatingShown;
    public TouchRating touchRating = TouchRating.BAD;
    public int lane;
    public bool isOpponent;

    /// <summary>Neighbours in the order of appearance.</summary>
    [NotCopied] public BoxBase? nextBox;
    [NotCopied] public BoxBase? previousBox;
    public bool isShowNote = true;

    /// <summary>The chart's note code, by which singers choose their pose.</summary>
    public int animIndex;

    /// <summary>False for decoration that may pass.</summary>
    public bool isMustTouch = true;
    public bool isMustTouchExactly;
    public SceneObject? touchEffPrefab;

    /// <summary>Of several notes in reach, the lowest value is hit first.</summary>
    public int priorityCheckTouch = 10;
    public bool isNoteDownToUp;
    public bool ignoreTouch;
    public int touchIndex = -1;
    [NotCopied] public BoxBaseData? boxBaseData;

    public SceneEvent onInit = new();
    public SceneEvent onPerfectLine = new();
    public SceneEvent onMiss = new();
    public SceneEvent onTap = new();

    protected GameController gameController = null!;
    private bool isLong;

    /// <summary>Height in the world at the moment that is being played.</summary>
    public float Height => Transform.Y;

    /// <summary>Units from the note's head to its perfect line; below 0 behind it.</summary>
    public float WayLeft
    {
        get
        {
            var above = Height - gameController.GetPerfectArea(isNoteDownToUp).Y;
            return isNoteDownToUp ? -above : above;
        }
    }

    private NoteEventSubject EventSubject => new(animIndex, noteTag, !isOpponent);

    public static bool IsLongNote(float length) => length >= HOLD_SIZE;

    /// <summary>The note is held. It stays so when a slower song draws it shorter.</summary>
    public bool IsLongNote() => isLong;

    /// <summary>Somebody plays this note. The others sing themselves.</summary>
    public bool HasPlayer => !isOpponent || gameController.isTwoDuelistMode;

    public bool IsMustTouch() => isMustTouch && !ignoreTouch;

    public TouchRating GetBoxState() => touchRating;

    /// <summary>What a held length counts when it is missed or rewarded: 1 up to the chart's limit.</summary>
    public static int calculateLength(float length) =>
        (int)Math.Clamp(MathF.Ceiling(length / GameConstants.DBSIZE * 0.5f), 1, GameConstants.MAXHLNC);

    /// <summary>Binds a new object to its play; the pool calls it once.</summary>
    public void SetInfo(GameController controller)
    {
        gameController = controller;
        Object.SetParent(controller.boxsContainer, keepWorldPlace: false);
    }

    /// <summary>Makes a pooled object the next note.</summary>
    public void initBox(
        int boxID, float midiLengthNote, Vector3 localPosition, int lane, int animIndex, bool isOpponent, bool isShowNote,
        string noteTag, float noteStartTime, int noteId, int midi)
    {
        reset();
        ignoreTouch = false;
        this.boxID = boxID;
        this.lane = lane;
        this.isOpponent = isOpponent;
        this.isShowNote = isShowNote;
        this.noteTag = noteTag;
        this.animIndex = animIndex;
        this.noteStartTime = noteStartTime;
        this.noteId = noteId;
        this.midi = midi;
        this.midiLengthNote = midiLengthNote;
        touchIndex = -1;
        Transform.LocalPosition = localPosition;
        ApplyNoteSprites(lane);
        ApplyMask();
        ApplyCustomColor();
        ApplySortingOrder();
        cloneLineObj?.SetActive(false);
        onInit.Invoke();
    }

    public void setScaleBox(float length)
    {
        isLong = IsLongNote(length);
        if (isLong)
        {
            SetScaleBoxForLongNote(length);
            return;
        }
        sizeY = length;
        Transform.LocalScale = new Vector3(GameConstants.DBSIZE, GameConstants.DBSIZE, 0);
    }

    public void reset()
    {
        canTouchLong = false;
        isTouched = false;
        holdLength = 0;
        isTouchEnded = false;
        isRatingShown = false;
        isLastBox = false;
        lastHoldEffectLength = 0;
        isTriggerMissed = false;
        isTriggerSilence = false;
        isPassedBottom = false;
        isTriggerPerfect = false;
        relationshipBox = null;
        noteStartTime = 0;
    }

    /// <summary>The note has come to the perfect line; called once.</summary>
    public virtual void OnTriggerPerfect()
    {
        isTriggerPerfect = true;
        onPerfectLine.Invoke();
    }

    /// <summary>Plays the note on to the present moment of the song.</summary>
    public void Advance()
    {
        if (isBoxTouchFail)
            return;
        var isOut = gameController.isTriggerExitBottom1(this);
        NoteDelay(isOut);
        if (!isPassedBottom && isOut)
        {
            isPassedBottom = true;
            endMoving();
            return;
        }
        var hasReachedLine = isMustTouch && gameController.isTriggerPerfect(this);
        PlayItself(hasReachedLine);
        if (IsLongNote() && isTouched && IsHoldPassed())
            touchEnd();
    }

    /// <summary>A finger, or the note itself, hits the note.</summary>
    /// <returns>False when it was hit before.</returns>
    public bool touchedBox()
    {
        if (isTouched)
            return false;
        gameController.TruePressButton(isOpponent);
        if (NoteEventHandler.ins?.HandleEvent(NoteEventType.TOUCHED_NOTE, EventSubject) == true)
            BlameForHurting();
        else
            gameController.HandleTouchSuccessNote(this);
        icon.Object.SetActive(false);
        (isTouched, touchTime) = (true, gameController.ChartTime);
        if (!gameController.isTwoDuelistMode && !isOpponent && !isRatingShown)
            ShowTouchRating();
        if (IsLongNote())
            BeginHold();
        else
            SingOnce();
        gameController.OnTouchedBox(this);
        onTap.Invoke();
        return true;
    }

    /// <summary>The note has left the play field and goes back to its pool.</summary>
    public void endMoving()
    {
        Object.SetActive(false);
        pool?.Release(Object);
        gameController.countBoxPass(!isOpponent);
        cloneLineObj?.SetActive(false);
    }

    /// <summary>Notes without a player need no finger, and none does when the game plays by itself.</summary>
    private void PlayItself(bool hasReachedLine)
    {
        if (!isMustTouch || (HasPlayer && !LevelController.ins!.isBotPlay))
            return;
        if (hasReachedLine)
            touchedBox();
        if (isTouched && IsLongNote())
            longTouchedBox(-WayLeft);
    }

    private void BlameForHurting()
    {
        if (PreGameOverController.Instance is not { } blame)
            return;
        blame.gameOverReason = GameOverReason.HURT_NOTE;
        blame.touchNoteTarget = this;
    }

    private void ShowTouchRating()
    {
        touchRating = gameController.PlayBoxTouchedEffectText(this);
        isRatingShown = true;
        if (touchRating == TouchRating.PERFECT)
        {
            var line = gameController.GetPerfectArea(isNoteDownToUp);
            gameController.addTouchEffect(this, new Vector3(Transform.X, line.Y, 0), animIndex, touchEffPrefab);
        }
    }

    private void SingOnce()
    {
        foreach (var singer in gameController.mapData!.GetPlayers(boxBaseData!))
            singer.OrNone()?.Sing(animIndex);
        if (HasPlayer)
            gameController.PlayTouchAnim(lane, isNoteDownToUp);
        touchEnd();
    }
}
