/*
 * Runs the toy picker over the list in GunsConfig. Show builds the toys on first use and opens at
 * the current one; Step moves currentIndex, and ShowGun makes that toy alone visible. Refresh then
 * derives button and texts from ownership, loan and price. SelectGun takes a toy at once or goes
 * through a break first, and either way ends in Refresh.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>Lends toys for a break, and hands out the player's own ones: one is seen at a time, and the player leafs through them.</summary>
public sealed class SelectGunController : Component
{
    private readonly BreakOffer breakOffer = new();
    /// <summary>
    /// Runs parallel to gunsConfig.listGuns: currentIndex serves both, so order and length must
    /// match.
    /// </summary>
    private readonly List<SceneObject> listGuns = [];
    private int currentIndex;

    public GunsConfig gunsConfig = null!;

    /// <summary>Everything that is shown and hidden, and where the toys stand in it.</summary>
    public SceneObject panel = null!;
    public SceneObject container = null!;
    public SceneObject btnSelectGun = null!;
    public Text selectText = null!;
    public SceneObject breakSign = null!;
    public Text nameText = null!;
    public Text guideText = null!;

    /// <summary>Called when the panel is closed.</summary>
    public Action onHide = static () => { };

    private WeaponProperty? Shown => currentIndex < gunsConfig.listGuns.Count ? gunsConfig.listGuns[currentIndex] : null;

    public void Show()
    {
        panel.SetActive(true);
        if (listGuns.Count == 0)
            LoadGuns();
        // IndexOf gives −1 when the current toy is a fallback outside the list; Max turns that
        // into the first toy.
        ShowGun(Math.Max(0, gunsConfig.listGuns.IndexOf(gunsConfig.Current)));
    }

    public void Hide()
    {
        panel.SetActive(false);
        onHide();
    }

    public void NextGun() => Step(1);

    public void PrevGun() => Step(-1);

    public void SelectGun()
    {
        if (Shown is not { } gun)
            return;
        if (gunsConfig.IsOwned(gun.gunID) || GunsConfig.IsLent(gun.gunID))
        {
            gunsConfig.Use(gun.gunID);
            Refresh();
        }
        else if (gunsConfig.IsForTrial(gun))
        {
            breakOffer.Make(() => ApplySelectedGun(gun));
        }
    }

    private void LoadGuns()
    {
        foreach (var gun in gunsConfig.listGuns)
            listGuns.Add(ToyStand.Build(container, gun).Object.Parent!.Parent!);
    }

    private void Step(int way)
    {
        // Adding the count keeps the remainder from going negative: with 5 toys, back from 0 is (0
        // − 1 + 5) % 5 = 4. An empty list would divide by zero, hence the check.
        if (listGuns.Count > 0)
            ShowGun((currentIndex + way + listGuns.Count) % listGuns.Count);
    }

    private void ShowGun(int index)
    {
        currentIndex = index;
        for (var i = 0; i < listGuns.Count; i++)
            listGuns[i].SetActive(i == index);
        nameText.Content = Shown?.weaponName ?? "";
        Refresh();
    }

    private void Refresh()
    {
        if (Shown is not { } gun)
        {
            btnSelectGun.SetActive(false);
            guideText.Content = "";
            return;
        }
        var (isCurrent, isOwned, isLent) = (gun == gunsConfig.Current, gunsConfig.IsOwned(gun.gunID), GunsConfig.IsLent(gun.gunID));
        var isHere = isOwned || isLent;
        // Hidden for the toy in hand, and for one that is neither here nor priced, as SelectGun
        // would do nothing with it.
        btnSelectGun.SetActive(!isCurrent && (isHere || gun.coin > 0));
        selectText.Content = isHere ? "USE" : "TRY";
        breakSign.SetActive(!isHere);
        // The first match wins, so the order counts: a toy both owned and lent is called owned,
        // and a lent one with a price reaches its loan text before the offer of a break.
        guideText.Content = (isCurrent, isOwned, isLent) switch
        {
            (true, true, _) => "In your hands.",
            (true, _, _) => "In your hands until you close the game.",
            (_, true, _) => "This one is yours.",
            (_, _, true) => "Yours until you close the game.",
            _ when gun.coin > 0 => "After a short break it is yours until you close the game.",
            _ => "SHOP gives it for a short break, for good.",
        };
    }

    /// <summary>The toy for which the break was taken, whatever is shown by the time that it ends.</summary>
    private void ApplySelectedGun(WeaponProperty gun)
    {
        // Borrow also makes the toy current. Refresh follows even if the player has leafed on,
        // because the toy now shown may have just ceased to be the current one.
        GunsConfig.Borrow(gun.gunID);
        Refresh();
    }
}
