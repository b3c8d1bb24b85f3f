using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>Covers the screen when the game service says that this version is not to be played any more. Nothing starts the check by itself.</summary>
public sealed class FrcUpdt : Component
{
    public const string adsId = "FrcUpdt";

    private const int Order = 100;

    public void RequestUpdateData() => GSHelper.Instance!.RQGetAdsData(HouseBanners.OwnGameId, adsId, OnUpdateData);

    /// <summary>The panel can't be closed: each touch leads to the new version.</summary>
    public void SetData(BannerData data)
    {
        var canvas = Canvas.Make(adsId, Order);
        var cover = Paper.Shade(canvas, 1).Object;
        cover.Add<Button>(button =>
        {
            button.SinkDepth = 0;
            button.OnClick.Add(() =>
            {
                World.Services.OpenLink(data.url);
                AnalyticsEvents.Instance.BannerAdsEvents.OnClickBanner(data.adsId);
            });
        });
        Paper.Text(cover, "Please get the new version.", 64).Rect.Place(new(0.5f), default, new(960, 200));
    }

    private void OnUpdateData(BannerDataList? answer)
    {
        if (this.IsAlive() && answer?.list?.Find(static banner => banner?.gameId == HouseBanners.OwnGameId && banner.adsId == adsId) is { } data)
            SetData(data);
    }
}
