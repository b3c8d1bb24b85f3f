using SkiaSharp;
using Svg.Skia;
using Svg.Skia.TypefaceProviders;

namespace Quadrille.Painter;

/// <summary>Draws texts with the game's own fonts, so that no drawing depends on what the machine has installed.</summary>
internal sealed class Fonts : ITypefaceProvider
{
    private readonly Dictionary<string, List<SKTypeface>> families = new(StringComparer.OrdinalIgnoreCase);

    public Fonts(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.ttf", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var face = SKTypeface.FromFile(file);
            if (!families.TryGetValue(face.FamilyName, out List<SKTypeface>? faces))
                families[face.FamilyName] = faces = [];
            faces.Add(face);
        }
    }

    public void Attach(SKSvg svg) => svg.Settings.TypefaceProviders?.Insert(0, this);

    /// <summary>The family's face that comes nearest to the wanted weight.</summary>
    public SKTypeface FromFamilyName(string fontFamily, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
        families.GetValueOrDefault(fontFamily.Trim(' ', '\'', '"'))?.MinBy(face => Math.Abs(face.FontWeight - (int)weight))
        ?? throw new ArtException($"content/fonts has no font \"{fontFamily}\".");
}
