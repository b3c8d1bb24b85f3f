/*
 * Show takes a list, begins at its first banner and offers the two buttons only if there is more
 * than one. Stepping goes round the list and reports each banner it reaches as viewed; the first
 * is reported by whoever filled the place. Banner reads the list by index, so a list that isn't
 * empty must have been given before a click or a step.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Banners;

/// <summary>One place for the game's own banners: shows one of its list, and the player may look at the others.</summary>
public class CloudAdsBannerItemController : Component
{
    public ImageLoader iconLoader = null!;
    public Text content = null!;
    public Button btnNext = null!;
    public Button btnPrev = null!;

    private IReadOnlyList<CloudAdsBanner> banners = [];
    private int index;

    private CloudAdsBanner Banner => banners[index];

    public void Show(IReadOnlyList<CloudAdsBanner> list)
    {
        (banners, index) = (list, 0);
        btnNext.Object.SetActive(list.Count > 1);
        btnPrev.Object.SetActive(list.Count > 1);
        Show(Banner);
    }

    public void ShowNext() => Step(1);

    public void ShowPrevious() => Step(-1);

    public void OnClick()
    {
        Banner.OnClick();
        World.Services.OpenLink(Banner.GameUrl);
        AnalyticsEvents.Instance.BannerAdsEvents.OnClickBanner(Banner.AdsId);
    }

    protected virtual void Show(CloudAdsBanner banner)
    {
        content.Content = banner.Content;
        Object.SetActive(true);
        iconLoader.LoadFromUrlWithoutCache(banner.IconUrl);
    }

    private void Step(int direction)
    {
        // Adding the count keeps the sum from falling below zero: with 3 banners, one back from 0
        // gives (0 - 1 + 3) % 3 = 2.
        index = (index + direction + banners.Count) % banners.Count;
        Show(Banner);
        ApplicationClient.Instance.AdsBannerClient.OnAdsBannerViewed(new OnAdsBannerViewedRequest { rawBannerIds = Banner.Id });
    }
}

/// <summary>Shows only what this installation needs.</summary>
public sealed class ForceUpdateCloudBannerItemController : CloudAdsBannerItemController
{
    /// <summary>
    /// Only the base method activates the object, so for other banners it stays as it was.
    /// </summary>
    protected override void Show(CloudAdsBanner banner)
    {
        if (banner is LinkBanner { NeedsUpdate: true })
            base.Show(banner);
    }
}
