using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The panel that tells how a song went, line by line, and offers the ways on.</summary>
public partial class GameResultUI : Component
{
    private const int WorstTopPercentShown = 90;

    public ResultSheet sheet = null!;
    public Text gameResultText = null!;

    /// <summary>Asks some of those who have won whether they like the game.</summary>
    public RatePopup? ratePopup;

    /// <summary>All lines have been shown; a panel that is shown again keeps them.</summary>
    public bool isInfoShown;

    protected static LevelController Level => LevelController.ins!;

    protected static DataTransaction Play => DataTransaction.Instance!;

    protected override void OnEnable()
    {
        if (isInfoShown)
            return;
        AppOpenAdsManager.Instance!.lastTimeShowAppOpenAd = (float)Clock.RealNow;
        StartRoutine(UpdateInfo());
    }

    protected override void OnStart()
    {
        btnHome.Add<BackKey>(key => key.Pressed = OnClickBtnHome);
        if (Level.GetWeekSong(Level.GetCurrentSong().week) is not [{ id: Song.TutorialId }, ..])
            World.Services.StoreReview.Ask();
        UpdateButtons();
    }

    protected virtual IEnumerator UpdateInfo()
    {
        gameResultText.Content = Play.IsWin ? "<color=#FBEF73>VICTORY</color>" : "<color=#FF1300>LOST</color>";
        foreach (var line in GetLines())
            sheet.AddLine(line);
        sheet.AddCoins(Play.coinBonus);
        AudioManager2.Instance.PlaySFX(Play.IsWin ? "victory" : "gameOverEnd");
        yield return Wait.Seconds(1);
        yield return sheet.Tell(1);
        isInfoShown = true;
        if (Play.IsWin && Controller.HasTimeForNews)
            ratePopup?.RandomShow();
    }

    private static IEnumerable<string> GetLines()
    {
        var song = Level.GetCurrentSong();
        yield return $"{song.songName}\n{song.singer} · {Level.gameDifficultMode}";
        yield return GetScore(song);
        yield return $"<color=#43FFED>Perfect {Play.perfectCount}</color> · <color=#44FF46>Good {Play.goodCount}</color> · Cool {Play.coolCount}"
            + $" · <color=#B3B3B3>Bad {Play.badCount}</color>\n<color=#FF5F5F>Misses {Play.missCount}</color> · Accuracy {Play.gameAccuracy} %";
        if (Play.IsWin && Play.topPercent <= WorstTopPercentShown && Play.matchRecorder?.worth.HasFlag(PlayWorth.Skill) == true)
            yield return $"<color=#4BCEFF>Top {Play.topPercent} % player</color>";
    }

    /// <summary>The song's own score, and what it adds to. A play that can't set a record has nothing to be measured by.</summary>
    private static string GetScore(Song song)
    {
        var score = "Score " + ScoreFormat.FormatNumber(Play.matchRecorder?.score ?? 0);
        if (Play.matchRecorder?.worth.HasFlag(PlayWorth.Record) != true)
            return score;
        var measure = Level.IsStoryMode() ? $"Week so far {ScoreFormat.FormatNumber(Level.weekScore)}" : $"Best {ScoreFormat.FormatNumber(Play.highScore)}";
        return $"{score} · <color=#FBEF73>{measure}</color>";
    }
}
