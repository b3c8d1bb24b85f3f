/*
 * Adds a card with the current toy to the page of songs. AddTools builds the card, and its local
 * ShowToy fills it from the one GunsConfig that the picker shares. Picker and shop are both handed
 * ShowToy, so that a new choice can reach the card.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>All songs for the shooting range, and above them the toy at hand: another can be borrowed or bought.</summary>
public sealed class LevelSelectShottingGameScene : FreePlayScene
{
    private const float ToyHeight = 150;
    private const float Gap = 16;

    private readonly GunsConfig guns = GunsConfig.Load();

    /// <summary>
    /// Names the files of all listed toys, not just of the current one, because the picker builds
    /// every toy when it is first shown.
    /// </summary>
    public override IEnumerable<string> Needs => [.. base.Needs, "toys/sheet", .. guns.listGuns.SelectMany(static gun => ShootingArt.FilesOf(gun.gunID))];

    protected override string Title => "SHOOTING";

    protected override GameMode Mode => GameMode.FreePlayShottingGame;

    protected override float AddTools(SceneObject page, float top)
    {
        var card = Paper.Card(page, CardKind.Dark).Object;
        card.Rect.Stretch(new(0, 1), new(1, 1), 27, -top - ToyHeight, 27, top);
        var icon = card.Child("toy").Add<Image>(static image => image.KeepAspect = true);
        icon.Rect.Place(new(0, 0.5f), new(96, 0), new(120));
        var name = Paper.Text(card, "", 46, align: TextAlign.Left);
        name.FitBox = true;
        name.Rect.Place(new(0, 0.5f), new(352, 0), new(360, 70));
        var tryOut = Paper.SmallPill(card, "TRY", PillKind.Again);
        tryOut.Rect.Place(new(1, 0.5f), new(-348, 0), new(200, 108));
        tryOut.OnClick.Add(GunPickerPaper.Build(guns, ShowToy).Show);
        var shop = Paper.SmallPill(card, "SHOP", PillKind.Earned, onClick: () => WeaponSheet.Open(ShowToy));
        shop.Rect.Place(new(1, 0.5f), new(-128, 0), new(200, 108));
        ShowToy();
        return ToyHeight + Gap;

        void ShowToy()
        {
            var toy = guns.Current;
            (icon.Sprite, icon.Enabled, name.Content) = (toy.icon, toy.icon != null, toy.weaponName);
            // TRY stays while some toy with a price isn't owned. A lent one still counts, since
            // IsForTrial looks only at price and ownership.
            tryOut.Object.SetActive(guns.listGuns.Exists(guns.IsForTrial));
        }
    }
}
