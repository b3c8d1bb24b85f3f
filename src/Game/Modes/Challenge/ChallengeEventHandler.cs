namespace Quadrille.Game.Modes.Challenge;

/// <summary>Turns any play into a challenge: it watches the counts, ends the song when the promise is broken, and judges the end.</summary>
/// <remarks>Scenes add it with <see cref="AddTo"/>: <c>new PlayScene { Extend = ChallengeEventHandler.AddTo }</c>.</remarks>
[HandlesActivity(typeof(PlayProgressActivity), typeof(ChallengeBrokenActivity))]
public sealed class ChallengeEventHandler : ActivityHandler, IPlayJudge
{
    private GameController play = null!;
    private PlayProgressActivity progress = null!;
    private int lanesPressed;
    private bool isBroken;

    public bool IsDecided => isBroken;

    private static BaseChallenge Challenge => BaseChallenge.PlayingChallenge!;

    private static string AchievementId => BaseChallenge.PlayingChallengeAchievement!.Id;

    public static void AddTo(GameController play) => Add(play, hasTicketsAtTop: false);

    /// <summary>For a mode that needs the space below its lanes.</summary>
    public static void AddWithTicketsAtTop(GameController play) => Add(play, hasTicketsAtTop: true);

    public override void Handle(IGameActivity activity)
    {
        if (activity == progress)
            CheckPromise();
        else if (activity is ChallengeBrokenActivity broken && broken.MatchRecorder == play.matchRecorder)
            EndPlay();
    }

    /// <summary>A song that was sung to its end is won only if the goal was reached.</summary>
    public MatchOutcome Judge(MatchOutcome outcome)
    {
        if (isBroken)
            return MatchOutcome.CHALLENGE_BROKEN;
        if (outcome != MatchOutcome.WIN || (play.matchRecorder.worth.HasFlag(PlayWorth.Counts) && Challenge.Match(new SongFinishedActivity(play.matchRecorder))))
            return outcome;
        AnalyticsEvents.Instance.ChallengeEvents.OnBrokeChallengeEndGame(Challenge.Id, AchievementId);
        return MatchOutcome.LOSE;
    }

    protected override void OnStart()
    {
        play = Object.Need<GameController>();
        progress = new PlayProgressActivity(play.matchRecorder);
        play.card.Changed += Report;
        base.OnStart();
    }

    /// <summary>Not every press changes the score card.</summary>
    protected override void OnStep()
    {
        if (lanesPressed == play.matchRecorder.CountDistinctLanes)
            return;
        lanesPressed = play.matchRecorder.CountDistinctLanes;
        Report();
    }

    private static void Add(GameController play, bool hasTicketsAtTop)
    {
        BaseChallenge.EnsurePlaying();
        play.Object.Add<ChallengeEventHandler>();
        ChallengeGameLiveUpdate.AddTo(play, hasTicketsAtTop);
    }

    /// <summary>The other handlers of the frame's report see the same record.</summary>
    private void Report()
    {
        play.FillMatchRecord();
        GameActivityCenter.Instance?.PushActivity(progress);
    }

    private void CheckPromise()
    {
        if (isBroken || !Challenge.IsBroke(play.matchRecorder))
            return;
        isBroken = true;
        GameActivityCenter.Instance!.PushActivity(new ChallengeBrokenActivity(Challenge, play.matchRecorder));
        AnalyticsEvents.Instance.ChallengeEvents.OnBrokeChallengePlaying(Challenge.Id, AchievementId);
    }

    /// <summary>A song that ended in the same moment has its result already; one that was lost with the promise shows first what it was lost to.</summary>
    private void EndPlay()
    {
        if (play.isSwitchingScene || !play.IsSongUnderWay)
            return;
        play.PauseGame();
        play.PlayLossTune();
        play.Report(MatchOutcome.CHALLENGE_BROKEN);
        play.GoToResultScreen();
    }
}
