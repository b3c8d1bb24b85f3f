using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>The boosts that the player has paid for with a break. They wait until a song begins with them, and can be off meanwhile.</summary>
public static class TakenBoosts
{
    private static Dictionary<BoostType, bool> Switches => World.Current.State<State>().Switches;

    public static bool Has(BoostType type) => Switches.ContainsKey(type);

    public static bool IsOn(BoostType type) => Switches.GetValueOrDefault(type);

    public static void Add(BoostType type) => Switches[type] = true;

    public static void Switch(BoostType type) => Switches[type] = !Switches[type];

    /// <summary>The play that loads gets those that are on and that it has a use for.</summary>
    public static void JoinPlay()
    {
        var level = LevelController.ins!;
        var joining = Switches.Keys.Where(type => Switches[type] && level.HasBoost(type));
        level.Choice = level.Choice with { Boosts = [.. level.Choice.Boosts.Union(joining)] };
    }

    /// <summary>The song begins: from here on its boosts are there for it alone.</summary>
    public static void BeginSong()
    {
        foreach (var type in LevelController.ins!.Choice.Boosts)
            Switches.Remove(type);
    }

    private sealed class State
    {
        public Dictionary<BoostType, bool> Switches { get; } = [];
    }
}
