using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>The current play, carried across scenes: its mode, song, difficulty, options and running score.</summary>
public sealed partial class LevelController : Component
{
    /// <summary>Stands for none among the numbers of weeks.</summary>
    public const int NoWeek = -1;

    public SongData songData = new();

    /// <summary>Songs of the running time-limited event.</summary>
    public SongData? eventSongData;

    private GameMode mode = GameMode.FreePlay;
    private Song? song;

    /// <summary>The mode in which a challenge is played.</summary>
    public GameMode gameModeChallenge = GameMode.FreePlay;
    public GameDifficulty gameDifficultMode = GameDifficulty.normal;

    /// <summary>Sum of the scores since the series of plays began.</summary>
    public int currentScore;

    /// <summary>The week that the story's selection or an event shows; <see cref="NoWeek"/> leaves the choice to them. A play has the week of its song.</summary>
    public int currentWeek = NoWeek;

    /// <summary>The player sings the opponent's side.</summary>
    public bool isSwapCharacter;
    public bool isSelectTapArea1 = true;

    /// <summary>Played instead of the song's own audio, in the next play only, however that ends.</summary>
    public AudioClip? customAudioClip;

    /// <summary>Empty outside events.</summary>
    public string eventId
    {
        get => RunningEvent.Id;
        set => RunningEvent.Id = value;
    }

    /// <summary>Revivals taken in the current song.</summary>
    public int numRevival;
    public int weekScore;

    /// <summary>Week that <see cref="weekScore"/> belongs to; −1 for none.</summary>
    public int scoreWeek;
    public bool isTryWeek;

    /// <summary>What finishing the last week has brought, for the panel that shows it.</summary>
    public ClearedWeek? clearedWeek;
    public bool isSelectPlayer1 = true;
    public int currentCharacterIndex;

    /// <summary>The game plays the notes itself; nothing is scored.</summary>
    public bool isBotPlay;

    /// <summary>Whole seconds; 0 for the song's own start.</summary>
    public int startTimeCustom;
    public int endTimeCustom;

    /// <summary>Some option of the next play differs from the usual.</summary>
    public bool isCustomSong;

    public static LevelController? ins
    {
        get => Latest<LevelController>.Value;
        private set => Latest<LevelController>.Value = value;
    }

    /// <summary>Brings the song list of the mode along. Whoever opens a play sets it, no play does.</summary>
    public GameMode gameMode
    {
        get => mode;
        set
        {
            if (mode == value)
                return;
            mode = value;
            UpdateListSong();
        }
    }

    /// <summary>Place of the current song in <see cref="listSong"/>; −1 while the list doesn't have it.</summary>
    public int currentSongId
    {
        get => listSong.IndexOf(GetCurrentSong());
        set => song = listSong[value];
    }

    public SongData SongData => songData;

    public bool IsTryWeek => isTryWeek;

    /// <summary>No event is being played; the rising notes count as none.</summary>
    public bool IsDefaultEventID => eventId is "" or "note-up";

    public string gameDifficultyText => GetDifficultyText(gameDifficultMode);

    /// <summary>Ending of chart and stage names: none for normal, "-easy" and "-hard".</summary>
    public static string GetDifficultyText(GameDifficulty difficulty) => difficulty == GameDifficulty.normal ? "" : "-" + difficulty;

    public void SetGameMode(GameMode newMode) => gameMode = newMode;

    /// <summary>Makes a song the current one and keeps the running score, as within a story week.</summary>
    /// <param name="levelId">Id of the song; empty for the first of the current story week.</param>
    public void PrepareStartGame(GameMode newMode, string levelId, bool isTryWeek)
    {
        numRevival = 0;
        this.isTryWeek = isTryWeek;
        gameMode = newMode;
        if (newMode is GameMode.StoryMode or GameMode.StoryModeNoteUp or GameMode.EventMode)
        {
            if (levelId.Length == 0)
                levelId = GetWeekSong(currentWeek).FirstOrDefault()?.id ?? "";
            isSwapCharacter = false;
        }
        song = listSong.Find(candidate => candidate.id == levelId && (newMode != GameMode.EventMode || candidate.week == currentWeek));
        if (song == null)
        {
            song = listSong[0];
            World.Log.Error("Can not find level id " + levelId);
        }
        if (newMode != GameMode.EventMode)
            currentWeek = IsStoryMode() ? song.week : NoWeek;
    }

    /// <summary>Makes a song the current one and begins a new series of plays.</summary>
    public void StartGame(GameMode newMode, string levelId, bool isTryWeek)
    {
        PrepareStartGame(newMode, levelId, isTryWeek);
        ResetScore();
        clearedWeek = null;
    }

    public Song GetCurrentSong() => song ?? listSong[0];

    public Song? GetSong(string songId) => listSong.Find(song => song.id == songId);

    /// <summary>Index of the first song whose id contains a text; −1 for none.</summary>
    public int GetCurrentSongIndex(string songId) => listSong.FindIndex(song => song.id.Contains(songId));

    public string GetSongIdKey(string songId) => gameMode switch
    {
        GameMode.FreePlayShottingGame => GameStatic.MakeKeyForShottingGameMode(songId),
        GameMode.BounderFreePlay => GameStatic.MakeKeyForBounderMode(songId),
        _ => songId,
    };

    /// <summary>Called by the play when a song has been sung to its end.</summary>
    public void EndSong()
    {
        if (IsStoryMode() && GetOwnSongs(GetCurrentSong().week)[^1] == GetCurrentSong())
            FinishWeek(GetCurrentSong());
        else if (gameMode == GameMode.EventMode && !isBotPlay)
            FinishEventSong();
    }

    /// <summary>Hands the music that was brought along to the play that begins.</summary>
    public AudioClip? TakeCustomAudio()
    {
        var clip = customAudioClip;
        customAudioClip = null;
        return clip;
    }

    public void ResetCustomSong()
    {
        isBotPlay = false;
        isCustomSong = false;
        startTimeCustom = 0;
        endTimeCustom = 0;
    }

    /// <summary>Adds the score of an ended song to the series and keeps the high scores.</summary>
    public void AddScore(int score)
    {
        if (isBotPlay)
            return;
        var played = GetCurrentSong();
        currentScore += score;
        if (played.week != scoreWeek)
        {
            weekScore = 0;
            scoreWeek = played.week;
        }
        weekScore += score;
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, eventId + "mode-story", currentScore);
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, GetWeekScoreId(scoreWeek), weekScore);
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, eventId + played.id, score);
    }

    /// <summary>Under which the high score of a whole week is kept.</summary>
    public string GetWeekScoreId(int week) => $"{eventId}week-{week}";

    public int GetHighScore(int score, string songId) =>
        Math.Max(score, PlayerProgressPrefs.GetHighScore(gameMode, eventId + (IsStoryMode() ? "mode-story" : songId)));

    protected override void OnCreate()
    {
        if (ins is { } first)
        {
            // A scene that brings its own copy hands over the event it was made for.
            first.eventSongData = eventSongData ?? first.eventSongData;
            Object.Destroy();
            return;
        }
        ins = this;
        World.Scenes.Keep(Object);
        PrepareListSong();
        PrepareListWeeksInfo();
        ApplyDefaultDifficulty();
        UnlockFirstWeek();
        SceneController.Opening += OnSceneOpening;
        if (RemoteConfig.ins is { } remote)
            remote.onRemoteConfigLoad += OnRemoteValues;
    }

    protected override void OnDestroy()
    {
        if (ins != this)
            return;
        SceneController.Opening -= OnSceneOpening;
        if (RemoteConfig.ins is { } remote)
            remote.onRemoteConfigLoad -= OnRemoteValues;
    }

    private void OnSceneOpening(string sceneName)
    {
        if (!CanUpdateNeedSongInScene(sceneName))
            return;
        UpdateListSong();
        needUpdateListSong = false;
    }

    private void ResetScore()
    {
        currentScore = 0;
        weekScore = 0;
        scoreWeek = -1;
    }

    /// <summary>The very first play teaches, and is easy whatever is usual.</summary>
    public void BeginFirstPlay(string songId)
    {
        gameDifficultMode = GameDifficulty.easy;
        StartGame(GameMode.FreePlay, songId, isTryWeek: false);
        PlayerProgressPrefs.isTutorialPlay = true;
    }

    public void EndFirstPlay()
    {
        if (!PlayerProgressPrefs.isTutorialPlay)
            return;
        PlayerProgressPrefs.isTutorialPlay = false;
        ApplyDefaultDifficulty();
    }

    private void ApplyDefaultDifficulty() => gameDifficultMode = (GameDifficulty)(int)GameConstants.DGDMODE;

    /// <summary>New values reorder songs and weeks: numbers of weeks follow theirs, and a running play keeps its difficulty.</summary>
    private void OnRemoteValues()
    {
        var (shown, scored) = (FindWeek(currentWeek)?.weekId, FindWeek(scoreWeek)?.weekId);
        PrepareListSong();
        PrepareListWeeksInfo();
        currentWeek = weeksInfo.Find(info => info.weekId == shown)?.week ?? currentWeek;
        scoreWeek = weeksInfo.Find(info => info.weekId == scored)?.week ?? scoreWeek;
        UnlockFirstWeek();
        if (SceneController.ins is not { IsPlay: true } && !PlayerProgressPrefs.isTutorialPlay)
            ApplyDefaultDifficulty();
    }
}
