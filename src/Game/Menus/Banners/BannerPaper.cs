/*
 * Builds the places for promotions in code and hands their parts to the components that fill them.
 * AddToTitle makes at most one strip and three popups; AddHouse makes a single place for any
 * owner. Cloud banners are put together by Fill and house banners by AddHouse, but both take their
 * look from AddCard. What the player would see starts inactive, and showing it is left to the
 * components or their owners.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Banners;

/// <summary>How the game's own banners look, and where they stand on a screen.</summary>
public static class BannerPaper
{
    private static readonly Vector2 Strip = new(760, 170);
    private static readonly Vector2 Whole = new(900, 900);

    /// <summary>All places of the title, hidden until there is something for them. Nothing is made while no service could fill them.</summary>
    public static void AddToTitle(SceneObject page)
    {
        // Without a cloud origin the strip and its two popups are not made. The house popup below
        // is made either way, as its entry comes from HouseBanners.
        if (ServiceSettings.Current.cloudOrigin.Length > 0)
        {
            page.Child("own banners").Add<CloudAdsBannerController>(banners =>
            {
                // Beside the settings.
                banners.homeAdsBanner = AddStrip(page, new(0.5f, 1), new(-80, -115));
                banners.fullScreenAdsBanner = AddPopup<CloudAdsBannerItemController>("OwnBanner");
                banners.forceUpdateBanner = AddPopup<ForceUpdateCloudBannerItemController>("NewVersion");
            });
        }
        var popup = AddHouse(Canvas.Make("house", CanvasOrder.Popup), BannerAds.Fullscreen, isTall: true);
        popup.gShow.Rect.Place(new(0.5f), default, Whole);
        // Closes through the component instead of just hiding the place, because Close also brings
        // back the banner view that the fullscreen promotion had hidden.
        AddClose(popup.gShow, popup.Close);
    }

    /// <summary>A place for one promotion; its owner puts it somewhere by <see cref="BannerAds.gShow"/>.</summary>
    public static BannerAds AddHouse(SceneObject parent, string id, bool isTall = false)
    {
        var holder = parent.Child("promotion");
        holder.Rect.Fill();
        return holder.Add<BannerAds>(banner =>
        {
            banner.id = id;
            // The component sits on the holder and hides only this child, so its OnStep, which
            // asks for the entry, does not depend on the child being active.
            banner.gShow = holder.Child("shown");
            (_, banner.image, banner.text) = AddCard(banner.gShow, isTall, banner.OnClick);
            banner.image.Object.SetActive(false);
            banner.gShow.SetActive(false);
        });
    }

    private static CloudAdsBannerItemController AddStrip(SceneObject page, Vector2 anchor, Vector2 position)
    {
        var place = page.Child("banner");
        place.Rect.Place(anchor, position, Strip);
        return Fill<CloudAdsBannerItemController>(place, isTall: false);
    }

    private static T AddPopup<T>(string name) where T : CloudAdsBannerItemController, new()
    {
        var place = Canvas.Make(name, CanvasOrder.Popup).Child("banner");
        place.Rect.Place(new(0.5f), default, Whole);
        var banner = Fill<T>(place, isTall: true);
        AddClose(place, () => place.SetActive(false));
        return banner;
    }

    private static T Fill<T>(SceneObject place, bool isTall) where T : CloudAdsBannerItemController, new()
    {
        // Added before the card, whose button needs the component's OnClick.
        var banner = place.Add<T>();
        (var card, banner.iconLoader, banner.content) = AddCard(place, isTall, banner.OnClick);
        // On a tall card the arrows stand at opposite edges, 90 inwards and at 17% of the height,
        // beside the text. On a strip both stand at the right edge, 148 and 62 inwards.
        banner.btnPrev = AddArrow(card, "left", isTall ? new(0, 0.17f) : new(1, 0.5f), isTall ? 90 : -148, banner.ShowPrevious);
        banner.btnNext = AddArrow(card, "right", isTall ? new(1, 0.17f) : new(1, 0.5f), isTall ? -90 : -62, banner.ShowNext);
        place.SetActive(false);
        return banner;
    }

    /// <summary>A picture on plain paper, with its text below it or, on a low card, to its right.</summary>
    private static (SceneObject Card, ImageLoader Picture, Text Text) AddCard(SceneObject place, bool isTall, Action onClick)
    {
        var card = Paper.Card(place).Object;
        card.Rect.Fill();
        card.Add<Button>(button => button.OnClick.Add(onClick)).Sound = ButtonSoundType.se_bt_ok;
        var picture = card.Child("picture");
        var text = Paper.Text(card, "", 46, PaperColors.Ink);
        (text.Wrap, text.FitBox, text.MinSize) = (true, true, 32);
        // The words arrive as data, so tags in them are not to be read as formatting.
        text.Block.HasTags = false;
        if (isTall)
        {
            // The picture takes the upper 66% and the text the rest: of a height of 900, that is
            // 594 and 306 before margins.
            picture.Rect.Stretch(new(0, 0.34f), Vector2.One, 40, 0, 40, 40);
            text.Rect.Stretch(Vector2.Zero, new(1, 0.34f), 160, 30, 160, 20);
        }
        else
        {
            picture.Rect.Stretch(Vector2.Zero, new(0.3f, 1), 26, 24, 0, 24);
            // The 196 kept free on the right is for the two arrows that Fill places there.
            text.Rect.Stretch(new(0.3f, 0), Vector2.One, 24, 20, 196, 20);
        }
        var image = picture.Add<Image>(static image => image.Crops = true);
        return (card, picture.Add<ImageLoader>(loader => loader.rawImage = image), text);
    }

    private static Button AddArrow(SceneObject card, string icon, Vector2 anchor, float x, Action onClick)
    {
        var arrow = Paper.RoundButton(card, icon, onClick);
        // Place wants a size, so the button gets its own back; only the scale below makes it
        // smaller.
        arrow.Rect.Place(anchor, new(x, 0), arrow.Rect.Size);
        arrow.Transform.UniformScale = 0.54f;
        return arrow;
    }

    private static void AddClose(SceneObject place, Action onClose)
    {
        Paper.RoundButton(place, "close", onClose).Rect.Place(Vector2.One, new(-20, -20), new(130));
        // The back key runs the same action as the close button, so both ways out leave the same
        // state.
        place.Add<BackKey>(key => key.Pressed = onClose);
        place.Add<AnswersLater>();
    }
}
