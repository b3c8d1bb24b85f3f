/*
 * Turns each sprite of a drawing into a trimmed bitmap, with its pivot and border in pixels.
 * CutAll runs Cut for the sprites in parallel. Cut renders an SVG document made for the sprite,
 * takes the area from its frame or from Survey, paints it at double size, lets PaperRim add ink
 * and rim, and then reduces and trims. Drawing units become final pixels through the sprite's
 * scale, and pixels of the large bitmap through Oversampling as well.
 */
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Quadrille.Painter;

/// <summary>Paints sprites and cuts them out of the paper, with their ink line and paper rim.</summary>
internal static class Scissors
{
    /// <summary>Drawings may reach this far from their origin, in drawing units.</summary>
    private const float Reach = 2500;
    /// <summary>Everything is painted this much larger and then reduced, for smooth edges.</summary>
    private const int Oversampling = 2;
    private const float SurveyScale = 0.125f;

    public static List<Cutout> CutAll(Drawing drawing, Fonts fonts)
    {
        var cutouts = new Cutout[drawing.Sprites.Count];
        try
        {
            // Each task writes only the slot of its own index, which needs no lock and keeps the
            // cutouts in the order of the sprites.
            Parallel.For(0, cutouts.Length, i => cutouts[i] = Cut(drawing.Sprites[i], drawing.Definitions, fonts));
        }
        catch (AggregateException problems) when (problems.InnerException is ArtException problem)
        {
            throw new ArtException(problem.Message);
        }
        return [.. cutouts];
    }

    private static Cutout Cut(SpriteDrawing sprite, List<XElement> definitions, Fonts fonts)
    {
        using var svg = new SKSvg();
        fonts.Attach(svg);
        var picture = svg.FromSvg(Document(sprite, definitions)) ?? throw new ArtException($"Sprite \"{sprite.Name}\" cannot be painted.");

        var area = sprite.Frame ?? Survey(picture, sprite);
        // Whole pixels from the drawing's origin, so that poses of one figure lie on the same grid.
        var pixels = SKRectI.Ceiling(SKRect.Create(area.Left * sprite.Scale, area.Top * sprite.Scale, area.Width * sprite.Scale, area.Height * sprite.Scale), true);
        // The scissors need room around a rim that comes near the frame.
        var room = sprite.Frame is null ? 0 : (int)MathF.Ceiling((sprite.Ink + PaperRim.RoomFor(sprite.Rim)) * sprite.Scale);
        // Only a frame gets extra room here, since Survey has already put it into its margin. The
        // same room is taken off again when the frame is cut out below.
        pixels.Inflate(room, room);
        var large = Paint(picture, sprite.Scale * Oversampling, pixels.Left * Oversampling, pixels.Top * Oversampling, pixels.Width * Oversampling, pixels.Height * Oversampling);
        if (sprite.Ink > 0 || sprite.Rim > 0)
            PaperRim.Lay(large, sprite.Ink * sprite.Scale * Oversampling, sprite.Rim * sprite.Scale * Oversampling);
        if (sprite.IsPaperOnly)
            PaperRim.Blank(large);
        var finished = Reduce(large);
        large.Dispose();

        var kept = sprite.Frame is null ? PaintedArea(finished) : SKRectI.Inflate(finished.Info.Rect, -room, -room);
        var trimmed = new SKBitmap(new SKImageInfo(kept.Width, kept.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        // The subset shares the pixels of the finished bitmap and keeps its row length, so whoever
        // reads a cutout must step by RowBytes and not by width times four.
        finished.ExtractSubset(trimmed, kept);
        // The pivot is measured from the corner of the trimmed picture: at scale 2, a pivot at 10
        // with pixels.Left -30 and kept.Left 5 gives 20 + 30 - 5 = 45.
        SKPoint? pivot = sprite.Pivot is { } p ? new SKPoint(p.X * sprite.Scale - pixels.Left - kept.Left, p.Y * sprite.Scale - pixels.Top - kept.Top) : null;
        return new Cutout(sprite.Name, trimmed, pivot, sprite.Border?.Select(width => (int)MathF.Round(width * sprite.Scale)).ToArray());
    }

    private static string Document(SpriteDrawing sprite, List<XElement> definitions) =>
        new XElement(Drawing.Svg + "svg",
            new XAttribute("width", 2 * Reach),
            new XAttribute("height", 2 * Reach),
            new XAttribute("viewBox", $"{-Reach} {-Reach} {2 * Reach} {2 * Reach}"),
            new XElement(Drawing.Svg + "defs", definitions),
            sprite.Shapes).ToString(SaveOptions.DisableFormatting);

    /// <summary>Finds, on a small copy, where anything is painted.</summary>
    private static SKRect Survey(SKPicture picture, SpriteDrawing sprite)
    {
        var reach = (int)(Reach * SurveyScale);
        using var small = Paint(picture, SurveyScale, -reach, -reach, 2 * reach, 2 * reach);
        var painted = PaintedArea(small);
        // Two survey pixels of 8 units each make up for the coarse copy. Ink and rim are added
        // because the survey sees the figure without them.
        var margin = 2 / SurveyScale + sprite.Ink + PaperRim.RoomFor(sprite.Rim);
        return SKRect.Inflate(new SKRect((painted.Left - reach) / SurveyScale, (painted.Top - reach) / SurveyScale, (painted.Right - reach) / SurveyScale, (painted.Bottom - reach) / SurveyScale), margin, margin);
    }

    /// <summary>
    /// Left and top are pixels at the given scale, counted from the drawing's origin. The canvas
    /// applies its calls to a point in reverse: the middle of the page moves to zero, then comes
    /// the scale, then the shift to the corner.
    /// </summary>
    private static SKBitmap Paint(SKPicture picture, float scale, int left, int top, int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(-left, -top);
        canvas.Scale(scale);
        canvas.Translate(-Reach, -Reach);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    private static SKBitmap Reduce(SKBitmap large)
    {
        var small = new SKBitmap(new SKImageInfo(large.Width / Oversampling, large.Height / Oversampling, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var from = large.GetPixelSpan();
        var to = small.GetPixelSpan();
        for (var y = 0; y < small.Height; y++)
        {
            for (var x = 0; x < small.Width; x++)
            {
                var pixel = to.Slice((y * small.Width + x) * 4, 4);
                Average(from, large.Width, x * Oversampling, y * Oversampling, pixel);
            }
        }
        return small;
    }

    /// <summary>The mean of one block of premultiplied pixels, with straight alpha.</summary>
    private static void Average(ReadOnlySpan<byte> from, int width, int left, int top, Span<byte> pixel)
    {
        int red = 0, green = 0, blue = 0, alpha = 0;
        for (var y = top; y < top + Oversampling; y++)
        {
            for (var x = left; x < left + Oversampling; x++)
            {
                var at = (y * width + x) * 4;
                red += from[at];
                green += from[at + 1];
                blue += from[at + 2];
                alpha += from[at + 3];
            }
        }
        const int Count = Oversampling * Oversampling;
        var opacity = (alpha + Count / 2) / Count;
        // Alpha sums of 0 and 1 end here, so the divisions below never meet zero. Clear pixels
        // also become equal in their bytes, which Sheet's fingerprints compare.
        if (opacity == 0)
        {
            pixel.Clear();
            return;
        }
        // Dividing by the summed alpha undoes the premultiplication: one opaque red pixel beside
        // three clear ones keeps red 255 and gets opacity (255 + 2) / 4 = 64.
        pixel[0] = (byte)Math.Min(255, (red * 255 + alpha / 2) / alpha);
        pixel[1] = (byte)Math.Min(255, (green * 255 + alpha / 2) / alpha);
        pixel[2] = (byte)Math.Min(255, (blue * 255 + alpha / 2) / alpha);
        pixel[3] = (byte)opacity;
    }

    /// <summary>
    /// Right and bottom are exclusive. A bitmap without paint yields one pixel at the corner, so
    /// that the area never has a size of zero.
    /// </summary>
    private static SKRectI PaintedArea(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        int left = bitmap.Width, top = bitmap.Height, right = 0, bottom = 0;
        for (var y = 0; y < bitmap.Height; y++)
        {
            for (var x = 0; x < bitmap.Width; x++)
            {
                if (pixels[y * bitmap.RowBytes + x * 4 + 3] == 0)
                    continue;
                left = Math.Min(left, x);
                right = Math.Max(right, x + 1);
                top = Math.Min(top, y);
                bottom = y + 1;
            }
        }
        return right == 0 ? new SKRectI(0, 0, 1, 1) : new SKRectI(left, top, right, bottom);
    }
}
