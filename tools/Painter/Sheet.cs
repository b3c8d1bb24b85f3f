/*
 * Saves cutouts as a PNG and, for a sheet, a JSON list of where each sprite lies. Save groups
 * pictures with equal pixels by Fingerprint, packs one of each group, copies it into place and
 * lets Describe write the list, in which alike sprites share a rectangle but keep their own pivot
 * and border. A drawing that is no sheet yields only the picture of its first cutout.
 */
using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Quadrille.Painter;

/// <summary>Writes the sprites of a drawing into one picture and the list that names them.</summary>
internal static class Sheet
{
    public static void Save(Drawing drawing, List<Cutout> cutouts, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (!drawing.IsSheet)
        {
            SavePicture(cutouts[0].Picture, path + ".png");
            return;
        }

        // Poses that look alike share one place.
        List<IGrouping<string, Cutout>> pictures = [.. cutouts.GroupBy(cutout => Fingerprint(cutout.Picture))];
        (SKRectI[] places, SKSizeI size) = Packer.Pack([.. pictures.Select(alike => alike.First().Picture.Info.Size)]);
        using var sheet = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        Dictionary<string, SKRectI> placeByName = [];
        for (var i = 0; i < places.Length; i++)
        {
            Copy(pictures[i].First().Picture, sheet, places[i]);
            foreach (var cutout in pictures[i])
                placeByName[cutout.Name] = places[i];
        }
        SavePicture(sheet, path + ".png");
        File.WriteAllText(path + ".json", Describe(drawing, cutouts, placeByName));
    }

    /// <summary>
    /// The size is part of the key because the same 64 bytes could be a picture of 2 by 8 or of 4
    /// by 4 pixels.
    /// </summary>
    private static string Fingerprint(SKBitmap picture) =>
        $"{picture.Width} {picture.Height} {Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(Rows(picture)))}";

    /// <summary>
    /// Packs the rows without gaps. A cutout is a subset with the row length of its source, and
    /// hashing the gaps would let pixels outside it tell equal pictures apart.
    /// </summary>
    private static byte[] Rows(SKBitmap picture)
    {
        var rows = new byte[picture.Width * picture.Height * 4];
        for (var y = 0; y < picture.Height; y++)
            picture.GetPixelSpan().Slice(y * picture.RowBytes, picture.Width * 4).CopyTo(rows.AsSpan(y * picture.Width * 4));
        return rows;
    }

    private static void Copy(SKBitmap picture, SKBitmap sheet, SKRectI place)
    {
        // Offsets are in bytes: a place at left 10, top 3 on a sheet with 400 bytes a row starts
        // at 3 * 400 + 10 * 4 = 1240.
        for (var y = 0; y < picture.Height; y++)
            picture.GetPixelSpan().Slice(y * picture.RowBytes, picture.Width * 4).CopyTo(sheet.GetPixelSpan()[((place.Top + y) * sheet.RowBytes + place.Left * 4)..]);
    }

    private static void SavePicture(SKBitmap picture, string file)
    {
        using var pixels = picture.PeekPixels();
        using var png = pixels?.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9));
        if (png is null)
            throw new ArtException($"{file} cannot be written.");
        // The file is touched only after encoding has succeeded, so a failed encoding leaves an
        // earlier picture as it was.
        File.WriteAllBytes(file, png.ToArray());
    }

    private static string Describe(Drawing drawing, List<Cutout> cutouts, Dictionary<string, SKRectI> places)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{{\n  \"pixelsPerUnit\": {drawing.PixelsPerUnit},\n  \"sprites\": {{\n");
        for (var i = 0; i < cutouts.Count; i++)
        {
            var cutout = cutouts[i];
            var place = places[cutout.Name];
            text.Append(CultureInfo.InvariantCulture, $"    \"{cutout.Name}\": {{ \"x\": {place.Left}, \"y\": {place.Top}, \"w\": {place.Width}, \"h\": {place.Height}");
            if (cutout.Pivot is { } pivot)
                text.Append(CultureInfo.InvariantCulture, $", \"px\": {pivot.X:0.##}, \"py\": {pivot.Y:0.##}");
            if (cutout.Border is { } border)
                text.Append(CultureInfo.InvariantCulture, $", \"border\": [{string.Join(", ", border)}]");
            text.Append(i < cutouts.Count - 1 ? " },\n" : " }\n");
        }
        return text.Append("  }\n}\n").ToString();
    }
}
