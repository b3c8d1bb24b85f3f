using System.IO.Compression;
using StbImageSharp;

namespace Quadrille.Engine;

/// <summary>Reads pictures that came from outside: they may be broken, or made to break the game.</summary>
internal static class ForeignPicture
{
    /// <summary>Nobody needs larger ones.</summary>
    private const int LargestSide = 2048;

    /// <summary>A JPEG that gets sharper step by step has about ten; each costs as much as a whole picture.</summary>
    private const int MostScans = 64;

    private static ReadOnlySpan<byte> JpegStart => [0xFF, 0xD8, 0xFF];

    private static ReadOnlySpan<byte> JpegScan => [0xFF, 0xDA];

    /// <returns>None when it is no PNG or JPEG, broken, or larger than anybody needs.</returns>
    public static Texture? Read(string name, byte[] data)
    {
        try
        {
            using var stream = new BoundedStream(data);
            var isPng = data.AsSpan().StartsWith(QuickPng.Signature);
            if (!isPng && !(data.AsSpan().StartsWith(JpegStart) && data.AsSpan().Count(JpegScan) <= MostScans))
                return null;
            QuickPng.CheckPieces(stream);
            // The header is looked at first: a small file can claim to be a huge picture, or unfold to one.
            if (ImageInfo.FromStream(stream) is not { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide } info
                || (isPng && !UnfoldsToAtMost(data, (info.Width * 8 + 1) * (info.Height + 8))))
                return null;
            stream.Position = 0;
            var pixels = ImageResult.FromStream(stream, ColorComponents.RedGreenBlueAlpha).Data;
            return pixels.Length == info.Width * info.Height * 4 ? new Texture(name, info.Width, info.Height, () => pixels) : null;
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            // The decoder answers broken data with whatever fault it runs into.
            return null;
        }
    }

    /// <param name="most">Bytes; the rows of the largest kind, also when they come in several passes.</param>
    private static bool UnfoldsToAtMost(byte[] png, int most)
    {
        using var rows = new ZLibStream(new MemoryStream(QuickPng.JoinData(png)), CompressionMode.Decompress);
        Span<byte> piece = stackalloc byte[8192];
        while (most >= 0 && rows.Read(piece) is > 0 and var count)
            most -= count;
        return most >= 0;
    }

    /// <summary>Ends at its end. The decoder jumps over what a file tells it to skip, and behind the end it would go on for ever.</summary>
    private sealed class BoundedStream(byte[] data) : MemoryStream(data)
    {
        public override long Position
        {
            get => base.Position;
            set => base.Position = Math.Clamp(value, 0, Length);
        }

        public override long Seek(long offset, SeekOrigin origin) =>
            Position = offset + origin switch { SeekOrigin.Begin => 0, SeekOrigin.Current => Position, _ => Length };
    }
}
