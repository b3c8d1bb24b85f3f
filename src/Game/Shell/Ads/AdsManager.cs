using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Shows ads between the game's steps and for rewards. Whoever asks gets exactly one outcome.</summary>
public sealed partial class AdsManager : SingletonComponent<AdsManager>
{
    /// <summary>After a rewarded ad nobody is bothered for so long.</summary>
    private const float CalmSeconds = 5;
    private const float AdVolume = 0.5f;

    private HeldAd interstitial = null!;
    private HeldAd rewarded = null!;
    private HeldAd rewardedInterstitial = null!;

    /// <summary>Ads that fill the screen now. Two can begin in one moment.</summary>
    private int fullScreens;

    /// <summary>There was a banner before the first of them. A play mostly does without.</summary>
    private bool hadBanner;

    /// <summary>When the last full-screen ad was up, in seconds since the start: for breaks of the main flow, which may begin at once, and for all others.</summary>
    public float LastTimeShowAdsFullVideo { get; private set; } = -1000000;

    public float LastTimeShowAdsFullVideo2 { get; private set; }

    public float lastTimeShowAdsReward { get; private set; }

    /// <summary>A break fills the screen, or is about to.</summary>
    public bool IsBreakOn => fullScreens > 0 || AppOpenAdsManager.Instance is { IsShowingAd: true };

    private float Now => (float)Clock.RealNow;

    /// <summary>Shows a break between two scenes when there is one and it is time for it.</summary>
    /// <param name="isMain">The break belongs to the main flow and not to a panel.</param>
    /// <param name="onShown">Told at once whether a break is coming.</param>
    /// <param name="onClosed">Called when a break that was shown has ended.</param>
    public void ShowAdsAndLoading(bool isMain, Action<bool>? onShown, Action? onClosed)
    {
        if (!CanShowInterstitial(isMain))
        {
            onShown?.Invoke(false);
            return;
        }
        if (interstitial.Take() is not { } ad)
        {
            World.Services.Analytics.SendDesign("Ads:FailedShow:Interstitial");
            onShown?.Invoke(false);
            return;
        }
        if (!isMain)
            World.Services.Analytics.SendDesign("Ads:ShowAds:NotMain", 1);
        BeginFullScreen();
        ad.Closed += Finish;
        ad.ShowFailed += _ => Finish();
        onShown?.Invoke(true);
        ad.Show();

        void Finish()
        {
            EndFullScreen();
            onClosed?.Invoke();
        }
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

    public bool CanShowInterstitial(bool isMain)
    {
        var gap = Now - (isMain ? LastTimeShowAdsFullVideo : LastTimeShowAdsFullVideo2);
        return gap >= (isMain ? GameConstants.TBTAVIDEO : GameConstants.TBTAVIDEO2)
            && Now - lastTimeShowAdsReward >= CalmSeconds
            && PlayerProgressPrefs.GetSongPlayCount() >= GameConstants.NTPGCSADS;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        interstitial = new HeldAd(World, AdKind.Interstitial, AdsData.unit_full_video_id, "Interstitial");
        rewarded = new HeldAd(World, AdKind.Rewarded, AdsData.unit_reward_video_id, "rewardBasedVideo");
        rewardedInterstitial = new HeldAd(World, AdKind.RewardedInterstitial, AdsData.unit_reward_full_id, "rewardedInterstitialAd");
        World.Services.Ads.Start(() => World.Services.Ads.Volume = AdVolume);
        RefreshAds();
        RequestBanner();
        World.Screen.FocusChanged += OnFocusChanged;
    }

    protected override void OnDestroy() => World.Screen.FocusChanged -= OnFocusChanged;

    private void RefreshAds()
    {
        interstitial.Refresh();
        rewarded.Refresh();
        rewardedInterstitial.Refresh();
    }

    /// <summary>Coming back from the background, the game looks for ads that have grown old.</summary>
    private void OnFocusChanged()
    {
        if (!World.Screen.IsHidden)
            RefreshAds();
    }

    private void BeginFullScreen()
    {
        if (fullScreens++ == 0)
            hadBanner = BannerArea.heightDevideWidth > 0;
        hideBannerView(force: true);
        NoteFullScreen();
    }

    private void EndFullScreen()
    {
        NoteFullScreen();
        if (--fullScreens == 0 && hadBanner)
            showBannerView();
    }

    private void NoteFullScreen() => LastTimeShowAdsFullVideo = LastTimeShowAdsFullVideo2 = Now;
}
