using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Plays a song as a road of boards on which a ball hops; the opponent sings the other side of the chart.</summary>
public class BounderGameController : GameController
{
    /// <summary>Seconds for which the ball waits on its first board before the song begins.</summary>
    private const float LeadInSeconds = 1;

    /// <summary>Share of the way to a singer that the stage goes, so that it stays at the end of the road.</summary>
    private const float SlideShare = 0.15f;
    private const float SlideSeconds = 0.5f;

    private float lastTimeChangeFocus;
    private bool isFocusOpponent = true;

    public BounderGameManager manager = null!;
    public StageFront stageFront = null!;

    private BounderMusicController Music => (BounderMusicController)musicController;

    /// <summary>The ball has landed on a board.</summary>
    /// <param name="distance">From the middle of the board.</param>
    public void OnLanded(int board, Vector3 place, float distance)
    {
        manager.ShowLanding(board, place, distance);
        if (manager.Road![board].Note is not { } note)
            return;
        SingLanded(note);
        manager.AddScore(distance);
        manager.keyNames.CountHit();
        healthBar.Increase(1);
        TruePressButton(isOpponent: false);
        countBoxPass(isPlayerNote: true);
        OnBoxTriggerPrefectLine(note);
    }

    /// <summary>The ball has come down beside a board.</summary>
    public void OnMissed(int board, Vector3 place)
    {
        if (manager.Road![board].Note is not { } note)
            return;
        manager.levelGenerator.PlayFailEff(place);
        OnBoxTriggerPrefectLine(note);
        countBoxPass(isPlayerNote: true);
        MissPressButton(note.Lane, isDownToUp: false);
    }

    /// <summary>A missed board counts as a press beside the notes.</summary>
    public override void MissPressButton(int lane, bool isDownToUp)
    {
        if (PreGameOverController.Instance is { } blame)
            (blame.gameOverReason, blame.wrongTouchedLane) = (GameOverReason.WRONG_NOTE, lane);
        if (BoostFlags.GhostTap)
            return;
        musicController.musicPlayer.SetVolume(isVoice: true, 0);
        HandleMiss(lane, (int)(damageReceivedWhenMissNote ?? mapData!.hpReduceWhenPressWrong));
    }

    /// <summary>Shows whoever sings a note that is due, or whoever follows at once.</summary>
    public virtual void OnBoxTriggerPrefectLine(HopNote note)
    {
        if (note.isTriggered)
            return;
        note.isTriggered = true;
        var mayChange = Clock.SinceSceneLoad - lastTimeChangeFocus > GameConstants.MINTCF;
        var isFirst = note.previousNote == null;
        var changesNext = mayChange && note.nextNote is { } next && next.mustHit != note.mustHit;
        if (!isFirst && !changesNext && (!mayChange || note.mustHit != isFocusOpponent))
            return;
        var isPlayers = (isFirst || changesNext ? note.nextNote ?? note : note).mustHit;
        isFocusOpponent = !isPlayers;
        FocusCharacter((isPlayers ? mapData!.GetMyPlayer(note.tag) : mapData!.GetOpPlayer(note.tag))[0]);
        lastTimeChangeFocus = Clock.SinceSceneLoad;
    }

    /// <summary>The whole stage slides a little, and only sideways.</summary>
    public override void FocusCharacter(Character? singer)
    {
        World.Tweens.Kill(background.Transform);
        var place = singer.IsAlive() && !isLockFocusCharacter ? singer.GetCenterPosition().X - background.Transform.X : 0;
        background.Transform.MoveXTo(-place * SlideShare, SlideSeconds);
    }

    public override void FocusObject(SceneObject target) { }

    public override void PauseGame()
    {
        base.PauseGame();
        if (gameState == GameState.PAUSE && manager.Road != null)
            GoBack();
    }

    public override void PreGameOver()
    {
        base.PreGameOver();
        if (gameState == GameState.GAME_OVER)
            manager.player.StopMoving();
    }

    public override void EndSong()
    {
        base.EndSong();
        manager.player.StopMoving();
    }

    /// <summary>Nothing of the stage or of the road grows with the view.</summary>
    public override void OnTapAreaSizeChange(float oldSize, float newSize) { }

    public override void UpdateDistanceMoving() => distanceMoving = boxSpeed * LeadInSeconds;

    public override void SkipTime(float seconds)
    {
        base.SkipTime(seconds);
        LayRoad();
    }

    /// <summary>Only the ball's own hand listens to the fingers.</summary>
    public override void HandleTouch() { }

    /// <summary>Where the ball came down.</summary>
    public override Vector2 GetPressPoint(int lane, bool isUpper) => manager.view.PlaceOf(manager.player.Place);

    public override IEnumerator PreCachedPrefab() => PrepareFeedback();

    public override TextScoreBonusEffect SpawnTextScoreBonusEffect()
    {
        var popup = base.SpawnTextScoreBonusEffect();
        popup.Transform.Position = new Vector3(0.12f, -4.27f, 0);
        return popup;
    }

    protected override void PlayField(float seconds)
    {
        if (!manager.player.isMoving)
            Start();
        Music.PassNotes(ScoreTime);
        while (Music.GetOpNoteByTime(ScoreTime) is { } note)
            SingOpponents(note);
        if (!LevelController.ins!.isBotPlay)
            manager.hand.PlayUntil(ChartTime);
        manager.player.Advance(ChartTime, seconds);
    }

    protected override void ApplyStageAnimationSwitch() => ClearStageAnimations();

    protected override void LoadClock(Song song)
    {
        base.LoadClock(song);
        // Whoever sings is shown; nobody waits here for a hit.
        timeChangeFocus = float.MaxValue;
        Music.Chart.isSwapped = LevelController.ins!.isSwapCharacter != isDataSwap;
    }

    /// <summary>The boards wear the signs of the chosen notes.</summary>
    protected override IEnumerator LoadTapArea()
    {
        var skin = RepositoryHub.Instance.PlayerInfoRepository.NoteInUse;
        if (skin is not ("" or PlayerInfoStore.DefaultNoteId) && GameContent.GetNoteTheme(skin) is { } theme && StageCheck.IsWhole(theme))
        {
            boxSquarePrefab = theme.shortNote!;
            boxSquarePrefab.Need<BoxBase>().customColor = PlayerProgressPrefs.GetNoteColor(skin);
        }
        manager.levelGenerator.NoteModel = boxSquarePrefab.Need<BoxBase>();
        yield break;
    }

    protected override void FitField()
    {
        stageFront.Frame(mapData!);
        base.FitField();
        LayRoad();
    }

    protected override void ApplyDifficultyConfig(GameDifficulty difficulty)
    {
        base.ApplyDifficultyConfig(difficulty);
        damageReceivedWhenMissNote = GameConstants.HDCSAM > 0 ? GameConstants.HDCSAM : null;
    }

    protected override void OnMapLoaded() => IgnoreEventTouchNote();

    /// <summary>A revived ball goes on from the board that it met last.</summary>
    protected override float FindWayBack() => GoBack();

    /// <summary>Lays the boards for what is left of the song.</summary>
    internal void LayRoad()
    {
        // Audio and stage load side by side; whichever is last comes here with both.
        if (!musicController.canStartGame || mapData == null || manager.levelGenerator.NoteModel == null)
            return;
        var start = musicController.StartTime;
        var notes = Music.Chart.listNotesData.Where(note => note.mustHit && note.time >= start);
        var track = new HopTrack(notes, start, HopChangeLaneConfig.For(PlayerProgressPrefs.GetPlayerExp()), new Random(World.Random.Next()));
        manager.InitGame(new HopRoad(track.Steps, BallSpeed()) { Delay = GetNoteTimeOffset() });
    }

    private float BallSpeed()
    {
        var factor = LevelController.ins!.GetCurrentSong().GetSpeedMultiple(LevelController.ins.gameDifficultMode);
        var speed = (HopLevelConfig.BALL_BASE_SPEED + Music.Chart.offsetSpeed) * factor * BoostFlags.GetSpeedRate();
        return speed > 0 ? speed : HopLevelConfig.BALL_BASE_SPEED;
    }

    /// <summary>After each countdown the ball goes on, and the player may have moved the notes meanwhile.</summary>
    private void Start()
    {
        manager.Road!.Delay = GetNoteTimeOffset();
        manager.player.StartMoving();
    }

    /// <summary>Puts ball, boards, song and singers back to where the ball stood last, with a moment before it leaves.</summary>
    /// <returns>The song time there.</returns>
    private float GoBack()
    {
        var (road, board) = (manager.Road!, manager.player.Board);
        var time = board == 0 ? musicController.StartTime : road.MeetingTime(board);
        manager.player.Revive();
        manager.levelGenerator.Init(road, board);
        Music.SingAgainFrom(time - GetNoteTimeOffset());
        musicController.SetTimePlayMusic(time);
        StandBefore(time);
        return time;
    }

    private void SingLanded(HopNote note)
    {
        var singer = mapData!.myPlayer.OrNone();
        if (!note.IsSungLong)
            singer?.Sing(note.noteId);
        else if (!note.isLongTick)
            singer?.SingLongStart(note.noteId);
        else if (note.isLongEnd)
            singer?.SingLongEnd(note.noteId);
    }

    private void SingOpponents(HopNote note)
    {
        var singer = mapData!.opPlayer.OrNone();
        if (note.IsSungLong && !note.isLongTick)
            singer?.SingLongStart(note.noteId);
        else if (note.IsSungLong && note.isLongEnd)
            singer?.SingLongEnd(note.noteId);
        singer?.Sing(note.noteId);
        TruePressButton(isOpponent: true);
        OnBoxTriggerPrefectLine(note);
    }
}
