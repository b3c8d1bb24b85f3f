using SkiaSharp;
using Svg.Skia;
using Svg.Skia.TypefaceProviders;

namespace Quadrille.Painter;

/// <summary>Draws texts with the game's own fonts, so that no drawing depends on what the machine has installed.</summary>
sealed class Fonts : ITypefaceProvider
{
    readonly Dictionary<string, List<SKTypeface>> families = new(StringComparer.OrdinalIgnoreCase);

    public Fonts(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (string file in Directory.EnumerateFiles(folder, "*.ttf", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            SKTypeface face = SKTypeface.FromFile(file);
            if (!families.TryGetValue(face.FamilyName, out List<SKTypeface>? faces))
                families[face.FamilyName] = faces = [];
            faces.Add(face);
        }
    }

    public void Attach(SKSvg svg) => svg.Settings.TypefaceProviders?.Insert(0, this);

    public SKTypeface? FromFamilyName(string fontFamily, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        families.TryGetValue(fontFamily.Trim(' ', '\'', '"'), out List<SKTypeface>? faces)
            ? faces.MinBy(face => Math.Abs(face.FontWeight - (int)weight))
            : null;
}
