/*
 * Ties scene names to functions that build the scenes, so that other code can ask for a scene
 * without knowing its class. Fill passes the table to the SceneManager it is given: rows under
 * SceneController's constants, then one for each plan in EventCatalogue, then rows under literal
 * names. One class may stand under several names, sometimes with an Extend hook for the challenge
 * variant. Fill has to run before First or another of these names is opened.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;
using Quadrille.Game.Modes.Challenge;
using Quadrille.Game.Modes.Duel;
using Quadrille.Game.Modes.Landscape;
using Quadrille.Game.Modes.Meal;
using Quadrille.Game.Modes.Rising;
using Quadrille.Game.Modes.Shooting;
using Quadrille.Game.Modes.SingerTest;
using Quadrille.Game.Sampler;

namespace Quadrille.Game;

/// <summary>All scenes by name: one row adds one.</summary>
public static class SceneTable
{
    /// <summary>The scene with which the game opens.</summary>
    public const string First = SceneController.SCENE_HOME;

    /// <summary>
    /// Hands over functions and constructs no scene itself, so whatever a scene's constructor needs
    /// must be there when its function is called.
    /// </summary>
    public static void Fill(SceneManager scenes)
    {
        scenes.Register(SceneController.SCENE_HOME, static () => new HomeScene());
        scenes.Register(SceneController.SCENE_MODE_SELECT, static () => new ModeSelectScene());
        scenes.Register(SceneController.SCENE_LEVEL_SELECT, static () => new FreePlayScene());
        scenes.Register(SceneController.SCENE_LEVEL_SELECT_LANDSCAPE, static () => new LandscapeListScene());
        scenes.Register(SceneController.SCENE_GAME, static () => new PlayScene());
        scenes.Register(SceneController.SCENE_GAME_NOTE_UP, static () => new RisingScene());
        // Same class as the row above, and nothing passed in tells it which of the two names was
        // opened.
        scenes.Register(SceneController.SCENE_GAME_NOTE_UP_LANDSCAPE, static () => new RisingScene());
        scenes.Register(SceneController.SCENE_GAME_LANDSCAPE, static () => new LandscapeScene());
        scenes.Register(SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST, static () => new DuelListScene());
        scenes.Register(SceneController.SCENE_GAME_TWO_DUELIST, static () => new DuelScene());
        scenes.Register(SceneController.SCENE_TWO_DUELIST_GAME_RESULT, static () => new DuelResultScene());
        scenes.Register(SceneController.SCENE_GAME_RESULT, static () => new GameResultScene());
        scenes.Register(SceneController.SCENE_GAME_FOOD, static () => new MealScene());
        scenes.Register(SceneController.SCENE_FOOD_GAME_RESULT, static () => new MealResultScene());
        scenes.Register(SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST, static () => new CharacterSelectScene());
        scenes.Register(SceneController.SCENE_GAME_CHARACTER_TEST, static () => new VoiceTestScene());
        scenes.Register(SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST_V2, static () => new SongTestSelectScene());
        scenes.Register(SceneController.SCENE_GAME_CHARACTER_TEST_V2, static () => new SongTestScene());
        scenes.Register(SceneController.SCENE_GAME_BOUNDER, static () => new BounderGameScene());
        scenes.Register(SceneController.SCENE_LEVEL_SELECT_BOUNDER, static () => new LevelSelectBounderScene());
        scenes.Register(SceneController.SCENE_GAME_SHOTTING_GAME, static () => new ShootingScene());
        scenes.Register(SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME, static () => new LevelSelectShottingGameScene());
        scenes.Register(SceneController.SCENE_LEADERBOARD, static () => new LeaderboardScene());
        scenes.Register(SceneController.SCENE_CHALLENGE, static () => new ChallengeScene());
        scenes.Register(SceneController.SCENE_CHALLENGE_GAME_RESULT, static () => new ChallengeResultScene());
        // Extend is set on this new instance only, so the PlayScene made for SCENE_GAME keeps its
        // default.
        scenes.Register(SceneController.SCENE_GAME_CHALLENGE, static () => new PlayScene { Extend = ChallengeEventHandler.AddTo });
        scenes.Register(SceneController.SCENE_GAME_CHALLENGE_NOTE_UP, static () => new RisingScene { Extend = ChallengeEventHandler.AddTo });
        scenes.Register(SceneController.SCENE_GAME_CHALLENGE_BOUNDER, static () => new BounderGameScene { Extend = ChallengeEventHandler.AddTo });
        // Uses another hook than the three challenge rows above it; AddTo is not interchangeable
        // here.
        scenes.Register(SceneController.SCENE_GAME_CHALLENGE_SHOOTING_GAME, static () => new ShootingScene { Extend = ChallengeEventHandler.AddWithTicketsAtTop });
        // Built exactly as for SCENE_GAME. Checks such as the one in AppOpenAdsManager compare the
        // active name and not the class, so the name under which a PlayScene is opened matters.
        scenes.Register(SceneController.SCENE_GAME_EVENT, static () => new PlayScene());
        // The catalogue is read once, while Fill runs: a plan added later gets no row. The lambda
        // can't be static because it captures plan; foreach makes a fresh variable each round, so
        // every row keeps its own plan.
        foreach (var plan in EventCatalogue.All)
            scenes.Register(plan.Id, () => new EventScene(plan));
        // From here on the names are plain literals, so the compiler won't notice when a caller
        // spells one differently.
        scenes.Register("SingerBench", static () => new SingerBenchScene());
        scenes.Register("Sampler", static () => new SamplerScene());
        scenes.Register("Singers", static () => new SingersScene());
        scenes.Register("Widgets", static () => new WidgetsScene());
        scenes.Register("Motion", static () => new MotionScene());
        scenes.Register("Bounce", static () => new BounceScene());
        scenes.Register("Assets", static () => new AssetsScene());
        scenes.Register("BeatRecorder", static () => new BeatRecorderScene());
        scenes.Register("Toys", static () => new ToysScene());
    }
}
