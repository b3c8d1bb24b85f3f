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
    public override string InUse
    {
        get => guns.Current.gunID;
        protected set => GunsConfig.Use(value);
    }

    protected override string ReportName => "Weapon";

    public override bool IsUnlocked(Ware ware) => World.Store.GetInt(KeyOf(ware.Id)) != 0;

    public void Open(GunsConfig shelf)
    {
        guns = shelf;
        foreach (var gun in guns.listGuns.Where(static gun => gun.isDefault))
            World.Store.SetInt(KeyOf(gun.gunID), 1);
        Fill(guns.listGuns.Select(static gun => new Ware(gun.gunID, gun.icon) { Name = gun.weaponName, Description = gun.description, Coin = gun.coin }));
        if (guns.listGuns.Count == 0)
            tDescription?.Content = "All toys are out at the range.";
    }

    protected override void Unlock(Ware ware) => World.Store.SetInt(KeyOf(ware.Id), 1);

    protected override IEnumerator LoadPreview(Ware ware, SceneObject holder)
    {
        var files = World.Content.LoadAhead(ShootingArt.FilesOf(ware.Id));
        while (!files.IsDone)
            yield return null;
        ToyStand.Build(holder, guns.GetGunByID(ware.Id)!, Height);
    }

    private static string KeyOf(string id) => "UnlockWeapon" + id;
}
