/*
 * Loads, shows and hides one banner, held in bannerView. Showing without a loaded banner only
 * requests one, and its Loaded event comes back to showBannerView. The ratio in BannerArea follows
 * along, which moves pages and tells BeginFullScreen whether a banner was up.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>The strip at the bottom of the screen.</summary>
public sealed partial class AdsManager
{
    private IAd? bannerView;

    private static bool IsBannerWantedInPlay => GameConstants.ISBINGAME >= 1 && HasPlayedEnough;

    private static bool HasPlayedEnough => PlayerProgressPrefs.GetSongPlayCount() >= GameConstants.NUMLVSBING;

    /// <param name="fromGame">A play asks, which may have to do without.</param>
    public void showBannerView(bool fromGame = false)
    {
        if (fromGame && SceneController.ins is { IsPlay: true } && !IsBannerWantedInPlay)
            return;
        if (bannerView is not { IsLoaded: true } banner)
        {
            RequestBanner();
            return;
        }
        banner.Show();
        // Skipped at zero width, which can't be divided by; a banner of 1000 by 130 gives 0.13.
        if (banner.Size.X > 0)
            BannerArea.heightDevideWidth = banner.Size.Y / banner.Size.X;
    }

    /// <param name="force">Without it a play keeps the banner where the settings want that.</param>
    public void hideBannerView(bool force)
    {
        if (!force && (GameConstants.ISBINGAME > 0 || HasPlayedEnough))
            return;
        if (bannerView is not { IsLoaded: true } banner)
            return;
        banner.Hide();
        BannerArea.heightDevideWidth = 0;
    }

    private void RequestBanner()
    {
        if (bannerView != null)
            return;
        var requested = bannerView = World.Services.Ads.Load(AdKind.Banner, AdsData.unit_banner_id);
        // Asks as a play would, since one may have begun during loading.
        requested.Loaded += () => showBannerView(fromGame: true);
        requested.LoadFailed += _ =>
        {
            World.Services.Analytics.SendDesign("Ads:OnAdFailedToLoad:BannerView");
            // Lets the next request load again; a banner still held blocks it.
            bannerView = null;
        };
    }
}
