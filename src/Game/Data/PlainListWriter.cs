/*
 * Builds the bytes in memory: both public overloads pass their own list body to the private Write,
 * which puts the header before it and the end mark after it. Order and width of each write are the
 * format, so kinds are cast to byte while ids and counts go out as four-byte ints. Two floats take
 * 17 + 9 + 1 + 8 + 1 = 36 bytes.
 */
namespace Quadrille.Game.Data;

/// <summary>Writes a list of plain values in the .NET Remoting binary format.</summary>
internal static class PlainListWriter
{
    private const int ListId = 1;

    private enum RecordKind : byte
    {
        Header = 0,
        Text = 6,
        End = 11,
        Numbers = 15,
        Texts = 17,
    }

    private enum NumberKind : byte
    {
        Float = 11,
    }

    public static byte[] Write(IReadOnlyList<string> texts) => Write(output =>
    {
        WriteListStart(output, RecordKind.Texts, texts.Count);
        for (var i = 0; i < texts.Count; i++)
        {
            output.Write((byte)RecordKind.Text);
            // The list itself has id 1, so the texts get 2, 3 and so on, equal texts too.
            output.Write(ListId + 1 + i);
            output.Write(texts[i]);
        }
    });

    public static byte[] Write(IReadOnlyList<float> numbers) => Write(output =>
    {
        WriteListStart(output, RecordKind.Numbers, numbers.Count);
        output.Write((byte)NumberKind.Float);
        foreach (var number in numbers)
            output.Write(number);
    });

    private static byte[] Write(Action<BinaryWriter> writeList)
    {
        using var stream = new MemoryStream();
        using var output = new BinaryWriter(stream);
        output.Write((byte)RecordKind.Header);
        output.Write(ListId);
        // No header object, version 1.0.
        output.Write(-1);
        output.Write(1);
        output.Write(0);
        writeList(output);
        output.Write((byte)RecordKind.End);
        // BinaryWriter hands its bytes straight to the stream, so no flush is needed first.
        return stream.ToArray();
    }

    private static void WriteListStart(BinaryWriter output, RecordKind kind, int count)
    {
        output.Write((byte)kind);
        output.Write(ListId);
        output.Write(count);
    }
}
