using System.Buffers.Binary;

namespace Quadrille.Engine;

/// <summary>Measures an Ogg Vorbis file by its pages, since it can say anything about its own length.</summary>
internal static class OggLength
{
    private const int PageHead = 27;

    /// <summary>The packets before the sound: they tell what the stream is.</summary>
    private const int Preface = 3;

    /// <summary>Where the first packet names the lengths of its two kinds of blocks, as powers of two.</summary>
    private const int BlockLengthsAt = 28;

    /// <param name="file">Stands at its start afterwards.</param>
    public static long CountFrames(Stream file)
    {
        var (head, pieces) = (new byte[PageHead], new byte[255]);
        var (stream, halfBlock) = (0, 0L);
        var (packets, packetsAtFirst, first, last) = (-Preface, 0, -1L, 0L);
        for (long at = 0; at + PageHead <= file.Length;)
        {
            file.Position = at;
            file.ReadExactly(head);
            if (!head.AsSpan().StartsWith("OggS"u8))
            {
                // Behind a damaged place the music goes on with the next page.
                at++;
                continue;
            }
            var lengths = pieces.AsSpan(0, head[PageHead - 1]);
            file.ReadExactly(lengths);
            var pageStream = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(14));
            if (at == 0)
                (stream, halfBlock) = (pageStream, ReadLongerBlock(file) / 2);
            at += PageHead + lengths.Length;
            foreach (var length in lengths)
                at += length;
            if (pageStream != stream)
                continue;
            packets += lengths.Length - lengths.Count((byte)255);
            // No packet ends on a page with the position −1.
            if (packets <= 0 || BinaryPrimitives.ReadInt64LittleEndian(head.AsSpan(6)) is not (>= 0 and var position))
                continue;
            if (first < 0)
                (first, packetsAtFirst) = (position, packets);
            last = position;
        }
        file.Position = 0;
        // Blocks overlap by half, so a packet adds half a block at most. The positions of a recorded radio stream don't begin at 0.
        var start = Math.Max(0, first - packetsAtFirst * halfBlock);
        return Math.Clamp(last - start, 0, Math.Max(0, packets) * halfBlock);
    }

    private static int ReadLongerBlock(Stream file)
    {
        file.Position += BlockLengthsAt;
        var powers = file.ReadByte();
        return 1 << Math.Max(powers & 15, powers >> 4 & 15);
    }
}
