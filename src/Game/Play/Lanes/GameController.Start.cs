using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>From a loaded song to falling notes; pauses and the way back into the play.</summary>
public partial class GameController
{
    private const float CountdownSeconds = 3;

    private Routine? countdown;
    private bool isPausedByWindow;

    /// <summary>The player sees the play, not the loading picture.</summary>
    protected bool isOnScreen;

    /// <summary>The play has started once; from then on a resume counts down again.</summary>
    public bool isGameStarted;

    /// <summary>No animation of the stage runs that the play must wait for.</summary>
    public bool isAnimationDone;

    /// <summary>The player sees the play, no break is about to hide it, and nobody is on the way out.</summary>
    public virtual bool CanBeStopped => isOnScreen && !isLeaving && !isSwitchingScene && !AdsManager.Instance.IsBreakOn;

    /// <summary>The song runs, or is about to: neither lost nor over.</summary>
    public virtual bool IsSongUnderWay => IsCountingDown || gameState is not (GameState.GAME_OVER or GameState.PRE_GAME_OVER);

    private bool IsCountingDown => countdown is { IsRunning: true };

    /// <summary>The stage's start animations are over, or it has none.</summary>
    public virtual void BeginPlay()
    {
        AudioManager2.Instance.PlayBGMusic(null, fade: true);
        isAnimationDone = true;
        if (!isGameStarted)
            startGame(1);
    }

    /// <summary>Starts the countdown once song, audio and stage are ready; whichever is last calls again.</summary>
    /// <param name="kind">1 for the ordinary start, 0 after a revival.</param>
    public void startGame(int kind)
    {
        if (isLeaving || !isSongLoaded || !isAnimationDone || !musicController.CanStartGame())
            return;
        isGameStarted = true;
        if (kind > 0)
        {
            musicController.SetCanGenerateNextNote(true);
            OnSongReady();
        }
        CountDown(Math.Abs(CountdownSeconds - timeMoving));
    }

    /// <summary>Stage and music are there, and it is known which part of the song is played. No note has come yet.</summary>
    protected virtual void OnSongReady() { }

    public virtual void PauseGame()
    {
        if (gameState != GameState.PAUSE_TUTORIAL)
            gameState = GameState.PAUSE;
        isPausedByWindow = false;
        StopCountdown();
        musicController.PauseMusic();
    }

    public virtual void ResumeGame()
    {
        if (gameState == GameState.PAUSE_TUTORIAL)
            return;
        gameState = GameState.PREPARING;
        if (isGameStarted)
            CountDown(HasBegun ? CountdownSeconds : Math.Abs(CountdownSeconds - timeMoving));
        else
            startGame(1);
    }

    /// <summary>The line on the pause panel that tells what stands still.</summary>
    public virtual string PausedLine => $"{LevelController.ins!.GetCurrentSong().songName} · {LevelController.ins.gameDifficultMode}";

    /// <summary>Plays objects of the stage one after another, with nothing of the play before them.</summary>
    protected void PlayStageAnimations(List<SceneObject> animations, Action then) => stageAnimations.Begin(animations, music: null, then);

    /// <summary>Passes over what the stage plays before or after the song.</summary>
    public virtual void SkipAnimation() => stageAnimations.Skip();

    /// <summary>Stops the song for a hint; a touch can still end it.</summary>
    public void PauseTutorial()
    {
        if (gameState != GameState.PLAYING)
            return;
        gameState = GameState.PAUSE_TUTORIAL;
        musicController.PauseMusic();
    }

    public void ResumeTutorial()
    {
        if (gameState != GameState.PAUSE_TUTORIAL)
            return;
        gameState = GameState.PLAYING;
        musicController.PlayMusic();
    }

    /// <summary>The window went away or came back. Only a pause that the window caused ends with it.</summary>
    private void FollowWindow()
    {
        if (World.Screen.HasFocus)
        {
            if (isPausedByWindow)
                ResumeGame();
            isPausedByWindow = false;
        }
        else if (!isLeaving && (gameState == GameState.PLAYING || IsCountingDown))
        {
            PauseGame();
            isPausedByWindow = true;
        }
    }

    /// <summary>Some of the lead-in or of the song has been played.</summary>
    public bool HasBegun => musicController.LeadIn < timeMoving;

    /// <summary>The song is about to begin at a chosen second, and the stage does all that it has done by then.</summary>
    public bool IsCatchingUp => isGameStarted && !HasBegun && musicController.StartTime > 0;

    /// <summary>Begins the countdown. While another window has the player's attention it waits for theirs.</summary>
    private void CountDown(float seconds)
    {
        StopCountdown();
        if (World.Screen.HasFocus)
        {
            countdown = StartRoutine(CountdownRoutine(seconds));
            return;
        }
        gameState = GameState.PAUSE;
        isPausedByWindow = true;
    }

    private void StopCountdown()
    {
        countdown?.Stop();
        gameUI.StopGameCount();
    }

    /// <summary>Shows the countdown, then lets the notes fall; the music begins with the rest of the lead-in.</summary>
    private IEnumerator CountdownRoutine(float seconds)
    {
        yield return Wait.EndOfFrame;
        // One may greet whoever comes back to the window.
        while (AdsManager.Instance.IsBreakOn)
            yield return null;
        gameUI.StartGameCount();
        StartRoutine(PlayStartZoom());
        yield return Wait.Seconds(seconds);
        gameUI.EndAnimation();
        World.Services.Calm?.Begin();
        gameState = GameState.PLAYING;
        returnTime = ChartTime;
        musicController.PlayMusic();
        TakenBoosts.BeginSong();
        SpawnLuckyStarBoost();
    }

    /// <summary>Where a lucky star waits and helps: at the end of the health bar, clear of time and pause button.</summary>
    public virtual Vector2 LuckyStarPlace
    {
        get
        {
            var bar = healthBar.fillImage.Rect;
            // With hints there is a button that ends them.
            var below = tutorial == null ? 1.15f : 2.3f;
            return mainCamera.ScreenToWorld(bar.ToWorld(bar.LocalMin + bar.Size * new Vector2(1, 0.5f))) + new Vector2(0.5f, -below);
        }
    }

    /// <summary>Lights the star that was taken along.</summary>
    public virtual Key LuckyStarKey => Key.Space;

    /// <summary>Brings the star that was taken along. After a pause it is there already, or spent.</summary>
    protected virtual void SpawnLuckyStarBoost()
    {
        if (BoostFlags.LuckyStar)
            LuckyItemManager.ins?.GenerateLuckyItem(LuckyItemType.LuckyStarItemBoost);
    }
}
