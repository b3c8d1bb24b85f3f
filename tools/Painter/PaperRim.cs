using SkiaSharp;

namespace Quadrille.Painter;

/// <summary>Lays an ink line and a paper rim under a painted figure, around its whole silhouette.</summary>
internal static class PaperRim
{
    private static readonly SKColor Ink = new(0x1B, 0x10, 0x30);
    private static readonly SKColor Paper = new(0xFB, 0xF1, 0xDE);

    /// <summary>Scissors don't enter corners and gaps narrower than twice this share of the rim.</summary>
    private const float CornerRadius = 1.2f;

    /// <summary>Nobody cuts out a hole with less than this many times the rim's width squared.</summary>
    private const float SmallestHole = 9;

    /// <summary>How much room around the figure the rim needs while it is cut.</summary>
    public static float RoomFor(float rimWidth) => rimWidth * (1 + CornerRadius);

    public static void Lay(SKBitmap figure, float inkWidth, float rimWidth)
    {
        int width = figure.Width, height = figure.Height;
        var pixels = figure.GetPixelSpan();
        var painted = new bool[width * height];
        for (var i = 0; i < painted.Length; i++)
            painted[i] = pixels[i * 4 + 3] >= 128;

        var fromFigure = DistanceField.To(painted, width, height);
        var corner = rimWidth * CornerRadius;
        bool[] cutAway = [.. fromFigure.Select(distance => distance > inkWidth + rimWidth + corner)];
        Holes.FillSmall(cutAway, width, SmallestHole * rimWidth * rimWidth);
        var insideRim = DistanceField.To(cutAway, width, height);
        for (var i = 0; i < painted.Length; i++)
        {
            var ink = Math.Clamp(inkWidth - fromFigure[i] + 0.5f, 0, 1);
            var paper = rimWidth == 0 ? 0 : Math.Clamp(insideRim[i] - corner + 0.5f, 0, 1);
            Underlay(pixels.Slice(i * 4, 4), ink, paper);
        }
    }

    /// <summary>Leaves nothing but paper where anything is painted.</summary>
    public static void Blank(SKBitmap figure)
    {
        var pixels = figure.GetPixelSpan();
        for (var i = 0; i < pixels.Length; i += 4)
        {
            pixels[i] = (byte)(Paper.Red * pixels[i + 3] / 255);
            pixels[i + 1] = (byte)(Paper.Green * pixels[i + 3] / 255);
            pixels[i + 2] = (byte)(Paper.Blue * pixels[i + 3] / 255);
        }
    }

    private static void Underlay(Span<byte> pixel, float ink, float paper)
    {
        if (pixel[3] == 255 || ink + paper == 0)
            return;
        var seenThrough = 1 - pixel[3] / 255f;
        var paperShare = paper * (1 - ink);
        pixel[0] = Blend(pixel[0], Ink.Red, Paper.Red);
        pixel[1] = Blend(pixel[1], Ink.Green, Paper.Green);
        pixel[2] = Blend(pixel[2], Ink.Blue, Paper.Blue);
        pixel[3] = Blend(pixel[3], 255, 255);

        byte Blend(byte own, byte inkChannel, byte paperChannel) =>
            (byte)MathF.Min(255, MathF.Round(own + seenThrough * (ink * inkChannel + paperShare * paperChannel)));
    }
}
