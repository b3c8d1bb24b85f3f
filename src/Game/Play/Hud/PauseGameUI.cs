using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The pause panel: the game stands still until the player goes on, starts again or leaves.</summary>
public sealed class PauseGameUI : Component
{
    private bool hasChosen;

    private static GameController Play => GameController.THIS!;

    /// <summary>The pause button, and the back key.</summary>
    public void Open()
    {
        if (Play.gameState is not (GameState.PLAYING or GameState.PAUSE_TUTORIAL))
            return;
        hasChosen = false;
        Object.SetActive(true);
        Play.PauseGame();
        Clock.Scale = 0;
    }

    public void OnPauseScreenPlayButtonClick()
    {
        if (!Choose())
            return;
        Object.SetActive(false);
        AdsManager.Instance.ShowAdsAndLoading(isMain: true, static isShown => ResumeUnless(isShown), static () => Play.ResumeGame());
    }

    public void OnPauseScreenExitButtonClick()
    {
        if (!Choose())
            return;
        Play.GoToHome();
        LevelController.ins!.ResetCustomSong();
        BoostFlags.Reset();
    }

    public void OnBtnReplayClick()
    {
        if (Choose())
            StartRoutine(ReplayRoutine());
    }

    private static void ResumeUnless(bool isAdShown)
    {
        if (!isAdShown)
            Play.ResumeGame();
    }

    private static IEnumerator ReplayRoutine()
    {
        AudioManager2.Instance.StopBGM();
        BoostFlags.Reset();
        Play.StartLoadNextLevel();
        yield return Wait.Seconds(1);
        Play.ReplayLevel();
    }

    /// <summary>The first button counts: a second press must not start a second way out.</summary>
    private bool Choose()
    {
        if (hasChosen)
            return false;
        hasChosen = true;
        Clock.Scale = 1;
        return true;
    }
}
