using System.Text.RegularExpressions;

namespace Quadrille.Game.Shell.Ads;

/// <summary>A banner of the game's own, ready to be shown.</summary>
public class CloudAdsBanner(RawCloudAdsBanner raw)
{
    private const int LongestText = 200;

    protected RawCloudAdsBanner Raw => raw;

    public string Id => raw.id ?? "";

    /// <summary>The place for which it is made.</summary>
    public string AdsId => raw.adsId ?? "";

    public string Content { get; } = Unescape(GeneralUtils.Shorten(raw.text, LongestText));

    public string GameUrl => raw.url ?? "";

    public string IconUrl => raw.imageUrl ?? "";

    public bool IsUnclicked => !RepositoryHub.Instance.AdsBannerRepository.IsBannerClicked(Id);

    /// <summary>A banner that was pressed comes last the next time.</summary>
    public virtual void OnClick()
    {
        RepositoryHub.Instance.AdsBannerRepository.SetBannerClicked(Id);
        ReportClick();
    }

    protected void ReportClick() => ApplicationClient.Instance.AdsBannerClient.OnAdsBannerClicked(new OnAdsBannerClickedRequest { bannerId = Id });

    private static string Unescape(string text)
    {
        try
        {
            return Regex.Unescape(text);
        }
        catch (ArgumentException)
        {
            return text;
        }
    }
}

public sealed class HomeBanner(RawCloudAdsBanner raw) : CloudAdsBanner(raw);

public sealed class FullscreenBanner(RawCloudAdsBanner raw) : CloudAdsBanner(raw);

/// <summary>Leads to another version of the game.</summary>
public sealed class LinkBanner(RawCloudAdsBanner raw) : CloudAdsBanner(raw)
{
    public bool NeedsUpdate => Raw.gamePackageIds?.FirstOrDefault() == Device.PackageId && Raw.gameVersion != GameConstants.appVersion;

    public override void OnClick() => ReportClick();
}

/// <summary>Sorts a list of banners by their kinds.</summary>
public static class CloudAdsBanners
{
    extension(CloudAdsBannerCollection collection)
    {
        /// <summary>Those of a kind; what nobody has pressed yet comes first.</summary>
        public List<TBanner> GetBanner<TBanner>() where TBanner : CloudAdsBanner =>
            [.. collection.banners.Select(ToBanner).OfType<TBanner>().OrderBy(static banner => !banner.IsUnclicked)];
    }

    private static CloudAdsBanner? ToBanner(RawCloudAdsBanner raw) => raw.adsId switch
    {
        "home-banner" => new HomeBanner(raw),
        "home-fullscreen" => new FullscreenBanner(raw),
        "force-update" => new LinkBanner(raw),
        _ => null,
    };
}
