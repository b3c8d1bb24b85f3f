using System.Buffers;

namespace Quadrille.Engine;

/// <summary>A parsed text: one row for each value, the children of a container side by side.</summary>
/// <remarks>The members of an object take two rows each, the key before its value.</remarks>
internal sealed class JsonTree(string text)
{
    private readonly List<string> decoded = [];
    private JsonRow[] rows = ArrayPool<JsonRow>.Shared.Rent((text.Length / 4) + 4);
    private int rowCount;

    /// <summary>Takes over the children of a finished container and gives the row that stands for it.</summary>
    public JsonRow Close(RowKind kind, ReadOnlySpan<JsonRow> children)
    {
        var first = rowCount;
        if (first + children.Length > rows.Length)
            Grow(first + children.Length);
        children.CopyTo(rows.AsSpan(first));
        rowCount += children.Length;
        return new JsonRow(kind, first, kind == RowKind.Object ? children.Length / 2 : children.Length);
    }

    /// <summary>Keeps a string that reads otherwise than it stands in the source.</summary>
    public JsonRow Decode(string value)
    {
        decoded.Add(value);
        return new JsonRow(RowKind.DecodedString, decoded.Count - 1, value.Length);
    }

    /// <summary>Ends the building: from here on the tree holds as much as it needs.</summary>
    public JsonNode Finish(JsonRow root)
    {
        var place = Close(RowKind.Array, [root]).Start;
        var lent = rows;
        rows = GC.AllocateUninitializedArray<JsonRow>(rowCount);
        lent.AsSpan(0, rowCount).CopyTo(rows);
        ArrayPool<JsonRow>.Shared.Return(lent);
        return new JsonNode(this, place);
    }

    public JsonKind KindOf(int row) => rows[row].Kind switch
    {
        RowKind.Array => JsonKind.Array,
        RowKind.Object => JsonKind.Object,
        RowKind.Word => KindOfWord(TextOf(row)),
        _ => JsonKind.String,
    };

    public int CountOf(int row) => rows[row].IsContainer ? rows[row].Length : 0;

    public int ChildRow(int row, int position) =>
        rows[row].Start + (rows[row].Kind == RowKind.Object ? (position * 2) + 1 : position);

    public string KeyOf(int row) => row > 0 && rows[row - 1].IsKey ? TextOf(row - 1).ToString() : "";

    public ReadOnlySpan<char> TextOf(int row) => TextOf(rows[row]);

    public ReadOnlySpan<char> TextOf(JsonRow row) => row.Kind switch
    {
        RowKind.Word or RowKind.String => text.AsSpan(row.Start, row.Length),
        RowKind.DecodedString => decoded[row.Start],
        _ => default,
    };

    public JsonNode Member(int row, string key)
    {
        for (int at = rows[row].Start, end = at + (rows[row].Length * 2); at < end; at += 2)
        {
            if (rows[at].Length == key.Length && TextOf(at).SequenceEqual(key))
                return new JsonNode(this, at + 1);
        }
        return default;
    }

    private void Grow(int needed)
    {
        var larger = ArrayPool<JsonRow>.Shared.Rent(Math.Max(needed, rows.Length * 2));
        rows.AsSpan(0, rowCount).CopyTo(larger);
        ArrayPool<JsonRow>.Shared.Return(rows);
        rows = larger;
    }

    private static JsonKind KindOfWord(ReadOnlySpan<char> word) => word switch
    {
        "null" => JsonKind.Null,
        "true" or "false" => JsonKind.Bool,
        _ => JsonNumber.TryRead(word, out _) ? JsonKind.Number : JsonKind.String,
    };
}
