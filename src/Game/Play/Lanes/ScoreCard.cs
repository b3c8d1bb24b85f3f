namespace Quadrille.Game.Play.Lanes;

/// <summary>The counts of a play and the figures that follow from them.</summary>
public sealed class ScoreCard
{
    /// <summary>Something was counted; raised after each hit, miss, wrong tap and change of the score.</summary>
    public event Action? Changed;

    public int score { get; private set; }

    /// <summary>Rated hits since the last miss or wrong tap.</summary>
    public int combo { get; private set; }

    public int perfectCount { get; private set; }

    public int goodCount { get; private set; }

    public int coolCount { get; private set; }

    public int badCount { get; private set; }

    public bool HasHits => perfectCount + goodCount + coolCount + badCount > 0;

    /// <summary>Misses, and wrong taps that count.</summary>
    public int missCount { get; private set; }

    /// <summary>Player notes that have left the play field.</summary>
    public int playerNotesPassed { get; private set; }

    /// <summary>Percent with two decimals, cut and never rounded up.</summary>
    public float Accuracy
    {
        get
        {
            var notes = perfectCount + goodCount + coolCount + badCount + missCount;
            if (notes == 0)
                return 100;
            // Whole numbers up to the cut: 0.57 as a fraction lies a little below, and would be cut to 56.99 %.
            var quarters = 4L * perfectCount + 3 * goodCount + 2 * coolCount + badCount;
            return quarters * 2500 / notes / 100f;
        }
    }

    public float PerfectPercent => playerNotesPassed == 0 ? 0 : perfectCount * 10000L / playerNotesPassed / 100f;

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
        Changed?.Invoke();
    }

    public void CountMiss()
    {
        missCount++;
        combo = 0;
        Changed?.Invoke();
    }

    public void SetScore(int newScore)
    {
        score = newScore;
        Changed?.Invoke();
    }

    public void CountPassedNote() => playerNotesPassed++;

    public void Reset()
    {
        score = combo = perfectCount = goodCount = coolCount = badCount = missCount = playerNotesPassed = 0;
        Changed?.Invoke();
    }
}
