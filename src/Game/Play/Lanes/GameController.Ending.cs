using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The end of a song, the loss of it, and what the result is told.</summary>
public partial class GameController
{
    /// <summary>Heard from a loss on, until a play begins or a scene has music of its own.</summary>
    public const string LossTune = "music/game-over";

    private readonly StageAnimations stageAnimations;

    /// <summary>A play ends once, whatever is pressed while its result is on the way.</summary>
    private MatchRecorder? reportedRecord;

    /// <summary>The first song of a new player leads home instead of to a result.</summary>
    public bool isReturnHomeAfterPlay => LevelController.ins!.Choice.IsFirstPlay;

    /// <summary>A break may come between the song and its result.</summary>
    protected virtual bool RestsAfterSong => !LevelController.ins!.IsStoryMode();

    private IPlayJudge? PlayJudge => Object.Get<IPlayJudge>();

    /// <summary>The song has come to its end.</summary>
    public virtual void EndSong()
    {
        gameState = GameState.PRE_GAME_OVER;
        musicController.PauseMusic();
        SendPlayCompleteEvent();
        Report(MatchOutcome.WIN);
        FocusCharacter(null);
        AddFirstSongDialogue("maps/TutorialWinDialogCanvas", mapData!.listEndAnimation);
        if (mapData.listEndAnimation.Count == 0)
            OnEndAnimationsDone();
        else
            stageAnimations.Begin(mapData.listEndAnimation, mapData.backgroundMusicEnd, OnEndAnimationsDone, pause: 1);
    }

    public virtual void OnEndAnimationsDone()
    {
        if (isLeaving)
            return;
        isAnimationDone = true;
        // The song plays on under its result. A test stage has none, and without a result the way leads to where the tune is heard.
        var music = isReturnHomeAfterPlay ? null : mapData?.musicInst;
        AudioManager2.Instance.PlayBGMusic(music ?? World.Content.GetClip(MenuMusic.Tune), fade: true);
        if (RestsAfterSong)
            AdsManager.Instance.GoOnAfterBreak(isMain: true, GoToWinResult);
        else
            GoToWinResult();
    }

    public virtual void GoToWinResult() => GoToResultScreen();

    public virtual void GoToResultScreen()
    {
        if (isReturnHomeAfterPlay)
        {
            LoadScene(SCENE_HOME);
            return;
        }
        LoadScene(LevelController.ins!.gameMode.Record.ResultScene);
    }

    /// <summary>Health has run out.</summary>
    public virtual void PreGameOver()
    {
        var level = LevelController.ins!;
        if ((level.currentSongId == 0 && level.IsStoryMode()) || gameState == GameState.GAME_OVER)
            return;
        gameState = GameState.GAME_OVER;
        musicController.PauseMusic();
        SendPlayFailEvent();
        World.Services.Haptics.Play(HapticPulse.Failure);
        if (PreGameOverController.Instance is { } panel)
            StartRoutine(DelayedCall.WaitThenInvoke(Clock.Delta, () => panel.PreGameOver(PlayLoseSequence)));
        else
            PlayLoseSequence();
    }

    public virtual void PlayLoseSequence()
    {
        if (isLeaving)
            return;
        healthBar.UpdateBar();
        FocusCharacter(null);
        AddFirstSongDialogue("maps/TutorialLoseDialogCanvas", mapData!.listLoseAnimation);
        if (mapData.listLoseAnimation.Count == 0)
            OnLoseAnimationsDone();
        else
            stageAnimations.Begin(mapData.listLoseAnimation, mapData.backgroundMusicEnd ?? World.Content.GetClip(LossTune), OnLoseAnimationsDone, pause: 1);
    }

    public virtual void ShowGameOver()
    {
        if (PlayJudge is { IsDecided: true })
        {
            gameOver();
            return;
        }
        gameState = GameState.GAME_OVER;
        FocusCharacter(null);
        gameUI.ShowGameOverScreen(mapData!.animCustomGameOver);
    }

    public void PlayLossTune() => AudioManager2.Instance.PlayBGMusic(World.Content.GetClip(LossTune), fade: true);

    /// <summary>The final loss.</summary>
    public virtual void gameOver()
    {
        Report(MatchOutcome.LOSE);
        GoToResultScreen();
    }

    /// <summary>Settles what the play has come to and keeps it at once: whoever closes the game now has all of it. The result only shows it.</summary>
    public virtual void Report(MatchOutcome outcome)
    {
        if (reportedRecord == matchRecorder)
            return;
        reportedRecord = matchRecorder;
        FillMatchRecord();
        matchRecorder.isWin = outcome == MatchOutcome.WIN;
        matchRecorder.worth = Appraisal.Of(this, outcome);
        World.Store.Together(() =>
        {
            LevelController.ins!.AddScore(score, matchRecorder.worth);
            if (matchRecorder.isWin)
                LevelController.ins.EndSong(matchRecorder.worth);
            FillDataTransaction(outcome);
        });
        World.Store.Save();
        if (DataTransaction.Instance!.IsWin)
            LevelController.ins!.UseUpBoosts();
        if (matchRecorder.worth.HasFlag(PlayWorth.Record))
            StoryScorePost.Offer(LevelController.ins!.currentScore, GetTopPercent());
        if (!matchRecorder.worth.HasFlag(PlayWorth.Counts))
            return;
        if (matchRecorder.isWin)
            PushFinishedGameActivity();
        else
            PushGameLostActivity();
    }

    /// <summary>Writes the play's record, in the order in which its readers rely on it.</summary>
    public void FillMatchRecord()
    {
        var level = LevelController.ins!;
        matchRecorder.SetGameMode(level.gameMode);
        matchRecorder.hasRisingNotes = isNoteDownToUp;
        matchRecorder.isClearWeek = level.IsClearWeek();
        matchRecorder.isTryWeek = level.isTryWeek;
        matchRecorder.missCount = card.missCount;
        matchRecorder.accuracy = GetAccuracy();
        matchRecorder.score = score;
        matchRecorder.coolCount = card.coolCount;
        matchRecorder.goodCount = card.goodCount;
        matchRecorder.perfectCount = card.perfectCount;
        matchRecorder.rating = GetTopPercent();
    }

    public virtual void PushFinishedGameActivity()
    {
        World.Log.Info("PushFinishedGameActivity: " + matchRecorder);
        GameActivityCenter.Instance?.PushActivity(new SongFinishedActivity(matchRecorder));
    }

    public virtual void PushGameLostActivity() => GameActivityCenter.Instance?.PushActivity(new GameLostActivity(matchRecorder));

    protected virtual void FillDataTransaction(MatchOutcome outcome)
    {
        var result = DataTransaction.Instance!;
        result.perfectCount = card.perfectCount;
        result.goodCount = card.goodCount;
        result.coolCount = card.coolCount;
        result.badCount = card.badCount;
        result.missCount = card.missCount;
        result.gameAccuracy = GetAccuracy();
        result.topPercent = GetTopPercent();
        result.matchRecorder = matchRecorder;
        result.highScore = LevelController.ins!.GetHighScore(songID);
        result.gameResult = PlayJudge?.Judge(outcome) ?? outcome;
        GrantCoinBonus(result.gameResult);
    }

    protected virtual void GrantCoinBonus(MatchOutcome outcome)
    {
        if (GameConstants.ICOINSE == 0)
            return;
        var coins = matchRecorder.worth.HasFlag(PlayWorth.Coins) ? GetCoinBonus(outcome) : 0;
        DataTransaction.Instance!.coinBonus = coins;
        PlayerProgressPrefs.AddCoins(coins);
    }

    protected virtual int GetCoinBonus(MatchOutcome outcome)
    {
        if (outcome != MatchOutcome.WIN)
            return 0;
        var bonus = LevelController.ins!.GetCurrentSong().GetCoinBonus(LevelController.ins.gameDifficultMode);
        return bonus == -1 ? LevelController.ins.gameMode.Record.CoinBonus : bonus;
    }

    protected virtual void SendPlayStartEvent() => AnalyticsEvents.Instance.GameEvents.OnStartedSong(ProgressName);

    protected virtual void SendPlayFailEvent() => AnalyticsEvents.Instance.GameEvents.OnFailedSong(ProgressName, score);

    protected virtual void SendPlayCompleteEvent() => AnalyticsEvents.Instance.GameEvents.OnCompletedSong(ProgressName, score);

    private static string ProgressName => LevelController.ins!.gameMode.Record.ProgressName + LevelController.ins.currentSongId;

    private void OnLoseAnimationsDone()
    {
        if (isLeaving)
            return;
        isAnimationDone = true;
        if (isReturnHomeAfterPlay)
        {
            gameOver();
            return;
        }
        PlayLossTune();
        ShowGameOver();
    }

    /// <summary>A new player's first song ends with a word to the player, and then at home.</summary>
    private void AddFirstSongDialogue(string path, List<SceneObject> animations)
    {
        if (isReturnHomeAfterPlay && World.Content.GetTemplate(path) is { } dialogue)
            animations.Add(dialogue.Copy(mapData!.Object));
    }
}
