namespace Quadrille.Engine;

public enum JsonKind : byte
{
    /// <summary>There is no such member or element.</summary>
    Absent,
    Null,
    Bool,
    Number,
    String,
    Array,
    Object,
}

/// <summary>One value of a JSON text, read as leniently as charts written by hand need it.</summary>
/// <remarks>
/// What is missing reads as 0, false, "" or an empty container. What is there but of the wrong kind fails with a
/// <see cref="FormatException"/> when it is taken as a container. A node is only a place in the parsed text, so nothing
/// is allocated until a text is asked for.
/// </remarks>
public readonly struct JsonNode
{
    private readonly JsonTree? tree;
    private readonly int row;

    internal JsonNode(JsonTree tree, int row) => (this.tree, this.row) = (tree, row);

    /// <summary>Reads a text: unquoted words are strings, "//" starts a comment, closing brackets may be missing.</summary>
    /// <exception cref="FormatException">More brackets close than open, a quote stays open, or the text nests too deeply.</exception>
    public static JsonNode Parse(string text) => new JsonParser(text).Parse();

    public JsonKind Kind => tree?.KindOf(row) ?? JsonKind.Absent;

    public bool Exists => tree != null;

    /// <summary>Number of elements or members; 0 for everything that has none.</summary>
    public int Count => tree?.CountOf(row) ?? 0;

    /// <summary>Name of this member of an object; empty for all other nodes.</summary>
    public string Key => tree?.KeyOf(row) ?? "";

    /// <summary>This node, which must be an array or absent.</summary>
    public JsonNode AsArray => Need(JsonKind.Array);

    /// <summary>This node, which must be an object or absent.</summary>
    public JsonNode AsObject => Need(JsonKind.Object);

    /// <summary>The number, cut to a whole one; 0 for everything that is no number.</summary>
    public int AsInt => (int)AsDouble;

    public float AsFloat => (float)AsDouble is var number && float.IsFinite(number) ? number : 0;

    /// <summary>The number, quoted or not; 0 for everything that is no number.</summary>
    public double AsDouble => tree != null && JsonNumber.TryRead(tree.TextOf(row), out var number) ? number : 0;

    /// <summary>True for every number, 0 included, and for every text but "" and "false".</summary>
    public bool AsBool => Kind switch
    {
        JsonKind.Absent or JsonKind.Null or JsonKind.Array or JsonKind.Object => false,
        JsonKind.Number => true,
        _ => tree!.TextOf(row) is { IsEmpty: false } text && !text.Equals("false", StringComparison.OrdinalIgnoreCase),
    };

    /// <summary>The text of a value as it stands there; empty for containers, null and what is absent.</summary>
    public string AsString => Kind is JsonKind.Absent or JsonKind.Null ? "" : tree!.TextOf(row).ToString();

    /// <summary>A member of an object by its name.</summary>
    public JsonNode this[string key] => AsObject.tree?.Member(row, key) ?? default;

    /// <summary>An element of an array, or a member of an object, by its position.</summary>
    public JsonNode this[int position]
    {
        get
        {
            if (Kind is not (JsonKind.Absent or JsonKind.Array or JsonKind.Object))
                Need(JsonKind.Array);
            return (uint)position < (uint)Count ? new JsonNode(tree!, tree!.ChildRow(row, position)) : default;
        }
    }

    public Enumerator GetEnumerator() => new(this);

    /// <summary>The whole value as JSON without blanks.</summary>
    public override string ToString() => tree == null ? "" : new JsonWriter(tree).Write(row);

    private JsonNode Need(JsonKind kind) => tree == null || Kind == kind
        ? this
        : throw new FormatException($"JSON: {(Key == "" ? "a value" : $"\"{Key}\"")} is of the kind {Kind}, not {kind}.");

    /// <summary>Walks through the elements or members in their order.</summary>
    public struct Enumerator
    {
        private readonly JsonTree? tree;
        private readonly int step;
        private int row;
        private int left;

        internal Enumerator(JsonNode container)
        {
            left = container.Count;
            if (left == 0)
                return;
            tree = container.tree!;
            step = tree.KindOf(container.row) == JsonKind.Object ? 2 : 1;
            row = tree.ChildRow(container.row, 0) - step;
        }

        public readonly JsonNode Current => new(tree!, row);

        public bool MoveNext()
        {
            row += step;
            return left-- > 0;
        }
    }
}
