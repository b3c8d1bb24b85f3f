/*
 * Assembles the kitchen from pictures and templates, and hands the finished parts to the meal's
 * controller. Build makes the room and the cook first, then the clips that stand in for him, the
 * dishes and last the menu. BuildRoom also works alone, for a scene that needs only the room and
 * its cook. Sorting orders decide what covers what, so they must agree with those used elsewhere
 * in the meal.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>How the cook's table looks: the kitchen behind him, three dishes before him.</summary>
internal static class Kitchen
{
    public const string Pictures = "meals/kitchen";
    public const string Dishes = "meals/dishes";
    public const string Cook = "characters/cook/character";

    private const float CookScale = 0.906f;
    private const float DishScale = 0.68f;

    /// <summary>Height of the plates; the table's edge lies a little below.</summary>
    private const float TableY = 0.06f;

    /// <summary>Strips of the drawing are made this much wider than they were drawn.</summary>
    private const float StripWidth = 130;

    /// <summary>A wide window shows a little more than was drawn, before its curtain begins.</summary>
    private const float ToCurtain = 1.06f;

    /// <summary>
    /// From left to right. The controller picks a dish for a lane by its index in this order, and
    /// the menu writes its keys around the same places.
    /// </summary>
    private static readonly float[] DishPlaces = [-2.07f, 0, 2.07f];

    public static void Build(FoodGameController meal)
    {
        var kitchen = new SceneObject("kitchen", meal.background);
        // Must come before the clips, which are hung beside this cook and stand for him.
        meal.defaultPlayer = BuildRoom(kitchen);
        AddClips(meal);
        // The index also names the lid's picture, lid0 to lid2, so another place needs another
        // picture.
        for (var i = 0; i < DishPlaces.Length; i++)
            meal.disks.Add(AddDish(kitchen, DishPlaces[i], $"lid{i}"));
        meal.listFoodDefault = kitchen.World.Content.GetRecord<FoodList>("meals/foods")!.list;
        meal.menu = MenuBoard.Build(kitchen, meal.listFoodDefault);
    }

    /// <summary>The kitchen with its table and the cook behind it.</summary>
    public static Character BuildRoom(SceneObject kitchen)
    {
        Add(kitchen, "wall", 0, -50, 0.5f, StripWidth);
        Add(kitchen, "planks", 0, -49, 0.4f);
        Add(kitchen, "light", 2.7f, -48, 0.25f);
        Add(kitchen, "rail", 4.15f, -47, 0.8f, ToCurtain);
        Add(kitchen, "shelf", 1.85f, -46, 0.8f, ToCurtain);
        // From here on the orders run from 12 to 15, which keeps the table below the platters at
        // 16.
        Add(kitchen, "cloth", 0, 12, 0.8f, ToCurtain);
        Add(kitchen, "drape", 0, 13, 0.5f, StripWidth);
        Add(kitchen, "folds", 0, 14, 0.4f);
        Add(kitchen, "lace", 0, 15, 0.8f, ToCurtain);
        // This holder carries the cook's place and scale. His clips, and the opponent of a song,
        // are put under it too and so share both.
        var place = new SceneObject("cook", kitchen) { Transform = { LocalPosition = new Vector3(0, -0.06f, 0), UniformScale = CookScale } };
        return kitchen.World.Content.GetTemplate(Cook)!.Copy(place).Need<Character>();
    }

    private static void AddClips(FoodGameController meal)
    {
        meal.videoPlayerEnter = AddClip("enter", meal.defaultPlayer);
        meal.videoPlayerEat = AddClip("eat", meal.defaultPlayer);
        meal.videoPlayerEndGame = AddClip("end", meal.defaultPlayer);
        // Revival looks for this control on the clip and clears its isPlayed, so that the end can
        // play again.
        meal.videoPlayerEndGame.Add<InGameAnimationControl>();
        // He lies under the table until somebody helps him up.
        meal.videoPlayerEndGame.Need<StandIn>().returnsPlace = false;
    }

    private static SceneObject AddClip(string name, Character cook)
    {
        var clip = cook.World.Content.GetTemplate("meals/" + name)!.Copy(cook.Object.Parent);
        clip.Add<StandIn>(other => other.standsFor = cook.Object);
        return clip;
    }

    private static Disk AddDish(SceneObject kitchen, float x, string lid)
    {
        var dish = new SceneObject("dish", kitchen) { Transform = { LocalPosition = new Vector3(x, TableY, 0), UniformScale = DishScale } };
        // The platter at 16 and the lid at 24 leave room between them for the opponent, who sits
        // at 21.
        AddPart(dish, "platter", 16);
        return dish.Add<Disk>(disk =>
        {
            disk.diskUp = AddPart(dish, lid, 24).Object;
            // The apple is only a first picture: ShowFood puts in that of the food won.
            disk.sprFood = AddPart(dish, "apple", 25);
            // A dish counts as having food while this object is active, so it must start hidden or
            // the lid could not be opened.
            disk.sprFood.Object.SetActive(false);
            dish.Add<BoxCollider>(static area => (area.Size, area.Offset) = (new Vector2(2.9f, 2.7f), new Vector2(0, 1)));
            dish.Add<OnTapSprite>(tap =>
            {
                // The disk looks up its onClick at each tap, so the controller may set it later,
                // when it assigns a song.
                tap.onTap.Add(disk.OnClick);
                tap.isPreventTouchNoteBehide = false;
            });
        });
    }

    private static SpriteRenderer AddPart(SceneObject dish, string name, int order) => Scenery.Add(dish, $"{Dishes}#{name}", Vector2.Zero, order);

    private static void Add(SceneObject kitchen, string name, float y, int order, float drawnScale, float width = 1) =>
        Scenery.Add(kitchen, $"{Pictures}#{name}", new(0, y), order, drawnScale, width);
}
