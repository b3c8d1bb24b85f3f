namespace Quadrille.Game.Songs.Progress;

/// <summary>What differs from mode to mode: the play scene and what is on offer.</summary>
public sealed partial class LevelController
{
    private GameMode PlayedMode => gameMode == GameMode.Challenge ? gameModeChallenge : gameMode;

    /// <summary>Name of the play scene of the current mode.</summary>
    public static string GetSceneGameName() => ins!.gameMode switch
    {
        GameMode.FreePlay or GameMode.StoryMode => SceneController.SCENE_GAME,
        GameMode.Challenge => GetSceneGameChallengeName(),
        GameMode.BounderFreePlay => SceneController.SCENE_GAME_BOUNDER,
        GameMode.FreePlayShottingGame => SceneController.SCENE_GAME_SHOTTING_GAME,
        GameMode.CharacterTest => SceneController.SCENE_GAME_CHARACTER_TEST,
        GameMode.FreePlayNoteUp or GameMode.StoryModeNoteUp => SceneController.SCENE_GAME_NOTE_UP,
        GameMode.TwoDuelist => SceneController.SCENE_GAME_TWO_DUELIST,
        GameMode.CharacterTestV2 => SceneController.SCENE_GAME_CHARACTER_TEST_V2,
        GameMode.FreePlayLandscape => SceneController.SCENE_GAME_LANDSCAPE,
        GameMode.FreePlayNoteUpLandscape => SceneController.SCENE_GAME_NOTE_UP_LANDSCAPE,
        var other => "Game" + other,
    };

    public static string GetSceneGameChallengeName() => ins!.gameModeChallenge switch
    {
        GameMode.FreePlay or GameMode.StoryMode => SceneController.SCENE_GAME_CHALLENGE,
        GameMode.BounderFreePlay => SceneController.SCENE_GAME_CHALLENGE_BOUNDER,
        GameMode.FreePlayShottingGame => SceneController.SCENE_GAME_CHALLENGE_SHOOTING_GAME,
        GameMode.FreePlayNoteUp => SceneController.SCENE_GAME_CHALLENGE_NOTE_UP,
        _ => "GameChallenge" + ins.gameMode,
    };

    public bool IsStoryMode() => gameMode is GameMode.StoryMode or GameMode.StoryModeNoteUp;

    /// <summary>Health changes that a stage's animation asks for are ignored.</summary>
    public bool IsIgnoreHealthChangeFromTool() => PlayedMode
        is GameMode.BounderFreePlay or GameMode.FreePlayShottingGame or GameMode.CharacterTest or GameMode.TwoDuelist or GameMode.Food
        || gameMode == GameMode.CharacterTestV2;

    public bool HasGhostTappingItem() => PlayedMode is not (GameMode.BounderFreePlay or GameMode.FreePlayShottingGame);

    public bool HasLuckyStarBoostItem() => gameMode != GameMode.BounderFreePlay;

    /// <summary>The player's own choice of music counts.</summary>
    public bool CanCustomMusicSong() => gameMode is not (GameMode.StoryMode or GameMode.StoryModeNoteUp or GameMode.Challenge);

    /// <summary>Finishing a song opens the next.</summary>
    public bool CanUnlockSong() => !isTryWeek && IsStoryMode() && GameConstants.CUSWPSM > 0;
}
