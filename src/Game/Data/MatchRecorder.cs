using System.Globalization;

namespace Quadrille.Game.Data;

/// <summary>The record of one play, by which results, achievements and challenges judge it.</summary>
public class MatchRecorder
{
    private GameMode mode;

    /// <summary>Lanes that the player pressed, each once, in the order of the first press.</summary>
    public readonly List<int> pressedLanes = [];

    public int score { get; set; }

    public int perfectCount { get; set; }

    public int goodCount { get; set; }

    public int coolCount { get; set; }

    public int missCount { get; set; }

    /// <summary>Top percent of all players, 1 to 99.</summary>
    public int rating { get; set; }

    /// <summary>Local time at which the song began.</summary>
    public DateTime date { get; set; }

    public GameDifficulty difficulty { get; set; }

    public int week { get; set; }

    public string? weekId { get; set; }

    public virtual GameMode gameMode => mode;

    public bool hasRisingNotes { get; set; }

    public bool isClearWeek { get; set; }

    public bool isTryWeek { get; set; }

    public string? songId { get; set; }

    /// <summary>Percent with two decimals.</summary>
    public float accuracy { get; set; }

    public bool isWin { get; set; } = true;

    /// <summary>Settled when the play ends; until then all can still be reached.</summary>
    public PlayWorth worth { get; set; } = PlayWorth.Everything;

    public int CountDistinctLanes => pressedLanes.Count;

    public void SetGameMode(GameMode newMode) => mode = newMode;

    public void OnPressedLane(int lane)
    {
        if (!pressedLanes.Contains(lane))
            pressedLanes.Add(lane);
    }

    public override string ToString() => string.Format(
        CultureInfo.CurrentCulture,
        "accuracy: {0}, miss {1}, rating {2}, date {3}, difficulty {4}, week {5}, game mode {6}, clear week {7}, song id {8}, pressed lane {9}, try week {10}",
        accuracy, missCount, rating, date, difficulty, week, gameMode, isClearWeek, songId, CountDistinctLanes, isTryWeek);
}
