/*
 * Builds the sheet on which a singer is chosen, with a tab for each role. Open creates the shelf
 * first and then assigns its booth, row and button one by one. AddTabs ties the tabs to ShowRole
 * and shows the first role itself, so it has to follow those parts. With a way onward, AddNext
 * finally makes the offer narrower and puts a second button beside it.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>How the shelf of singers looks.</summary>
public static class SingerSheet
{
    private const float BoothTop = 335;
    private const float BoothHeight = 824;
    private const float UnitsAcross = 5.4f;

    /// <param name="onNext">The way on from here, for a screen that leads over a break into a play; without it there is only the way back.</param>
    public static void Open(Action? onNext = null)
    {
        var page = WardrobeSheet.Open("SINGERS");
        var shelf = page.Add<CharacterResourceCollectionController>();
        shelf.booth = BoothPaper.Build(page, BoothTop, BoothHeight, UnitsAcross);
        BoothPaper.AddDrapes(shelf.booth);
        AddStage(shelf.booth.window);
        shelf.tName = BoothPaper.AddName(shelf.booth);
        shelf.tDescription = WardrobeSheet.AddDescription(page, 1240);
        shelf.scrollRect = WardrobeSheet.AddRow(page, 1274, 330);
        shelf.makeCell = WareCellPaper.Build;
        shelf.button = WardrobeSheet.AddButton(page, 1741, shelf.OnPress);
        // Kept behind the assignments above, because it ends in ShowRole.
        AddTabs(page, shelf);
        if (onNext != null)
            AddNext(page, shelf.button, onNext);
    }

    /// <summary>Stands beside what the shelf offers.</summary>
    private static void AddNext(SceneObject page, WareButton offer, Action onNext)
    {
        // The offer shrinks from 1000 to 570 and moves left, so it spans -499 to 71. The new pill,
        // 400 wide around 302, spans 102 to 502, which leaves a gap of 31.
        var place = offer.Object.Rect;
        (place.AnchoredPosition, place.Size) = (place.AnchoredPosition - new Vector2(214, 0), new Vector2(570, place.Size.Y));
        // The guide was laid out for the full width and must now fit into 570.
        offer.guide.FitBox = true;
        var next = Paper.Pill(page, "PLAY", PillKind.Onward, onNext);
        // Takes its height from the offer, so the two stay level if the offer is moved.
        next.Rect.Place(new(0.5f, 1), new(302, place.AnchoredPosition.Y), new(400, 166));
        Paper.Price(next, "cupSign", "short break", 36);
    }

    private static void AddTabs(SceneObject page, CharacterResourceCollectionController shelf)
    {
        var row = page.Child("roles");
        row.Rect.Place(new(0.5f, 1), new(0, -262), new(1036, 108));
        var tabs = row.Add<TabGroup>();
        var names = CharacterResourceCollectionController.RoleNames.ToArray();
        for (var i = 0; i < names.Length; i++)
        {
            var tab = Paper.Tab(row, names[i]);
            // Each tab is centred in its share of the row: with three names the anchors are 1/6,
            // 1/2 and 5/6. The width is fixed, and three tabs take 996 of 1036; a fourth would
            // make them overlap.
            tab.Object.Rect.Place(new((i + 0.5f) / names.Length, 0.5f), Vector2.Zero, new(332, 108));
            tabs.Add(tab);
        }
        tabs.Changed += shelf.ShowRole;
        // Called directly, so that the first role is shown without waiting for a change of tab.
        shelf.ShowRole(0);
    }

    /// <summary>The fair behind the podium, a little out of the light. Tall hats stand before the valance.</summary>
    private static void AddStage(Showcase window)
    {
        window.Center = new Vector2(0, 2.12f);
        FairNight.Paint(window.Inside);
        // Order -1 keeps the shade behind the podium and the valance, which are added without an
        // order of their own.
        MenuBackdrop.AddShade(0.35f, window.Inside).Order = -1;
        Add(window, "podium", FairNight.FloorY, 0.55f);
        Add(window, "valance", 3.82f, 0.6f);
    }

    private static void Add(Showcase window, string name, float height, float scale)
    {
        var part = new SceneObject(name, window.Inside) { Transform = { LocalPosition = new Vector3(0, height, 0), UniformScale = scale } };
        part.Add<SpriteRenderer>(picture => picture.Sprite = window.World.Content.GetSprite($"{Bulbs.Pictures}#{name}"));
    }
}
