namespace Quadrille.Game.Data.Repositories;

/// <summary>The last list of the game's own banners, and which of them the player has clicked.</summary>
public interface IAdsBannerRepository
{
    void SetBannerClicked(string bannerId);

    bool IsBannerClicked(string bannerId);

    /// <summary>The kept list; an empty, expired one when there is none that can be read.</summary>
    CloudAdsBannerCollection GetCachedBanners();

    void SaveCachedBanners(CloudAdsBannerCollection banners);
}

/// <inheritdoc cref="IAdsBannerRepository"/>
public sealed class AdsBannerStore : PrefsRepository, IAdsBannerRepository
{
    private const string CacheKey = "AdsBannersCacheKey";

    public void SetBannerClicked(string bannerId) => SetValue(ClickedKey(bannerId), 1);

    public bool IsBannerClicked(string bannerId) => GetValue(ClickedKey(bannerId), 0) > 0;

    public CloudAdsBannerCollection GetCachedBanners() =>
        GeneralUtils.FromJson<CloudAdsBannerCollection>(GetValue(CacheKey, "")) ?? new CloudAdsBannerCollectionEx();

    public void SaveCachedBanners(CloudAdsBannerCollection banners) => SetValue(CacheKey, GeneralUtils.ToJson(banners));

    private static string ClickedKey(string bannerId) => $"BannerClickedKey_{bannerId}";
}
