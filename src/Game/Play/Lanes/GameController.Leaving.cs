using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The ways out of a play: the next song, the one before, the same again, and home.</summary>
public partial class GameController
{
    private const float OverlaySeconds = 0.6f;

    /// <summary>From here on nothing of this play goes on: neither its song nor what follows a loss or an end.</summary>
    private bool isLeaving;

    public virtual void NextLevel()
    {
        gameState = GameState.PRE_GAME_OVER;
        var level = LevelController.ins!;
        var next = level.gameMode.Record.LeadsOn ? level.NextSong() : null;
        if (next == null)
        {
            GoToHome();
            return;
        }
        StartRoutine(this.OpenNextSong(next));
    }

    /// <summary>The end of a week is shown by the result.</summary>
    public void OnBtnNextClick()
    {
        if (LevelController.ins!.IsClearWeek())
            GoToWinResult();
        else
            NextLevel();
    }

    public void PreviousLevel()
    {
        StartLoadNextLevel();
        gameState = GameState.PRE_GAME_OVER;
        if (LevelController.ins!.PreviousSong() != null)
            StartRoutine(ShowAdsThenContinue());
        else
            GoToHome();
    }

    public void ReplayLevel()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        GiveUpLostPlay();
        LevelController.ins!.ReplaySong();
        StartLoadNextLevel();
        StartRoutine(ShowAdsThenContinue());
    }

    /// <summary>Starts the song again in this scene.</summary>
    public void replay()
    {
        ResetPlay();
        musicController.SetCanStartGame(true);
    }

    /// <summary>Begins to load the play scene of the current mode; it waits until it may show.</summary>
    public virtual void StartLoadNextLevel()
    {
        if (sceneLoadOperation == null)
            StartRoutine(PreloadSceneRoutine(LevelController.GetSceneGameName()));
    }

    /// <summary>Lets the scene that was loaded ahead show; no break comes between.</summary>
    public new void AllowActiveScene()
    {
        if (sceneLoadOperation != null)
            sceneLoadOperation.AllowActivation = true;
    }

    public new void ReloadScene()
    {
        AudioManager2.Instance.StopBGM();
        World.Scenes.Load(LevelController.GetSceneGameName());
    }

    /// <summary>Leads back to where the songs of the mode are chosen; from an encore past the end of the week that was won before it.</summary>
    public virtual void GoToHome()
    {
        var level = LevelController.ins!;
        if (!level.IsWeekWon)
        {
            LeaveFor(level.GetReturnSceneName());
            return;
        }
        level.clearedWeek = level.clearedWeek! with { IsLeft = true };
        LeaveFor(level.gameMode.Record.ResultScene);
    }

    /// <summary>What the pause calls its way out.</summary>
    public virtual string WayOut => "HOME";

    public virtual void LeaveFromPause() => GoToHome();

    public void GoToModeSelect() => LeaveFor(SCENE_MODE_SELECT);

    /// <summary>Who leaves where a revival could come has lost for good. Any other play that is left comes to nothing.</summary>
    private void GiveUpLostPlay()
    {
        if (gameState == GameState.GAME_OVER)
            Report(MatchOutcome.LOSE);
        gameState = GameState.PRE_GAME_OVER;
    }

    protected void LeaveFor(string scene)
    {
        if (isLeaving)
            return;
        isLeaving = true;
        GiveUpLostPlay();
        StopCountdown();
        // The wait before the way home runs in game time.
        Clock.Scale = 1;
        SceneLoading.Instance.StartLoading();
        StartRoutine(GoToHomeCor(scene));
    }

    private IEnumerator GoToHomeCor(string scene)
    {
        yield return Wait.Seconds(1);
        AdsManager.Instance.GoOnAfterBreak(isMain: true, () => this.ReturnTo(scene));
    }

    private IEnumerator ShowAdsThenContinue()
    {
        SceneLoading.Instance.StartLoading();
        yield return Wait.Seconds(OverlaySeconds);
        AdsManager.Instance.GoOnAfterBreak(isMain: true, AllowActiveScene);
    }
}
