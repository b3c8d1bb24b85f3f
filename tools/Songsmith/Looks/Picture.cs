/*
 * Keeps three bytes for each pixel, row by row from the top, and writes them as an uncomplicated
 * PNG with 8 bits a channel. All drawing goes through Dot, which guards the edges. Save only reads
 * the pixels, so drawing can go on after it and the picture can be saved again.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Quadrille.Songsmith.Looks;

/// <summary>A picture to draw figures into, written as PNG.</summary>
public sealed class Picture(int width, int height)
{
    private readonly byte[] pixels = new byte[width * height * 3];

    public int Width => width;
    public int Height => height;

    public void Dot(int x, int y, (double Red, double Green, double Blue) color)
    {
        // Dots outside are dropped, so figures may reach over the edges; without this, x = width
        // would land in the next row.
        if (x < 0 || y < 0 || x >= width || y >= height)
            return;
        var place = (y * width + x) * 3;
        // Colours run from 0 to 1 and are clamped, as the cast would not limit them. It cuts off
        // fractions: 0.5 becomes 127.
        pixels[place] = (byte)(255 * Math.Clamp(color.Red, 0, 1));
        pixels[place + 1] = (byte)(255 * Math.Clamp(color.Green, 0, 1));
        pixels[place + 2] = (byte)(255 * Math.Clamp(color.Blue, 0, 1));
    }

    public void Box(int x, int y, int boxWidth, int boxHeight, (double Red, double Green, double Blue) color)
    {
        for (var row = y; row < y + boxHeight; row++)
            for (var column = x; column < x + boxWidth; column++)
                Dot(column, row, color);
    }

    public void Save(string path)
    {
        using FileStream file = File.Create(path);
        file.Write([137, 80, 78, 71, 13, 10, 26, 10]);
        // Width, height, bit depth 8 and colour type 2 for RGB; the last three bytes stay 0 for
        // standard compression, standard filtering and no interlacing.
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        (head[8], head[9]) = (8, 2);
        WriteChunk(file, "IHDR"u8, head);
        using var packed = new MemoryStream();
        // The packer must be closed before the bytes are taken, since closing writes the last of
        // them; the argument true keeps the memory stream open.
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest, true))
            for (var row = 0; row < height; row++)
            {
                // PNG expects a filter byte before each row; 0 means that the row is stored
                // unfiltered.
                packer.WriteByte(0);
                packer.Write(pixels, row * width * 3, width * 3);
            }
        WriteChunk(file, "IDAT"u8, packed.ToArray());
        WriteChunk(file, "IEND"u8, []);
    }

    private static void WriteChunk(Stream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(data);
        // The checksum covers kind and data but not the length. It runs over both in turn,
        // starting from all ones, and is inverted only at the end.
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum(data, Checksum(kind, uint.MaxValue)) ^ uint.MaxValue);
        file.Write(number);
    }

    private static uint Checksum(ReadOnlySpan<byte> data, uint sum)
    {
        // CRC-32 bit by bit, lowest bit first. Start value and final inversion are left to the
        // caller, so that a sum can be continued over several pieces.
        foreach (var value in data)
        {
            sum ^= value;
            for (var bit = 0; bit < 8; bit++)
                sum = (sum & 1) != 0 ? 0xEDB88320 ^ (sum >> 1) : sum >> 1;
        }
        return sum;
    }
}
