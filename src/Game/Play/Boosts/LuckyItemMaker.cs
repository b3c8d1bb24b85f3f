using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>The lucky items of a lane play: what they look like, how often they come and how they help.</summary>
public static class LuckyItemMaker
{
    private const string Pictures = "pictures/rewards";
    private const string CatchSound = "sounds/catchItem";

    /// <summary>Over notes and splashes: it must be seen to be caught.</summary>
    private const int Order = DrawingOrders.Splash + 10;

    /// <summary>Makes a star as large as a note.</summary>
    private const float StarScale = 0.55f;

    /// <summary>The same for the star that waits, which is shown at half its size.</summary>
    private const float WaitingScale = 0.75f;

    public static IEnumerable<string> Needs => [Pictures, CatchSound, "maps/hints"];

    public static void Build()
    {
        var home = new SceneObject("lucky items");
        var manager = home.Add<LuckyItemManager>();
        manager.luckyItemsController.Add(home.Child("stars").Add<LuckyStarItemController>(static stars => stars.itemInfo = new LuckyItemInfo
        {
            type = LuckyItemType.LuckyStar,
            timeActivating = 5,
            scoreBoostRate = 1,
            isNotLoseHPWhenMissNote = true,
            itemPrefab = World.Current.Scenes.BuildTemplate(MakeStar),
        }));
        manager.luckyItemsController.Add(home.Child("boost").Add<LuckyItemController>(static boost => boost.itemInfo = new LuckyItemInfo
        {
            type = LuckyItemType.LuckyStarItemBoost,
            timeActivating = 10,
            scoreBoostRate = 1,
            isNotLoseHPWhenMissNote = true,
            isNotLoseHpWhenTouchWrong = true,
            itemPrefab = World.Current.Scenes.BuildTemplate(MakeBoost),
        }));
    }

    private static SceneObject MakeStar()
    {
        var star = new SceneObject("star");
        AddPicture(star, $"{Pictures}#luckyStar", StarScale, Order);
        star.Add<LuckyStarItem>(static item => item.activateSoundEff = World.Current.Content.GetClip(CatchSound));
        return star;
    }

    private static SceneObject MakeBoost()
    {
        var star = new SceneObject("star");
        star.Add<BoxCollider>(static area => area.Size = new Vector2(2.6f));
        star.Add<LuckyStarBoostItem>(item =>
        {
            item.iconOff = AddPicture(star, $"{Pictures}#starEmpty", WaitingScale, Order);
            item.iconOn = AddPicture(star, $"{Pictures}#luckyStar", WaitingScale, Order);
            item.iconHand = AddPicture(star, "maps/hints#hand", 1, Order + 1);
            item.iconHand.FlipX = true;
            item.iconHand.Transform.LocalPosition = new Vector3(-1.1f, -0.8f, 0);
            AddKeyName(item.iconHand.Object);
            item.tap = star.Add<OnTapSprite>(sprite => sprite.onTap.Add(item.OnActivate));
            item.activateSoundEff = World.Current.Content.GetClip(CatchSound);
        });
        return star;
    }

    /// <summary>Shown with the hand, for those who play with the keys.</summary>
    private static void AddKeyName(SceneObject hand)
    {
        var name = hand.Child("key");
        name.Transform.LocalPosition = new Vector3(1.1f, -0.9f, 0);
        name.Add<TextRenderer>(static text =>
            (text.Content, text.Font, text.Size, text.Color, text.Order) = ("SPACE", Fonts.Title, 0.42f, PaperColors.Paper, Order + 1));
    }

    private static SpriteRenderer AddPicture(SceneObject star, string path, float scale, int order) => star.Child("picture").Add<SpriteRenderer>(picture =>
    {
        (picture.Sprite, picture.Order) = (star.World.Content.GetSprite(path), order);
        picture.Transform.UniformScale = scale;
    });
}
