/*
 * Draws a limb of a puppet as one stroked path with a rounded knee. Draw asks End for the place of
 * each end on its part, brings both into the limb's own coordinates, and works out the knee from
 * the distance and the length. The limb's remaining attributes are copied to the path.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>
/// An arm or leg that follows its ends: &lt;limb from="body -34 -120" to="footLeft -44 -14" length="120" bend="1" width="34" fill="…"/&gt;.
/// The ends stick to the named parts; what is left of the length goes into the knee, to the side that "bend" says.
/// </summary>
internal static class Limb
{
    /// <summary>How much of each half stays straight before the knee begins to round.</summary>
    private const float Straight = 0.35f;
    /// <summary>
    /// These are used up here and not copied to the path. The fill becomes the stroke, and an
    /// XElement refuses a second attribute of the same name.
    /// </summary>
    private static readonly string[] OwnWords = ["part", "from", "to", "length", "bend", "width", "fill"];

    public static XElement Draw(XElement limb, XElement figure, string move)
    {
        Matrix3x2.Invert(Puppet.Placement(limb), out Matrix3x2 toLimb);
        var from = Vector2.Transform(End(limb, "from", figure), toLimb);
        var to = Vector2.Transform(End(limb, "to", figure), toLimb);
        var bend = move.Length > 0 ? float.Parse(move, CultureInfo.InvariantCulture) : Drawing.Number(limb, "bend", 1);

        var way = to - from;
        var distance = way.Length();
        var half = Drawing.Number(limb, "length", distance) / 2;
        // Pythagoras on half the limb: length 120 and distance 72 put the knee √(60² − 36²) = 48
        // to the side. When the ends are farther apart than the length, Max makes it 0 and the
        // limb is stretched straight.
        var outward = MathF.Sqrt(MathF.Max(0, half * half - distance * distance / 4));
        // With both ends in one place there is no direction to turn, and dividing by 0 would spoil
        // the path.
        var side = distance > 0 ? new Vector2(-way.Y, way.X) / distance : Vector2.UnitX;
        var knee = (from + to) / 2 + side * outward * bend;

        // The knee is only the curve's control point, so a bent limb rounds off before it gets
        // there.
        var before = Vector2.Lerp(from, knee, Straight);
        var after = Vector2.Lerp(to, knee, Straight);
        return new XElement(Drawing.Svg + "path",
            new XAttribute("d", string.Create(CultureInfo.InvariantCulture,
                $"M{from.X:0.##},{from.Y:0.##} L{before.X:0.##},{before.Y:0.##} Q{knee.X:0.##},{knee.Y:0.##} {after.X:0.##},{after.Y:0.##} L{to.X:0.##},{to.Y:0.##}")),
            new XAttribute("fill", "none"),
            new XAttribute("stroke", (string?)limb.Attribute("fill") ?? "black"),
            new XAttribute("stroke-width", Drawing.Number(limb, "width", 26)),
            new XAttribute("stroke-linejoin", "round"),
            limb.Attribute("stroke-linecap") is null ? new XAttribute("stroke-linecap", "round") : null,
            limb.Attributes().Where(attribute => !OwnWords.Contains(attribute.Name.LocalName)));
    }

    private static Vector2 End(XElement limb, string name, XElement figure)
    {
        var words = ((string?)limb.Attribute(name) ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var part = words.Length == 3 ? figure.Descendants().FirstOrDefault(element => (string?)element.Attribute("part") == words[0]) : null;
        if (part is null)
            throw new ArtException($"A limb's {name}=\"{string.Join(' ', words)}\" must name a part and a place on it.");
        Vector2 place = new(float.Parse(words[1], CultureInfo.InvariantCulture), float.Parse(words[2], CultureInfo.InvariantCulture));
        return Vector2.Transform(place, Puppet.Placement(part));
    }
}
