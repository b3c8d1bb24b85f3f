/*
 * Draws one stall from a ModeOffer and returns its button without an action; StallRows adds the
 * press and, for an offer with a lock, a ModeLocker. Build lays the parts from back to front:
 * singers, darkness and padlock if locked, counter, awning, so a new part must go in at its depth.
 * The locked look is fixed here and changes only when StallRows builds anew.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>How a mode looks at the fair: a stall with an awning, singers behind the counter and the mode's name on it.</summary>
internal static class Stall
{
    public const string Pictures = "pictures/stalls";
    /// <summary>
    /// A pair of narrow stalls fills one wide width: 2 × 496 + 40 = 1032. StallRows works out the
    /// gap of 40 from these two.
    /// </summary>
    public const float WideWidth = 1032;
    public const float NarrowWidth = 496;

    private const float AwningHeight = 171;

    /// <summary>How far the awning reaches beyond the stall.</summary>
    private const float Overhang = 14;
    private const float CounterHeight = 172;

    public static Button Build(SceneObject parent, ModeOffer offer, Vector2 size)
    {
        var stall = parent.Child(offer.Title);
        stall.Rect.Size = size;
        // The limit lies between the two widths. A narrow stall takes the slice [..1], so its
        // offer needs at least one keeper.
        var isWide = size.X > 700;
        AddInside(stall, isWide ? offer.Keepers : offer.Keepers[..1]);
        if (offer.IsLocked)
            AddLock(stall);
        AddCounter(stall, offer);
        AddAwning(stall, offer, isWide ? "wideAwning" : "awning");
        return stall.Add<Button>(static button => button.Sound = ButtonSoundType.se_bt_ok);
    }

    private static void AddInside(SceneObject stall, string[] keepers)
    {
        var inside = stall.Child("inside");
        inside.Rect.Fill(24, 20, 24, 40);
        Paper.AddBox(inside, PaperColors.Night, 9).Radius = 40;
        var window = inside.Child("window");
        window.Rect.Fill(18, 18, 18, 18);
        window.Add<ClipArea>();
        // Singers stand in the middle of equal shares: three at 1/6, 1/2 and 5/6 of the window,
        // one alone at 1/2.
        for (var i = 0; i < keepers.Length; i++)
            AddKeeper(window, keepers[i], (i + 0.5f) / keepers.Length);
    }

    private static void AddKeeper(SceneObject window, string id, float place)
    {
        var holder = window.Child(id);
        holder.Rect.Place(new Vector2(place, 1), new Vector2(0, 92 - AwningHeight), Vector2.Zero);
        holder.Add<MenuSinger>(keeper => keeper.Singer = id);
    }

    /// <summary>Nobody serves there yet: the window is dark, and a padlock hangs before it.</summary>
    private static void AddLock(SceneObject stall)
    {
        var dark = stall.Child("dark");
        // Covers just the window: each inset is the sum of those in AddInside, 24 + 18, 20 + 18,
        // 24 + 18 and 40 + 18. Change them together.
        dark.Rect.Fill(42, 38, 42, 58);
        dark.Add<Image>(static shade => shade.Color = PaperColors.Night.WithAlpha(0.75f));
        var padlock = stall.Child("padlock");
        padlock.Rect.Place(new(0.5f), new(0, 10), new(130, 158));
        padlock.Add<Image>(image => image.Sprite = stall.World.Content.GetSprite("pictures/challenge#padlock"));
    }

    private static void AddCounter(SceneObject stall, ModeOffer offer)
    {
        var counter = stall.Child("counter");
        // The negative last inset puts the top edge CounterHeight above the stall's bottom, so the
        // box reaches from 9 to 172.
        counter.Rect.Stretch(Vector2.Zero, new Vector2(1, 0), 9, 9, 9, -CounterHeight);
        Paper.AddBox(counter, offer.IsLocked ? PaperColors.Grey : PaperColors.Paper, 9).Radius = 40;
        var title = Paper.Text(counter, offer.Title, 76, PaperColors.Ink);
        (title.Font, title.FitBox) = (Fonts.Title, true);
        title.Rect.Fill(36, 62, 36, 24);
        var line = Paper.Text(counter, offer.IsLocked ? offer.Lock!.Price : offer.Line, 40, offer.IsLocked ? PaperColors.Ink : PaperColors.Mauve);
        (line.FitBox, line.MinSize) = (true, 30);
        line.Rect.Fill(30, 20, 30, 98);
    }

    private static void AddAwning(SceneObject stall, ModeOffer offer, string name)
    {
        var (cloth, stripes) = offer.IsLocked ? (PaperColors.Grey, PaperColors.Mauve) : (Color.White, offer.Color);
        foreach (var (sprite, tint) in (ReadOnlySpan<(string, Color)>)[(name, cloth), (name + "Stripes", stripes)])
        {
            var layer = stall.Child(sprite);
            // Both layers share this rectangle, from 22 above the stall's top edge to 149 below
            // it; the stripes come second to lie over the cloth.
            layer.Rect.Stretch(new Vector2(0, 1), Vector2.One, -Overhang, -AwningHeight + 22, -Overhang, -22);
            layer.Add<Image>(image => (image.Sprite, image.Color) = (stall.World.Content.GetSprite($"{Pictures}#{sprite}"), tint));
        }
    }
}
