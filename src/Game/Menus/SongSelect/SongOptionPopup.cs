using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>Sets up one play of a song: side, direction, difficulty, part of the song, and whether the game plays by itself.</summary>
/// <remarks>Every showing starts from what the song's row says. One break opens all of it for the song.</remarks>
public sealed class SongOptionPopup : Component
{
    public SceneObject container = null!;
    public Text titleText = null!;
    public SideChoice character1 = null!;
    public SideChoice character2 = null!;

    /// <summary>None where no notes rise.</summary>
    public Toggle? noteUp;
    public SelectMode selectMode = null!;

    /// <summary>Whole seconds; empty for the song's own.</summary>
    public TextField startTime = null!;
    public TextField endTime = null!;
    public Toggle botPlay = null!;
    public SceneObject buttonPlay = null!;
    public SceneObject buttonPlayByAds = null!;
    public Text guideText = null!;

    /// <summary>What few players need takes the place of the boosts when it is asked for.</summary>
    public SceneObject more = null!;
    public SceneObject? boosts;
    public Text moreText = null!;

    private Song song = null!;
    private GameMode gameMode;
    private Action<PlayChoice> goOn = null!;
    [NotCopied] private readonly BreakOffer breakOffer = new();

    /// <summary>The popup of the present scene.</summary>
    public static SongOptionPopup? ins => Latest<SongOptionPopup>.Value;

    public bool isSwapCharacter { get; private set; }

    public bool isNoteUp => noteUp?.IsOn == true;

    private PlayChoice Chosen => new(song)
    {
        Mode = isNoteUp ? gameMode.RisingMode!.Value : gameMode,
        Difficulty = selectMode.currentDifficultMode,
        IsSwapped = isSwapCharacter,
        IsBotPlay = botPlay.IsOn,
        StartTime = ReadSeconds(startTime),
        EndTime = ReadSeconds(endTime),
    };

    /// <param name="choice">What the song's row has chosen.</param>
    /// <param name="onPlay">Takes what has been set up.</param>
    public void Show(Song shown, GameMode mode, SongChoice choice, Action<PlayChoice> onPlay)
    {
        (song, gameMode, goOn) = (shown, mode, onPlay);
        // The controls take their own first values when they are first seen.
        container.SetActive(true);
        titleText.Content = shown.songName ?? "";
        var cast = SongCast.Of(shown);
        character1.Show(cast.First);
        character2.Show(cast.Second);
        noteUp?.Object.Parent!.SetActive(shown.hasNoteUpMode);
        ShowMore(false);
        SetUp(choice);
    }

    public void Hide() => container.SetActive(false);

    public void OnSelectCharacter1() => SelectSide(isOther: false);

    public void OnSelectCharacter2() => SelectSide(isOther: true);

    public void OnResetAll() => SetUp(new SongChoice(GameDifficulty.normal, IsSwapped: false, NoteDirection.UP_TO_DOWN));

    /// <summary>Goes on to the play as it is set up.</summary>
    public void Play() => goOn(Chosen);

    public void PlayWithAds() => breakOffer.Make(OnRewardedAdWatched);

    public void ToggleMore() => ShowMore(!more.ActiveSelf);

    public void OpenNotes() => NoteSheet.Open();

    public void OpenBackgrounds() => MapSheet.Open(song);

    public void OpenMusic() => MusicSheet.Open();

    /// <summary>Leaves for the story week to which the song belongs.</summary>
    public void OpenStoryMode()
    {
        if (SceneController.ins is not { isSwitchingScene: false } screen)
            return;
        LevelController.ins!.currentWeek = song.week;
        SceneController.RememberSubScreen(SceneController.SCENE_MODE_SELECT, ModeSelectController.SUBSCENE_STORY_MODE);
        screen.LoadScene(SceneController.SCENE_MODE_SELECT);
    }

    protected override void OnCreate()
    {
        Latest<SongOptionPopup>.Value = this;
        startTime.Changed += OnOptionChanged;
        endTime.Changed += OnOptionChanged;
        botPlay.Changed += OnOptionChanged;
        if (noteUp != null)
            noteUp.Changed += OnOptionChanged;
    }

    /// <summary>0 for a field without a number.</summary>
    private static int ReadSeconds(TextField field) =>
        int.TryParse(field.Content, NumberStyles.None, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;

    private void OnOptionChanged<T>(T value) => UpdatePlayButtons();

    private void ShowMore(bool isMore)
    {
        more.SetActive(isMore);
        boosts?.SetActive(!isMore);
        moreText.Content = isMore ? "LESS" : "MORE";
    }

    private void SelectSide(bool isOther)
    {
        isSwapCharacter = isOther;
        character1.SetChosen(!isOther);
        character2.SetChosen(isOther);
        UpdatePlayButtons();
    }

    private void SetUp(SongChoice choice)
    {
        noteUp?.SetSilently(choice.Direction == NoteDirection.DOWN_TO_UP);
        botPlay.SetSilently(false);
        selectMode.currentDifficultMode = choice.Difficulty;
        startTime.SetContentSilently("");
        endTime.SetContentSilently("");
        SelectSide(choice.IsSwapped);
    }

    private void UpdatePlayButtons()
    {
        var isFree = (!isSwapCharacter || song.IsCharacter2Unlocked(gameMode))
            && (!isNoteUp || song.IsNoteUpUnlocked())
            && (!Chosen.IsCustom || song.AreOptionsUnlocked());
        buttonPlay.SetActive(isFree);
        buttonPlayByAds.SetActive(!isFree);
        guideText.Object.SetActive(!isFree);
    }

    private void OnRewardedAdWatched()
    {
        SongUnlock.CountBreak(gameMode, song);
        song.SetOptionsUnlocked();
        UpdatePlayButtons();
        ListSongController.ins?.scroller.Refill();
        Play();
    }
}
