namespace Quadrille.Engine;

/// <summary>Leaves each key of an object once: in the place of its first member, with the value of its last.</summary>
internal static class JsonMembers
{
    /// <summary>Up to here it is quicker to compare each key with those before it than to make a table.</summary>
    private const int FewRows = 32;

    /// <param name="tree">Where the keys' texts stand.</param>
    /// <param name="members">Key and value in turn; rewritten in place.</param>
    public static Span<JsonRow> DropRepeated(JsonTree tree, Span<JsonRow> members)
    {
        var seen = members.Length > FewRows ? new Dictionary<string, int>() : null;
        var kept = 0;
        for (var at = 0; at < members.Length; at += 2)
        {
            var place = seen == null ? Find(tree, members[..kept], members[at]) : Find(tree, seen, members[at], kept);
            members[place] = members[at];
            members[place + 1] = members[at + 1];
            kept = Math.Max(kept, place + 2);
        }
        return members[..kept];
    }

    private static int Find(JsonTree tree, Span<JsonRow> kept, JsonRow key)
    {
        var name = tree.TextOf(key);
        for (var at = 0; at < kept.Length; at += 2)
        {
            if (kept[at].Length == key.Length && tree.TextOf(kept[at]).SequenceEqual(name))
                return at;
        }
        return kept.Length;
    }

    private static int Find(JsonTree tree, Dictionary<string, int> seen, JsonRow key, int next)
    {
        var name = tree.TextOf(key).ToString();
        seen.TryAdd(name, next);
        return seen[name];
    }
}
