using Quadrille.Engine;

namespace Quadrille.Game.Menus.Banners;

/// <summary>One place for the game's own promotions. It takes its entry once, as soon as there is a list.</summary>
public sealed class BannerAds : Component
{
    public const string Fullscreen = "home-fullscreen";

    /// <summary>Names the place.</summary>
    public string id = "";

    /// <summary>Its owner chooses what it shows.</summary>
    public bool isFilledByOwner;

    /// <summary>Everything that is to be seen of it.</summary>
    public SceneObject gShow = null!;
    public ImageLoader image = null!;
    public Text text = null!;

    private string url = "";
    private bool isDataSet;

    private static HouseBanners Banners => HouseBanners.Instance;

    /// <summary>One that covers the screen waits for a quiet moment.</summary>
    private bool IsWelcome => id != Fullscreen || SceneController.ins is { HasTimeForNews: true };

    public void SetData(BannerData data)
    {
        isDataSet = true;
        url = data.url;
        text.Content = data.text;
        image.LoadFromUrlWithoutCache(data.imageUrl);
        gShow.SetActive(true);
    }

    public void OnClick()
    {
        World.Services.OpenLink(url);
        AnalyticsEvents.Instance.BannerAdsEvents.OnClickBanner(id);
        HitCounter.Count(id);
    }

    public void Close()
    {
        gShow.SetActive(false);
        if (isDataSet && id == Fullscreen)
            AdsManager.Instance.showBannerView();
    }

    protected override void OnStep()
    {
        Banners.Request(id);
        if (isDataSet || isFilledByOwner || Banners.listBanner == null || !IsWelcome)
            return;
        isDataSet = true;
        if (Banners.Find(id) is not { } data || (id == Fullscreen && Banners.isFullscreenShown))
            return;
        if (id == Fullscreen)
        {
            Banners.isFullscreenShown = true;
            AdsManager.Instance.hideBannerView(force: true);
        }
        SetData(data);
    }
}
