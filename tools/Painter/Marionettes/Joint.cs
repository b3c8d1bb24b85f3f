using System.Numerics;
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>One part of a marionette: a picture that hangs on its joint and takes along whatever hangs on it.</summary>
internal sealed class Joint(XElement part, Joint? above)
{
    public string Name { get; } = (string?)part.Attribute("name") ?? throw new ArtException("A joint needs a name.");
    public Joint? Above { get; } = above;
    public List<Joint> Below { get; } = [];

    /// <summary>Where it sits in the drawing, in drawing units.</summary>
    public Vector2 Place { get; } = Drawing.Numbers(part, "at", 2) is { } at ? new Vector2(at[0], at[1]) : above?.Place ?? Vector2.Zero;

    public string? Sprite { get; } = (string?)part.Attribute("sprite");
    /// <summary>The part's paper rim, which lies below all parts.</summary>
    public string? Rim { get; } = (string?)part.Attribute("rim");
    /// <summary>Drawn below the part itself, so that no line shows where it meets the next one.</summary>
    public string? Ink { get; } = (string?)part.Attribute("ink");
    public int Depth { get; } = (int)Drawing.Number(part, "depth", 0);
    /// <summary>Hangs mirrored, as the second of two arms.</summary>
    public bool IsMirrored { get; } = (bool?)part.Attribute("mirrored") ?? false;

    /// <summary>Shows several pictures in turn, each with a rim that is called like it with "Rim" at its end.</summary>
    public bool ChangesLook { get; set; }

    public string Path => Above is null ? Name : $"{Above.Path}/{Name}";
}
