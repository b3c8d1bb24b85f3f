/*
 * Builds the sheet on which the music is chosen. Open sets up a recycling list, a description and
 * the button for a ListSongSelectController, then fills it through Init. BuildRow makes one model
 * row, and the shelf passes that model to the list whenever it needs a row.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>How the shelf of music looks.</summary>
public static class MusicSheet
{
    private const float ListTop = 206;
    private const float ListHeight = 1290;
    private static readonly Vector2 RowSize = new(1036, 256);

    public static void Open(Action? onClosed = null)
    {
        var page = WardrobeSheet.Open("MUSIC", onClosed);
        page.Add<ListSongSelectController>(shelf =>
        {
            shelf.scroller = PaperControls.List(page, 0);
            // Both anchors lie on the upper edge, so the lower inset is negative: -206 - 1290 =
            // -1496, which makes the list 1290 high.
            shelf.scroller.Rect.Stretch(new(0, 1), new(1, 1), 0, -ListTop - ListHeight, 0, ListTop);
            shelf.cellView = BuildRow();
            shelf.tDescription = WardrobeSheet.AddDescription(page, 1570);
            shelf.tDescription.Wrap = true;
            shelf.tDescription.Rect.Size = new Vector2(980, 120);
            shelf.button = WardrobeSheet.AddButton(page, 1741, shelf.OnPress);
        });
        page.Need<ListSongSelectController>().Init();
    }

    private static WareCell BuildRow() => World.Current.Scenes.BuildTemplate(static () =>
    {
        var model = new SceneObject("rows", isWidget: true);
        var (cell, sheet) = WareCellPaper.Begin<WareCell>(model, RowSize);
        // A chosen row changes its paper but doesn't rise.
        cell.lift = 0;
        cell.image.Rect.Place(new(0, 0.5f), new(140, 0), new(180));
        cell.label = Paper.Text(sheet, "", 40, PaperColors.Mauve, TextAlign.Left);
        // The texts begin at 270, clear of the icon, which ends at 140 + 90 = 230.
        cell.label.Rect.Fill(270, 146, 200, 40);
        // Insets of 126 above and below leave 256 - 252 = 4 for the line.
        WareCellPaper.AddRule(sheet).Fill(270, 126, 200, 126);
        cell.nameText = Paper.Text(sheet, "", 48, PaperColors.Ink, TextAlign.Left);
        cell.nameText.FitBox = true;
        cell.nameText.Rect.Fill(270, 40, 200, 140);
        cell.gLock = WareCellPaper.AddLock(sheet, new(1, 0.5f), new(-100, 0));
        cell.gInUse = Paper.Icon(sheet, "check", 90, PaperColors.Mauve).Object;
        cell.gInUse.Rect.Place(new(1, 0.5f), new(-100, 0), new(90));
        return model;
    }).GetInChildren<WareCell>(includeInactive: true)!;
}
