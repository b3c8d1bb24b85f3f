/*
 * Reads a whole marionette from XML inside the constructor and leaves it ready for writing. The
 * order of steps matters: the joints come first because Moves checks names against them, then the
 * lateness, then the named poses, and last the clips, whose keys look those poses up. Each key
 * ends as a Moment with a finished Posture, so users of Motions need no pose names. An unknown
 * joint or pose name stops the reading with an ArtException.
 */
using System.Xml.Linq;

namespace Quadrille.Painter;

/// <summary>A figure that the game moves by its joints, from posture to posture.</summary>
internal sealed class Marionette
{
    private static readonly string[] PoseWords = ["name", "like"];
    private static readonly string[] KeyWords = ["time", "pose", "by", "ease"];

    /// <summary>
    /// The pose that was read first serves as the base of the others and of all keys, so poses are
    /// only added here and never removed, which keeps the first value first.
    /// </summary>
    private readonly Dictionary<string, Posture> postures = [];

    /// <summary>From the root downwards.</summary>
    public List<Joint> Joints { get; } = [];
    public List<Motion> Motions { get; } = [];
    public int Order { get; }

    /// <summary>Seconds by which a part follows the others.</summary>
    public Dictionary<string, float> Lateness { get; } = [];

    public Marionette(XElement source)
    {
        Order = (int)Drawing.Number(source, "order", 10);
        AddJoints(source, null);
        foreach (var late in source.Elements(Drawing.Svg + "late"))
        {
            foreach (var part in ((string)late.Attribute("parts")!).Split(' '))
                Lateness[part] = Drawing.Number(late, "by", 0);
        }
        // Each pose is stored before the next is read, so "like" can only name one that stands
        // earlier.
        foreach (var pose in source.Descendants(Drawing.Svg + "pose"))
            postures[(string)pose.Attribute("name")!] = Like((string?)pose.Attribute("like")).With(Moves(pose, PoseWords));
        foreach (var clip in source.Descendants(Drawing.Svg + "clip"))
        {
            // Without "each" the split gives one empty lane, so the clip is read once. With
            // each="Left Right" a clip named "wave*" becomes waveLeft and waveRight.
            foreach (var lane in ((string?)clip.Attribute("each") ?? "").Split(' '))
                Motions.Add(Read(clip, lane));
        }
        foreach (var joint in Joints)
            joint.ChangesLook = postures.Values.Any(posture => posture[joint.Name].Look is not null);
    }

    private void AddJoints(XElement parent, Joint? above)
    {
        foreach (var part in parent.Elements(Drawing.Svg + "joint"))
        {
            var joint = new Joint(part, above);
            above?.Below.Add(joint);
            Joints.Add(joint);
            AddJoints(part, joint);
        }
    }

    /// <summary>Each pose begins with the first one's.</summary>
    private Posture Like(string? name) => name is not null ? Find(name) : postures.Values.FirstOrDefault() ?? new Posture([]);

    private Posture Find(string name) => postures.GetValueOrDefault(name) ?? throw new ArtException($"The marionette has no pose \"{name}\" before it is named.");

    /// <param name="lane">Stands in the place of every "*".</param>
    private Motion Read(XElement clip, string lane)
    {
        // Works on a copy, as the next lane needs the stars still in place.
        var source = new XElement(clip);
        foreach (var attribute in source.DescendantsAndSelf().Attributes())
            attribute.Value = attribute.Value.Replace("*", lane, StringComparison.Ordinal);
        // "by" goes from the first pose towards the named one: from 0 to 40 degrees, 0.5 gives 20
        // and 1.5 gives 60. The key's own moves then replace those parts entirely.
        List<Moment> moments = [.. source.Elements(Drawing.Svg + "key").Select(key => new Moment(
            Drawing.Number(key, "time", 0),
            postures.Values.First().Towards(Find((string)key.Attribute("pose")!), Drawing.Number(key, "by", 1)).With(Moves(key, KeyWords)),
            (string?)key.Attribute("ease") ?? "inOutSine"))];
        return new Motion((string)source.Attribute("name")!, Drawing.Number(source, "length", 1), source, moments);
    }

    private IEnumerable<KeyValuePair<string, PartMove>> Moves(XElement element, string[] otherWords)
    {
        foreach (var move in element.Attributes().Where(attribute => !otherWords.Contains(attribute.Name.LocalName)))
        {
            if (Joints.TrueForAll(joint => joint.Name != move.Name.LocalName))
                throw new ArtException($"The marionette has no joint \"{move.Name.LocalName}\".");
            yield return new(move.Name.LocalName, PartMove.Read(move.Value));
        }
    }
}
