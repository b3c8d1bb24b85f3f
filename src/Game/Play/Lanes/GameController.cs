using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Runs a play: four lanes, one song. The other lane modes derive from it and override its steps.</summary>
/// <remarks>
/// The steps keep their names here, short and in the order of a play; the work behind them sits in parts of its own:
/// <see cref="ChartClock"/>, <see cref="NoteSpawner"/>, <see cref="NotePools"/>, <see cref="TouchReader"/>,
/// <see cref="HitGeometry"/>, <see cref="ScoreCard"/>, <see cref="StageLoader"/> and others.
/// </remarks>
public partial class GameController : SceneController
{
    public const int LaneCount = 4;

    private readonly ChartClock chart = new();
    private TutorialController? tutorial;

    public GameState gameState = GameState.PREPARING;
    public string songID = "";

    /// <summary>The stage in play.</summary>
    public MapData? mapData;
    public MusicController musicController = null!;
    public GameUI gameUI = null!;
    public HealthBar healthBar = null!;

    /// <summary>Parent of the stage; slides to move the view.</summary>
    public SceneObject background = null!;

    /// <summary>What lies under the notes; hangs on the tap line.</summary>
    public LaneGround laneGround = null!;

    /// <summary>Notes rise from the bottom.</summary>
    public bool isNoteDownToUp;

    /// <summary>Two players, one at each end of the screen.</summary>
    public bool isTwoDuelistMode;

    /// <summary>Touches are read.</summary>
    public bool canTouchedNote = true;

    public GameController()
    {
        touches = new TouchReader(this);
        pools = new NotePools(this);
        spawner = new NoteSpawner(this);
        geometry = new HitGeometry(this);
        view = new StageView(this);
        stages = new StageLoader(this);
        stageAnimations = new StageAnimations(this);
    }

    public override bool IsPlay => true;

    /// <summary>The play that runs, or none.</summary>
    public static GameController? THIS
    {
        get => Latest<GameController>.Value;
        private set => Latest<GameController>.Value = value;
    }

    public virtual MatchRecorder matchRecorder { get; set; } = new();

    /// <summary>Song time of the moment that is being played; below the song's start while the first notes fall.</summary>
    public float ChartTime => (float)chart.Now;

    /// <summary>The second of the chart whose notes are on their line. All that the song does on its stage follows it.</summary>
    public float ScoreTime => ChartTime - GetNoteTimeOffset();

    public bool isPlaying() => gameState == GameState.PLAYING;

    public bool isPreparing() => gameState == GameState.PREPARING;

    protected override void OnCreate()
    {
        base.OnCreate();
        THIS = this;
        World.Screen.Resized += FollowScreen;
        if (GameStatic.ins is { } game)
            game.currentScreen = ScreenKind.GAME_SCREEN;
        World.Screen.FocusChanged += FollowWindow;
    }

    protected override void OnStart()
    {
        TakenBoosts.JoinPlay();
        // Before the stage is there: it may bring music of its own.
        AudioManager2.Instance.PlayBGMusic(null, fade: true);
        initGame(LevelController.ins!.GetCurrentSong());
        gameUI.UpdateScoreInfo();
        SendPlayStartEvent();
        AdsManager.Instance.hideBannerView(force: !LevelController.ins.gameMode.Record.HasBanner);
    }

    protected override void OnStep()
    {
        if (gameState == GameState.PLAYING)
            PlayUpToNow();
        else if (gameState == GameState.PAUSE_TUTORIAL && Clock.Scale > 0)
            // In a pause no panel takes the keys of the lanes: the song would go on behind it.
            ReadStandingTouches();
        else
            touches.Ignore();
        if (gameState is GameState.PLAYING or GameState.PAUSE_TUTORIAL)
            CheckAndUpdateTapAreaButtonGroup();
    }

    protected override void OnLateStep() => FollowFocusObject();

    protected override void OnDestroy()
    {
        World.Screen.FocusChanged -= FollowWindow;
        World.Services.Calm?.End();
        World.Screen.Resized -= FollowScreen;
        World.Tweens.Kill(this);
        // Slow motion and another speed last for one play, however it is left.
        Clock.Scale = 1;
        musicController.OrNone()?.Dispose();
    }

    /// <summary>Plays on to what the player hears now, in small equal steps with the fingers' moments between them, so that a
    /// play goes the same way at every frame rate.</summary>
    private void PlayUpToNow()
    {
        var heard = musicController.GetChartTime();
        touches.Collect();
        while (gameState == GameState.PLAYING)
        {
            if (touches.TryTakeNext(before: Math.Min(heard, chart.NextStep), out var moment))
            {
                chart.GoTo(moment);
                StepBoxsContainer();
                ReadTouches();
            }
            else if (chart.TryStep(heard))
            {
                PlayStep();
            }
            else
            {
                break;
            }
        }
        if (gameState != GameState.PLAYING)
            StopAtThisMoment();
        else
            // Seen between two steps, so that a frame moves the notes by its own length.
            ScrollTo((float)Math.Min(heard, chart.NextStep));
    }

    /// <summary>One step of the song, as every play takes it: what the stage does at its time happens, and the song may end.</summary>
    private void PlayStep()
    {
        timeSinceTruePress += (float)ChartClock.Step;
        DataEventHandler.ins?.Advance(ScoreTime);
        LuckyItemManager.ins?.Advance((float)ChartClock.Step);
        FollowSpeedRamp();
        if (musicController.CheckEndSong())
            EndSong();
        if (gameState != GameState.PLAYING)
            return;
        AlternateFocus();
        PlayField((float)ChartClock.Step);
        tutorial?.Watch();
    }

    /// <summary>What happens on the play field in one step of the song. Here notes appear and move, held ones go on, and each looks after itself.</summary>
    /// <param name="seconds">Length of the step in song time.</param>
    protected virtual void PlayField(float seconds)
    {
        GenerateNote();
        StepBoxsContainer();
        ReadTouches();
        AdvanceNotes();
    }

    /// <summary>Lets the fingers of this moment play. Called when one comes, moves or goes, and by the field in every step.</summary>
    protected void ReadTouches()
    {
        if (canTouchedNote)
            HandleTouch();
        touches.EndMoment();
    }

    /// <summary>A hint stands on the screen: the song stands still, and a touch may end the hint.</summary>
    private void ReadStandingTouches()
    {
        touches.Collect();
        while (touches.TryTakeNext(before: double.MaxValue, out _))
            ReadTouches();
    }

    private void AdvanceNotes()
    {
        NotesInPlay();
        for (var i = 0; i < notesInPlay.Count && gameState == GameState.PLAYING; i++)
            notesInPlay[i].Advance();
    }

    /// <summary>What the player has heard beyond the moment at which the play stopped never happened.</summary>
    private void StopAtThisMoment()
    {
        if (gameState is GameState.GAME_OVER or GameState.PAUSE_TUTORIAL)
            musicController.SetTimePlayMusic(Math.Max(0, ChartTime));
    }
}
