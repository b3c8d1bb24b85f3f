/*
 * Puts a dark, widened copy of an element beneath it, so that the copy's edge shows as an outline.
 * DrawAll goes through the elements that carry an ink attribute, Underlay makes and places the
 * copy, and Restyle recolours it down to its leaves.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>Draws one ink line around everything that an element with ink="5" holds, as if it were a single piece of paper.</summary>
internal static class InkLine
{
    private const string Colour = "#1B1030";

    public static void DrawAll(XElement shapes)
    {
        // Inner elements first: an outer line runs around the inner ones.
        foreach (var element in shapes.DescendantsAndSelf().Where(element => element.Attribute("ink") is not null).Reverse().ToList())
        {
            var width = Drawing.Number(element, "ink", 0);
            element.SetAttributeValue("ink", null);
            // Width 0 marks the element, so that Restyle leaves it out of the line of an element
            // around it.
            if (width == 0)
                element.SetAttributeValue("unlined", "");
            else
                Underlay(element, width);
        }
    }

    private static void Underlay(XElement element, float width)
    {
        var line = new XElement(element);
        Restyle(line, width, Inherited(element.Parent, "fill", "black"), Inherited(element.Parent, "stroke", "none"), Inherited(element.Parent, "stroke-width", "1"));
        if (element.Name.LocalName == "g")
        {
            // The line takes part in the element's own movement.
            line.SetAttributeValue("transform", null);
            // The copy lies inside the group, whose opacity covers it already; 0.5 would count
            // twice and become 0.25.
            line.SetAttributeValue("opacity", null);
            element.AddFirst(line);
        }
        else
        {
            // ReplaceWith needs a parent. Describe takes the ink off the top element beforehand,
            // so there is one here.
            element.ReplaceWith(new XElement(Drawing.Svg + "g", line, new XElement(element)));
        }
    }

    private static void Restyle(XElement element, float width, string fill, string stroke, string strokeWidth)
    {
        fill = (string?)element.Attribute("fill") ?? fill;
        stroke = (string?)element.Attribute("stroke") ?? stroke;
        strokeWidth = (string?)element.Attribute("stroke-width") ?? strokeWidth;
        foreach (var child in element.Elements().ToList())
        {
            if (child.Attribute("unlined") is not null)
                child.Remove();
            else
                Restyle(child, width, fill, stroke, strokeWidth);
        }
        if (element.HasElements && element.Name.LocalName != "text")
            return;

        var painted = stroke == "none" ? 0 : float.Parse(strokeWidth, CultureInfo.InvariantCulture);
        foreach (var name in (string[])["opacity", "fill-opacity", "stroke-opacity", "stroke-dasharray"])
            element.SetAttributeValue(name, null);
        // What was unpainted stays unpainted, so an unfilled curve gets a thicker line but no dark
        // area inside.
        element.SetAttributeValue("fill", fill == "none" ? "none" : Colour);
        element.SetAttributeValue("stroke", fill == "none" && stroke == "none" ? "none" : Colour);
        // Half of a stroke lies on each side of the edge, hence twice the width: ink 5 around a
        // stroke of 2 gives 12, which shows 5 beyond it.
        element.SetAttributeValue("stroke-width", (painted + 2 * width).ToString(CultureInfo.InvariantCulture));
        element.SetAttributeValue("stroke-linejoin", "round");
        element.SetAttributeValue("stroke-linecap", "round");
    }

    private static string Inherited(XElement? element, string name, string otherwise) =>
        element?.AncestorsAndSelf().Select(ancestor => (string?)ancestor.Attribute(name)).FirstOrDefault(value => value is not null) ?? otherwise;
}
