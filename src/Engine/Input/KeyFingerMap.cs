using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Keys that press the screen like a finger. A play sets one, so that its lanes can be played by keys.</summary>
public sealed class KeyFingerMap
{
    private readonly Dictionary<Key, Func<Vector2>> places = [];

    /// <param name="key">By its place on an American keyboard: a hand finds its keys on every other one too.</param>
    /// <param name="place">Gives the place in screen pixels; asked for at every press.</param>
    public void Add(Key key, Func<Vector2> place) => places[key] = place;

    internal Vector2? PlaceOf(Key key) => places.TryGetValue(key, out var place) ? place() : null;
}
