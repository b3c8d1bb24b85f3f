/*
 * Fills three banner places once per component, as soon as the remote config has loaded and the
 * scene controller reports time for news. The collection comes from the kept one, or from the
 * service when that has expired or carries another origin. Both ways end in
 * OnGotBannersSuccessfully, which hands each place its list and reports the banners now in view in
 * a single request.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Banners;

/// <summary>Fills the places for the game's own banners, from the kept list or, once that has grown old, from the service.</summary>
public sealed class CloudAdsBannerController : Component
{
    public CloudAdsBannerItemController fullScreenAdsBanner = null!;
    public CloudAdsBannerItemController homeAdsBanner = null!;
    public CloudAdsBannerItemController forceUpdateBanner = null!;

    private bool hasStarted;

    private static IAdsBannerRepository Kept => RepositoryHub.Instance.AdsBannerRepository;

    protected override void OnStep()
    {
        if (hasStarted || RemoteConfig.ins is not { isLoad: true } || SceneController.ins is not { HasTimeForNews: true })
            return;
        // Set before the checks below, so a refusal by them is final for this component too.
        hasStarted = true;
        if (GameConstants.UNAB >= 1 || GameConstants.ISSHADSPU <= 0 || !ServiceSettings.IsCloudOn)
            return;
        var banners = Kept.GetCachedBanners();
        if (banners.Expired || banners.origin != ServiceSettings.Current.cloudOrigin)
            ApplicationClient.Instance.AdsBannerClient.GetAdsBanners(OnBannersFetched, static () => { });
        else
            OnGotBannersSuccessfully(banners);
    }

    private void OnBannersFetched(CloudAdsBannerCollection banners)
    {
        // The answer can come after this component is gone. Then the places are left alone, but
        // the collection is still kept.
        if (this.IsAlive())
            OnGotBannersSuccessfully(banners);
        // OnStep compares this stamp, so banners kept under one origin are fetched anew after a
        // change to another.
        banners.origin = ServiceSettings.Current.cloudOrigin;
        Kept.SaveCachedBanners(banners);
    }

    private void OnGotBannersSuccessfully(CloudAdsBannerCollection banners)
    {
        CloudAdsBanner?[] shown =
        [
            Fill(fullScreenAdsBanner, banners.GetBanner<FullscreenBanner>()),
            Fill(homeAdsBanner, banners.GetBanner<HomeBanner>()),
            Fill(forceUpdateBanner, banners.GetBanner<LinkBanner>()),
        ];
        // A LinkBanner that needs no update is not reported, as its place doesn't show it. An
        // empty place gives null and drops out with the empty ids: "a", null, "c" become "a,c".
        var ids = string.Join(',', shown.Where(static banner => banner is not LinkBanner { NeedsUpdate: false }).Select(static banner => banner?.Id).Where(static id => !string.IsNullOrEmpty(id)));
        if (ids.Length > 0)
            ApplicationClient.Instance.AdsBannerClient.OnAdsBannerViewed(new OnAdsBannerViewedRequest { rawBannerIds = ids });
    }

    /// <summary>
    /// Returns the first banner because Show begins at index 0; an empty list leaves the place
    /// untouched and gives null.
    /// </summary>
    private static CloudAdsBanner? Fill(CloudAdsBannerItemController place, IReadOnlyList<CloudAdsBanner> banners)
    {
        if (banners.Count > 0)
            place.Show(banners);
        return banners.FirstOrDefault();
    }
}
