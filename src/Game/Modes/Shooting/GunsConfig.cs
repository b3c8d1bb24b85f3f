using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>All toys of the range, in the order of picker and shop.</summary>
public sealed class GunsConfig
{
    private const string OwnKey = "InUseWeapon";
    private const string UnlockKey = "UnlockWeapon";

    public List<WeaponProperty> listGuns = [];

    /// <summary>What the next play is shot with: a toy of the player's own, or a borrowed one.</summary>
    /// <remarks>When a borrowed toy is no longer there, the player's own one is; then the one that everybody has.</remarks>
    public WeaponProperty Current =>
        GetGunByID(PlayerProgressPrefs.currentGunId) ?? GetGunByID(World.Current.Store.GetString(OwnKey))
        ?? GetGunByID(GameConstants.defaultGunId) ?? new WeaponProperty { gunID = GameConstants.defaultGunId };

    public static GunsConfig Load() => World.Current.Content.GetRecord<GunsConfig>("toys/toys") ?? new GunsConfig();

    /// <summary>None when there is no toy of this id.</summary>
    public WeaponProperty? GetGunByID(string id) => listGuns.Find(gun => gun.gunID == id);

    public bool IsOwned(string id) => GetGunByID(id) is { isDefault: true } || World.Current.Store.GetInt(UnlockKey + id) != 0;

    public static void Own(string id) => World.Current.Store.SetInt(UnlockKey + id, 1);

    /// <summary>Takes a toy into the next plays for which the player has paid no price.</summary>
    public static void Borrow(string id)
    {
        PlayerProgressPrefs.currentGunId = id;
        PlayerProgressPrefs.SetCurrentGunId(id);
    }

    /// <summary>Takes a toy of the player's own into the next plays.</summary>
    public static void Use(string id)
    {
        Borrow(id);
        World.Current.Store.SetString(OwnKey, id);
    }
}
