using System.Buffers.Binary;

namespace Quadrille.Engine;

/// <summary>Measures an MP3 file by its blocks, since its head goes on promising all of them when it was broken off.</summary>
internal static class Mp3Length
{
    private const int HeadLength = 4;
    private const int TagHeadLength = 10;

    /// <summary>Bytes that are read at once: behind the music there may be millions that are none.</summary>
    private const int PieceLength = 1 << 16;

    /// <summary>Kilobits a second by the number in a block's head: layers 1 to 3 of MPEG 1, then layer 1 and the two others of its successors.</summary>
    private static readonly int[][] BitRates =
    [
        [0, 32, 64, 96, 128, 160, 192, 224, 256, 288, 320, 352, 384, 416, 448],
        [0, 32, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 384],
        [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320],
        [0, 32, 48, 56, 64, 80, 96, 112, 128, 144, 160, 176, 192, 224, 256],
        [0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160],
    ];

    private static readonly int[] SampleRates = [44100, 48000, 32000];

    /// <summary>How many frames the blocks hold that are there, with the silence that some have before and behind the music.</summary>
    /// <param name="file">Stands where it stood afterwards.</param>
    public static long CountFrames(Stream file)
    {
        var (place, length, frames) = (file.Position, file.Length, 0L);
        var piece = new byte[PieceLength];
        var (from, count) = (0L, 0);
        for (var at = MeasureTag(file); at + HeadLength <= length;)
        {
            if (at + HeadLength > from + count)
            {
                file.Position = from = at;
                count = file.ReadAtLeast(piece, HeadLength);
            }
            var block = ReadBlock(BinaryPrimitives.ReadUInt32BigEndian(piece.AsSpan((int)(at - from))));
            at += block.Length;
            // Of a torn block nothing can be heard.
            if (at <= length)
                frames += block.Frames;
        }
        file.Position = place;
        return frames;
    }

    /// <summary>The title, and often a picture of the cover, before the first block.</summary>
    private static long MeasureTag(Stream file)
    {
        Span<byte> head = stackalloc byte[TagHeadLength];
        file.Position = 0;
        // Its length stands in the lower seven bits of four bytes.
        return file.ReadAtLeast(head, TagHeadLength, throwOnEndOfStream: false) == TagHeadLength
            && head.StartsWith("ID3"u8) && !head[6..].ContainsAnyInRange((byte)0x80, (byte)0xFF)
            ? TagHeadLength + (head[6] << 21 | head[7] << 14 | head[8] << 7 | head[9])
            : 0;
    }

    /// <summary>What begins with these bytes; one byte without sound where it is no block, so that the search goes on behind it.</summary>
    private static (int Length, int Frames) ReadBlock(uint head)
    {
        var (version, layer, bitRate, sampleRate) = (head >> 19 & 3, 4 - (int)(head >> 17 & 3), (int)(head >> 12 & 15), head >> 10 & 3);
        if (head >> 21 != 0x7FF || version == 1 || layer == 4 || bitRate is 0 or 15 || sampleRate == 3)
            return (1, 0);
        var isFirstVersion = version == 3;
        var kilobits = BitRates[isFirstVersion ? layer - 1 : Math.Min(layer, 2) + 2][bitRate];
        var rate = SampleRates[sampleRate] >> (isFirstVersion ? 0 : version == 2 ? 1 : 2);
        var padding = (int)(head >> 9 & 1);
        var frames = layer == 1 ? 384 : layer == 3 && !isFirstVersion ? 576 : 1152;
        return (layer == 1 ? (12000 * kilobits / rate + padding) * 4 : frames / 8 * 1000 * kilobits / rate + padding, frames);
    }
}
