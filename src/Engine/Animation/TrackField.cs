/*
 * Turns the field name of a track into a pair of functions: Find picks the receiver on a scene
 * object, and Write puts a value into it. Values travel as a Vector4 whatever the field; those of
 * a single number use X alone, and "color" uses all four parts. TrackReader looks fields up by
 * name and hands them to the gliding tracks.
 */
using System.Numerics;

namespace Quadrille.Engine;

/// <summary>What a gliding track can change on an object, and how.</summary>
internal sealed record TrackField(Func<SceneObject, object?> Find, Action<object, Vector4> Write)
{
    private static readonly Dictionary<string, TrackField> ByName = new()
    {
        ["x"] = OfPlace(static (place, value) => place.LocalX = value.X),
        ["y"] = OfPlace(static (place, value) => place.LocalY = value.X),
        ["scaleX"] = OfPlace(static (place, value) => place.LocalScale = place.LocalScale with { X = value.X }),
        ["scaleY"] = OfPlace(static (place, value) => place.LocalScale = place.LocalScale with { Y = value.X }),
        ["scale"] = OfPlace(static (place, value) => place.UniformScale = value.X),
        ["rotation"] = OfPlace(static (place, value) => place.LocalAngle = value.X),
        ["alpha"] = OfTint(static (tinted, value) => tinted.Color = tinted.Color.WithAlpha(value.X)),
        ["color"] = OfTint(static (tinted, value) => tinted.Color = new Color(value.X, value.Y, value.Z, value.W)),
    };

    /// <summary>
    /// Null for an unknown name, which TrackReader turns into a FormatException.
    /// </summary>
    public static TrackField? Named(string name) => ByName.GetValueOrDefault(name);

    private static TrackField OfPlace(Action<Transform, Vector4> write) =>
        new(static target => target.Transform, (receiver, value) => write((Transform)receiver, value));

    /// <summary>
    /// The cast holds only for a receiver that came from this same field's Find; another object
    /// would throw.
    /// </summary>
    private static TrackField OfTint(Action<ITinted, Vector4> write) =>
        new(static target => target.Get<ITinted>(), (receiver, value) => write((ITinted)receiver, value));
}
