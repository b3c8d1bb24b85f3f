namespace Quadrille.Engine;

/// <summary>A parsed text: one row for each value, the children of a container side by side.</summary>
/// <remarks>The members of an object take two rows each, the key before its value.</remarks>
internal sealed class JsonTree(string text)
{
    private readonly List<string> decoded = [];
    private JsonRow[] rows = new JsonRow[(text.Length / 3) + 4];
    private int rowCount;

    /// <summary>Takes over the children of a finished container and gives the row that stands for it.</summary>
    public JsonRow Close(RowKind kind, ReadOnlySpan<JsonRow> children)
    {
        var first = rowCount;
        if (first + children.Length > rows.Length)
            Array.Resize(ref rows, Math.Max(first + children.Length, rows.Length * 2));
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

    public JsonNode Finish(JsonRow root) => new(this, Close(RowKind.Array, [root]).Start);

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
            if (TextOf(at).SequenceEqual(key))
                return new JsonNode(this, at + 1);
        }
        return default;
    }

    private static JsonKind KindOfWord(ReadOnlySpan<char> word) => word switch
    {
        "null" => JsonKind.Null,
        "true" or "false" => JsonKind.Bool,
        _ => JsonNumber.TryRead(word, out _) ? JsonKind.Number : JsonKind.String,
    };
}

internal enum RowKind : byte
{
    /// <summary>Unquoted: a number, true, false, null or a bare string. It is looked at when somebody asks.</summary>
    Word,
    String,
    DecodedString,
    Array,
    Object,
}

/// <summary>Where a value stands: a text's place in the source, or a container's first child and number of children.</summary>
internal readonly record struct JsonRow(RowKind Kind, int Start, int Length)
{
    public bool IsKey { get; init; }

    public bool IsContainer => Kind >= RowKind.Array;
}
