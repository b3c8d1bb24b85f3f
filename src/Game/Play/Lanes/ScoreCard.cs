namespace Quadrille.Game.Play.Lanes;

/// <summary>The counts of a play and the figures that follow from them.</summary>
public sealed class ScoreCard
{
    public int score;

    /// <summary>Rated hits since the last miss or wrong tap.</summary>
    public int combo;
    public int perfectCount;
    public int goodCount;
    public int coolCount;
    public int badCount;

    /// <summary>Misses, and wrong taps that count.</summary>
    public int missCount;

    /// <summary>Player notes that have left the play field.</summary>
    public int playerNotesPassed;

    /// <summary>Percent with two decimals, cut and never rounded up.</summary>
    public float Accuracy
    {
        get
        {
            var notes = perfectCount + goodCount + coolCount + badCount + missCount;
            if (notes == 0)
                return 100;
            var worth = perfectCount + 0.75 * goodCount + 0.5 * coolCount + 0.25 * badCount;
            return (int)(worth / notes * 10000) / 100f;
        }
    }

    public float PerfectPercent => playerNotesPassed == 0 ? 0 : (int)((double)perfectCount / playerNotesPassed * 10000) / 100f;

    /// <summary>"Top n percent" of all players, 1 to 99.</summary>
    public int TopPercent => Math.Clamp((int)(200 - 2 * Accuracy - PerfectPercent / 2), 1, 99);

    public void Count(TouchRating rating)
    {
        switch (rating)
        {
            case TouchRating.PERFECT:
                perfectCount++;
                break;
            case TouchRating.GOOD:
                goodCount++;
                break;
            case TouchRating.COOL:
                coolCount++;
                break;
            default:
                badCount++;
                break;
        }
        combo++;
    }

    public void Reset()
    {
        score = combo = perfectCount = goodCount = coolCount = badCount = missCount = playerNotesPassed = 0;
    }
}
