/*
 * Builds the sheet on which a note skin is chosen and tinted. Open paints the lanes into the
 * booth, lays out the sliders, the row and the button for a ListNoteSelect, and then fills it
 * through Init. AddColors makes the picker's three sliders, and BuildStrip is handed over as the
 * maker of cells.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>How the shelf of note skins looks.</summary>
public static class NoteSheet
{
    private const float BoothTop = 210;
    private const float BoothHeight = 590;
    private const float UnitsAcross = 6.4f;
    private const float ColorsTop = 846;

    /// <summary>
    /// The badge is 84 high with its middle 10 above the card's lower edge, so it hangs 10 - 42 =
    /// -32 below; 40 holds that.
    /// </summary>
    private const float BadgeRoom = 40;

    private static readonly Vector2 StripSize = new(154, 498);

    public static void Open(Action? onClosed = null)
    {
        var page = WardrobeSheet.Open("NOTES", onClosed);
        page.Add<ListNoteSelect>(shelf =>
        {
            shelf.booth = BoothPaper.Build(page, BoothTop, BoothHeight, UnitsAcross);
            shelf.booth.window.Center = new(0, 0.82f);
            NotePreview.PaintLanes(shelf.booth.window.Inside);
            shelf.tName = BoothPaper.AddName(shelf.booth);
            // Its middle is at 976, within the colour card's span of 846 to 1114. They share the
            // place because OnSelected shows one or the other.
            shelf.tDescription = WardrobeSheet.AddDescription(page, ColorsTop + 130);
            shelf.colorPicker = AddColors(page);
            shelf.scrollRect = WardrobeSheet.AddRow(page, 1126, StripSize.Y + BadgeRoom + 54);
            shelf.makeCell = BuildStrip;
            shelf.button = WardrobeSheet.AddButton(page, 1806, shelf.OnPress);
        });
        page.Need<ListNoteSelect>().Init();
    }

    private static ColorPicker AddColors(SceneObject page)
    {
        var card = Paper.Card(page, CardKind.Dark).Object;
        // Place sets the middle, so half the height, 134, is added to bring the upper edge to
        // ColorsTop.
        card.Rect.Place(new(0.5f, 1), new(0, -ColorsTop - 134), new(1036, 268));
        return card.Add<ColorPicker>(picker =>
        {
            picker.rSlider = AddColor(card, "Red", 0, Color.Parse("#F0425F"));
            picker.gSlider = AddColor(card, "Green", 1, Color.Parse("#3FC95F"));
            picker.bSlider = AddColor(card, "Blue", 2, Color.Parse("#5B8CFF"));
        });
    }

    private static Slider AddColor(SceneObject card, string name, int row, Color color)
    {
        // Rows 0, 1 and 2 lie at -56, -134 and -212 in the card of 268.
        var y = -56 - 78 * row;
        Paper.Text(card, name, 42, align: TextAlign.Left).Rect.Place(new(0, 1), new(150, y), new(200, 60));
        var slider = PaperControls.Slider(card);
        slider.Rect.Place(new(1, 1), new(-410, y), new(760, 100));
        slider.Fill!.Object.Need<RoundBox>().Color = color;
        return slider;
    }

    /// <summary>All four notes of a skin below each other, with its state on the lower edge.</summary>
    private static WareCell BuildStrip(SceneObject parent)
    {
        var (cell, sheet) = WareCellPaper.Begin<NoteCell>(parent, StripSize, BadgeRoom);
        cell.heads = [.. Enumerable.Range(0, 4).Select(lane =>
        {
            var head = sheet.Child("head").Add<Image>(static image => image.KeepAspect = true);
            // The middles are 74, 188, 302 and 416 below the upper edge, so the last head ends at
            // 470 of 498.
            head.Rect.Place(new(0.5f, 1), new(0, -74 - 114 * lane), new(108));
            return head;
        })];
        // Seen only for a skin without notes; NoteCell turns it off otherwise.
        cell.image.Rect.Place(new(0.5f), Vector2.Zero, new(120));
        cell.gLock = WareCellPaper.AddBadge(sheet, "lock", PaperColors.Grey);
        cell.gInUse = WareCellPaper.AddBadge(sheet, "check", PaperColors.Amber);
        // A ware that costs a break has both its lock and its cup switched on, and both badges
        // share one place. Keep the cup added after the lock, so that it lies on top.
        cell.gFree = WareCellPaper.AddBadge(sheet, "cupSign", PaperColors.Teal);
        return cell;
    }
}
