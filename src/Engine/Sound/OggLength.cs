using System.Buffers.Binary;

namespace Quadrille.Engine;

/// <summary>Measures an Ogg Vorbis file by its pages, since it can say anything about its own length.</summary>
internal static class OggLength
{
    private const int PageHead = 27;

    /// <summary>Bytes that are searched at once. Small, since damage can make many short searches.</summary>
    private const int SearchLength = 4096;

    /// <summary>The packets before the sound: they tell what the stream is.</summary>
    private const int Preface = 3;

    /// <summary>Where the first packet names the lengths of its two kinds of blocks, as powers of two.</summary>
    private const int BlockLengthsAt = 28;

    private static ReadOnlySpan<byte> PageMark => "OggS"u8;

    /// <param name="file">Stands at its start afterwards.</param>
    public static long CountFrames(Stream file)
    {
        var halfBlock = ReadLongerBlock(file) / 2;
        var (packets, packetsAtFirst, first, last) = (-Preface, 0, -1L, 0L);
        foreach (var page in WalkPages(file))
        {
            packets += page.Packets;
            // No packet ends on a page with the position −1.
            if (packets <= 0 || page.Position < 0)
                continue;
            if (first < 0)
                (first, packetsAtFirst) = (page.Position, packets);
            last = page.Position;
        }
        file.Position = 0;
        // Blocks overlap by half, so a packet adds half a block at most. The positions of a recorded radio stream don't begin at 0.
        var start = Math.Max(0, first - packetsAtFirst * halfBlock);
        return Math.Clamp(last - start, 0, Math.Max(0, packets) * halfBlock);
    }

    /// <summary>Finds the pages of the first stream, each with the packets that end there. Behind a damaged place the music goes on with the next one.</summary>
    private static IEnumerable<(long Position, int Packets)> WalkPages(Stream file)
    {
        var (head, lengths, searched) = (new byte[PageHead], new byte[byte.MaxValue], new byte[SearchLength]);
        int? stream = null;
        for (long at = 0; at + PageHead <= file.Length;)
        {
            file.Position = at;
            file.ReadExactly(head);
            if (!head.AsSpan().StartsWith(PageMark))
            {
                at = FindPage(file, at + 1, searched);
                continue;
            }
            var count = head[PageHead - 1];
            file.ReadExactly(lengths, 0, count);
            at += PageHead + count + lengths.Take(count).Sum(static length => length);
            var owner = BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(14));
            stream ??= owner;
            if (owner == stream)
                yield return (BinaryPrimitives.ReadInt64LittleEndian(head.AsSpan(6)), lengths.Take(count).Count(static length => length < byte.MaxValue));
        }
    }

    /// <summary>Finds the next page behind a damaged place, or behind what other programs have put there; the end of the file when there is none.</summary>
    private static long FindPage(Stream file, long from, byte[] searched)
    {
        while (true)
        {
            file.Position = from;
            var count = file.ReadAtLeast(searched, searched.Length, throwOnEndOfStream: false);
            var place = searched.AsSpan(0, count).IndexOf(PageMark);
            if (place >= 0)
                return from + place;
            if (count < searched.Length)
                return file.Length;
            // A mark can lie across two searches.
            from += count - (PageMark.Length - 1);
        }
    }

    private static long ReadLongerBlock(Stream file)
    {
        file.Position = PageHead - 1;
        file.Position = PageHead + file.ReadByte() + BlockLengthsAt;
        var powers = file.ReadByte();
        return 1L << Math.Max(powers & 15, powers >> 4 & 15);
    }
}
