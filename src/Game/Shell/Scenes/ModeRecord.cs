namespace Quadrille.Game.Shell.Scenes;

/// <summary>What the player goes through in a mode.</summary>
public enum ModeKind
{
    /// <summary>Single songs from a list.</summary>
    FreePlay,

    /// <summary>Week after week.</summary>
    Story,

    /// <summary>Ways of its own.</summary>
    Other,
}

/// <summary>All that differs from mode to mode outside its own folder: one row for each. Ask for it by <c>mode.Record</c>.</summary>
public sealed record ModeRecord(ModeKind Kind, string GameScene)
{
    private static readonly Dictionary<GameMode, ModeRecord> All = new()
    {
        [GameMode.FreePlay] = new(ModeKind.FreePlay, SceneController.SCENE_GAME)
        {
            ListScene = SceneController.SCENE_LEVEL_SELECT,
            ChallengeScene = SceneController.SCENE_GAME_CHALLENGE,
            HasBoard = true,
        },
        [GameMode.StoryMode] = new(ModeKind.Story, SceneController.SCENE_GAME)
        {
            ChallengeScene = SceneController.SCENE_GAME_CHALLENGE,
            HasBoard = true,
        },
        [GameMode.EventMode] = new(ModeKind.Other, SceneController.SCENE_GAME_EVENT),
        [GameMode.Challenge] = new(ModeKind.Other, SceneController.SCENE_GAME_CHALLENGE)
        {
            StallSwitch = RemoteFeature.CHALLENGE_MODE,
            ListScene = SceneController.SCENE_CHALLENGE,
            ListName = "ROAD",
            ResultScene = SceneController.SCENE_CHALLENGE_GAME_RESULT,
            CoinBonus = GameConstants.NCOINBESC,
            HasBanner = false,
            TakesOtherMusic = false,
        },
        [GameMode.BounderFreePlay] = new(ModeKind.FreePlay, SceneController.SCENE_GAME_BOUNDER)
        {
            StallSwitch = RemoteFeature.BOUNDER_MODE,
            ListScene = SceneController.SCENE_LEVEL_SELECT_BOUNDER,
            ChallengeScene = SceneController.SCENE_GAME_CHALLENGE_BOUNDER,
            CoinBonus = GameConstants.NCOINBESBD,
            ProgressName = "bounder_song_index_",
            ReportName = "BounderFreePlay",
            BreakReportName = "BounderFreePlay",
            HasGhostTaps = false,
            HasLuckyStars = false,
            KeepsHealthFromStage = true,
            HasBoard = true,
        },
        [GameMode.FreePlayShottingGame] = new(ModeKind.FreePlay, SceneController.SCENE_GAME_SHOTTING_GAME)
        {
            StallSwitch = RemoteFeature.SHOOTING_GAME_MODE,
            ListScene = SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME,
            ChallengeScene = SceneController.SCENE_GAME_CHALLENGE_SHOOTING_GAME,
            CoinBonus = GameConstants.NCOINBESSG,
            ProgressName = "shooting_song_index_",
            ReportName = "ShootingGameFreePlay",
            BreakReportName = "ShottingGameFreePlay",
            HasGhostTaps = false,
            KeepsHealthFromStage = true,
        },
        [GameMode.CharacterTest] = new(ModeKind.Other, SceneController.SCENE_GAME_CHARACTER_TEST)
        {
            StallSwitch = RemoteFeature.CHARACTER_TEST_MODE,
            ListScene = SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST,
            CoinBonus = GameConstants.NCOINBESCT,
            ReportName = "CharacterTestFreePlay",
            HasBoosts = false,
            LeadsOn = false,
            HasLuckyStars = false,
            KeepsHealthFromStage = true,
            Worth = PlayWorth.Coins | PlayWorth.Counts | PlayWorth.Record,
        },
        [GameMode.FreePlayNoteUp] = new(ModeKind.FreePlay, SceneController.SCENE_GAME_NOTE_UP)
        {
            ListScene = SceneController.SCENE_LEVEL_SELECT,
            ChallengeScene = SceneController.SCENE_GAME_CHALLENGE_NOTE_UP,
            ProgressName = "noteup_song_index_",
            IsRising = true,
            HasBoard = true,
        },
        [GameMode.StoryModeNoteUp] = new(ModeKind.Story, SceneController.SCENE_GAME_NOTE_UP)
        {
            StallSwitch = RemoteFeature.NOTE_UP_MODE,
            ProgressName = "noteup_song_index_",
            IsRising = true,
        },
        [GameMode.TwoDuelist] = new(ModeKind.Other, SceneController.SCENE_GAME_TWO_DUELIST)
        {
            StallSwitch = RemoteFeature.TWO_DUELIST_MODE,
            ListScene = SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST,
            ResultScene = SceneController.SCENE_TWO_DUELIST_GAME_RESULT,
            ProgressName = "2duelist_song_index_",
            ReportName = "TwoDuelistFreePlay",
            BreakReportName = "TwoDuelistFreePlay",
            HasBothSides = true,
            HasBanner = false,
            HasGhostTaps = false,
            HasHealth = false,
            HasLuckyStars = false,
            PaysForSpeed = false,
            Worth = PlayWorth.Counts,
            KeepsHealthFromStage = true,
        },
        [GameMode.Food] = new(ModeKind.Other, SceneController.SCENE_GAME_FOOD)
        {
            StallSwitch = RemoteFeature.FOOD_MODE,
            ResultScene = SceneController.SCENE_FOOD_GAME_RESULT,
            HasBanner = false,
            HasLuckyStars = false,
            TakesOtherMusic = false,
            KeepsHealthFromStage = true,
            Worth = PlayWorth.Record,
        },
        [GameMode.CharacterTestV2] = new(ModeKind.Other, SceneController.SCENE_GAME_CHARACTER_TEST_V2)
        {
            StallSwitch = RemoteFeature.CHARACTER_TEST_MODE2,
            ListScene = SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST_V2,
            CoinBonus = GameConstants.NCOINBESCT,
            ReportName = "ShootingGameFreePlay",
            BreakReportName = "ShottingGameFreePlay",
            NeedsVoice = true,
            SingsOtherSide = true,
            HasBoosts = false,
            LeadsOn = false,
            HasLuckyStars = false,
            KeepsHealthFromStage = true,
            Worth = PlayWorth.Coins | PlayWorth.Counts | PlayWorth.Record,
        },
        [GameMode.FreePlayLandscape] = new(ModeKind.FreePlay, SceneController.SCENE_GAME_LANDSCAPE)
        {
            StallSwitch = RemoteFeature.FREE_PLAY_LANDSCAPE_MODE,
            ListScene = SceneController.SCENE_LEVEL_SELECT_LANDSCAPE,
            ReportName = "FreePlayLandscape",
            HasBanner = false,
            IsWide = true,
        },
        [GameMode.FreePlayNoteUpLandscape] = new(ModeKind.FreePlay, SceneController.SCENE_GAME_NOTE_UP_LANDSCAPE)
        {
            ListScene = SceneController.SCENE_LEVEL_SELECT_LANDSCAPE,
            ProgressName = "noteup_song_index_",
            ReportName = "FreePlayLandscape",
            HasBanner = false,
            IsRising = true,
        },
    };

    /// <summary>Where its songs are chosen; none where that is the mode selection, or nobody chooses.</summary>
    public string? ListScene { get; init; }

    /// <summary>What that place is called, where the pause offers the mode selection beside it.</summary>
    public string? ListName { get; init; }

    public string ResultScene { get; init; } = SceneController.SCENE_GAME_RESULT;

    /// <summary>The same play with promises to keep; none where there are no challenges.</summary>
    public string? ChallengeScene { get; init; }

    /// <summary>Where a play leads back to.</summary>
    public string ReturnScene => ListScene ?? SceneController.SCENE_MODE_SELECT;

    /// <summary>What buttons call the way there.</summary>
    public string ReturnName => ListName ?? "HOME";

    /// <summary>Its notes rise; only songs that are made for it have them.</summary>
    public bool IsRising { get; init; }

    /// <summary>Only songs with a voice of their own can be played.</summary>
    public bool NeedsVoice { get; init; }

    /// <summary>The player always has the opponent's part.</summary>
    public bool SingsOtherSide { get; init; }

    /// <summary>Each side of a song has its player, so neither has to be opened.</summary>
    public bool HasBothSides { get; init; }

    /// <summary>A song can be played to the music of another.</summary>
    public bool TakesOtherMusic { get; init; } = true;

    /// <summary>Coins for a won play whose song sets none.</summary>
    public GameConstant<int> CoinBonus { get; init; } = GameConstants.NCOINBES;

    /// <summary>Begins the name under which a play is counted; the song follows.</summary>
    public string ProgressName { get; init; } = "song_index_";

    /// <summary>Begins the names under which presses on its list are counted.</summary>
    public string ReportName { get; init; } = "FreePlay";

    /// <summary>Begins the names under which breaks for its songs are counted. Reports know them in this spelling.</summary>
    public string BreakReportName { get; init; } = "FreePlay";

    /// <summary>There is something to boost.</summary>
    public bool HasBoosts { get; init; } = true;

    /// <summary>The boost that makes wrong taps free means something here.</summary>
    public bool HasGhostTaps { get; init; } = true;

    /// <summary>The player has health to lose.</summary>
    public bool HasHealth { get; init; } = true;

    public bool HasLuckyStars { get; init; } = true;

    /// <summary>Faster notes bring more points. Where two play against each other, both would gain the same.</summary>
    public bool PaysForSpeed { get; init; } = true;

    /// <summary>The result of a song leads on to the next of its list.</summary>
    public bool LeadsOn { get; init; } = true;

    /// <summary>What a play is worth at most.</summary>
    public PlayWorth Worth { get; init; } = PlayWorth.Everything;

    /// <summary>Its players have a board online.</summary>
    public bool HasBoard { get; init; }

    /// <summary>The play lies on its side.</summary>
    public bool IsWide { get; init; }

    /// <summary>The play has room for a banner below.</summary>
    public bool HasBanner { get; init; } = true;

    /// <summary>What a stage does to the player's health has no effect.</summary>
    public bool KeepsHealthFromStage { get; init; }

    /// <summary>Takes the stall away from the fair; every other way into the mode stays. None for a stall that always stands.</summary>
    public RemoteFeature? StallSwitch { get; init; }

    /// <summary>The fair offers it.</summary>
    public bool HasStall => StallSwitch is not { } feature || RemoteConfig.GetRemoteInt(feature, 1) > 0;

    public static ModeRecord Of(GameMode mode) => All[mode];

    public static bool IsWideScene(string name) => All.Values.Any(record => record.IsWide && record.GameScene == name);
}

/// <summary>Leads from a mode to its record.</summary>
public static class GameModeRecords
{
    extension(GameMode mode)
    {
        public ModeRecord Record => ModeRecord.Of(mode);
    }
}
