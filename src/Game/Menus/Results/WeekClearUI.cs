/*
 * Tells the result of a week step by step when its panel is turned on. OnEnable starts UpdateInfo,
 * which fills the sheet, has it told part by part and then hands over to ShowOnMap for the map.
 * The level, its cleared week and the current song are read from LevelController while this runs,
 * so they must still be those of the week just played.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The panel after the last song of a story week: the week's score, and what comes after it.</summary>
public sealed class WeekClearUI : Component
{
    private const float StepSeconds = 0.5f;

    public ResultSheet sheet = null!;
    public WeekProgressionUI weekProgressionUI = null!;
    /// <summary>
    /// Turns true only at the end of UpdateInfo; from then on, turning the panel on again adds
    /// nothing to the sheet.
    /// </summary>
    public bool isInfoShown;

    private static LevelController Level => LevelController.ins!;

    private static Song LastSong => Level.GetCurrentSong();

    protected override void OnEnable()
    {
        if (!isInfoShown)
            StartRoutine(UpdateInfo());
    }

    private IEnumerator UpdateInfo()
    {
        // The map stays hidden while the sheet is told; ShowOnMap turns it on.
        weekProgressionUI.Object.SetActive(false);
        var best = PlayerProgressPrefs.GetHighScore(Level.gameMode, Level.GetWeekScoreId(LastSong.week));
        sheet.AddLine($"{Level.GetWeekSong(LastSong.week)[0].singer} · {Level.gameDifficultMode}");
        sheet.AddLine($"Score {ScoreFormat.FormatNumber(Level.weekScore)} · <color=#FBEF73>Best {ScoreFormat.FormatNumber(best)}</color>");
        sheet.AddCoins(Level.clearedWeek?.Coins ?? 0);
        // Only the first opened week is announced, even if several were opened.
        var opened = Level.GetWeekSong(Level.clearedWeek?.OpenedWeekIds.FirstOrDefault() ?? "");
        if (opened.Count > 0)
            sheet.Add(WeekClearPanel.AddNewWeek(sheet.Object, opened));
        else if (FindLastWord() is { } word)
            sheet.AddLine(word, 44);
        // Every part is in the sheet before this wait, so its height is settled before the first
        // one appears.
        yield return Wait.Seconds(2 * StepSeconds);
        yield return sheet.Tell(StepSeconds);
        yield return ShowOnMap(opened.Count > 0);
        isInfoShown = true;
    }

    /// <summary>What there is to say where no new week is shown; nothing after an earlier week that was sung again.</summary>
    private static string? FindLastWord()
    {
        // Without an opener the message ends after its first sentence.
        if (Level.IsTryWeek)
            return "This week stays closed." + (Level.FindOpener(LastSong.weekId) is { } opener ? $" It opens after {opener.weekName}'s week in {ModeTable.TitleOf(Level.gameMode)}." : "");
        return LevelController.GetNextWeeksIdCanUnlock(LastSong.week).Count > 0 ? null : "The story is over, but the fair goes on. Every week stays open, to be sung again.";
    }

    /// <summary>
    /// The scroll isn't waited for by itself: the second pause of 2 × 0.5 = 1 second begins along
    /// with it. A trial week ends there, without an animation for clearing or unlocking.
    /// </summary>
    private IEnumerator ShowOnMap(bool opensWeek)
    {
        weekProgressionUI.Object.SetActive(true);
        yield return Wait.Seconds(2 * StepSeconds);
        weekProgressionUI.ScrollToWeek(LastSong.week, StepSeconds);
        if (Level.IsTryWeek)
            yield break;
        yield return Wait.Seconds(2 * StepSeconds);
        if (opensWeek)
            weekProgressionUI.PlayAnimUnlockNextWeek(LastSong.week);
        else
            weekProgressionUI.PlayAnimClearWeek(LastSong.week);
    }
}
