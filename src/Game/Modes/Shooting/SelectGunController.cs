using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>Lends any toy for a break, and hands out the player's own ones: one is seen at a time, and the player leafs through them.</summary>
public sealed class SelectGunController : Component
{
    private readonly BreakOffer breakOffer = new();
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
        if (gunsConfig.IsOwned(gun.gunID))
        {
            GunsConfig.Use(gun.gunID);
            Refresh();
            return;
        }
        breakOffer.Make(() => ApplySelectedGun(gun));
    }

    private void LoadGuns()
    {
        foreach (var gun in gunsConfig.listGuns)
            listGuns.Add(ToyStand.Build(container, gun).Object.Parent!.Parent!);
    }

    private void Step(int way)
    {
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
        var isCurrent = Shown == gunsConfig.Current;
        var isOwned = Shown is { } gun && gunsConfig.IsOwned(gun.gunID);
        btnSelectGun.SetActive(Shown != null && !isCurrent);
        selectText.Content = isOwned ? "USE" : "TRY";
        breakSign.SetActive(!isOwned);
        guideText.Content = Shown == null ? ""
            : isCurrent ? "You are selected this gun!"
            : isOwned ? "This one is yours."
            : "Watch an ads to try this gun!";
    }

    /// <summary>The toy for which the break was taken, whatever is shown by the time that it ends.</summary>
    private void ApplySelectedGun(WeaponProperty gun)
    {
        GunsConfig.Borrow(gun.gunID);
        Refresh();
    }
}
