using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>All toys of the range, in the order of picker and shop.</summary>
public sealed class GunsConfig
{
    private const string OwnKey = "InUseWeapon";
    private const string UnlockKey = "UnlockWeapon";

    public List<WeaponProperty> listGuns = [];

    /// <summary>What the next play is shot with: a toy of the player's own, or one that is lent.</summary>
    /// <remarks>A lent toy goes back when the game is closed. Then the player's own one is in hand again, or else the one that everybody has.</remarks>
    public WeaponProperty Current =>
        GetUsable(PlayerProgressPrefs.currentGunId) ?? GetUsable(World.Current.Store.GetString(OwnKey))
        ?? GetGunByID(GameConstants.defaultGunId) ?? new WeaponProperty { gunID = GameConstants.defaultGunId };

    public static GunsConfig Load() => World.Current.Content.GetRecord<GunsConfig>("toys/toys") ?? new GunsConfig();

    /// <summary>None when there is no toy of this id.</summary>
    public WeaponProperty? GetGunByID(string id) => listGuns.Find(gun => gun.gunID == id);

    public bool IsOwned(string id) => GetGunByID(id) is { isDefault: true } || World.Current.Store.GetInt(UnlockKey + id) != 0;

    /// <summary>It is lent for a break. What the shop gives for one isn't.</summary>
    public bool IsForTrial(WeaponProperty gun) => gun.coin > 0 && !IsOwned(gun.gunID);

    public static void Own(string id) => World.Current.Store.SetInt(UnlockKey + id, 1);

    /// <summary>A break has paid for it, until the game is closed.</summary>
    public static bool IsLent(string id) => PlayerProgressPrefs.lentGunIds.Contains(id);

    /// <summary>Lends a toy and takes it into the next plays.</summary>
    public static void Borrow(string id)
    {
        PlayerProgressPrefs.lentGunIds.Add(id);
        PlayerProgressPrefs.currentGunId = id;
    }

    /// <summary>Takes a toy of the player's own, or a lent one, into the next plays.</summary>
    public void Use(string id)
    {
        PlayerProgressPrefs.currentGunId = id;
        if (!IsOwned(id))
            return;
        PlayerProgressPrefs.SetCurrentGunId(id);
        World.Current.Store.SetString(OwnKey, id);
    }

    private WeaponProperty? GetUsable(string id) => IsOwned(id) || IsLent(id) ? GetGunByID(id) : null;
}
