using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Shows ads between the game's steps and tells how they ended. Ads are loaded ahead, one of each kind.</summary>
public sealed class AdsManager : SingletonComponent<AdsManager>
{
    private readonly Dictionary<AdKind, IAd> ready = [];

    /// <summary>Shows a break between two scenes when there is one.</summary>
    /// <param name="isMain">The break belongs to the main flow and not to a panel.</param>
    /// <param name="onShown">Told at once whether a break is coming.</param>
    /// <param name="onClosed">Called when a break that was shown has ended.</param>
    public void ShowAdsAndLoading(bool isMain, Action<bool>? onShown, Action? onClosed)
    {
        if (Take(AdKind.Interstitial) is not { } ad)
        {
            onShown?.Invoke(false);
            return;
        }
        ad.Closed += onClosed;
        ad.ShowFailed += _ => onClosed?.Invoke();
        onShown?.Invoke(true);
        ad.Show();
    }

    /// <summary>Goes on once a break between two scenes has ended, or at once when there is none.</summary>
    /// <inheritdoc cref="ShowAdsAndLoading" path="/param[@name='isMain']"/>
    public void GoOnAfterBreak(bool isMain, Action goOn) => ShowAdsAndLoading(
        isMain,
        isShown =>
        {
            if (!isShown)
                goOn();
        },
        goOn);

    /// <summary>Offers an ad for a reward. Exactly one of the three actions follows.</summary>
    /// <param name="onFail">There is no ad.</param>
    /// <param name="onSkip">The ad was closed early, or could not be shown.</param>
    public void ShowRewardedAd(Action? onReward, Action? onFail, Action? onSkip) =>
        ShowForReward(Take(AdKind.Rewarded) ?? Take(AdKind.RewardedInterstitial), onReward, onFail, onSkip);

    public void ShowRewardedInterstitialAd(Action? onReward, Action? onFail, Action? onSkip) =>
        ShowForReward(Take(AdKind.RewardedInterstitial), onReward, onFail, onSkip);

    public bool IsRewardedInterstitialAdReady() => ready.GetValueOrDefault(AdKind.RewardedInterstitial)?.IsLoaded == true;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var kind in new[] { AdKind.Interstitial, AdKind.Rewarded, AdKind.RewardedInterstitial })
            Request(kind);
    }

    private void ShowForReward(IAd? ad, Action? onReward, Action? onFail, Action? onSkip)
    {
        if (ad == null)
        {
            World.Services.Analytics.SendDesign("Ads:FailedShow:RewardedVideo");
            onFail?.Invoke();
            return;
        }
        var isEarned = false;
        ad.Earned += () => isEarned = true;
        ad.Closed += () => (isEarned ? onReward : onSkip)?.Invoke();
        ad.ShowFailed += _ => onSkip?.Invoke();
        ad.Show();
    }

    /// <summary>Hands out a loaded ad and asks for the next.</summary>
    private IAd? Take(AdKind kind)
    {
        if (ready.GetValueOrDefault(kind) is not { IsLoaded: true } ad)
        {
            Request(kind);
            return null;
        }
        ready.Remove(kind);
        Request(kind);
        return ad;
    }

    private void Request(AdKind kind)
    {
        if (ready.ContainsKey(kind))
            return;
        var ad = World.Services.Ads.Load(kind, "");
        ready[kind] = ad;
        ad.LoadFailed += _ => ready.Remove(kind);
    }
}
