using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>The ad that may stand before the title, for those who have started the game often enough.</summary>
public sealed class AppOpenAdsManager : Singleton<AppOpenAdsManager>
{
    private IAd? appOpenAd;
    private bool isShowingAd;
    private int showCount;

    /// <param name="onLoaded">Called only when there is an ad.</param>
    public void AppOpen_LoadAds(Action? onLoaded)
    {
        var ad = World.Services.Ads.Load(AdKind.AppOpen, "");
        ad.LoadFailed += reason => World.Log.Warning($"Failed to load the ad. (reason: {reason})");
        ad.Loaded += () =>
        {
            appOpenAd = ad;
            World.Log.Info("Load app open ad at " + DateTime.Now.ToString(CultureInfo.InvariantCulture));
            onLoaded?.Invoke();
        };
    }

    /// <summary>Shows the loaded ad if this run may still have one.</summary>
    /// <param name="checkShowGap">Without effect at the start of the game, when no other ad can have been shown.</param>
    public void AppOpen_ShowAdIfAvailable(bool checkShowGap)
    {
        var isWanted = PlayerProgressPrefs.GetGamePlayCount() >= GameConstants.NTPGCSOADS && showCount < GameConstants.NTSAOD;
        if (isShowingAd || !isWanted || appOpenAd is not { IsLoaded: true } ad)
            return;
        showCount++;
        ad.Opened += () => isShowingAd = true;
        ad.Closed += () => isShowingAd = false;
        appOpenAd = null;
        ad.Show();
    }
}
