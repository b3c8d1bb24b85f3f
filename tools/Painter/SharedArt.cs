/*
 * Loads the SVG files of a folder in ordinal name order and gathers their colours and the elements
 * that have an id; of two equal ids the later one wins.
 */
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>Colours and shapes that every drawing may use by name.</summary>
internal sealed class SharedArt
{
    public Dictionary<string, string> Colours { get; } = [];
    public Dictionary<string, XElement> Shapes { get; } = [];

    public SharedArt(string folder)
    {
        List<XElement> drawings = [.. Directory.EnumerateFiles(folder, "*.svg").Order(StringComparer.Ordinal).Select(file => XElement.Load(file))];
        foreach (var drawing in drawings)
            Palette.Collect(drawing, Colours);
        // All palettes are collected before the first is applied, so a drawing can use colours
        // from a file that comes after it.
        foreach (var drawing in drawings)
        {
            Palette.Apply(drawing, Colours);
            foreach (var shape in drawing.Descendants().Where(element => element.Attribute("id") is not null))
                Shapes[(string)shape.Attribute("id")!] = shape;
        }
    }
}
