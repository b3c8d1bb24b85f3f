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

    /// <summary>Makes its key as large as those of the lanes.</summary>
    private const float KeyScale = 1.8f;

    public static IEnumerable<string> Needs => [Pictures, CatchSound, "maps/hints"];

    /// <param name="key">Lights the star that was taken along.</param>
    public static void Build(Key key)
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
        manager.luckyItemsController.Add(home.Child("boost").Add<LuckyItemController>(boost => boost.itemInfo = new LuckyItemInfo
        {
            type = LuckyItemType.LuckyStarItemBoost,
            numberItemMax = 1,
            timeActivating = 10,
            scoreBoostRate = 1,
            isNotLoseHPWhenMissNote = true,
            isNotLoseHpWhenTouchWrong = true,
            itemPrefab = World.Current.Scenes.BuildTemplate(() => MakeBoost(key)),
        }));
    }

    private static SceneObject MakeStar()
    {
        var star = new SceneObject("star");
        AddPicture(star, $"{Pictures}#luckyStar", StarScale, Order);
        star.Add<LuckyStarItem>(static item => item.activateSoundEff = World.Current.Content.GetClip(CatchSound));
        return star;
    }

    private static SceneObject MakeBoost(Key key)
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
            item.keyName = AddKeyName(star, key);
            item.tap = star.Add<OnTapSprite>(sprite => sprite.onTap.Add(item.OnPressed));
            item.activateSoundEff = World.Current.Content.GetClip(CatchSound);
        });
        return star;
    }

    /// <summary>For those who play with the keys. On a cap of its own it can be read on every stage.</summary>
    private static SceneObject AddKeyName(SceneObject star, Key key) => star.Child("key", cap =>
    {
        (cap.Transform.LocalPosition, cap.Transform.UniformScale) = (new Vector3(0, -1.5f, 0), KeyScale);
        Scenery.Add(cap, "pictures/play#wideKey", Vector2.Zero, Order);
        cap.Child("word").Add<TextRenderer>(word =>
        {
            (word.Content, word.Font, word.Size) = (KeyCaption.Of(key), Fonts.Title, 0.22f);
            (word.Color, word.Block.Outline, word.Order) = (PaperColors.Paper, new Outline(PaperColors.Ink, 0.05f), Order + 1);
        });
    });

    private static SpriteRenderer AddPicture(SceneObject star, string path, float scale, int order) => star.Child("picture").Add<SpriteRenderer>(picture =>
    {
        (picture.Sprite, picture.Order) = (star.World.Content.GetSprite(path), order);
        picture.Transform.UniformScale = scale;
    });
}
