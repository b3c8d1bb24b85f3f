/*
 * Decides which ways on are visible and handles their presses. A press that leads away first takes
 * the controller's single leave through TryLeave, here or in the controller itself, so a second
 * press does nothing. Where a break or a purchase comes to nothing, StayAfterAll gives the leave
 * back and the buttons work again.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The ways on, and what a locked song costs.</summary>
public partial class GameResultUI
{
    public SceneObject btnHome = null!;
    public SceneObject btnNext = null!;
    public SceneObject btnUnlockAndNext = null!;
    public SceneObject btnReplay = null!;
    public SceneObject btnUnlockAndReplay = null!;
    public SceneObject btnUnlockByCoinAndNext = null!;
    public Text txtNumAdsRemainCurrentSong = null!;
    public Text txtNumAdsRemainNextSong = null!;
    public Text txtNumCoinNeedNextSong = null!;

    private readonly BreakOffer breakOffer = new();

    private static GameResultSceneController Controller => GameResultSceneController.ins!;

    /// <summary>Modes in which the player picks single songs.</summary>
    private static bool IsFreePlay => Level.gameMode.Record.Kind == ModeKind.FreePlay;

    public void OnClickBtnHome() => Controller.OnBtnHomeClick();

    public virtual void OnClickBtnNext() => Controller.OnBtnNextClick();

    public virtual void OnClickBtnReplay()
    {
        // The replay flag is tested first, so a repeated press does not even ask for the leave.
        if (!Controller.isReplayPress && Controller.TryLeave())
            StartReplay();
    }

    public virtual void OnClickBtnUnlockAndNext()
    {
        if (Level.GetNextSong() is { } song)
            WatchFor(song, Controller.NextLevel);
    }

    /// <summary>
    /// StartReplay does not call TryLeave itself, because WatchFor already holds the leave by the
    /// time it runs.
    /// </summary>
    public void OnClickBtnUnlockAndReplay() => WatchFor(Level.GetCurrentSong(), StartReplay);

    public virtual void OnClickButtonUnlockByCoinAndNext()
    {
        // The song is checked before the leave is taken; the other way round, a missing next song
        // would keep the leave and block every button.
        if (Level.GetNextSong() is not { } song || !Controller.TryLeave())
            return;
        if (SongUnlock.Buy(song))
            Controller.NextLevel();
        else
            Controller.StayAfterAll();
    }

    protected virtual void UpdateButtons()
    {
        var won = Play.IsWin;
        // Outside free play, a win shows neither home nor replay, only the way on; a loss shows
        // both and no way on.
        btnHome.SetActive(IsFreePlay || !won);
        // Own music has had its break, whoever's stage it borrows.
        var canReplay = Level.Choice.Music != null || !Level.GetCurrentSong().CostsBreakAgain();
        btnReplay.SetActive(IsFreePlay ? canReplay : !won);
        btnUnlockAndReplay.SetActive(IsFreePlay && !canReplay);
        txtNumAdsRemainCurrentSong.Content = "×" + SongUnlock.GetMissingBreaks(Level.GetCurrentSong());

        // Stays null outside free play, which makes isLocked false, so a won week song gets the
        // plain NEXT.
        var next = IsFreePlay ? Level.GetNextSong() : null;
        var canGoOn = won && !(IsFreePlay && Level.isCustomSong);
        var isLocked = next != null && !next.IsUnlocked();
        btnNext.SetActive(canGoOn && !isLocked);
        btnUnlockAndNext.SetActive(canGoOn && isLocked && next!.OpensByBreaks);
        // The "or" belongs to the pattern, so both unlock types still require canGoOn and
        // isLocked. This button and the one for breaks can be visible together.
        btnUnlockByCoinAndNext.SetActive(canGoOn && isLocked && next!.unlockType is SongUnlockType.ALL or SongUnlockType.BY_COIN);
        if (next == null)
            return;
        txtNumAdsRemainNextSong.Content = "×" + SongUnlock.GetMissingBreaks(next);
        txtNumCoinNeedNextSong.Content = next.GetCoinPrice().ToString();
    }

    /// <summary>One break counts towards the song, and in any case leads on.</summary>
    private void WatchFor(Song song, Action goOn)
    {
        if (!Controller.TryLeave())
            return;
        breakOffer.Make(
            () =>
            {
                // Counted before going on, since goOn may start leaving this scene.
                SongUnlock.CountBreak(Level.gameMode, song);
                goOn();
            },
            Controller.StayAfterAll);
    }

    private void StartReplay()
    {
        // NextLevelCorFinish reads this after the wait and offers a boost only if it is set.
        Controller.isReplayPress = true;
        // Not here: this panel may be switched off before the wait is over.
        Controller.StartRoutine(ReplayCor());
    }

    private static IEnumerator ReplayCor()
    {
        // Loading starts before the wait, so that second is already used for it; the loaded scene
        // is held back until the controller allows it.
        Controller.StartLoadNextLevel();
        yield return Wait.Seconds(1);
        Controller.ReplayLevel();
    }
}
