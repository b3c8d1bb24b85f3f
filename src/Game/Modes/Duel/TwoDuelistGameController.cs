using System.Collections;
using System.Globalization;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>Two people play one song: the notes of the one fall to the lower edge, those of the other rise to the upper one. Nobody can lose before the end.</summary>
/// <remarks>A half answers only its own touches, and a note belongs to the half to which it moves.</remarks>
public sealed class TwoDuelistGameController : GameController
{
    private const float RatingDistance = 2.77f;

    private readonly TextScoreBonusEffect?[] lastRatings = new TextScoreBonusEffect?[2];

    /// <summary>The lanes, notes and ground of the upper half; the base's own are the lower one's.</summary>
    public SceneObject[] defaulBoxPos2 = [];
    public SceneObject boxsContainer2 = null!;
    public LaneGround laneGround2 = null!;

    public TwoDuelistGameController() => isTwoDuelistMode = true;

    public DuelMatchResult? duelMatchResult { get; private set; }

    /// <summary>Both players sit before the screen, so that the upper half's words stand upright.</summary>
    public bool IsUpperUpright { get; private set; }

    /// <summary>The winner is cheered at once.</summary>
    protected override bool RestsAfterSong => false;

    private TwoDuelistHealthBar Bar => (TwoDuelistHealthBar)healthBar;

    public override SceneObject GetBoxsContainer(bool isDownToUp) => isDownToUp ? boxsContainer2 : boxsContainer;

    public override SceneObject[] GetDefaultBoxPos(bool isDownToUp, bool isOpponent) => isDownToUp ? defaulBoxPos2 : defaulBoxPos;

    public override Vector2 GetPressPoint(int lane, bool isUpper) =>
        new(defaulBoxPos[lane].Transform.X, GetPerfectArea(isUpper).Y);

    public override bool IsOpNoteSameWithPlayer() => true;

    public override bool IsPressLine(float x, float y) => true;

    public override bool AnswersTo(BoxBase note, Vector2 finger) => note.isNoteDownToUp == IsUpper(finger);

    public override void HandleTouch()
    {
        foreach (var finger in Fingers)
        {
            if (finger.Phase == FingerPhase.Began && IsUpper(finger.Point) && (finger.IsKey || finger.IsTouch))
                TurnUpperWords(isUpright: finger.IsKey);
        }
        base.HandleTouch();
    }

    /// <summary>Only what the same half has touched makes a press more than a wrong tap.</summary>
    public override void OnLanePress(Vector2 press, List<BoxBase> notesTouched)
    {
        foreach (var note in notesTouched)
        {
            if (AnswersTo(note, press))
                return;
        }
        var lane = GetLanePress(press.X, isOpponent: false);
        if (lane >= 0 && !HasPassedUntouchedNote(press))
            MissPressButton(lane, IsUpper(press));
    }

    public override void TruePressButton(bool isOpponent) => base.TruePressButton(isOpponent: false);

    public override void HandleTouchSuccessNote(BoxBase note)
    {
        var rating = GetTouchRating(note);
        note.touchRating = rating;
        var side = SideOf(note.isNoteDownToUp);
        side.AddTouch(rating);
        card.Count(rating);
        PlayBoxTouchedEffectTextByState(rating, note.isNoteDownToUp, side.Combo);
        addTouchEffect(note, new Vector3(note.Transform.X, GetPerfectArea(note.isNoteDownToUp).Y, 0), note.lane, note.touchEffPrefab);
        Bar.UpdateBar(duelMatchResult!);
    }

    /// <summary>All points are given at the hit.</summary>
    public override void HandleEndTouchSuccessNote(BoxBase note)
    {
    }

    public override void HandleMissNote(BoxBase note) => CountMiss(note.lane, note.isNoteDownToUp);

    public override void MissPressButton(int lane, bool isDownToUp)
    {
        PlayTouchAnim(lane, isDownToUp);
        CountMiss(lane, isDownToUp);
    }

    public override void PlayTouchAnim(int lane, bool isSecondArea) => Dip(MarkersOf(isSecondArea)[lane], DipOf(isSecondArea));

    public override void StartLoopTouchAnim(int lane, bool isSecondArea) => HoldDown(MarkersOf(isSecondArea)[lane], DipOf(isSecondArea));

    public override void StopLoopTouchAnime(int lane, bool isSecondArea) => LetGo(MarkersOf(isSecondArea)[lane]);

    /// <summary>The single player's score stands still, whatever the stage gives.</summary>
    public override void updateScore(int newScore)
    {
    }

    // Each singer stays in the middle of its half, whatever the stage wants to show.

    public override void FocusCharacter(Character? singer) { }

    public override void FocusObject(SceneObject target) { }

    public override void SetMapZoom(float zoom, float seconds) { }

    public override void SetCameraZoom(float zoom, float seconds) { }

    public override void ScreenShake(string stageArgs, string cameraArgs, bool position, bool rotation, bool scale) { }

    public override void HidePlayField()
    {
        base.HidePlayField();
        laneGround2.Object.SetActive(false);
        boxsContainer2.SetActive(!isGameStarted);
    }

    public override void ShowPlayField()
    {
        base.ShowPlayField();
        laneGround2.Object.SetActive(true);
        boxsContainer2.SetActive(true);
    }

    protected override void LoadLayoutConstants()
    {
        (tapAreaY, tapArea2Y) = (-GameConstants.TDLINEPY, GameConstants.TDLINEPY);
        baseBoxSpeed = GameConstants.TDDBSPEED;
        laneGround2.Object.SetParent(tapLine2, keepWorldPlace: false);
    }

    protected override void ConnectStage(MapData stage)
    {
        var isFirstBelow = LevelController.ins!.isSelectPlayer1;
        var (lower, upper) = isFirstBelow ? (stage.myPlayer, stage.opPlayer) : (stage.opPlayer, stage.myPlayer);
        musicController.Add(DuelStage.Split(stage, lower, upper));
        base.ConnectStage(stage);
        Bar.ShowSingers(lower, upper);
    }

    protected override void LoadCustomHealthBar(MapData stage)
    {
    }

    protected override void LoadCustomTimeBar()
    {
    }

    protected override void ApplyRules(MapData stage)
    {
        base.ApplyRules(stage);
        IgnoreEventTouchNote();
    }

    /// <summary>Before the first note appears: notes remember the side on which they were put.</summary>
    protected override void OnSongReady()
    {
        var balance = new DuelNoteBalance(
            musicController.levelData, mapData!.noteMappingData, musicController.PlayedRange, LevelController.ins!.isSwapCharacter ^ isDataSwap);
        var (first, second) = LevelController.ins.isSelectPlayer1 ? (1, 2) : (2, 1);
        duelMatchResult = new DuelMatchResult(
            new DuelPlayerStats($"Player {first}", $"P{first}", mapData.myPlayer.OrNone()?.icon, balance.firstNoteCount, balance.firstScoreRatio),
            new DuelPlayerStats($"Player {second}", $"P{second}", mapData.opPlayer.OrNone()?.icon, balance.secondNoteCount, balance.secondScoreRatio));
        Bar.ShowRatios(duelMatchResult);
        Bar.UpdateBar(duelMatchResult);
    }

    protected override void ChangeSingerByEvent(string role, string name) { }

    /// <summary>Stages write it where the bar between the two players stands.</summary>
    protected override void ShowLyric(string place, string line, string color) { }

    protected override void ScrollTo(float songTime)
    {
        base.ScrollTo(songTime);
        boxsContainer2.Transform.LocalY = songTime * boxSpeed;
    }

    protected override IEnumerator PlayStartZoom()
    {
        yield break;
    }

    /// <summary>The record counts both sides together, and a duel pays nobody.</summary>
    protected override void FillDataTransaction(MatchOutcome outcome)
    {
        DuelMatchResult.Last = duelMatchResult!;
        (DataTransaction.Instance!.matchRecorder, DataTransaction.Instance.gameResult) = (matchRecorder, outcome);
    }

    private static bool IsUpper(Vector2 point) => point.Y >= 0;

    private static float DipOf(bool isUpper) => isUpper ? DipHeight : -DipHeight;

    private ImageAnimate[] MarkersOf(bool isUpper) => isUpper ? listNoteTargetEffect : listTouchEffect;

    private DuelPlayerStats SideOf(bool isUpper) => isUpper ? duelMatchResult!.Upper : duelMatchResult!.Lower;

    private void CountMiss(int lane, bool isUpper)
    {
        SideOf(isUpper).AddMiss();
        card.CountMiss();
        var singer = isUpper == LevelController.ins!.isSelectPlayer1 ? mapData!.opPlayer : mapData!.myPlayer;
        singer.OrNone()?.MissNote(lane);
        (isUpper ? laneGround2 : laneGround).ShowMiss(lane);
    }

    /// <summary>Shows a rating and the combo in a half, one at a time.</summary>
    private void PlayBoxTouchedEffectTextByState(TouchRating rating, bool isUpper, int combo)
    {
        ref var last = ref lastRatings[isUpper ? 1 : 0];
        last.OrNone()?.MakeRoom();
        last = SpawnTextScoreBonusEffect();
        last.Transform.Position = new Vector3(0, isUpper ? RatingDistance : -RatingDistance, 0);
        last.Transform.LocalAngle = isUpper && !IsUpperUpright ? 180 : 0;
        last.PlayEffectByState(rating, combo.ToString(CultureInfo.InvariantCulture), "", DrawingOrders.Ratings);
    }

    private void TurnUpperWords(bool isUpright)
    {
        IsUpperUpright = isUpright;
        Bar.TurnUpper(isUpright);
    }
}
