using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>The boosts that the player has paid for with a break. They wait until a song begins with them, on whatever evening, and can be off meanwhile.</summary>
public static class TakenBoosts
{
    private const int On = 1;
    private const int Off = 2;

    private static readonly BoostType[] types = Enum.GetValues<BoostType>();

    private static KeyValueStore Store => World.Current.Store;

    public static bool Has(BoostType type) => Store.GetInt(KeyOf(type)) > 0;

    public static bool IsOn(BoostType type) => Store.GetInt(KeyOf(type)) == On;

    public static void Add(BoostType type)
    {
        Store.SetInt(KeyOf(type), On);
        Store.Save();
    }

    public static void Switch(BoostType type) => Store.SetInt(KeyOf(type), IsOn(type) ? Off : On);

    /// <summary>The play that loads gets those that are on and that it has a use for. Whoever only watches keeps them.</summary>
    public static void JoinPlay()
    {
        var level = LevelController.ins!;
        if (level.isBotPlay)
            return;
        var joining = types.Where(type => IsOn(type) && level.HasBoost(type));
        level.Choice = level.Choice with { Boosts = [.. level.Choice.Boosts.Union(joining)] };
    }

    /// <summary>The song begins: from here on its boosts are there for it alone.</summary>
    public static void BeginSong()
    {
        foreach (var type in LevelController.ins!.Choice.Boosts)
            Store.SetInt(KeyOf(type), 0);
    }

    private static string KeyOf(BoostType type) => $"boost-{type}";
}
