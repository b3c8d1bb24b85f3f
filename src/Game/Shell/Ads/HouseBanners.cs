using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>One of the game's own promotions. Field names are the members of the JSON.</summary>
public sealed class BannerData
{
    /// <summary>Name of the game and ".Android", or "Android" for all.</summary>
    public string gameId = "";

    /// <summary>The place for which it is made.</summary>
    public string adsId = "";
    public string url = "";
    public string imageUrl = "";
    public string bgUrl = "";
    public string text = "";

    /// <summary>The story week that it announces.</summary>
    public string week = "";
}

public sealed class BannerDataList : IWireRecord
{
    public List<BannerData?>? list;
}

/// <summary>The promotions of this run of the game: asked for once, by the first place that could show one.</summary>
public sealed class HouseBanners
{
    private const string Everyone = "Android";
    private const int LongestText = 200;
    private const int LongestName = 40;

    private bool isRequested;

    public static HouseBanners Instance => World.Current.State<HouseBanners>();

    public static string OwnGameId => Device.PackageId + ".Android";

    /// <summary>None until an answer has arrived.</summary>
    public List<BannerData>? listBanner { get; private set; }

    /// <summary>The promotion that fills the title has been shown; once a run is enough.</summary>
    public bool isFullscreenShown { get; set; }

    /// <param name="id">The place that asks.</param>
    public void Request(string id)
    {
        if (isRequested || GameConstants.UNAB == 0 || GameConstants.ISSHADSPU < 1 || RemoteConfig.ins is not { isLoad: true })
            return;
        isRequested = true;
        if (GameConstants.ISGBANNERFU >= 1 && GameConstants.ISCLLAPI >= 1)
            Take(GeneralUtils.FromJson<BannerDataList>(World.Current.Services.RemoteValues.GetText("banner", "{}")));
        else
            GSHelper.Instance!.RQGetAdsData(OwnGameId, id, Take);
    }

    public BannerData? Find(string id) =>
        listBanner?.Find(banner => banner.gameId == OwnGameId && banner.adsId == id)
        ?? listBanner?.Find(banner => banner.week.Length > 0 && ("result-" + banner.week).Equals(id, StringComparison.OrdinalIgnoreCase))
        ?? listBanner?.Find(banner => banner.gameId == Everyone && banner.adsId == id);

    /// <summary>Weeks that are announced and not there yet, in their order.</summary>
    /// <param name="known">Names of the weeks that are there.</param>
    public List<BannerData> GetWeeksToCome(IEnumerable<string> known) => listBanner == null
        ? []
        : [.. listBanner.Where(static banner => banner.week.Length > 0 && banner.gameId.Contains(Everyone, StringComparison.OrdinalIgnoreCase))
            .ExceptBy(known, static banner => banner.week)
            .DistinctBy(static banner => banner.week)];

    private void Take(BannerDataList? answer)
    {
        listBanner = answer?.list?.OfType<BannerData>().ToList() ?? listBanner;
        foreach (var banner in listBanner ?? [])
            (banner.text, banner.week) = (GeneralUtils.Shorten(banner.text, LongestText), GeneralUtils.Shorten(banner.week, LongestName));
    }
}
