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
    private GameDifficulty? chosenDifficulty;
    private PlayChoice? choice;

    /// <summary>The present song has been sung to its end, and counts.</summary>
    private bool isSongWon;

    /// <summary>Sum of the scores since the series of plays began.</summary>
    public int currentScore;

    /// <summary>The week that the story's selection or an event shows; <see cref="NoWeek"/> leaves the choice to them. A play has the week of its song.</summary>
    public int currentWeek = NoWeek;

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

    /// <summary>What finishing the last week has brought, for the panel that shows it.</summary>
    public ClearedWeek? clearedWeek;

    /// <summary>On a wide stage the player's lanes are the right ones. This and the next two hold until the player chooses otherwise; no play changes them.</summary>
    public bool isSelectTapArea1 = true;

    /// <summary>In a duel, the song's own singer belongs to the lower player.</summary>
    public bool isSelectPlayer1 = true;

    /// <summary>Who is tried out in the singers' test: a place in their list.</summary>
    public int currentCharacterIndex;

    public static LevelController? ins
    {
        get => Latest<LevelController>.Value;
        private set => Latest<LevelController>.Value = value;
    }

    /// <summary>The present play, or the last one. Each way in hands <see cref="StartGame"/> a new one; replacing it changes a running play.</summary>
    public PlayChoice Choice
    {
        get => choice ??= new PlayChoice(listSong[0]);
        set => choice = value;
    }

    /// <summary>How hard the player wants it, which the fair and all lists begin with. Only they change it, whatever is played.</summary>
    public GameDifficulty ChosenDifficulty
    {
        get => chosenDifficulty ?? (GameDifficulty)(int)GameConstants.DGDMODE;
        set => chosenDifficulty = value;
    }

    /// <summary>The mode in which a challenge is played.</summary>
    public GameMode gameModeChallenge => Choice.ChallengeMode;

    public GameDifficulty gameDifficultMode => Choice.Difficulty;

    /// <summary>The player sings the opponent's side.</summary>
    public bool isSwapCharacter => Choice.IsSwapped;

    public bool isTryWeek => Choice.IsTryWeek;

    public bool isBotPlay => Choice.IsBotPlay;

    public int startTimeCustom => Choice.StartTime;

    public int endTimeCustom => Choice.EndTime;

    public bool isCustomSong => Choice.IsCustom;

    /// <summary>The mode of the present screen. It brings its song list along.</summary>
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
        set => Choice = Choice.For(listSong[value]);
    }

    public SongData SongData => songData;

    public bool IsTryWeek => isTryWeek;

    /// <summary>No event is being played; the rising notes count as none.</summary>
    public bool IsDefaultEventID => eventId is "" or "note-up";

    public string gameDifficultyText => GetDifficultyText(gameDifficultMode);

    /// <summary>Ending of chart and stage names: none for normal, "-easy" and "-hard".</summary>
    public static string GetDifficultyText(GameDifficulty difficulty) => difficulty == GameDifficulty.normal ? "" : "-" + difficulty;

    public void SetGameMode(GameMode newMode) => gameMode = newMode;

    /// <summary>The one door into a play. The running score goes on, as within a story week.</summary>
    public void PrepareStartGame(PlayChoice next)
    {
        numRevival = 0;
        isSongWon = false;
        gameMode = next.Mode;
        if (!listSong.Contains(next.Song))
        {
            World.Log.Error("Can not find level id " + next.Song.id);
            next = next with { Song = listSong[0] };
        }
        Choice = next;
        if (gameMode == GameMode.EventMode)
            return;
        eventId = "";
        currentWeek = IsStoryMode() ? next.Song.week : NoWeek;
    }

    /// <summary>Begins a new series of plays.</summary>
    public void StartGame(PlayChoice next)
    {
        PrepareStartGame(next);
        ResetScore();
        clearedWeek = null;
    }

    public Song GetCurrentSong() => Choice.Song;

    public Song? GetSong(string songId) => listSong.Find(song => song.id == songId);

    /// <summary>Index of the first song whose id contains a text; −1 for none.</summary>
    public int GetCurrentSongIndex(string songId) => listSong.FindIndex(song => song.id.Contains(songId));

    public string GetSongIdKey(string songId) => gameMode switch
    {
        GameMode.FreePlayShottingGame => GameStatic.MakeKeyForShottingGameMode(songId),
        GameMode.BounderFreePlay => GameStatic.MakeKeyForBounderMode(songId),
        _ => songId,
    };

    /// <summary>Called by the play when a song has been sung to its end. Only one that counts leads on in a story or an event.</summary>
    public void EndSong(PlayWorth worth)
    {
        if (!worth.HasFlag(PlayWorth.Counts))
            return;
        isSongWon = true;
        if (IsStoryMode() && IsLastOfWeek(GetCurrentSong()))
            FinishWeek(GetCurrentSong());
        else if (gameMode == GameMode.EventMode)
            FinishEventSong();
    }

    /// <summary>Called by a play that is won, whatever it promised besides. In the story boosts serve the whole week.</summary>
    public void UseUpBoosts()
    {
        if (!IsStoryMode() || IsClearWeek())
            Choice = Choice with { Boosts = [] };
    }

    /// <summary>Adds the score of an ended song to the series, and keeps it where it is a record.</summary>
    public void AddScore(int score, PlayWorth worth)
    {
        var played = GetCurrentSong();
        currentScore += score;
        if (played.week != scoreWeek)
        {
            weekScore = 0;
            scoreWeek = played.week;
        }
        if (!worth.HasFlag(PlayWorth.Record))
            return;
        weekScore += score;
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, eventId + "mode-story", currentScore);
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, GetWeekScoreId(scoreWeek), weekScore);
        PlayerProgressPrefs.SetHighScoreIfBetter(gameMode, eventId + played.id, score);
    }

    /// <summary>Under which the high score of a whole week is kept.</summary>
    public string GetWeekScoreId(int week) => $"{eventId}week-{week}";

    public int GetHighScore(string songId) => PlayerProgressPrefs.GetHighScore(gameMode, eventId + (IsStoryMode() ? "mode-story" : songId));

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

    /// <summary>New values reorder songs and weeks: numbers of weeks follow theirs.</summary>
    private void OnRemoteValues()
    {
        var (shown, scored) = (FindWeek(currentWeek)?.weekId, FindWeek(scoreWeek)?.weekId);
        PrepareListSong();
        PrepareListWeeksInfo();
        currentWeek = weeksInfo.Find(info => info.weekId == shown)?.week ?? currentWeek;
        scoreWeek = weeksInfo.Find(info => info.weekId == scored)?.week ?? scoreWeek;
        UnlockFirstWeek();
    }
}
