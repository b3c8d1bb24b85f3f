using Quadrille.Engine;

namespace Quadrille.Game.Play.Hud;

/// <summary>Offers a way back into a lost song, for nothing or for a break.</summary>
public sealed class ReplayGame : Component
{
    private const int CountdownSeconds = 3;

    /// <summary>Counts down to a break that starts by itself; only the automatic screen has it.</summary>
    public TimeCountDown? txtCountDown;
    public SceneObject? btnRevival;
    public SceneObject? btnFreeRevival;

    /// <summary>Says what the player gets, and for what.</summary>
    public Text txtOffer = null!;

    private RevivalOffer offer;

    private static GameController Play => GameController.THIS!;

    private OneAnswer Answer => Object.GetOrAdd<OneAnswer>();

    public void FreeRevival()
    {
        if (!Answer.TryGive())
            return;
        Object.SetActive(false);
        Play.Revival(halfHealth: offer == RevivalOffer.HalfHealth);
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
        offer = Play.RevivalOffer;
        var costsBreak = offer is RevivalOffer.Break or RevivalOffer.BreakByItself;
        btnRevival?.SetActive(costsBreak);
        btnFreeRevival?.SetActive(!costsBreak);
        txtOffer.Content = offer switch
        {
            RevivalOffer.HalfHealth => "Sing on at once, with half of your health.",
            RevivalOffer.FullHealth => "Sing on at once, with full health.",
            RevivalOffer.Break => $"Take a short break and sing on with {Play.RevivedWith}.",
            _ => $"Rest for a moment, then sing on with {Play.RevivedWith}.",
        };
    }

    private void OnCountDownFinished(bool isOver)
    {
        if (!Answer.TryGive())
            return;
        // The banner goes with the panel: what a break finds it brings back.
        Object.SetActive(false);
        ShowAdsRewardToRevival();
    }
}
