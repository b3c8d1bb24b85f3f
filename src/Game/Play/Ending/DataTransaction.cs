namespace Quadrille.Game.Play.Ending;

/// <summary>Carries one play from its scene to the result. Nothing is cleared between plays: who reads a field knows who wrote it.</summary>
public sealed class DataTransaction : Singleton<DataTransaction>
{
    /// <summary>Percent with two decimals.</summary>
    public float gameAccuracy;

    /// <summary>1 to 99.</summary>
    public int topPercent;
    public int perfectCount;
    public int goodCount;
    public int coolCount;
    public int badCount;
    public int missCount;
    public MatchOutcome gameResult = MatchOutcome.LOSE;

    /// <summary>The very record that the play filled.</summary>
    public MatchRecorder? matchRecorder;

    /// <summary>The best score that such a play is measured by, this one included.</summary>
    public int highScore;

    /// <summary>Coins that the play has already paid.</summary>
    public int coinBonus;

    /// <summary>Dishes won in the last meal, eaten or not.</summary>
    public int totalDisk;

    /// <summary>Foods won in the last meal, each as often as it came.</summary>
    public readonly List<Food> foodsWon = [];

    public bool IsWin => gameResult == MatchOutcome.WIN;
}
