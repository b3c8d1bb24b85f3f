using Quadrille.Engine;

namespace Quadrille.Game.Data;

/// <summary>By what the game's services know this player: there is no account and no login.</summary>
public static class Device
{
    /// <summary>Name of the game for its services.</summary>
    public const string PackageId = "quadrille.desktop";

    private const string Key = "device-id";

    /// <summary>Made at random once for each installation: others see it on the boards, so it says nothing about the machine.</summary>
    public static string Id
    {
        get
        {
            var store = World.Current.Store;
            if (!store.Has(Key))
                store.SetString(Key, Guid.NewGuid().ToString());
            return store.GetString(Key)!;
        }
    }
}
