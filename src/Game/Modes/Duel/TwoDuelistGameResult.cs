/*
 * Reads the result that the duel's controller left in DuelMatchResult.Last and reveals it in
 * steps: the headline, the first player, the second, then the buttons. The waits in UpdateInfo
 * pace these steps. UpdateButtons separately decides which of the two replay buttons can be seen.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>Tells who has won, then how both were doing, one thing after another.</summary>
public sealed class TwoDuelistGameResult : GameResultUI
{
    private const float animTime = 0.5f;

    internal DuelPodium first = null!;
    internal DuelPodium second = null!;
    public SceneObject buttons = null!;

    protected override void UpdateButtons()
    {
        var isOpen = !Level.GetCurrentSong().CostsBreakAgain();
        btnReplay.SetActive(isOpen);
        btnUnlockAndReplay.SetActive(!isOpen);
        txtNumAdsRemainCurrentSong.Content = "×" + SongUnlock.GetMissingBreaks(Level.GetCurrentSong());
    }

    protected override IEnumerator UpdateInfo()
    {
        var duel = DuelMatchResult.Last;
        var outcome = duel.Outcome;
        // In a draw both are false, so the two podiums get the same flags and neither side is
        // marked above the other.
        var (hasFirstWon, hasSecondWon) = (outcome == DuelOutcome.FirstPlayerWin, outcome == DuelOutcome.SecondPlayerWin);
        buttons.SetActive(false);
        if (outcome != DuelOutcome.Draw)
            AudioManager2.Instance.PlaySFX("cheeringppl");
        gameResultText.Content = outcome == DuelOutcome.Draw ? "Draw" : "Win: " + (hasFirstWon ? duel.FirstPlayer : duel.SecondPlayer).Name;
        AudioManager2.Instance.PlaySFX("clickText");
        yield return Wait.Seconds(animTime);
        first.Show(duel.FirstPlayer, hasFirstWon, hasSecondWon);
        AudioManager2.Instance.PlaySFX("clickText");
        yield return Wait.Seconds(animTime);
        second.Show(duel.SecondPlayer, hasSecondWon, hasFirstWon);
        AudioManager2.Instance.PlaySFX("clickText");
        buttons.SetActive(true);
        // The buttons can already be seen here, but isInfoShown is set only once this wait is
        // over.
        yield return CalmFingers.Await();
        AudioManager2.Instance.PlaySFX("clickText");
        isInfoShown = true;
    }
}
