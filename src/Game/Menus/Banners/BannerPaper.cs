using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Banners;

/// <summary>How the game's own banners look, and where they stand on a screen.</summary>
public static class BannerPaper
{
    private static readonly Vector2 Strip = new(760, 170);
    private static readonly Vector2 Whole = new(900, 900);

    /// <summary>All places of the title, hidden until there is something for them. Nothing is made while no service could fill them.</summary>
    public static void AddToTitle(SceneObject page, SceneObject support)
    {
        if (ServiceSettings.Current.cloudOrigin.Length > 0)
        {
            page.Child("own banners").Add<CloudAdsBannerController>(banners =>
            {
                // Beside the settings, and below the box of customer support.
                banners.homeAdsBanner = AddStrip(page, new(0.5f, 1), new(-80, -115));
                banners.supportAdsBanner = AddStrip(support, new(0.5f, 0), new(0, 260));
                banners.fullScreenAdsBanner = AddPopup<CloudAdsBannerItemController>("OwnBanner");
                banners.forceUpdateBanner = AddPopup<ForceUpdateCloudBannerItemController>("NewVersion");
            });
        }
        var popup = AddHouse(Canvas.Make("house", CanvasOrder.Popup), BannerAds.Fullscreen);
        popup.gShow.Rect.Place(new(0.5f), default, Whole);
        AddClose(popup.gShow, popup.Close);
    }

    /// <summary>A place for one promotion; its owner puts it somewhere by <see cref="BannerAds.gShow"/>.</summary>
    public static BannerAds AddHouse(SceneObject parent, string id)
    {
        var holder = parent.Child("promotion");
        holder.Rect.Fill();
        return holder.Add<BannerAds>(banner =>
        {
            banner.id = id;
            banner.gShow = holder.Child("shown");
            var (card, background, icon, text) = AddCard(banner.gShow, banner.OnClick);
            (banner.imageBg, banner.image, banner.text) = (background, icon, text);
            background.Object.SetActive(false);
            icon.Object.SetActive(false);
            banner.gShow.SetActive(false);
        });
    }

    private static CloudAdsBannerItemController AddStrip(SceneObject page, Vector2 anchor, Vector2 position)
    {
        var place = page.Child("banner");
        place.Rect.Place(anchor, position, Strip);
        return Fill<CloudAdsBannerItemController>(place);
    }

    private static T AddPopup<T>(string name) where T : CloudAdsBannerItemController, new()
    {
        var place = Canvas.Make(name, CanvasOrder.Popup).Child("banner");
        place.Rect.Place(new(0.5f), default, Whole);
        var banner = Fill<T>(place);
        AddClose(place, () => place.SetActive(false));
        return banner;
    }

    private static T Fill<T>(SceneObject place) where T : CloudAdsBannerItemController, new()
    {
        var banner = place.Add<T>();
        var (card, background, icon, text) = AddCard(place, banner.OnClick);
        banner.backgroundLoader = background.Object.Add<ImageLoader>(loader => loader.rawImage = background);
        banner.iconLoader = icon.Object.Add<ImageLoader>(loader => loader.rawImage = icon);
        banner.content = text;
        banner.btnPrev = AddArrow(card, "left", 0, banner.ShowPrevious);
        banner.btnNext = AddArrow(card, "right", 1, banner.ShowNext);
        place.SetActive(false);
        return banner;
    }

    private static (SceneObject Card, Image Background, Image Icon, Text Text) AddCard(SceneObject place, Action onClick)
    {
        var card = Paper.Card(place).Object;
        card.Rect.Fill();
        card.Add<Button>(button => button.OnClick.Add(onClick)).Sound = ButtonSoundType.se_bt_ok;
        var window = card.Child("window");
        window.Rect.Fill(18, 18, 18, 18);
        window.Add<ClipArea>();
        var background = window.Child("background");
        background.Rect.Fill();
        var icon = window.Child("icon");
        icon.Rect.Place(new(0.16f, 0.5f), default, new(130));
        var text = Paper.Text(card, "", 46, PaperColors.Ink);
        (text.Wrap, text.FitBox, text.MinSize) = (true, true, 32);
        text.Block.HasTags = false;
        text.Rect.Stretch(new(0.28f, 0), Vector2.One, 0, 24, 110, 24);
        return (card, background.Add<Image>(static image => image.Color = Color.White.WithAlpha(0.25f)), icon.Add<Image>(static image => image.KeepAspect = true), text);
    }

    private static Button AddArrow(SceneObject card, string icon, float side, Action onClick)
    {
        var arrow = Paper.RoundButton(card, icon, onClick);
        arrow.Rect.Place(new(side, 0.5f), default, new(92));
        return arrow;
    }

    private static void AddClose(SceneObject place, Action onClose) => Paper.RoundButton(place, "close", onClose).Rect.Place(Vector2.One, new(-20, -20), new(130));
}
