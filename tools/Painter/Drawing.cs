/*
 * Reads an SVG file with extra attributes into a list of sprites, each with its shapes and
 * measures. Load parses the file, and the constructor settles colours and symbols in the tree
 * before it gathers sprites from puppet poses and named groups. Each sprite passes through
 * Describe, which draws the ink lines and reads scale, pivot, border, frame, ink and rim. Number
 * and Numbers read attributes here and also for InkLine and Limb.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Quadrille.Painter;

/// <summary>A vector source, read into the sprites that it names.</summary>
internal sealed class Drawing
{
    public static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    public float PixelsPerUnit { get; }
    /// <summary>False for a drawing without named sprites: it becomes one plain picture.</summary>
    public bool IsSheet { get; }
    public List<SpriteDrawing> Sprites { get; } = [];
    /// <summary>Gradients and clips that all sprites of the drawing may refer to.</summary>
    public List<XElement> Definitions { get; }

    /// <summary>How the game moves the parts of the sheet, if it does.</summary>
    public Marionette? Marionette { get; }

    private readonly XElement root;

    public static Drawing Load(string file, SharedArt shared)
    {
        try
        {
            return new Drawing(XElement.Load(file), shared);
        }
        catch (Exception problem) when (problem is ArtException or System.Xml.XmlException or FormatException)
        {
            // The file's name is added here, so the code that reads the drawing can throw without
            // knowing it. A file that cannot be opened is not caught.
            throw new ArtException($"{file}: {problem.Message}");
        }
    }

    private Drawing(XElement root, SharedArt shared)
    {
        this.root = root;
        // A copy, so that this drawing's colours do not end up among the shared ones.
        Dictionary<string, string> colours = new(shared.Colours);
        Palette.Collect(root, colours);
        Palette.Apply(root, colours);
        Symbols.Inline(root, shared.Shapes);
        Definitions = [.. shared.Shapes.Values.Where(IsDefinition), .. root.Elements(Svg + "defs").Elements().Where(IsDefinition)];

        PixelsPerUnit = Number(root, "pixels-per-unit", 100);
        foreach (var puppet in root.Elements(Svg + "puppet"))
        {
            foreach (var pose in puppet.Elements(Svg + "pose").Where(pose => pose.Attribute("sprite") is not null))
                Sprites.Add(DescribePose(puppet, pose));
        }
        foreach (var shape in root.Elements(Svg + "g").Where(group => group.Attribute("sprite") is not null))
            AddSprite(shape);
        if (root.Element(Svg + "marionette") is { } marionette)
            Marionette = new Marionette(marionette);
        IsSheet = Sprites.Count > 0;
        // Without sprites the whole drawing becomes one, with an empty name and framed by its
        // viewBox. XElement copies children that already have a parent, so root stays as it was.
        if (!IsSheet)
            Sprites.Add(Describe("", root, new XElement(Svg + "g", root.Elements())) with { Frame = Rectangle(root, "viewBox") });

        // Names given by "under" count too, so two parts cannot share one.
        var twice = Sprites.GroupBy(sprite => sprite.Name).FirstOrDefault(group => group.Count() > 1)?.Key;
        if (twice is not null)
            throw new ArtException($"Two sprites are called \"{twice}\".");
    }

    /// <summary>What a puppet on the stage is made of keeps its rim in a sprite of its own, which lies under all other parts.</summary>
    private void AddSprite(XElement shape)
    {
        // Describe alters the shapes it is given, so it gets a copy, while the measures are read
        // from the source.
        var sprite = Describe((string)shape.Attribute("sprite")!, shape, new XElement(shape));
        if ((string?)shape.Attribute("under") is { } under)
        {
            Sprites.Add(sprite with { Name = under, IsPaperOnly = true });
            sprite = sprite with { Rim = 0 };
        }
        Sprites.Add(sprite);
    }

    /// <summary>A pose is cut out like its puppet unless it says otherwise; a part alone has its pivot in the middle.</summary>
    private SpriteDrawing DescribePose(XElement puppet, XElement pose)
    {
        var sprite = Describe((string)pose.Attribute("sprite")!, puppet, Puppet.Strike(puppet, pose));
        // The pose's scale multiplies: 2 on the puppet and 0.5 on the pose give 1 when the root
        // has none. Ink and rim replace the puppet's instead.
        return sprite with
        {
            Scale = sprite.Scale * Number(pose, "scale", 1),
            Pivot = pose.Attribute("only") is null ? sprite.Pivot : null,
            Ink = Number(pose, "ink", sprite.Ink),
            Rim = Number(pose, "rim", sprite.Rim),
        };
    }

    private SpriteDrawing Describe(string name, XElement source, XElement shapes)
    {
        // The sprite's own ink goes into the Ink property, read from the source. Left on the
        // shapes, it would make DrawAll draw a line for it as well.
        shapes.SetAttributeValue("ink", null);
        InkLine.DrawAll(shapes);
        // The root's scale counts once: 2 on the root and 1.5 on a sprite give 3, but a plain
        // picture, whose source is the root, stays at 2.
        return new SpriteDrawing(name, shapes)
        {
            Scale = Number(source, "scale", 1) * (source == root ? 1 : Number(root, "scale", 1)),
            Pivot = Numbers(source, "pivot", 2) is { } pivot ? new Vector2(pivot[0], pivot[1]) : null,
            Border = Numbers(source, "border", 4),
            Frame = Rectangle(source, "frame"),
            Ink = Number(source, "ink", Number(root, "ink", 0)),
            Rim = Number(source, "rim", Number(root, "rim", 0)),
        };
    }

    /// <summary>Puts the marionette beside its sheet.</summary>
    public void SaveMarionette(string folder)
    {
        // The factor takes drawing units to the game's units: scale 2 at 100 pixels per unit gives
        // 0.02.
        if (Marionette is not null)
            new MarionetteFile(Marionette, Number(root, "scale", 1) / PixelsPerUnit).Save(Path.Combine(folder, "marionette.json"), Path.GetFileName(folder));
    }

    public static float Number(XElement element, string name, float otherwise) => Numbers(element, name, 1)?[0] ?? otherwise;

    /// <summary>
    /// A missing attribute gives null, whereas one with the wrong count throws. Spaces and commas
    /// both part the numbers: "10, 20" holds two.
    /// </summary>
    public static float[]? Numbers(XElement element, string name, int count)
    {
        if ((string?)element.Attribute(name) is not { } text)
            return null;
        float[] numbers = [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
        return numbers.Length == count ? numbers : throw new ArtException($"{name}=\"{text}\" must hold {count} numbers.");
    }

    private static SKRect? Rectangle(XElement element, string name) =>
        Numbers(element, name, 4) is { } r ? SKRect.Create(r[0], r[1], r[2], r[3]) : null;

    private static bool IsDefinition(XElement element) =>
        element.Name.LocalName is "linearGradient" or "radialGradient" or "clipPath" or "mask" or "pattern" or "filter";
}
