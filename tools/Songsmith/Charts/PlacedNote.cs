using Quadrille.Songsmith.Singing;

namespace Quadrille.Songsmith.Charts;

/// <summary>A sung note that is played, and its lane.</summary>
/// <param name="Held">Seconds for which it could be held.</param>
public sealed record PlacedNote(SungNote Sung, int Lane, double Held)
{
    /// <summary>What makes a note a good place for two fingers: accents, then long notes on the first beat.</summary>
    public double Weight => (Sung.IsAccented ? 4 : 0) + (Sung.BeatInBar < 1e-6 ? 1 : Sung.IsOnBeat ? 0.5 : 0) + Math.Min(1, Math.Round(Sung.Length, 1));

    public ChartNote Write(double length) => new()
    {
        Time = ToMilliseconds(Sung.Start),
        Lane = Lane,
        Length = ToMilliseconds(length),
        IsPlayer = Sung.IsPlayer,
        Tag = Sung.Tag,
        Midi = (int)Math.Round(Sung.Key),
    };

    private static double ToMilliseconds(double seconds) => Math.Round(seconds, 3);
}
