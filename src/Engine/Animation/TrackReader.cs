/*
 * Builds animation tracks and clip events from parsed JSON. Read checks that there are keys, then
 * chooses by field name: "sprite" and "active" get track types of their own, and other names go
 * through TrackField to a GlidingTrack. Times, values and eases become parallel arrays, where one
 * index means one key. A track without keys or with an unknown field ends in a FormatException.
 */
using System.Numerics;
using System.Text.Json;

namespace Quadrille.Engine;

/// <summary>Reads the tracks and events of clips from content files.</summary>
internal static class TrackReader
{
    /// <summary>{ "target": path, "field": name, "keys": [[time, value, ease of the way to this key], …] }</summary>
    public static AnimationTrack Read(ValueReader values, JsonElement track)
    {
        var target = track.TryGetProperty("target", out var path) ? path.GetString() ?? "" : "";
        var name = track.GetProperty("field").GetString()!;
        var keys = track.GetProperty("keys").EnumerateArray().ToArray();
        if (keys.Length == 0)
            throw new FormatException("a track needs at least one key");
        // Times are taken in the order of the file; nothing here sorts them or checks that they
        // rise.
        var times = Array.ConvertAll(keys, static key => key[0].GetSingle());
        if (name == "sprite")
            return new SpriteTrack(target, times, Array.ConvertAll(keys, key => (Sprite?)values.Read(key[1], typeof(Sprite), name)));
        if (name == "active")
            return new ActiveTrack(target, times, Array.ConvertAll(keys, static key => key[1].GetBoolean()));
        var field = TrackField.Named(name) ?? throw new FormatException($"a track can't move \"{name}\"");
        return new GlidingTrack(target, field, times, Array.ConvertAll(keys, ReadValue), Array.ConvertAll(keys, ReadEase));
    }

    /// <summary>{ "time": seconds, "call": method, "value": argument }</summary>
    public static ClipEvent ReadEvent(ValueReader values, JsonElement called) => new(
        called.GetProperty("time").GetSingle(),
        called.GetProperty("call").GetString() ?? throw new FormatException("it calls nothing"),
        called.TryGetProperty("value", out var argument) ? argument.Clone() : null,
        values.Folder,
        values.LevelsBelowRoot);

    /// <summary>
    /// A number fills all four parts, so [1, 0.5] gives (0.5, 0.5, 0.5, 0.5) and a field that reads
    /// X finds it there. A string is parsed as a colour.
    /// </summary>
    private static Vector4 ReadValue(JsonElement key)
    {
        if (key[1].ValueKind != JsonValueKind.String)
            return new Vector4(key[1].GetSingle());
        var color = Color.Parse(key[1].GetString());
        return new Vector4(color.R, color.G, color.B, color.A);
    }

    /// <summary>Numbers glide evenly unless the key says otherwise; colours switch.</summary>
    private static Ease ReadEase(JsonElement key)
    {
        // The third entry wins for numbers and colours alike. Without it, [1, 0.5] gets Linear,
        // and a key whose value is a string gets Step.
        if (key.GetArrayLength() > 2)
            return (Ease)ValueReader.ReadEnum(key[2].GetString()!, typeof(Ease));
        return key[1].ValueKind == JsonValueKind.String ? Ease.Step : Ease.Linear;
    }
}
