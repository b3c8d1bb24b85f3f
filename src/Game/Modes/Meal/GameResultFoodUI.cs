using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Meal;

/// <summary>Tells how much was eaten and sung, and how much it was at best.</summary>
public sealed class GameResultFoodUI : GameResultUI
{
    /// <summary>Under which the most foods of one meal are kept.</summary>
    private const string DiskRecord = "disk";

    /// <summary>Replay and home are all there is.</summary>
    protected override void UpdateButtons() { }

    protected override IEnumerator UpdateInfo()
    {
        var lines = new[] { CountFoods(), CountScore() };
        txtResult.Content = "";
        yield return Wait.Seconds(1);
        foreach (var line in lines)
        {
            AudioManager2.Instance.PlaySFX("confirmMenu");
            txtResult.Content += line;
            yield return Wait.Seconds(1);
        }
        isInfoShown = true;
    }

    /// <summary>Keeps a new record at once: whoever leaves early has it too.</summary>
    private static string CountFoods()
    {
        var eaten = Play.totalDisk;
        var best = Math.Max(eaten, PlayerProgressPrefs.GetHighScore(GameMode.Food, DiskRecord));
        PlayerProgressPrefs.SetHighScoreIfBetter(GameMode.Food, DiskRecord, best);
        return $"\nDisk:{eaten} - <color=#FBEF73>Best : {ScoreFormat.FormatNumber(best)}</color>";
    }

    private static string CountScore()
    {
        var score = Level.currentScore;
        var best = Math.Max(score, PlayerProgressPrefs.GetHighScore(GameMode.Food, "mode-story"));
        return $"\nScore:{ScoreFormat.FormatNumber(score)} - <color=#FBEF73>High score: {ScoreFormat.FormatNumber(best)}</color>";
    }
}
