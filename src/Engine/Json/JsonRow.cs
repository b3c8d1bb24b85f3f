namespace Quadrille.Engine;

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
/// <remarks>A chart has tens of thousands of them, so they are packed into eight bytes.</remarks>
internal readonly struct JsonRow
{
    private const int KindBits = 3;
    private const int KeyBit = 1 << KindBits;
    private const int LengthShift = KindBits + 1;

    private readonly uint packed;

    public JsonRow(RowKind kind, int start, int length) => (Start, packed) = (start, (uint)length << LengthShift | (uint)kind);

    private JsonRow(int start, uint packed) => (Start, this.packed) = (start, packed);

    public int Start { get; }

    public int Length => (int)(packed >> LengthShift);

    public RowKind Kind => (RowKind)(packed & (KeyBit - 1));

    public bool IsKey => (packed & KeyBit) != 0;

    public bool IsContainer => Kind >= RowKind.Array;

    public JsonRow AsKey() => new(Start, packed | KeyBit);
}
