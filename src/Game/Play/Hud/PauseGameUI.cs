using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The pause panel: the game stands still until the player goes on, starts again or leaves.</summary>
public sealed class PauseGameUI : Component
{
    public Text txtSong = null!;

    private bool hasPausedSong;
    private float timeScale = 1;

    private static GameController Play => GameController.THIS!;

    private OneAnswer Answer => Object.GetOrAdd<OneAnswer>();

    /// <summary>The pause button, and the back key. Before and after the song only time stops.</summary>
    public void Open()
    {
        if (!Play.CanBeStopped || Object.ActiveSelf)
            return;
        txtSong.Content = Play.PausedLine;
        hasPausedSong = Play.IsSongUnderWay;
        if (hasPausedSong)
            Play.PauseGame();
        timeScale = Clock.Scale;
        Clock.Scale = 0;
        Object.SetActive(true);
    }

    public void OnPauseScreenPlayButtonClick()
    {
        if (!Answer.TryGive())
            return;
        Clock.Scale = timeScale;
        Object.SetActive(false);
        if (hasPausedSong)
            AdsManager.Instance.GoOnAfterBreak(isMain: true, static () => Play.ResumeGame());
    }

    public void OnPauseScreenExitButtonClick() => Leave(static () => Play.GoToHome());

    public void OnPauseScreenFairButtonClick() => Leave(static () => Play.GoToModeSelect());

    public void OnBtnReplayClick()
    {
        if (Answer.TryGive())
            StartRoutine(ReplayRoutine());
    }

    private void Leave(Action go)
    {
        if (!Answer.TryGive())
            return;
        Clock.Scale = 1;
        go();
    }

    /// <summary>The game stands until the song begins anew.</summary>
    private IEnumerator ReplayRoutine()
    {
        AudioManager2.Instance.StopBGM();
        Play.StartLoadNextLevel();
        yield return Wait.RealSeconds(1);
        Clock.Scale = 1;
        Play.ReplayLevel();
    }
}
