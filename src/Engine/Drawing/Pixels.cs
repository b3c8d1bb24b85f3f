using System.Numerics;
using System.Runtime.InteropServices;

namespace Quadrille.Engine;

/// <summary>Makes whole pictures of four bytes a pixel into what the graphics card takes.</summary>
internal static class Pixels
{
    private const uint EvenBytes = 0x00FF00FF;

    /// <summary>The picture and all its smaller forms, down to one pixel; each is half as wide and high as the one before.</summary>
    public static byte[][] MakeLevels(byte[] picture, int width, int height)
    {
        Premultiply(picture);
        var levels = new byte[BitOperations.Log2((uint)Math.Max(width, height)) + 1][];
        levels[0] = picture;
        for (var level = 1; level < levels.Length; level++)
        {
            levels[level] = Halve(levels[level - 1], width, height);
            (width, height) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        }
        return levels;
    }

    /// <summary>Works the alpha into the colours, so that smoothed edges take no colour from unseen pixels.</summary>
    private static void Premultiply(Span<byte> picture)
    {
        foreach (ref var pixel in MemoryMarshal.Cast<byte, uint>(picture))
        {
            var alpha = pixel >> 24;
            if (alpha == 255)
                continue;
            // Two channels at a time: x * a / 255, rounded.
            var redBlue = (pixel & EvenBytes) * alpha + 0x00800080;
            var green = (pixel >> 8 & 0xFF) * alpha + 0x80;
            redBlue = redBlue + (redBlue >> 8 & EvenBytes) >> 8 & EvenBytes;
            green = green + (green >> 8) & 0xFF00;
            pixel = redBlue | green | alpha << 24;
        }
    }

    /// <summary>The picture at half its size: each pixel is the mean of four.</summary>
    private static byte[] Halve(byte[] picture, int width, int height)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.AsSpan());
        var (halfWidth, halfHeight) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        var (right, below) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        var half = new byte[halfWidth * halfHeight * 4];
        var halfPixels = MemoryMarshal.Cast<byte, uint>(half.AsSpan());
        for (var y = 0; y < halfHeight; y++)
        {
            var from = y * 2 * width;
            for (var x = 0; x < halfWidth; x++, from += 2)
                halfPixels[y * halfWidth + x] = Mean(pixels[from], pixels[from + right], pixels[from + below], pixels[from + right + below]);
        }
        return half;
    }

    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        var even = (a & EvenBytes) + (b & EvenBytes) + (c & EvenBytes) + (d & EvenBytes) + 0x00020002;
        var odd = (a >> 8 & EvenBytes) + (b >> 8 & EvenBytes) + (c >> 8 & EvenBytes) + (d >> 8 & EvenBytes) + 0x00020002;
        return even >> 2 & EvenBytes | (odd >> 2 & EvenBytes) << 8;
    }
}
