using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>The pause panel: the game stands still until the player goes on, starts again or leaves.</summary>
public sealed class PauseGameUI : Component
{
    public Text txtSong = null!;
    public Text priceOfHome = null!;

    private bool hasPausedSong;

    private static GameController Play => GameController.THIS!;

    private OneAnswer Answer => Object.GetOrAdd<OneAnswer>();

    /// <summary>The pause button, and the back key. Before and after the song only time stops.</summary>
    public void Open()
    {
        if (!Play.CanBeStopped)
            return;
        txtSong.Content = Play.PausedLine;
        PlayPanels.ShowPriceOfHome(priceOfHome);
        hasPausedSong = Play.IsSongUnderWay;
        if (hasPausedSong)
            Play.PauseGame();
        Clock.Scale = 0;
        Object.SetActive(true);
    }

    /// <summary>Makes room for a panel that waits for the player itself: a pause can begin in the very frame that shows it.</summary>
    public void GiveWay()
    {
        if (Object.ActiveSelf)
            Close();
    }

    public void OnPauseScreenPlayButtonClick()
    {
        if (!Answer.TryGive())
            return;
        if (!hasPausedSong)
        {
            Close();
            return;
        }
        // Time stands still behind a break, too.
        Object.SetActive(false);
        AdsManager.Instance.GoOnAfterBreak(isMain: true, () =>
        {
            Close();
            Play.ResumeGame();
        });
    }

    public void OnPauseScreenExitButtonClick() => Leave(static () => Play.LeaveFromPause());

    public void OnPauseScreenFairButtonClick() => Leave(static () => Play.GoToModeSelect());

    public void OnBtnReplayClick()
    {
        if (Answer.TryGive())
            StartRoutine(ReplayRoutine());
    }

    /// <summary>A pause can begin in the very frame that ends the play, and the way out waits in game time.</summary>
    protected override void OnStep()
    {
        if (Play.isSwitchingScene)
            GiveWay();
    }

    private void Close()
    {
        Clock.Scale = Play.Pace;
        Object.SetActive(false);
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
        Play.StartLoadNextLevel();
        yield return Wait.RealSeconds(1);
        Clock.Scale = 1;
        Play.ReplayLevel();
    }
}
