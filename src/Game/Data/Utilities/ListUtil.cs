using Quadrille.Engine;

namespace Quadrille.Game.Data.Utilities;

/// <summary>Random choices over lists.</summary>
/// <remarks>Who passes no random source draws from the game's own.</remarks>
public static class ListUtil
{
    public static void Shuffle<T>(IList<T> list, Random? random = null)
    {
        random ??= World.Current.Random;
        for (var left = list.Count; left > 1; left--)
        {
            var chosen = random.Next(left);
            (list[left - 1], list[chosen]) = (list[chosen], list[left - 1]);
        }
    }

    /// <summary>At most <paramref name="count"/> items in random order; the source stays as it is.</summary>
    public static List<T> TakeRandom<T>(IEnumerable<T> items, int count, Random? random = null)
    {
        var copy = new List<T>(items);
        Shuffle(copy, random);
        return copy.GetRange(0, Math.Min(count, copy.Count));
    }

    public static T PickRandom<T>(IEnumerable<T> items, Random? random = null) =>
        items.ElementAt((random ?? World.Current.Random).Next(items.Count()));
}
