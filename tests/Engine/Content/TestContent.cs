/*
 * Gives a test a temporary folder, a world that reads it and a list of everything that world logs.
 * Tests write texts, bytes or generated pictures into the folder and then ask the world for them.
 * Disposing ends the world and deletes the folder.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Content;

/// <summary>A content folder that lasts for one test, and the log of the world that reads it.</summary>
internal sealed class TestContent : IDisposable
{
    public TestContent(bool hasWindow = false)
    {
        var log = new Log();
        // Folder and Lines are set by their initializers, which run before this body.
        log.Written += (_, text) => Lines.Add(text);
        World = new World(new WorldOptions { ContentFolder = Folder, HasWindow = hasWindow, Log = log, FaultsThrow = true });
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("quadrille-content-").FullName;

    public World World { get; }

    public List<string> Lines { get; } = [];

    public void Dispose()
    {
        // The world goes first, so that it isn't left with a folder that has vanished.
        World.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    public void Write(string path, string text) => File.WriteAllText(Place(path), text);

    public void Write(string path, byte[] bytes) => File.WriteAllBytes(Place(path), bytes);

    /// <summary>Writes a picture of one colour.</summary>
    public void WritePicture(string path, int width, int height, uint rgba = 0xFF8000FF) => Write(path, Png(width, height, rgba));

    /// <summary>
    /// Builds a PNG by hand: signature, header, packed rows, end.
    /// </summary>
    public static byte[] Png(int width, int height, uint rgba)
    {
        // Each row starts with a filter byte; 0 means the pixels are stored unfiltered.
        var row = new byte[width * 4 + 1];
        for (var x = 0; x < width; x++)
            BinaryPrimitives.WriteUInt32BigEndian(row.AsSpan(x * 4 + 1), rgba);
        using var rows = new MemoryStream();
        // The packer must be closed before the rows are read, or its last bytes are missing.
        // leaveOpen keeps the stream below usable.
        using (var packed = new ZLibStream(rows, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (var y = 0; y < height; y++)
                packed.Write(row);
        }
        // Width and height are followed by 8 bits per channel and colour type 6, RGBA. The last
        // three bytes stay 0: usual packing, usual filters, no interlacing.
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (8, 6);
        return [0x89, .. "PNG\r\n\x1A\n"u8, .. Chunk("IHDR"u8, header), .. Chunk("IDAT"u8, rows.ToArray()), .. Chunk("IEND"u8, [])];
    }

    // The decoder doesn't look at the checksum.
    private static byte[] Chunk(ReadOnlySpan<byte> kind, byte[] data)
    {
        var length = new byte[4];
        // The length counts the data alone, without kind and checksum.
        BinaryPrimitives.WriteInt32BigEndian(length, data.Length);
        return [.. length, .. kind, .. data, 0, 0, 0, 0];
    }

    private string Place(string path)
    {
        var file = Path.Combine(Folder, path);
        // Paths may name folders that don't exist yet, and writing a file doesn't create them.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        return file;
    }
}
