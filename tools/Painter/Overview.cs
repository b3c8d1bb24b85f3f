/*
 * Paints one PNG page of fixed width whose height follows from its content. Rows first breaks the
 * cutouts into lines; Save then adds up the heights and draws line by line, with all pivots of a
 * row on one ground line. Above and Below measure each picture from its pivot, and both the page
 * height and the drawing rest on them.
 */
using SkiaSharp;

namespace Quadrille.Painter;

/// <summary>Draws all sprites of a drawing side by side, with their names and pivots, for looking at.</summary>
internal static class Overview
{
    private const int Gap = 24;
    private const int LabelHeight = 26;
    private const int Width = 1800;

    public static void Save(List<Cutout> cutouts, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var rows = Rows(cutouts);
        // Must add up the same steps by which y advances below, plus the gap at the top, or the
        // last row is cut off.
        var height = rows.Sum(row => row.Max(Below) + row.Max(Above) + LabelHeight + Gap) + Gap;
        using var page = new SKBitmap(Width, height);
        using var canvas = new SKCanvas(page);
        canvas.Clear(new SKColor(0x4A, 0x2A, 0x66));
        using var line = new SKPaint() { Color = new SKColor(0xFF, 0xFF, 0xFF, 0x50) };
        using var words = new SKPaint() { Color = SKColors.White, IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 18);

        float y = Gap;
        foreach (var row in rows)
        {
            var ground = y + row.Max(Above);
            canvas.DrawLine(0, ground, Width, ground, line);
            float x = Gap;
            foreach (var cutout in row)
            {
                var pivot = Pivot(cutout);
                canvas.DrawBitmap(cutout.Picture, x, ground - pivot.Y, SKSamplingOptions.Default);
                canvas.DrawLine(x + pivot.X, ground, x + pivot.X, ground + 10, line);
                // The baseline lies 20 pixels under the row's lowest picture, within the
                // LabelHeight kept free for it.
                canvas.DrawText(cutout.Name, x, ground + row.Max(Below) + 20, SKTextAlign.Left, font, words);
                x += cutout.Picture.Width + Gap;
            }
            y = ground + row.Max(Below) + LabelHeight + Gap;
        }
        using var png = page.Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(file, png.ToArray());
    }

    private static List<List<Cutout>> Rows(List<Cutout> cutouts)
    {
        List<List<Cutout>> rows = [[]];
        var x = Gap;
        foreach (var cutout in cutouts)
        {
            // Two pictures of 900 need two rows, as the second would end at 24 + 900 + 24 + 900 =
            // 1848. A picture wider than the page still goes into an empty row.
            if (x + cutout.Picture.Width > Width && rows[^1].Count > 0)
            {
                rows.Add([]);
                x = Gap;
            }
            rows[^1].Add(cutout);
            x += cutout.Picture.Width + Gap;
        }
        return rows;
    }

    private static SKPoint Pivot(Cutout cutout) => cutout.Pivot ?? new SKPoint(cutout.Picture.Width / 2f, cutout.Picture.Height / 2f);

    private static int Above(Cutout cutout) => (int)MathF.Ceiling(Pivot(cutout).Y);

    /// <summary>
    /// A pivot under the picture's lower edge leaves nothing below, not a negative height.
    /// </summary>
    private static int Below(Cutout cutout) => (int)MathF.Ceiling(MathF.Max(0, cutout.Picture.Height - Pivot(cutout).Y));
}
