using System.Numerics;

namespace Quadrille.Painter;

/// <summary>How all parts of a marionette are held at one moment; parts that it doesn't name rest.</summary>
internal sealed class Posture(Dictionary<string, PartMove> moves)
{
    private static readonly PartMove Rest = PartMove.Read("");

    public IEnumerable<string> Parts => moves.Keys;

    public PartMove this[string part] => moves.GetValueOrDefault(part, Rest);

    public Posture With(IEnumerable<KeyValuePair<string, PartMove>> others)
    {
        Dictionary<string, PartMove> all = new(moves);
        foreach (var (part, move) in others)
            all[part] = move;
        return new Posture(all);
    }

    /// <summary>On the way to another posture, or beyond it; the pictures are the other one's.</summary>
    public Posture Towards(Posture other, float share)
    {
        return new Posture(moves.Keys.Union(other.Parts).ToDictionary(part => part, part => Between(this[part], other[part])));

        PartMove Between(PartMove from, PartMove to) => new(
            to.Look,
            float.Lerp(from.AngleDegrees, to.AngleDegrees, share),
            Vector2.Lerp(from.Shift, to.Shift, share),
            Vector2.Lerp(from.Scale, to.Scale, share));
    }
}
