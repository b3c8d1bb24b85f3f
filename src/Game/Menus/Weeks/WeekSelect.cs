using Quadrille.Engine;

namespace Quadrille.Game.Menus.Weeks;

/// <summary>Walks from story week to story week: each shows its stage with the singers on the beat, its songs and whether it is open.</summary>
public sealed class WeekSelect : Component
{
    /// <summary>Names the story whose weeks these are: notes fall in one and rise in the other.</summary>
    public Text story = null!;

    public HighScore highScore = null!;

    /// <summary>One line for each song that a week can have.</summary>
    public List<Text> listTracks = [];

    /// <summary>The sheet that the week stands on; another week is another sheet.</summary>
    public SceneObject card = null!;

    /// <summary>The title.</summary>
    public Text currentWeek = null!;

    /// <summary>Shown while the week is locked.</summary>
    public SceneObject gLockWeek = null!;

    /// <summary>Says what opens the week.</summary>
    public Text lockReason = null!;

    /// <summary>Shown while it is open.</summary>
    public SceneObject gStartGame = null!;

    public WeekStage stage = null!;

    /// <summary>Shows a week that is announced and not there yet.</summary>
    public BannerAds announcement = null!;

    public static WeekSelect? ins => Latest<WeekSelect>.Value.OrNone();

    private static LevelController Level => LevelController.ins!;

    public void NextWeek() => Step(1);

    public void PrevWeek() => Step(-1);

    public void SelectWeek(int week)
    {
        if (week == Level.currentWeek)
            return;
        Level.currentWeek = week;
        ShowCurrentWeek();
    }

    /// <summary>Gives way to the fair as the other menus show it.</summary>
    public void Close()
    {
        Object.SetActive(false);
        stage.Clear();
    }

    protected override void OnCreate() => Latest<WeekSelect>.Value = this;

    protected override void OnEnable()
    {
        // The week stays from which the player comes; a visitor begins at the newest open one.
        if (Level.currentWeek == LevelController.NoWeek || Level.GetWeekSong(Level.currentWeek).Count == 0)
            Level.currentWeek = Math.Min(Level.GetMaxWeekUnlocked(Level.gameMode), Level.GetMaxWeek());
        story.Content = ModeTable.TitleOf(Level.gameMode);
        ShowCurrentWeek();
    }

    /// <summary>Goes on to the next week with songs, or to one that is announced, around the ends.</summary>
    private void Step(int direction)
    {
        var weeks = Level.GetWeekInfos().ConvertAll(static info => info.week);
        weeks.AddRange(Enumerable.Range(Level.GetMaxWeekLocal() + 1, Level.GetWeeksToCome().Count));
        if (weeks.Count > 0)
            SelectWeek(weeks[(weeks.IndexOf(Level.currentWeek) + direction + weeks.Count) % weeks.Count]);
    }

    private void ShowAnnouncement(BannerData week)
    {
        currentWeek.Content = week.week.ToUpperInvariant();
        foreach (var line in listTracks)
            line.Object.SetActive(false);
        highScore.Object.SetActive(false);
        gLockWeek.SetActive(false);
        gStartGame.SetActive(false);
        announcement.SetData(week);
    }

    private void ShowCurrentWeek()
    {
        var week = Level.currentWeek;
        announcement.gShow.SetActive(false);
        var songs = Level.GetWeekSong(week);
        if (songs.Count == 0)
        {
            if (Level.GetWeeksToCome().ElementAtOrDefault(Level.GetWeekBannerIndex() - 1) is { } announced)
                ShowAnnouncement(announced);
            return;
        }
        currentWeek.Content = songs[0].singer?.ToUpperInvariant() ?? "";
        for (var i = 0; i < listTracks.Count; i++)
        {
            listTracks[i].Object.SetActive(i < songs.Count);
            listTracks[i].Content = i < songs.Count ? songs[i].songName ?? "" : "";
        }
        highScore.RefreshInfo(Level.gameMode, Level.GetWeekScoreId(week));
        var isOpen = Level.IsWeekUnlocked(Level.gameMode, week);
        gLockWeek.SetActive(!isOpen);
        gStartGame.SetActive(isOpen);
        lockReason.Content = Level.FindOpener(songs[0].weekId) is { } opener ? $"Opens after {opener.weekName}'s week here" : "This week is still locked";
        card.Transform.UniformScale = 0.9f;
        card.Transform.ScaleTo(1, 0.3f).SetEase(Ease.OutBack);
        stage.Show(songs, isLocked: !isOpen);
        WeekProgressionUI.ins?.ScrollToWeek(week, 0.5f);
    }
}
