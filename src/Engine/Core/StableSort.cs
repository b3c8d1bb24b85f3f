namespace Quadrille.Engine;

/// <summary>Sorts a list that is nearly in order already, and keeps equals as they stand.</summary>
internal static class StableSort
{
    /// <param name="isBehind">True when the first belongs after the second.</param>
    public static void Settle<T>(this List<T> list, Func<T, T, bool> isBehind)
    {
        for (var i = 1; i < list.Count; i++)
        {
            var moving = list[i];
            var at = i;
            for (; at > 0 && isBehind(list[at - 1], moving); at--)
                list[at] = list[at - 1];
            list[at] = moving;
        }
    }
}
