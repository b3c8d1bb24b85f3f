/*
 * Makes the frame and the common parts that the sheets of this menu are put together from. Open
 * comes first and returns the object on which the caller places its parts, either with the Add
 * methods here or by itself. AddButton joins all states of the offer in one WareButton, whose Show
 * picks the one to be seen. Closing through the header destroys the whole canvas, so a sheet is
 * built anew each time it is opened.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The parts that every shelf has: a sheet over the screen with a title, a line below the booth, and the one button.</summary>
public static class WardrobeSheet
{
    /// <summary>Over the scene and its options, below messages.</summary>
    private const int Order = CanvasOrder.Popup + 10;

    /// <summary>Lays the sheet over any screen; closing destroys it.</summary>
    /// <param name="onClosed">For a screen that shows what is in use.</param>
    /// <returns>Where the shelf's own parts stand.</returns>
    public static SceneObject Open(string title, Action? onClosed = null)
    {
        var canvas = Canvas.Make("wardrobe", Order);
        Paper.Shade(canvas, 1);
        var night = canvas.Child("night");
        // The negative insets carry the sky beyond the canvas on both sides.
        night.Rect.Fill(-Paper.Beside, 0, -Paper.Beside, 0);
        night.Add<Image>(sky => (sky.Sprite, sky.Color) = (canvas.World.Content.GetSprite($"{FairNight.Pictures}#sky"), Color.White.WithAlpha(0.35f)));
        var page = Paper.Page(canvas);
        MenuScene.AddHeader(page, title, () =>
        {
            // The sheet is given up before onClosed runs, so the callback must not use its parts.
            canvas.Destroy();
            AdsManager.Instance.ShowAdsAndLoading(isMain: false, null, null);
            onClosed?.Invoke();
        });
        // Without coins in the game there is no counter.
        if (GameConstants.ICOINSE > 0)
            CoinCount.Build(page).Object.Rect.Place(new(1, 1), new(-132, -115), new(220, 100));
        var sheet = page.Child("sheet");
        sheet.Rect.Pivot = new(0.5f, 1);
        sheet.Rect.Fill();
        sheet.Add<WholeSheet>();
        return sheet;
    }

    public static Text AddDescription(SceneObject page, float top)
    {
        var line = Paper.Text(page, "", 42);
        (line.FitBox, line.MinSize) = (true, 32);
        // Here top is the middle of the line, not its upper edge.
        line.Rect.Place(new(0.5f, 1), new(0, -top), new(980, 64));
        return line;
    }

    /// <summary>The row of cells.</summary>
    public static ScrollView AddRow(SceneObject page, float top, float height)
    {
        var row = PaperControls.Scroll(page, LayoutDirection.Horizontal, 19, 22);
        // Here top is the upper edge. For 1215 and 440 the lower inset is -1655, which leaves a
        // height of 440.
        row.Rect.Stretch(new(0, 1), new(1, 1), 0, -top - height, 0, top);
        row.ContentRect.Object.Need<LayoutGroup>().Align = TextAlign.Left;
        return row;
    }

    public static WareButton AddButton(SceneObject page, float top, Action onPress)
    {
        var holder = page.Child("offer");
        holder.Rect.Place(new(0.5f, 1), new(0, -top), new(1000, 170));
        return holder.Add<WareButton>(button =>
        {
            // The four pills lie on top of each other and share onPress. WareButton.Show turns on
            // one at most, so the handler has to find out from the offer what the press means.
            button.use = AddPill(holder, "USE", PillKind.Onward, onPress);
            button.useText = button.use.Object.GetInChildren<Text>(includeInactive: true)!;
            button.price = AddPill(holder, "0", PillKind.Earned, onPress, "coin");
            button.priceText = button.price.Object.GetInChildren<Text>(includeInactive: true)!;
            button.free = AddPill(holder, "FREE", PillKind.Again, onPress, "cupSign");
            button.toEvent = AddPill(holder, "EVENT", PillKind.Earned, onPress, "pennant");
            // Fills the holder because it appears only when no pill does.
            button.guide = Paper.Text(holder, "", 42, PaperColors.Glow);
            button.guide.Rect.Fill();
            button.terms = Paper.Text(page, "", 38, PaperColors.Glow);
            // A child of the page, so it keeps its width when the holder is made narrower. It
            // begins 122 - 28 = 94 below the holder's middle, just past the holder's edge at 85.
            button.terms.Rect.Place(new(0.5f, 1), new(0, -top - 122), new(980, 56));
        });
    }

    private static Button AddPill(SceneObject holder, string word, PillKind kind, Action onPress, string? icon = null)
    {
        var pill = Paper.Pill(holder, word, kind, onPress);
        pill.Rect.Place(new(0.5f), Vector2.Zero, new(560, 166));
        if (icon == null)
            return pill;
        // White leaves the coin its own colours; other icons are inked.
        Paper.Icon(pill.Object, icon, 84, icon == "coin" ? Color.White : PaperColors.Ink).Rect.Place(new(0, 0.5f), new(124, 0), new(84));
        // The uneven insets move the middle of the word (150 - 90) / 2 = 30 to the right, to make
        // up for the icon.
        pill.Object.GetInChildren<Text>(includeInactive: true)!.Rect.Fill(150, 20, 90, 20);
        return pill;
    }
}
