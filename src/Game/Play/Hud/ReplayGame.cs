using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>Offers a way back into a lost song: for nothing, for a break, or not at all.</summary>
public sealed class ReplayGame : Component
{
    private const int CountdownSeconds = 3;

    /// <summary>Counts down to a break that starts by itself; only the automatic screen has it.</summary>
    public TimeCountDown? txtCountDown;
    public SceneObject? btnRevival;
    public SceneObject? btnFreeRevival;

    /// <summary>Says what the player gets, and for what.</summary>
    public Text txtOffer = null!;

    private static GameController Play => GameController.THIS!;

    private static bool IsRightAfterStart => Play.musicController.GetCurrentTimePlay() <= GameConstants.TIMEPSFR;

    private OneAnswer Answer => Object.GetOrAdd<OneAnswer>();

    public void FreeRevival()
    {
        if (!Answer.TryGive())
            return;
        var isHalf = IsRightAfterStart;
        Object.SetActive(false);
        Play.Revival(isHalf);
        AudioManager2.Instance.StopBGM();
    }

    public void Skip()
    {
        if (!Answer.TryGive())
            return;
        txtCountDown?.Stop();
        Object.SetActive(false);
        Play.gameOver();
    }

    /// <summary>A break buys full health; without one, or closed early, the song is lost.</summary>
    public static void ShowAdsRewardToRevival() => AdsManager.Instance.ShowRewardedInterstitialAd(
        static () =>
        {
            Play.Revival(halfHealth: false);
            AudioManager2.Instance.StopBGM();
        },
        static () => Play.gameOver(),
        static () => Play.gameOver());

    protected override void OnEnable()
    {
        txtCountDown?.StartRun(CountdownSeconds, OnCountDownFinished, null);
        var isReturning = PlayerProgressPrefs.isFreeReplayUsed || PlayerProgressPrefs.GetGamePlayCount() > GameConstants.TIMEPGFR;
        var costsBreak = txtCountDown != null || (isReturning && !IsRightAfterStart) || !Play.HasFreeRevival;
        btnRevival?.SetActive(costsBreak);
        btnFreeRevival?.SetActive(!costsBreak);
        txtOffer.Content = txtCountDown != null ? "Rest for a moment, then sing on with full health."
            : costsBreak ? $"Take a short break and sing on with {Play.RevivedWith}."
            : IsRightAfterStart ? "Sing on at once, with half of your health."
            : "Sing on at once, with full health.";
    }

    private void OnCountDownFinished(bool isOver)
    {
        if (!Answer.TryGive())
            return;
        ShowAdsRewardToRevival();
        Object.SetActive(false);
    }
}
