namespace Quadrille.Songsmith.Charts;

/// <summary>What a chart asks of the player's hands.</summary>
/// <param name="Notes">Notes a second while they come.</param>
/// <param name="Holds">Ribbons in the song.</param>
/// <param name="Chords">Pairs of notes in the song.</param>
public readonly record struct Demand(double Notes, double Holds, double Chords)
{
    /// <summary>Order of the last song in the story.</summary>
    private const double LastSong = 11;

    /// <summary>The demand of a song that stands between the first and the last one.</summary>
    public static Demand Between(Demand first, Demand last, double order)
    {
        double share = order / LastSong, rest = 1 - share;
        return new Demand(
            rest * first.Notes + share * last.Notes, rest * first.Holds + share * last.Holds, rest * first.Chords + share * last.Chords);
    }
}
