using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>The ad that may stand before the title, or greet whoever comes back to the game: for those who have started it often enough.</summary>
public sealed class AppOpenAdsManager : Singleton<AppOpenAdsManager>
{
    private const double MaxAdAgeSeconds = 4 * 3600;

    private IAd? appOpenAd;
    private double loadTime;
    private bool wasHidden;
    private int showCount;

    public bool IsShowingAd { get; private set; }

    /// <summary>When the last one closed, or a result was opened, in seconds since the start.</summary>
    public float lastTimeShowAppOpenAd = -1000000;

    private float Now => (float)Clock.RealNow;

    /// <param name="onLoaded">Called only when there is an ad.</param>
    public void AppOpen_LoadAds(Action? onLoaded)
    {
        var ad = World.Services.Ads.Load(AdKind.AppOpen, AdsData.unit_app_open_ad_id);
        ad.LoadFailed += reason => World.Log.Warning($"Failed to load the ad. (reason: {reason})");
        ad.Loaded += () =>
        {
            (appOpenAd, loadTime) = (ad, Clock.RealNow);
            World.Log.Info("Load app open ad at " + GameClock.Now.ToString(CultureInfo.InvariantCulture));
            onLoaded?.Invoke();
        };
    }

    /// <summary>Shows the loaded ad if this run may still have one.</summary>
    /// <param name="checkShowGap">Not at the start of the game, when no other ad can have been shown.</param>
    public void AppOpen_ShowAdIfAvailable(bool checkShowGap)
    {
        var isWanted = PlayerProgressPrefs.GetGamePlayCount() >= GameConstants.NTPGCSOADS && showCount < GameConstants.NTSAOD;
        if (IsShowingAd || !isWanted || !AppOpen_IsAdAvailable(checkShowGap))
            return;
        showCount++;
        var ad = appOpenAd!;
        appOpenAd = null;
        ad.Opened += () => IsShowingAd = true;
        ad.Closed += OnClosed;
        ad.ShowFailed += _ => AppOpen_LoadAds(null);
        ad.Show();
    }

    public bool AppOpen_IsAdAvailable(bool checkShowGap) =>
        appOpenAd is { IsLoaded: true } && Clock.RealNow - loadTime < MaxAdAgeSeconds && AppOpen_IsShowAllowed(checkShowGap);

    public bool AppOpen_IsShowAllowed(bool checkShowGap)
    {
        if (World.Scenes.ActiveName == SceneController.SCENE_GAME)
            return false;
        var ads = AdsManager.Instance;
        var last = Math.Max(Math.Max(ads.LastTimeShowAdsFullVideo, ads.LastTimeShowAdsFullVideo2), Math.Max(ads.lastTimeShowAdsReward, lastTimeShowAppOpenAd));
        return !checkShowGap || Now - last >= GameConstants.TBNAAAOA;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        World.Screen.FocusChanged += OnFocusChanged;
    }

    protected override void OnDestroy() => World.Screen.FocusChanged -= OnFocusChanged;

    private void OnClosed()
    {
        IsShowingAd = false;
        lastTimeShowAppOpenAd = Now;
        AppOpen_LoadAds(null);
    }

    /// <summary>The game comes back only from being hidden; a glance at another window is none.</summary>
    private void OnFocusChanged()
    {
        if (wasHidden && !World.Screen.IsHidden)
            AppOpen_ShowAdIfAvailable(checkShowGap: true);
        wasHidden = World.Screen.IsHidden;
    }
}
