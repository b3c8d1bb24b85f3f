/*
 * Expands the "use" elements of a drawing in place until none is left. Inline gathers the shapes
 * by id and goes over the tree in passes, because what Copy puts in may hold further uses.
 */
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>Puts a copy of the named shape in the place of every "use", so that poses and ink lines see real shapes.</summary>
internal static class Symbols
{
    private const int DeepestNesting = 20;

    public static void Inline(XElement drawing, Dictionary<string, XElement> sharedShapes)
    {
        // A dictionary of its own lets the drawing's shapes override shared ones of the same id
        // without changing them for other drawings.
        Dictionary<string, XElement> shapes = new(sharedShapes);
        foreach (var shape in drawing.Descendants().Where(element => element.Attribute("id") is not null))
            shapes[(string)shape.Attribute("id")!] = shape;

        for (var depth = 0; drawing.Descendants(Drawing.Svg + "use").ToList() is { Count: > 0 } uses; depth++)
        {
            // Uses that remain after 20 passes are taken as the sign of a shape that contains
            // itself, which would never end.
            if (depth == DeepestNesting)
                throw new ArtException("A shape uses itself.");
            foreach (var use in uses)
                use.ReplaceWith(Copy(use, shapes));
        }
    }

    private static XElement Copy(XElement use, Dictionary<string, XElement> shapes)
    {
        var id = ((string?)use.Attribute("href") ?? "").TrimStart('#');
        if (!shapes.TryGetValue(id, out XElement? shape))
            throw new ArtException($"No shape has the id \"{id}\".");

        var copy = new XElement(shape);
        // Without this, each copy would repeat the id. A symbol becomes a group because SVG does
        // not draw symbols by themselves.
        copy.SetAttributeValue("id", null);
        if (copy.Name.LocalName == "symbol")
            copy.Name = Drawing.Svg + "g";
        if ((string?)use.Attribute("owner") is { } owner)
            NameParts(copy, owner);
        var place = new XElement(Drawing.Svg + "g", use.Attributes().Where(attribute => attribute.Name.LocalName is not ("href" or "x" or "y" or "owner")), copy);
        // The offset goes behind the transform, as in SVG: scale(2) with x 10 gives scale(2)
        // translate(10,0), a shift of 20 outside.
        if (use.Attribute("x") is not null || use.Attribute("y") is not null)
            place.SetAttributeValue("transform", $"{(string?)use.Attribute("transform")} translate({(string?)use.Attribute("x") ?? "0"},{(string?)use.Attribute("y") ?? "0"})");
        return place;
    }

    /// <summary>Makes "eyes" into "tickEyes", for figures that have a part more than once.</summary>
    private static void NameParts(XElement shape, string owner)
    {
        foreach (var part in shape.DescendantsAndSelf().Attributes("part"))
            part.Value = owner + char.ToUpperInvariant(part.Value[0]) + part.Value[1..];
    }
}
