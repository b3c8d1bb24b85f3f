/*
 * Makes a posed copy of a puppet for one pose. Strike gathers the moves, copies the figure, then
 * settles looks and turns for the hinged parts, and only after that draws the limbs, so that
 * Limb.Draw gets a figure whose parts are already in place. Turn leaves its matrix on each part as
 * an annotation, and Placement multiplies these to tell where an element has ended up.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>A figure of hinged parts: each pose says how the parts turn and move and which of their looks they show.</summary>
internal static class Puppet
{
    private static readonly string[] PoseWords = ["sprite", "like", "only", "scale", "ink", "rim"];

    public static XElement Strike(XElement puppet, XElement pose)
    {
        var moves = Moves(puppet, pose);
        // Elements that already have a parent are copied when put into a new one, so the puppet
        // stays untouched for its next pose.
        var figure = new XElement(Drawing.Svg + "g", puppet.Elements().Where(element => element.Name.LocalName != "pose"));

        List<XElement> parts = [.. figure.Descendants().Where(element => element.Attribute("part") is not null)];
        if (moves.Keys.Except(parts.Select(PartName)).FirstOrDefault() is { } unknown)
            throw new ArtException($"Pose \"{(string?)pose.Attribute("sprite")}\" moves the part \"{unknown}\", which the puppet lacks.");

        // Elements with the same part name share one move and one choice of look. Parts that the
        // pose doesn't mention come through here too, for their default look.
        foreach (var part in parts.Where(part => part.Name.LocalName != "limb").GroupBy(PartName))
        {
            var move = PartMove.Read(moves.GetValueOrDefault(part.Key, ""));
            ShowLook(part.Key, [.. part], move.Look);
            foreach (var element in part)
                Turn(element, move);
        }
        foreach (var limb in figure.Descendants(Drawing.Svg + "limb").ToList())
            limb.ReplaceWith(Limb.Draw(limb, figure, moves.GetValueOrDefault((string?)limb.Attribute("part") ?? "", "")));
        return (string?)pose.Attribute("only") is { } only ? Alone(figure, only) : figure;
    }

    /// <summary>
    /// Each named part keeps its own transform but loses those of the elements around it.
    /// </summary>
    private static XElement Alone(XElement figure, string names) =>
        new(Drawing.Svg + "g", figure.Descendants().Where(element => element.Attribute("part") is { } part && names.Split(' ').Contains(part.Value)));

    /// <summary>Where the parts around an element have carried it.</summary>
    public static Matrix3x2 Placement(XElement element)
    {
        var placement = Matrix3x2.Identity;
        // Goes from the inside outwards, the order in which the matrices must be multiplied here.
        // The element's own turn counts as well.
        foreach (var at in element.AncestorsAndSelf())
        {
            if (at.Annotation<PlacedPart>() is { } part)
                placement *= part.Matrix;
        }
        return placement;
    }

    private static string PartName(XElement part) => (string)part.Attribute("part")!;

    /// <summary>The pose's own moves over those of the pose that it is like.</summary>
    private static Dictionary<string, string> Moves(XElement puppet, XElement pose)
    {
        Dictionary<string, string> moves = [];
        // The model may itself be like another. Only earlier poses are searched, so this always
        // comes to an end.
        if ((string?)pose.Attribute("like") is { } model)
        {
            var original = pose.ElementsBeforeSelf(Drawing.Svg + "pose").FirstOrDefault(other => (string?)other.Attribute("sprite") == model)
                ?? throw new ArtException($"No pose \"{model}\" stands before the one that is like it.");
            moves = Moves(puppet, original);
        }
        // Replaces a part's whole text: "open 10" over "shut 5 3" drops the shift of 3 as well.
        foreach (var move in pose.Attributes().Where(move => !PoseWords.Contains(move.Name.LocalName)))
            moves[move.Name.LocalName] = move.Value;
        return moves;
    }

    private static void ShowLook(string name, List<XElement> parts, string? look)
    {
        // Leaves out looks inside a nested part of another name, which makes its own choice.
        List<XElement> looks = [.. parts.Descendants().Where(shape => shape.Attribute("look") is not null && parts.Contains(NearestPart(shape)))];
        // Without a wish the first look in the drawing is shown; "none" passes the check below and
        // removes them all.
        look ??= (string?)looks.FirstOrDefault()?.Attribute("look");
        if (look is not null and not "none" && looks.All(shape => (string)shape.Attribute("look")! != look))
            throw new ArtException($"The part \"{name}\" has no look \"{look}\".");
        foreach (var other in looks.Where(shape => (string)shape.Attribute("look")! != look))
            other.Remove();
    }

    private static XElement NearestPart(XElement shape) => shape.Ancestors().First(ancestor => ancestor.Attribute("part") is not null);

    private static void Turn(XElement part, PartMove move)
    {
        // The turn is written to this same attribute and would overwrite what stands there.
        if (part.Attribute("transform") is not null)
            throw new ArtException($"The part \"{PartName(part)}\" has a transform; put it on a group inside.");
        var hinge = Drawing.Numbers(part, "hinge", 2) ?? [0, 0];
        var matrix = move.Around(new Vector2(hinge[0], hinge[1]));
        // Kept even when nothing turns, while the attribute is written only for a real change.
        part.AddAnnotation(new PlacedPart(matrix));
        if (!matrix.IsIdentity)
            part.SetAttributeValue("transform", string.Create(CultureInfo.InvariantCulture, $"matrix({matrix.M11},{matrix.M12},{matrix.M21},{matrix.M22},{matrix.M31},{matrix.M32})"));
    }

    private sealed record PlacedPart(Matrix3x2 Matrix);
}
