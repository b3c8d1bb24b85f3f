/*
 * Lays out the shop page from top to bottom, with the booth, the name, the description, the row of
 * toys and the button, and hands these parts to a WeaponSelect that runs them.
 */
using System.Numerics;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>How the toy shop looks.</summary>
internal static class WeaponSheet
{
    private const float BoothTop = 250;
    private const float BoothHeight = 860;
    private const float UnitsAcross = 5.4f;

    public static void Open(Action onClosed)
    {
        var page = WardrobeSheet.Open("TOY SHOP", onClosed);
        var shelf = page.Add<WeaponSelect>();
        shelf.booth = BoothPaper.Build(page, BoothTop, BoothHeight, UnitsAcross);
        BoothPaper.AddDrapes(shelf.booth);
        FairNight.Paint(shelf.booth.window.Inside);
        shelf.booth.window.Center = new Vector2(0, 2.1f);
        MenuBackdrop.AddShade(0.45f, shelf.booth.window.Inside).Order = -1;
        shelf.tName = BoothPaper.AddName(shelf.booth);
        shelf.tDescription = WardrobeSheet.AddDescription(page, 1200);
        shelf.scrollRect = WardrobeSheet.AddRow(page, 1256, 330);
        shelf.makeCell = WareCellPaper.Build;
        shelf.button = WardrobeSheet.AddButton(page, 1735, shelf.OnPress);
        // Comes last, because Open fills the shelf, and for an empty list writes to tDescription,
        // which must be set by then.
        shelf.Open(GunsConfig.Load());
    }
}
