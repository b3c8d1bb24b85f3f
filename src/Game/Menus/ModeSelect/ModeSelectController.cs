using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>Leads from the choice of a mode to its songs, or over the story weeks into a play.</summary>
public sealed class ModeSelectController : SceneController
{
    public const string SUBSCENE_STORY_MODE = "StoryMode";
    public const string SUBSCENE_STORY_MODE_NOTE_UP = "StoryModeNoteUp";

    public SelectMode selectMode = null!;

    /// <summary>The story weeks, shown in place of the modes.</summary>
    public WeekSelect weekSelect = null!;

    /// <summary>What has been earned and what is still to earn, shown in place of the modes.</summary>
    public AchievementCenterController achievements = null!;

    /// <summary>What modes and weeks share: who sings, and how hard.</summary>
    public SceneObject choices = null!;

    /// <summary>The buttons of the modes.</summary>
    public SceneObject modes = null!;

    /// <summary>A mode has been chosen and is on its way; further presses do nothing.</summary>
    public bool isModeChosen;

    public override bool HasTimeForNews => !isModeChosen && base.HasTimeForNews;

    private readonly BreakOffer breakOffer = new();

    private static LevelController Level => LevelController.ins!;

    public void OnClickFreePlay() => OpenSongs(GameMode.FreePlay, "FreePlay");

    public void OnClickStoryMode() => OpenStory(GameMode.StoryMode, SUBSCENE_STORY_MODE, "StoryMode");

    public void OnClickStoryModeNoteUp() => OpenStory(GameMode.StoryModeNoteUp, SUBSCENE_STORY_MODE_NOTE_UP, "NoteUp");

    public void OnClickHome() => LoadScene(SCENE_HOME);

    public void OnClickCharacter()
    {
        if (!isModeChosen)
            SingerSheet.Open();
    }

    /// <summary>Goes to the song selection of a mode.</summary>
    /// <param name="report">Name under which the choice is counted.</param>
    public void OpenSongs(GameMode mode, string report)
    {
        if (isModeChosen)
            return;
        isModeChosen = true;
        Level.gameMode = mode;
        LoadScene(mode.Record.ReturnScene);
        Report(report);
    }

    /// <summary>Cooks to a song that nobody chose.</summary>
    public void OnClickFoodMode()
    {
        if (isModeChosen)
            return;
        isModeChosen = true;
        Level.gameMode = GameMode.Food;
        this.EnterGame(new PlayChoice(Level.SetRandomSong()) { Mode = GameMode.Food });
        Report("Food Mode");
    }

    /// <summary>Plays the shown week from its first song.</summary>
    public void OnClickStartStoryMode()
    {
        if (isModeChosen || !Level.IsWeekUnlocked(Level.gameMode, Level.currentWeek) || FirstSong() is not { } song)
            return;
        isModeChosen = true;
        NetworkConnectionStatus.GoOnIfConnected(() => StartWeek(song, isTryWeek: false), () => isModeChosen = false);
    }

    /// <summary>Plays a locked week once, after a break. Without the break everything stays as it is.</summary>
    public void OnClickTryWeekWithAds()
    {
        if (isModeChosen || FirstSong() is not { } song)
            return;
        isModeChosen = true;
        Report("Try week");
        // Without the week's pack the break would be for nothing.
        var packed = Level.GetWeekSong(Level.currentWeek).Find(static song => !song.isIncludeInBuild) ?? song;
        this.FetchSong(packed, () => breakOffer.Make(Try, Stay), Stay);

        void Try()
        {
            var rising = Level.gameMode == GameMode.StoryModeNoteUp ? "NoteUp" : "";
            World.Services.Analytics.SendDesign($"WeekSelect:{rising}TryWeek:{Level.currentWeek}");
            StartWeek(song, isTryWeek: true);
        }

        void Stay() => isModeChosen = false;
    }

    public override void OpenSubScreen(string name)
    {
        base.OpenSubScreen(name);
        GameMode? story = currentSubScreen switch
        {
            SUBSCENE_STORY_MODE => GameMode.StoryMode,
            SUBSCENE_STORY_MODE_NOTE_UP => GameMode.StoryModeNoteUp,
            _ => null,
        };
        if (story is not { } mode)
            return;
        if (!mode.Record.HasStall)
        {
            // It was remembered from before its stall was taken away.
            ForgetWeeks();
            return;
        }
        Level.gameMode = mode;
        CloseAchievements();
        modes.SetActive(false);
        weekSelect.Object.SetActive(true);
    }

    /// <param name="scene">Of the event, named like it.</param>
    public void OnClickEvent(string scene)
    {
        if (isModeChosen)
            return;
        isModeChosen = true;
        LoadScene(scene);
        Report("OnClickEvent_" + scene);
    }

    public void OpenAchievements()
    {
        if (isModeChosen)
            return;
        modes.SetActive(false);
        choices.SetActive(false);
        achievements.ShowAchievementList();
    }

    public void CloseAchievements()
    {
        achievements.Object.SetActive(false);
        choices.SetActive(true);
        modes.SetActive(true);
    }

    /// <summary>From the weeks back to the modes.</summary>
    public void CloseWeeks()
    {
        if (isModeChosen)
            return;
        ForgetWeeks();
        Level.gameMode = GameMode.StoryMode;
        weekSelect.Close();
        modes.SetActive(true);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Level.eventId = "";
    }

    protected override void OnStart()
    {
        base.OnStart();
        SceneLoading.Instance.EndLoading();
        selectMode.onValueChanged = () => selectMode.Keep();
        if (currentSubScreen.Length == 0)
            Level.gameMode = GameMode.StoryMode;
    }

    private static Song? FirstSong() => Level.GetWeekSong(Level.currentWeek).FirstOrDefault();

    private void OpenStory(GameMode story, string subScreen, string report)
    {
        if (isModeChosen)
            return;
        // The week that was looked at last may be locked in this story.
        if (!Level.IsWeekUnlocked(story, Level.currentWeek))
            Level.currentWeek = LevelController.NoWeek;
        Report(report);
        OpenSubScreen(subScreen);
    }

    private void ForgetWeeks()
    {
        OnCloseSubScreen();
        currentSubScreen = "";
    }

    private void StartWeek(Song song, bool isTryWeek)
    {
        Report("Story mode");
        this.EnterGame(new PlayChoice(song) { Mode = Level.gameMode, Difficulty = selectMode.currentDifficultMode, IsTryWeek = isTryWeek });
    }

    private void Report(string choice) => AnalyticsEvents.Instance.NavigationMenu.OnClick(choice);
}
