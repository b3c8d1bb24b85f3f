/*
 * Gives the strings by which scenes are loaded, compared and remembered. The rows of ModeRecord
 * choose from them, and IsWideScene matches them by value. A value also begins the store key of
 * that scene's remembered sub-screen, "Home" giving "HomesubScene", so changing it loses what is
 * stored under the old key.
 */
namespace Quadrille.Game.Shell.Scenes;

/// <summary>The names of all scenes; what a name shows stands in <see cref="SceneTable"/>.</summary>
public abstract partial class SceneController
{
    /// <summary>
    /// GiveUpSwitch falls back on this scene, but loads nothing if it was itself the one wanted or
    /// is already active.
    /// </summary>
    public const string SCENE_HOME = "Home";
    /// <summary>
    /// ReturnScene yields this for modes without a ListScene, such as StoryMode.
    /// </summary>
    public const string SCENE_MODE_SELECT = "ModeSelect2";
    public const string SCENE_LEVEL_SELECT = "LevelSelect2";
    public const string SCENE_LEVEL_SELECT_LANDSCAPE = "LevelSelectLandscape";
    public const string SCENE_LEVEL_SELECT_TWO_DUELIST = "LevelSelectTwoDuelist";
    /// <summary>
    /// FreePlay and StoryMode share it, so the name alone doesn't tell the mode.
    /// </summary>
    public const string SCENE_GAME = "Game";
    /// <summary>
    /// Turns the screen to landscape, since its record sets IsWide.
    /// </summary>
    public const string SCENE_GAME_LANDSCAPE = "GameLandscape";
    public const string SCENE_GAME_NOTE_UP = "GameDownToUp";
    public const string SCENE_GAME_NOTE_UP_LANDSCAPE = "GameDownToUpLandscape";
    public const string SCENE_GAME_TWO_DUELIST = "GameTwoDuelist";
    public const string SCENE_GAME_CHALLENGE = "GameChallenge";
    public const string SCENE_GAME_BOUNDER = "BounderGame";
    public const string SCENE_LEVEL_SELECT_BOUNDER = "LevelSelectBounder";
    public const string SCENE_LEVEL_SELECT_SHOTTING_GAME = "LevelSelectShottingGame";
    public const string SCENE_GAME_SHOTTING_GAME = "ShottingGame";
    public const string SCENE_CHALLENGE = "Challenge";
    public const string SCENE_LEVEL_SELECT_CHARACTER_TEST = "CharacterSelect";
    public const string SCENE_GAME_CHARACTER_TEST = "GameCharTestSimulator";
    /// <summary>
    /// ResultScene of each mode whose record sets no other.
    /// </summary>
    public const string SCENE_GAME_RESULT = "GameResult";
    public const string SCENE_CHALLENGE_GAME_RESULT = "ChallengeGameResult";
    public const string SCENE_LEADERBOARD = "Leaderboard";
    public const string SCENE_TWO_DUELIST_GAME_RESULT = "TwoDuelistGameResult";
    public const string SCENE_GAME_CHALLENGE_NOTE_UP = "GameChallengeDownToUp";
    public const string SCENE_GAME_CHALLENGE_BOUNDER = "GameChallengeBounder";
    public const string SCENE_GAME_CHALLENGE_SHOOTING_GAME = "GameChallengeShooting";
    public const string SCENE_FOOD_GAME_RESULT = "GameResultFood";
    public const string SCENE_LEVEL_SELECT_CHARACTER_TEST_V2 = "LevelSelectCharTestSimulatorV2";
    public const string SCENE_GAME_CHARACTER_TEST_V2 = "GameCharTestSimulatorV2";

    public const string SCENE_GAME_FOOD = "GameFood";
    public const string SCENE_GAME_EVENT = "GameEventMode";
}
