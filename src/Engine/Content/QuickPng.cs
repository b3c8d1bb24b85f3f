using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quadrille.Engine;

/// <summary>Decodes the kind of PNG that the game's own pictures are, many times faster than the library that knows all kinds.</summary>
internal static class QuickPng
{
    private const int SignatureLength = 8;
    private const int HeaderEnd = 33;

    /// <summary>Bytes around what a piece holds: its length and name before, a checksum behind.</summary>
    private const int PieceFrame = 12;

    public static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A];

    /// <summary>Eight bits a channel, with alpha, rows from top to bottom.</summary>
    private static ReadOnlySpan<byte> KnownKind => [8, 6, 0, 0, 0];

    /// <returns>Straight RGBA; none for other kinds of PNG.</returns>
    public static byte[]? TryDecode(byte[] file)
    {
        if (file.Length < HeaderEnd || !file.AsSpan(24, 5).SequenceEqual(KnownKind))
            return null;
        var width = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(16));
        var height = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(20));
        using var rows = new ZLibStream(new MemoryStream(JoinData(file)), CompressionMode.Decompress);
        var pixels = new byte[width * height * 4];
        var above = new uint[width].AsSpan();
        for (var y = 0; y < height; y++)
        {
            var filter = rows.ReadByte();
            var bytes = pixels.AsSpan(y * width * 4, width * 4);
            rows.ReadExactly(bytes);
            var row = MemoryMarshal.Cast<byte, uint>(bytes);
            Restore(filter, row, above);
            above = row;
        }
        return pixels;
    }

    /// <summary>The compressed rows, which may stand in several pieces.</summary>
    public static byte[] JoinData(byte[] file)
    {
        var data = new MemoryStream(file.Length);
        foreach (var (isData, at, length) in WalkPieces(new MemoryStream(file)))
        {
            if (isData)
                data.Write(file, at, length);
        }
        return data.ToArray();
    }

    /// <summary>Throws when a PNG is cut off, or names a length that leads out of it: other decoders would follow it back and go in circles. Other kinds pass.</summary>
    /// <param name="file">Stands at its start, then and afterwards.</param>
    public static void CheckPieces(Stream file)
    {
        Span<byte> start = stackalloc byte[SignatureLength];
        if (file.ReadAtLeast(start, SignatureLength, throwOnEndOfStream: false) == SignatureLength && start.SequenceEqual(Signature))
        {
            foreach (var _ in WalkPieces(file))
            {
                // Walking is the check.
            }
        }
        file.Position = 0;
    }

    private static IEnumerable<(bool IsData, int At, int Length)> WalkPieces(Stream file)
    {
        var head = new byte[8];
        for (long at = SignatureLength; !head.AsSpan(4).SequenceEqual("IEND"u8);)
        {
            file.Position = at;
            var isWhole = file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) == head.Length;
            var length = BinaryPrimitives.ReadUInt32BigEndian(head);
            if (!isWhole || at + PieceFrame + length > file.Length)
                throw new InvalidDataException("it is cut off");
            yield return (head.AsSpan(4).SequenceEqual("IDAT"u8), (int)at + head.Length, (int)length);
            at += PieceFrame + length;
        }
    }

    /// <summary>Turns the differences to the neighbours, as which a row is stored, back into its pixels.</summary>
    /// <remarks>It runs for millions of pixels right at the start, before the runtime would think of optimising it.</remarks>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Restore(int filter, Span<uint> row, ReadOnlySpan<uint> above)
    {
        var (left, corner) = (0u, 0u);
        for (var x = 0; x < row.Length; x++)
        {
            var guess = filter switch
            {
                0 => 0u,
                1 => left,
                2 => above[x],
                3 => Mean(left, above[x]),
                4 => Nearest(left, above[x], corner),
                _ => throw new InvalidDataException("a row is stored in an unknown way"),
            };
            corner = above[x];
            row[x] = left = Add(row[x], guess);
        }
    }

    /// <summary>Adds the four channels, each for itself.</summary>
    private static uint Add(uint one, uint other) => (one & 0x7F7F7F7F) + (other & 0x7F7F7F7F) ^ (one ^ other) & 0x80808080;

    private static uint Mean(uint one, uint other) => (one & other) + ((one ^ other) >> 1 & 0x7F7F7F7F);

    /// <summary>For each channel the neighbour that is nearest to left + above − corner.</summary>
    private static uint Nearest(uint left, uint above, uint corner)
    {
        var result = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            var (a, b, c) = ((int)(left >> shift & 0xFF), (int)(above >> shift & 0xFF), (int)(corner >> shift & 0xFF));
            var (toLeft, toAbove, toCorner) = (Math.Abs(b - c), Math.Abs(a - c), Math.Abs(a + b - 2 * c));
            var nearest = toLeft <= toAbove && toLeft <= toCorner ? a : toAbove <= toCorner ? b : c;
            result |= (uint)nearest << shift;
        }
        return result;
    }
}
