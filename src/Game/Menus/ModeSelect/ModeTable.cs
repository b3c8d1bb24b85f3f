using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>All ways to play, in the order of the mode selection. A mode whose scenes are not there yet stays away by itself.</summary>
public static class ModeTable
{
    private static readonly Color Moon = Color.Parse("#5B8CFF");
    private static readonly Color Orange = Color.Parse("#E98A2B");
    private static readonly Color Lilac = Color.Parse("#9C7BFF");

    public static readonly ModeOffer[] All =
    [
        new("STORY", "Sing your way through the fair", PaperColors.Rose, ["default-op", "op-moth", "op-twins"],
            [SceneController.SCENE_GAME],
            static menu => menu.OnClickStoryMode()),
        new("FREE PLAY", "Any song, just as you like it", PaperColors.Teal, ["default-bf", "default-gf"],
            [SceneController.SCENE_LEVEL_SELECT, SceneController.SCENE_GAME],
            static menu => menu.OnClickFreePlay()),
        new("RISING STORY", "The story with notes that rise", PaperColors.Amber, ["op-moth"],
            [SceneController.SCENE_GAME_NOTE_UP],
            static menu => menu.OnClickStoryModeNoteUp(),
            new ModeLock(GameConstants.NUMUW, "Music note will move from bottom to top.")),
        new("LANDSCAPE", "Free play on a wide stage", Moon, ["bf-kite"],
            [SceneController.SCENE_LEVEL_SELECT_LANDSCAPE, SceneController.SCENE_GAME_LANDSCAPE],
            static menu => menu.OpenSongs(GameMode.FreePlayLandscape, SceneController.SCENE_LEVEL_SELECT_LANDSCAPE, "FreePlayLandscape")),
        new("CHALLENGE", "Hard songs with targets", PaperColors.Rose, ["default-op"],
            [SceneController.SCENE_CHALLENGE, SceneController.SCENE_GAME_CHALLENGE],
            static menu => menu.OpenSongs(GameMode.Challenge, SceneController.SCENE_CHALLENGE, "Challenge"),
            new ModeLock(GameConstants.CHMUW, "Hard mode with multi target, dare you to play.")),
        new("SHOOTING", "Hit the notes at the range", Orange, ["bf-drum"],
            [SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME, SceneController.SCENE_GAME_SHOTTING_GAME],
            static menu => menu.OpenSongs(GameMode.FreePlayShottingGame, SceneController.SCENE_LEVEL_SELECT_SHOTTING_GAME, "Shotting"),
            new ModeLock(GameConstants.SGMUW, "Hold and drag the Gun follow the rhythm (music)")),
        new("BOUNCE", "A ball that hops to the song", PaperColors.Teal, ["gf-firefly"],
            [SceneController.SCENE_LEVEL_SELECT_BOUNDER, SceneController.SCENE_GAME_BOUNDER],
            static menu => menu.OpenSongs(GameMode.BounderFreePlay, SceneController.SCENE_LEVEL_SELECT_BOUNDER, "Bounder"),
            new ModeLock(GameConstants.BDMUW, "Hop the ball follow the music.")),
        new("DUEL", "Two players, one screen", PaperColors.Amber, ["op-twins"],
            [SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST, SceneController.SCENE_GAME_TWO_DUELIST],
            static menu => menu.OpenSongs(GameMode.TwoDuelist, SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST, "TwoDuelist"),
            new ModeLock(GameConstants.TDMUW, "2 Player vs offline in single screen.")),
        new("SINGER TEST", "Let one singer show it all", Lilac, ["gf-puppet"],
            [SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST, SceneController.SCENE_GAME_CHARACTER_TEST],
            static menu => menu.OpenSongs(null, SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST, "Character test"),
            new ModeLock(GameConstants.CTMUW, "Play test your character")),
        new("SINGER TEST 2", "Singers and whole songs", Moon, ["marlow"],
            [SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST_V2, SceneController.SCENE_GAME_CHARACTER_TEST_V2],
            static menu => menu.OpenSongs(GameMode.CharacterTestV2, SceneController.SCENE_LEVEL_SELECT_CHARACTER_TEST_V2, "Character test V2")),
        new("FOOD", "A surprise song for the cook", Orange, ["Gruntel"],
            [SceneController.SCENE_GAME_FOOD],
            static menu => menu.OnClickFoodMode()),
    ];
}
