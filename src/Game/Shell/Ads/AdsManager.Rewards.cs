using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Ads that pay for something.</summary>
public sealed partial class AdsManager
{
    /// <summary>Offers an ad for a reward. Exactly one of the three actions follows.</summary>
    /// <param name="onFail">There is no ad.</param>
    /// <param name="onSkip">The ad was closed early, or could not be shown.</param>
    public void ShowRewardedAd(Action? onReward, Action? onFail, Action? onSkip)
    {
        if ((rewarded.Take() ?? rewardedInterstitial.Take()) is { } ad)
            ShowForReward(ad, onReward, onSkip);
        else if (interstitial.Take() is { } substitute)
            ShowInPlaceOfReward(substitute, onReward, onFail);
        else
            Fail("RewardedVideo", onFail);
    }

    public void ShowRewardedInterstitialAd(Action? onReward, Action? onFail, Action? onSkip)
    {
        if (rewardedInterstitial.Take() is { } ad)
            ShowForReward(ad, onReward, onSkip);
        else
            Fail("rewardedInterstitialAd", onFail);
    }

    public bool IsRewardedInterstitialAdReady()
    {
        rewardedInterstitial.Refresh();
        return rewardedInterstitial.IsReady;
    }

    private void ShowForReward(IAd ad, Action? onReward, Action? onSkip)
    {
        var isEarned = false;
        ad.Earned += () => isEarned = true;
        ad.Closed += () => Finish(isEarned ? onReward : onSkip);
        ad.ShowFailed += _ => Finish(onSkip);
        Begin(ad);
    }

    /// <summary>An ad that gives nothing by itself: whoever has seen it gets the reward from the game.</summary>
    private void ShowInPlaceOfReward(IAd ad, Action? onReward, Action? onFail)
    {
        ad.Closed += () => Finish(onReward);
        ad.ShowFailed += _ => Finish(onFail);
        Begin(ad);
    }

    private void Begin(IAd ad)
    {
        BeginFullScreen();
        lastTimeShowAdsReward = Now;
        ad.Show();
    }

    private void Finish(Action? outcome)
    {
        EndFullScreen();
        lastTimeShowAdsReward = Now;
        outcome?.Invoke();
    }

    private void Fail(string name, Action? onFail)
    {
        World.Services.Analytics.SendDesign("Ads:FailedShow:" + name);
        onFail?.Invoke();
    }
}
