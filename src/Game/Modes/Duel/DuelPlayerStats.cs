using Quadrille.Engine;

namespace Quadrille.Game.Modes.Duel;

/// <summary>How one side of a duel is doing.</summary>
/// <param name="Name">As the result calls the winner.</param>
/// <param name="Tag">The same in two signs.</param>
/// <param name="NoteCount">Notes that the side has to play.</param>
/// <param name="ScoreRatio">Factor on all points of the side.</param>
public sealed record DuelPlayerStats(string Name, string Tag, Sprite? Icon, int NoteCount, float ScoreRatio)
{
    private double points;

    public int PerfectCount { get; private set; }

    public int GoodCount { get; private set; }

    public int CoolCount { get; private set; }

    public int BadCount { get; private set; }

    public int MissCount { get; private set; }

    /// <summary>Hits since the last miss.</summary>
    public int Combo { get; private set; }

    /// <summary>Whole points; their fractions add up until they are shown.</summary>
    public int Score => (int)Math.Round(Math.Round(points, 3), MidpointRounding.AwayFromZero);

    /// <summary>Points before the factor for so many perfect hits in a row.</summary>
    public static int FlawlessPoints(int notes)
    {
        var sum = 0;
        for (var combo = 1; combo <= notes; combo++)
            sum += PerfectPoints(combo);
        return sum;
    }

    public void AddTouch(TouchRating rating)
    {
        Combo++;
        points += ScoreRatio * Count(rating);
    }

    public void AddMiss()
    {
        Combo = 0;
        MissCount++;
    }

    private static int PerfectPoints(int combo) => GameController.SCORE_TOUCHED_PERFECT + Math.Min(combo, GameConstants.duelMaxComboBonus);

    /// <returns>What the hit is worth.</returns>
    private int Count(TouchRating rating)
    {
        switch (rating)
        {
            case TouchRating.PERFECT:
                PerfectCount++;
                return PerfectPoints(Combo);
            case TouchRating.GOOD:
                GoodCount++;
                return GameController.SCORE_TOUCHED_GOOD;
            case TouchRating.COOL:
                CoolCount++;
                return GameController.SCORE_TOUCHED_COOL;
            default:
                BadCount++;
                return GameController.SCORE_TOUCHED_COOL;
        }
    }
}
