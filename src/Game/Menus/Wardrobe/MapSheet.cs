/*
 * Builds the sheet on which a place for the next song is chosen. Open lays out the booth, the row
 * and the button and hands them to a MapSelect, then starts it with the song. The shelf gets
 * BuildCell as a delegate for making its cells, and its methods as the actions of the buttons.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>How the shelf of places looks.</summary>
public static class MapSheet
{
    private const float BoothTop = 210;
    private const float BoothHeight = 890;
    private static readonly Vector2 CellSize = new(300, 386);

    /// <param name="next">The song that will be sung there.</param>
    public static void Open(Song next, Action? onClosed = null)
    {
        var page = WardrobeSheet.Open("STAGE", onClosed);
        page.Add<MapSelect>(shelf =>
        {
            shelf.booth = BoothPaper.Build(page, BoothTop, BoothHeight, unitsAcross: 6.4f);
            shelf.booth.window.Center = new(0, 2.6f);
            shelf.booth.imgCharacterAvatar.Rect.Place(new(0.5f), new(0, 40), new(520));
            shelf.tName = BoothPaper.AddName(shelf.booth);
            shelf.buttonPreview = AddPreview(shelf);
            shelf.tDescription = WardrobeSheet.AddDescription(page, 1181);
            // The row is 386 + 54 = 440 high. Begin makes the cell 30 higher than its card, 416,
            // which leaves room for the lift of 24.
            shelf.scrollRect = WardrobeSheet.AddRow(page, 1215, CellSize.Y + 54);
            shelf.makeCell = BuildCell;
            shelf.button = WardrobeSheet.AddButton(page, 1741, shelf.OnPress);
        });
        // Comes after the parts are assigned, because the shelf uses them when a ware is selected.
        page.Need<MapSelect>().Init(next);
    }

    private static SceneObject AddPreview(MapSelect shelf)
    {
        var button = Paper.SmallPill(shelf.booth!.Object, "PREVIEW", PillKind.Again, "search", shelf.PreviewMap);
        button.Rect.Place(new(0.5f, 0), new(0, 170), button.Rect.Size);
        return button.Object;
    }

    /// <summary>The place with its singer and the song.</summary>
    private static WareCell BuildCell(SceneObject parent)
    {
        var (cell, sheet) = WareCellPaper.Begin<WareCell>(parent, CellSize);
        // Counted from the lower edge, the name takes 18 to 114, the rule 119 to 123, the label
        // 125 to 175, and the picture begins at 182.
        cell.image.Rect.Place(new(0.5f, 1), new(0, -112), new(184));
        cell.label = Paper.Text(sheet, "", 36, PaperColors.Mauve);
        cell.label.FitBox = true;
        cell.label.Rect.Place(new(0.5f, 0), new(0, 150), new(272, 50));
        WareCellPaper.AddRule(sheet).Place(new(0.5f, 0), new(0, 121), new(210, 4));
        cell.nameText = Paper.Text(sheet, "", 38, PaperColors.Ink);
        (cell.nameText.Wrap, cell.nameText.FitBox, cell.nameText.MinSize) = (true, true, 32);
        cell.nameText.Rect.Place(new(0.5f, 0), new(0, 66), new(272, 96));
        cell.gLock = WareCellPaper.AddLock(sheet, new(1, 1), new(-50, -56));
        cell.gInUse = Paper.Icon(sheet, "check", 72, PaperColors.Mauve).Object;
        // The same corner as the lock; the two are never on together, since a ware in use counts
        // as open.
        cell.gInUse.Rect.Place(new(1, 1), new(-50, -56), new(72));
        return cell;
    }
}
