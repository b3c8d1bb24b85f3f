/*
 * Writes the marionette as JSON, put together as text and saved in one go at the end. Save writes
 * the head, then a clip for each motion, then the tree of joints from the roots downwards. For a
 * clip, Tracks picks the fields worth writing per joint, Fields turns a move into file values, and
 * Keys times and thins the keys. Clips and tree must agree: both place a joint relative to the one
 * above it, scaled by the unit and with y turned over, and tracks find their targets by the names
 * that the tree gives.
 */
using System.Globalization;
using System.Text;

namespace Quadrille.Painter;

/// <summary>Writes a marionette as a template of bones and clips, which the singer's own file completes.</summary>
/// <param name="unit">World units in a drawing unit.</param>
internal sealed class MarionetteFile(Marionette marionette, float unit)
{
    public void Save(string file, string name)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"{{\n  \"name\": \"{name}\",\n  \"components\": [\n    {{ \"type\": \"Skeleton\", \"order\": {marionette.Order} }},\n    {{ \"type\": \"Animator\",\n");
        text.Append($"      \"triggers\": {{ {string.Join(", ", marionette.Motions.SelectMany(Triggers))} }},\n      \"clips\": [\n");
        text.AppendJoin(",\n", marionette.Motions.Select(Describe));
        text.Append(" ] }\n  ],\n  \"children\": [\n");
        // Only the roots start here, since Describe goes on to whatever hangs below them.
        text.AppendJoin(",\n", marionette.Joints.Where(joint => joint.Above is null).Select(joint => Describe(joint, "    ")));
        text.Append("\n  ]\n}\n");
        File.WriteAllText(file, text.ToString());
    }

    /// <summary>
    /// A motion "jump" with triggers="up hop" gives "up": "jump" and "hop": "jump"; one without
    /// triggers adds nothing.
    /// </summary>
    private static IEnumerable<string> Triggers(Motion motion) =>
        ((string?)motion.Source.Attribute("triggers") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(trigger => $"\"{trigger}\": \"{motion.Name}\"");

    private string Describe(Motion motion)
    {
        var text = new StringBuilder($"        {{ \"name\": \"{motion.Name}\", \"length\": {Number(motion.Length)}");
        if (motion.Loops)
            text.Append(", \"loop\": true");
        foreach (var word in (string[])["next", "speed"])
        {
            if ((string?)motion.Source.Attribute(word) is { } value)
                text.Append($", \"{word}\": \"{value}\"");
        }
        if ((string?)motion.Source.Attribute("ignores") is { } trigger)
            text.Append($", \"ignores\": [\"{trigger}\"]");
        text.Append(", \"tracks\": [\n").AppendJoin(",\n", marionette.Joints.SelectMany(joint => Tracks(motion, joint)));
        return text.Append(" ] }").ToString();
    }

    /// <summary>Whatever any clip moves stands in all of them, since a clip leaves things where it ends.</summary>
    private IEnumerable<string> Tracks(Motion motion, Joint joint)
    {
        foreach (var (field, read) in Fields(joint))
        {
            // Compares the finished texts, so differences lost in rounding don't count: 0.1001 and
            // 0.1004 are both "0.1" and need no track.
            if (marionette.Motions.SelectMany(other => other.Moments).Select(moment => read(moment.Posture[joint.Name])).Distinct().Count() > 1)
                yield return Track(joint.Path, field, Keys(motion, joint, read));
        }
        if (!joint.ChangesLook)
            yield break;
        yield return Track(joint.Path, "sprite", Keys(motion, joint, move => $"\"./sheet#{move.Look ?? joint.Sprite}\"", canGlide: false));
        // The target is the child "rim", which Describe adds under the same two conditions. Change
        // them together.
        if (joint.Rim is not null)
            yield return Track(joint.Path + "/rim", "sprite", Keys(motion, joint, move => $"\"./sheet#{move.Look ?? joint.Sprite}Rim\"", canGlide: false));
    }

    private IEnumerable<(string Field, Func<PartMove, string> Read)> Fields(Joint joint)
    {
        var rest = (joint.Place - (joint.Above?.Place ?? default)) * unit;
        yield return ("x", move => Number(rest.X + move.Shift.X * unit));
        // Drawing units grow downwards and the file's upwards: a rest of 10 and a shift of 5 at a
        // unit of 0.01 give -0.15.
        yield return ("y", move => Number(-rest.Y - move.Shift.Y * unit));
        // Turning y over also turns the sense of rotation. A mirrored joint keeps the sign, so
        // that 30 degrees in a pose move two arms as mirror images, one to -30 and one to 30.
        yield return ("rotation", move => Number(joint.IsMirrored ? move.AngleDegrees : -move.AngleDegrees, 1));
        yield return ("scale", move => Number(move.Scale.X));
    }

    private string Keys(Motion motion, Joint joint, Func<PartMove, string> read, bool canGlide = true)
    {
        List<(float Time, string Value, string Ease)> keys = [];
        foreach (var moment in motion.Moments)
        {
            // Only inner keys of a clip that doesn't loop may come late, so its start and end stay
            // exact. With a length of 1 and a lateness of 0.1, a key at 0.5 moves to 0.6 and one
            // at 0.95 stops at 1.
            var isOnTheWay = moment.Time > 0 && moment.Time < motion.Length && !motion.Loops && canGlide;
            var time = isOnTheWay ? MathF.Min(motion.Length, moment.Time + marionette.Lateness.GetValueOrDefault(joint.Name)) : moment.Time;
            keys.Add((time, read(moment.Posture[joint.Name]), moment.Ease));
        }
        // What stays as it is needs no further key: at the end, and between two of the same.
        for (var i = keys.Count - 1; i > 0; i--)
        {
            // Going backwards, keys[i + 1] has already survived the thinning. Gliding values 1, 1,
            // 1, 2 become 1, 1, 2, because the last 1 marks where the change begins; without
            // gliding 1, 2 is enough. The first key always stays.
            if (keys[i].Value == keys[i - 1].Value && (!canGlide || i == keys.Count - 1 || keys[i + 1].Value == keys[i].Value))
                keys.RemoveAt(i);
        }
        return string.Join(", ", keys.Select((key, i) => $"[{Number(key.Time)}, {key.Value}{(i > 0 && canGlide ? $", \"{key.Ease}\"" : "")}]"));
    }

    private static string Track(string target, string field, string keys) =>
        $"            {{ \"target\": \"{target}\", \"field\": \"{field}\", \"keys\": [{keys}] }}";

    private string Describe(Joint joint, string indent)
    {
        var place = (joint.Place - (joint.Above?.Place ?? default)) * unit;
        var text = new StringBuilder($"{indent}{{ \"name\": \"{joint.Name}\"");
        // Anything shorter would be rounded to zero in both numbers anyway.
        if (place.Length() > 0.0005f)
            text.Append($", \"position\": [{Number(place.X)}, {Number(-place.Y)}]");
        if (joint.IsMirrored)
            text.Append(", \"scale\": [-1, 1]");
        // A joint that changes its look leaves the rim out of its own bone and gets it as a child
        // instead, so that a track can swap the rim's picture too.
        if (joint.Sprite is not null)
            text.Append($", {Bone(joint.Sprite, joint.ChangesLook ? null : joint.Rim, joint.Depth)}");

        List<string> children = [];
        if (joint.ChangesLook && joint.Rim is not null)
            children.Add($"{indent}    {{ \"name\": \"rim\", {Bone(joint.Rim, null, 0)} }}");
        // One step deeper than the part puts the ink beneath it.
        if (joint.Ink is not null)
            children.Add($"{indent}    {{ \"name\": \"ink\", {Bone(joint.Ink, null, joint.Depth - 1)} }}");
        children.AddRange(joint.Below.Select(below => Describe(below, indent + "    ")));
        if (children.Count > 0)
            text.Append($",\n{indent}  \"children\": [\n").AppendJoin(",\n", children).Append(" ]");
        return text.Append(" }").ToString();
    }

    private static string Bone(string sprite, string? rim, int depth) =>
        $"\"components\": [{{ \"type\": \"Bone\", \"sprite\": \"./sheet#{sprite}\"{(rim is null ? "" : $", \"rim\": \"./sheet#{rim}\"")}, \"depth\": {depth} }}]";

    private static string Number(float value, int decimals = 3)
    {
        var rounded = MathF.Round(value, decimals);
        // Turns a negative zero into a plain one. Otherwise "-0" and "0" would count as two values
        // in Tracks and bring in a needless track.
        return (rounded == 0 ? 0 : rounded).ToString("0.###", CultureInfo.InvariantCulture);
    }
}
