using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>The current play, carried across scenes: its mode, song, difficulty, options and running score.</summary>
public sealed partial class LevelController : Component
{
    public SongData songData = new();

    /// <summary>Songs of the running time-limited event.</summary>
    public SongData? eventSongData;

    /// <summary>Index of the current song in <see cref="listSong"/>.</summary>
    public int currentSongId;
    public GameMode gameMode = GameMode.FreePlay;

    /// <summary>The mode in which a challenge is played.</summary>
    public GameMode gameModeChallenge = GameMode.FreePlay;
    public GameDifficulty gameDifficultMode = GameDifficulty.normal;

    /// <summary>Sum of the scores since the series of plays began.</summary>
    public int currentScore;
    public int currentWeek;

    /// <summary>The player sings the opponent's side.</summary>
    public bool isSwapCharacter;
    public bool isSelectTapArea1 = true;

    /// <summary>Played instead of the song's own audio, in the next play only.</summary>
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

    public SongData SongData => songData;

    public bool IsTryWeek => isTryWeek;

    /// <summary>No event is being played; the rising notes count as none.</summary>
    public bool IsDefaultEventID => eventId is "" or "note-up";

    public string gameDifficultyText => GetDifficultyText(gameDifficultMode);

    /// <summary>Ending of chart and stage names: none for normal, "-easy" and "-hard".</summary>
    public static string GetDifficultyText(GameDifficulty difficulty) => difficulty == GameDifficulty.normal ? "" : "-" + difficulty;

    public void SetGameMode(GameMode newMode)
    {
        if (gameMode == newMode)
            return;
        gameMode = newMode;
        UpdateListSong();
    }

    /// <summary>Makes a song the current one and keeps the running score, as within a story week.</summary>
    /// <param name="levelId">Id of the song; empty for the first of the current story week.</param>
    public void PrepareStartGame(GameMode newMode, string levelId, bool isTryWeek)
    {
        numRevival = 0;
        this.isTryWeek = isTryWeek;
        SetGameMode(newMode);
        if (newMode is GameMode.StoryMode or GameMode.StoryModeNoteUp or GameMode.EventMode)
        {
            if (levelId.Length == 0)
                levelId = GetWeekSong(currentWeek).FirstOrDefault()?.id ?? "";
            isSwapCharacter = false;
        }
        currentSongId = listSong.FindIndex(
            song => song.id == levelId && (gameMode != GameMode.EventMode || song.week == currentWeek));
        if (currentSongId < 0)
        {
            currentSongId = 0;
            World.Log.Error("Can not find level id " + levelId);
        }
        if (newMode == GameMode.FreePlay)
            currentWeek = GetCurrentSong().week;
    }

    /// <summary>Makes a song the current one and begins a new series of plays.</summary>
    public void StartGame(GameMode newMode, string levelId, bool isTryWeek)
    {
        PrepareStartGame(newMode, levelId, isTryWeek);
        ResetScore();
    }

    public Song GetCurrentSong() => listSong[currentSongId];

    public Song? GetSong(string songId) => listSong.Find(song => song.id == songId);

    /// <summary>Index of the first song whose id contains a text; −1 for none.</summary>
    public int GetCurrentSongIndex(string songId) => listSong.FindIndex(song => song.id.Contains(songId));

    public string GetSongIdKey(string songId) => gameMode switch
    {
        GameMode.FreePlayShottingGame => GameStatic.MakeKeyForShottingGameMode(songId),
        GameMode.BounderFreePlay => GameStatic.MakeKeyForBounderMode(songId),
        _ => songId,
    };

    /// <summary>Called by the play when a song ends.</summary>
    public void EndSong()
    {
        // The next play reads the song's own audio again.
        customAudioClip = null;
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
        var song = GetCurrentSong();
        currentScore += score;
        if (song.week != scoreWeek)
        {
            weekScore = 0;
            scoreWeek = song.week;
        }
        weekScore += score;
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, eventId + "mode-story", currentScore);
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, GetWeekScoreId(scoreWeek), weekScore);
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, eventId + song.id, score);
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

    private void ApplyDefaultDifficulty() => gameDifficultMode = (GameDifficulty)(int)GameConstants.DGDMODE;

    /// <summary>New values reorder songs and weeks; the current song stays current, and a running play keeps its difficulty.</summary>
    private void OnRemoteValues()
    {
        var song = currentSongId < listSong.Count ? GetCurrentSong() : null;
        PrepareListSong();
        if (song != null)
            currentSongId = Math.Max(0, listSong.IndexOf(song));
        PrepareListWeeksInfo();
        UnlockFirstWeek();
        if (SceneController.ins is not { IsPlay: true })
            ApplyDefaultDifficulty();
    }
}
