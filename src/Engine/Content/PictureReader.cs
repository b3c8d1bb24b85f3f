/*
 * Turns a content path into a Texture in two steps. Read finds the file, has its structure checked
 * and takes no more than the size from it; the pixels are left to Decode, which the texture gets
 * as a delegate and which reads the file anew. A failure in Read gives the shared Placeholder, one
 * in Decode gives checkers of the size already promised. Both are logged through Complain, and
 * callers get a texture either way.
 */
using StbImageSharp;

namespace Quadrille.Engine;

/// <summary>Reads pictures; one that is missing or broken becomes a checkered one and a line in the log.</summary>
internal sealed class PictureReader(ContentFolders folders, Log log)
{
    private const int PlaceholderSize = 64;

    /// <summary>No graphics card takes more.</summary>
    private const int LargestSide = 16384;

    /// <summary>Stands in for every picture that can't be had.</summary>
    public static readonly Texture Placeholder =
        new("missing", PlaceholderSize, PlaceholderSize, static () => Checkers(PlaceholderSize, PlaceholderSize));

    public Texture Read(string path)
    {
        if (folders.Find(path, ".png") is not { } file)
            return Miss(path, "is missing");
        try
        {
            // CheckPieces has to come before the library, which might go in circles on a bad
            // length. It sets the stream back to 0, where ImageInfo starts.
            using var stream = File.OpenRead(file);
            QuickPng.CheckPieces(stream);
            // A null from ImageInfo fails the pattern as well. At 16384 by 16384 the pixels take
            // 1,073,741,824 bytes, which an int still holds.
            return ImageInfo.FromStream(stream) is { Width: > 0 and <= LargestSide, Height: > 0 and <= LargestSide } info
                ? new Texture(path, info.Width, info.Height, () => Decode(path, file, info.Width, info.Height))
                : Miss(path, "is no PNG of a size that can be drawn");
        }
        catch (Exception fault) when (IsBadFile(fault))
        {
            return Miss(path, $"can't be read: {fault.Message}");
        }
    }

    private byte[] Decode(string path, string file, int width, int height)
    {
        try
        {
            var data = File.ReadAllBytes(file);
            var pixels = QuickPng.TryDecode(data) ?? ImageResult.FromMemory(data, ColorComponents.RedGreenBlueAlpha).Data;
            // The texture was made with the size that Read saw, so other data of another length
            // can't be used.
            if (pixels.Length == width * height * 4)
                return pixels;
            Complain(path, "changed while the game runs");
        }
        catch (Exception fault) when (IsBadFile(fault))
        {
            Complain(path, $"is broken: {fault.Message}");
        }
        return Checkers(width, height);
    }

    private Texture Miss(string path, string reason)
    {
        Complain(path, reason);
        return Placeholder;
    }

    private void Complain(string path, string reason) => log.Once(LogLevel.Error, $"Picture \"{path}\" {reason}.");

    // The decoder answers broken data with whatever fault it runs into.
    private static bool IsBadFile(Exception fault) => fault is not OutOfMemoryException;

    private static byte[] Checkers(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            // Squares of 8 pixels: at width 64, pixel 8 gives 1 + 0 and is dark, pixel 520 gives 1
            // + 1 and is pink.
            var isPink = (i % width / 8 + i / width / 8) % 2 == 0;
            pixels[i * 4] = (byte)(isPink ? 255 : 40);
            pixels[i * 4 + 2] = (byte)(isPink ? 200 : 40);
            pixels[i * 4 + 3] = 255;
        }
        return pixels;
    }
}
