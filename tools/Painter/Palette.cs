/*
 * Collect moves the palettes out of a drawing into the caller's dictionary, and Apply then puts
 * the colours into the attributes, so every palette needed must be collected first.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>Named colours: &lt;palette coat="#B3202F"/&gt; is written $coat wherever a colour may stand.</summary>
internal static partial class Palette
{
    public static void Collect(XElement drawing, Dictionary<string, string> colours)
    {
        // The list is needed because palettes are removed while going through them.
        foreach (var palette in drawing.Descendants().Where(element => element.Name.LocalName == "palette").ToList())
        {
            // Resolved at once, so a colour may build on one collected earlier; a later colour of
            // the same name replaces it.
            foreach (var colour in palette.Attributes().Where(attribute => !attribute.IsNamespaceDeclaration))
                colours[colour.Name.LocalName] = Resolve(colour.Value, colours);
            palette.Remove();
        }
    }

    public static void Apply(XElement drawing, Dictionary<string, string> colours)
    {
        foreach (var attribute in drawing.DescendantsAndSelf().Attributes().Where(attribute => attribute.Value.Contains('$')))
            attribute.Value = Resolve(attribute.Value, colours);
    }

    /// <summary>
    /// The whole word counts as the name: $coatDark never falls back to $coat.
    /// </summary>
    private static string Resolve(string value, Dictionary<string, string> colours) =>
        ColourName().Replace(value, match => colours.TryGetValue(match.Groups[1].Value, out var colour)
            ? colour
            : throw new ArtException($"No palette has the colour {match.Value}."));

    [GeneratedRegex(@"\$(\w+)")]
    private static partial Regex ColourName();
}
