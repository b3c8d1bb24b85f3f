namespace Quadrille.Game.Songs.Progress;

/// <summary>What differs from mode to mode: the play scene and what is on offer.</summary>
public sealed partial class LevelController
{
    private ModeRecord Played => (gameMode == GameMode.Challenge ? gameModeChallenge : gameMode).Record;

    /// <summary>Name of the play scene of the current mode.</summary>
    public static string GetSceneGameName() => ins!.gameMode == GameMode.Challenge ? GetSceneGameChallengeName() : ins.gameMode.Record.GameScene;

    public static string GetSceneGameChallengeName() => ins!.gameModeChallenge.Record.ChallengeScene ?? SceneController.SCENE_GAME_CHALLENGE;

    /// <summary>Where a play leads back to. An event's id is also the name of its scene, and a new player has seen no list yet.</summary>
    public string GetReturnSceneName() => gameMode == GameMode.EventMode ? eventId
        : Choice.IsFirstPlay ? SceneController.SCENE_MODE_SELECT
        : gameMode.Record.ReturnScene;

    public bool IsStoryMode() => gameMode.Record.Kind == ModeKind.Story;

    /// <summary>Health changes that a stage's animation asks for are ignored.</summary>
    public bool IsIgnoreHealthChangeFromTool() => Played.KeepsHealthFromStage;

    public bool HasGhostTappingItem() => Played.HasGhostTaps;

    public bool HasLuckyStars() => Played.HasLuckyStars;

    public bool HasLuckyStarBoostItem() =>
        HasLuckyStars() && RemoteConfig.GetRemoteInt(RemoteFeature.LUCKY_STAR_BOOST_ITEM, 1) >= 1;

    /// <summary>Some modes have no use for some boosts.</summary>
    public bool HasBoost(BoostType type) => Played.HasBoosts && type switch
    {
        BoostType.LuckyStar => HasLuckyStarBoostItem(),
        BoostType.GhostTap => HasGhostTappingItem(),
        BoostType.Health => Played.HasHealth,
        // A speed is taken for one song of a list. A week, an event, a meal or a goal would be faster, too, and nothing there says why.
        _ => gameMode.Record.ListScene != null && gameMode != GameMode.Challenge,
    };

    /// <summary>The player's own choice of music counts.</summary>
    public bool CanCustomMusicSong() => !IsStoryMode() && gameMode.Record.TakesOtherMusic;

    /// <summary>Finishing a song opens the next.</summary>
    public bool CanUnlockSong() => !isTryWeek && IsStoryMode() && GameConstants.CUSWPSM > 0;
}
