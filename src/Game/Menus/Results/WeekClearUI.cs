using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Results;

/// <summary>The panel after the last song of a story week: the week's score, and the week that opens.</summary>
public sealed class WeekClearUI : Component
{
    private const float StepSeconds = 0.5f;

    public Text txtResult = null!;

    /// <summary>Announces the new week.</summary>
    public SceneObject gUnlockWeek = null!;
    public Text txtResult2 = null!;

    /// <summary>Who waits in the new week.</summary>
    public Image opponent = null!;
    public SceneObject? coinObject;
    public Text coinText = null!;
    public WeekProgressionUI? weekProgressionUI;
    public bool isInfoShown;

    private static LevelController Level => LevelController.ins!;

    private static int Week => Level.GetCurrentSong().week;

    protected override void OnEnable()
    {
        if (!isInfoShown)
            StartRoutine(UpdateInfo());
    }

    private IEnumerator UpdateInfo()
    {
        gUnlockWeek.SetActive(false);
        coinObject?.SetActive(false);
        weekProgressionUI?.Object.SetActive(false);
        txtResult.Content = "";
        yield return Wait.Seconds(3 * StepSeconds);
        Say($"{Level.GetCurrentSong().singer?.ToUpperInvariant()} - {Level.gameDifficultMode.ToString().ToUpperInvariant()}");
        yield return Wait.Seconds(StepSeconds);
        var best = PlayerProgressPrefs.GetHighScore(Level.gameMode, Level.GetWeekScoreId(Week));
        Say($"\nScore:{ScoreFormat.FormatNumber(Level.weekScore)} - <color=#FBEF73>High score: {ScoreFormat.FormatNumber(best)}</color>");
        yield return Wait.Seconds(StepSeconds);

        var coins = Level.clearedWeek?.Coins ?? 0;
        coinObject?.SetActive(coins >= 1);
        coinText.Content = "+" + coins;
        var songs = Level.GetWeekSong(Level.clearedWeek?.OpenedWeekIds.FirstOrDefault() ?? "");
        var opensWeek = songs.Count > 0;
        if (opensWeek)
            Announce(songs);
        if (weekProgressionUI is { } map)
            yield return ShowOnMap(map, opensWeek);
        isInfoShown = true;
    }

    private static IEnumerator ShowOnMap(WeekProgressionUI map, bool opensWeek)
    {
        map.Object.SetActive(true);
        yield return Wait.Seconds(2 * StepSeconds);
        map.ScrollToWeek(Week, StepSeconds);
        if (Level.IsTryWeek)
            yield break;
        yield return Wait.Seconds(2 * StepSeconds);
        if (opensWeek)
            map.PlayAnimUnlockNextWeek(Week);
        else
            map.PlayAnimClearWeek(Week);
    }

    private void Announce(List<Song> songs)
    {
        PlayStepSound();
        txtResult2.Content = $"<color=#FBEF73>{songs[0].singer?.ToUpperInvariant()}</color>\n{string.Join(" - ", songs.Select(static song => song.songName))}";
        opponent.Sprite = songs[0].opCharacterIcon;
        opponent.Enabled = opponent.Sprite != null;
        gUnlockWeek.SetActive(true);
    }

    private void Say(string line)
    {
        PlayStepSound();
        txtResult.Content += line;
    }

    private static void PlayStepSound() => AudioManager2.Instance.PlaySFX("confirmMenu");
}
