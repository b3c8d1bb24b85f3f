using Quadrille.Engine;

namespace Quadrille.Game.Menus.Boosts;

/// <summary>An offer that takes itself: after three seconds its break begins, unless it is skipped.</summary>
public sealed class RewardFullAutoShow : Component
{
    private const int Seconds = 3;

    /// <summary>Called when the break was sat out.</summary>
    public Action onAutoRun = static () => { };

    /// <summary>Called when the offer ends without a reward, for whatever reason.</summary>
    public Action onSkip = static () => { };
    public TimeCountDown txtCountDown = null!;

    public void Skip()
    {
        Object.SetActive(false);
        txtCountDown.Stop();
        onSkip();
    }

    public void ShowAdsReward() => AdsManager.Instance.ShowRewardedInterstitialAd(onAutoRun, Skip, Skip);

    protected override void OnEnable()
    {
        txtCountDown.StartRun(Seconds, _ => OnCountDownFinished(), null);
        if (!AdsManager.Instance.IsRewardedInterstitialAdReady())
            Skip();
    }

    private void OnCountDownFinished()
    {
        Object.SetActive(false);
        ShowAdsReward();
    }
}
