using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>The shelf of toys. What is put in use here is what the next play is shot with.</summary>
public sealed class WeaponSelect : WareSelect
{
    /// <summary>Of the toy in the booth: a little over its floor.</summary>
    private const float Height = 1.35f;

    private GunsConfig guns = null!;

    /// <summary>A borrowed toy too: then all that the player owns can be put in use again.</summary>
    public override string InUse => guns.Current.gunID;

    protected override string ReportName => "Weapon";

    public override bool IsUnlocked(Ware ware) => guns.IsOwned(ware.Id);

    public void Open(GunsConfig shelf)
    {
        guns = shelf;
        // What is free today stays the player's, should it cost something later.
        foreach (var gun in guns.listGuns.Where(static gun => gun.isDefault))
            GunsConfig.Own(gun.gunID);
        Fill(guns.listGuns.Select(static gun => new Ware(gun.gunID, gun.icon) { Name = gun.weaponName, Description = gun.description, Coin = gun.coin }));
        if (guns.listGuns.Count == 0)
            tDescription?.Content = "All toys are out at the range.";
    }

    protected override void Unlock(Ware ware) => GunsConfig.Own(ware.Id);

    protected override void PutInUse(Ware ware) => guns.Use(ware.Id);

    protected override IEnumerator LoadPreview(Ware ware, SceneObject holder)
    {
        var files = World.Content.LoadAhead(ShootingArt.FilesOf(ware.Id));
        while (!files.IsDone)
            yield return null;
        ToyStand.Build(holder, guns.GetGunByID(ware.Id)!, Height);
    }
}
