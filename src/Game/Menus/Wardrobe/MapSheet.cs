using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>How the shelf of places looks.</summary>
public static class MapSheet
{
    private const float BoothTop = 210;
    private const float BoothHeight = 920;
    private static readonly Vector2 CellSize = new(300, 330);

    /// <param name="next">The song that will be sung there.</param>
    public static void Open(Song next, Action? onClosed = null)
    {
        var page = WardrobeSheet.Open("STAGE", onClosed);
        page.Add<MapSelect>(shelf =>
        {
            shelf.booth = BoothPaper.Build(page, BoothTop, BoothHeight, unitsAcross: 6.4f);
            shelf.booth.window.Center = new(0, 2.6f);
            shelf.tName = BoothPaper.AddName(shelf.booth);
            shelf.buttonPreview = AddPreview(shelf);
            shelf.scrollRect = WardrobeSheet.AddRow(page, 1216, CellSize.Y + 54);
            shelf.makeCell = BuildCell;
            shelf.button = WardrobeSheet.AddButton(page, 1741, shelf.OnPress);
        });
        page.Need<MapSelect>().Init(next);
    }

    private static SceneObject AddPreview(MapSelect shelf)
    {
        var button = Paper.SmallPill(shelf.booth!.Object, "PREVIEW", PillKind.Again, "search", shelf.PreviewMap);
        button.Rect.Place(new(0.5f, 0), new(0, 190), button.Rect.Size);
        return button.Object;
    }

    /// <summary>The face of the singer whose place it is, with the song below.</summary>
    private static WareCell BuildCell(SceneObject parent)
    {
        var (cell, sheet) = WareCellPaper.Begin<WareCell>(parent, CellSize);
        cell.image.Rect.Place(new(0.5f, 1), new(0, -88), new(124));
        cell.text = Paper.Text(sheet, "", 34, PaperColors.Ink);
        (cell.text.Wrap, cell.text.FitBox, cell.text.MinSize) = (true, true, 28);
        cell.text.Rect.Stretch(Vector2.Zero, new(1, 0), 16, 22, 16, -166);
        cell.gLock = WareCellPaper.AddLock(sheet, new(1, 1), new(-50, -56));
        cell.gInUse = Paper.Icon(sheet, "check", 72, PaperColors.Mauve).Object;
        cell.gInUse.Rect.Place(new(1, 1), new(-50, -56), new(72));
        return cell;
    }
}
