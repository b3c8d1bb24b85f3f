using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>A clip of a marionette: the moments that it goes through.</summary>
internal sealed record Motion(string Name, float Length, XElement Source, List<Moment> Moments)
{
    public bool Loops { get; } = (bool?)Source.Attribute("loop") ?? false;
}

internal sealed record Moment(float Time, Posture Posture, string Ease);
