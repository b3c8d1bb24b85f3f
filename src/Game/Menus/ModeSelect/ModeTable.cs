using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>All ways to play, in the order of the mode selection. A mode whose scenes are not there yet stays away by itself.</summary>
public static class ModeTable
{
    private static readonly Color Moon = PaperColors.Lanes[0];
    private static readonly Color Orange = Color.Parse("#E98A2B");
    private static readonly Color Lilac = Color.Parse("#9C7BFF");

    public static readonly ModeOffer[] All =
    [
        new("STORY", "Sing your way through the fair", PaperColors.Rose, ["default-op", "op-moth", "op-twins"],
            GameMode.StoryMode, static menu => menu.OnClickStoryMode()),
        new("FREE PLAY", "Any song, just as you like it", PaperColors.Teal, ["default-bf", "default-gf"],
            GameMode.FreePlay, static menu => menu.OnClickFreePlay()),
        new("FOOD", "A surprise song for the cook", Orange, ["cook"],
            GameMode.Food, static menu => menu.OnClickFoodMode()),
        new("RISING STORY", "The story with notes that rise", PaperColors.Amber, ["op-moth"],
            GameMode.StoryModeNoteUp, static menu => menu.OnClickStoryModeNoteUp(),
            new ModeLock(GameConstants.NUMUW, "Music note will move from bottom to top.")),
        new("LANDSCAPE", "Free play on a wide stage", Moon, ["bf-kite"],
            GameMode.FreePlayLandscape, static menu => menu.OpenSongs(GameMode.FreePlayLandscape, "FreePlayLandscape")),
        new("CHALLENGE", "Hard songs with targets", PaperColors.Rose, ["default-op"],
            GameMode.Challenge, static menu => menu.OpenSongs(GameMode.Challenge, "Challenge"),
            new ModeLock(GameConstants.CHMUW, "Hard mode with multi target, dare you to play.")),
        new("SHOOTING", "Hit the notes at the range", Orange, ["bf-drum"],
            GameMode.FreePlayShottingGame, static menu => menu.OpenSongs(GameMode.FreePlayShottingGame, "Shotting"),
            new ModeLock(GameConstants.SGMUW, "Hold and drag the Gun follow the rhythm (music)")),
        new("BOUNCE", "A ball that hops to the song", PaperColors.Teal, ["gf-firefly"],
            GameMode.BounderFreePlay, static menu => menu.OpenSongs(GameMode.BounderFreePlay, "Bounder"),
            new ModeLock(GameConstants.BDMUW, "Hop the ball follow the music.")),
        new("DUEL", "Two players, one screen", PaperColors.Amber, ["op-twins"],
            GameMode.TwoDuelist, static menu => menu.OpenSongs(GameMode.TwoDuelist, "TwoDuelist"),
            new ModeLock(GameConstants.TDMUW, "2 Player vs offline in single screen.")),
        .. EventCatalogue.All.Select(static plan =>
            new ModeOffer(plan.Name.ToUpperInvariant(), plan.Line, Lilac, plan.Singers, GameMode.EventMode, menu => menu.OnClickEvent(plan.Id))),
        new("SINGER TEST", "Let one singer show it all", PaperColors.Teal, ["gf-puppet"],
            GameMode.CharacterTest, static menu => menu.OpenSongs(GameMode.CharacterTest, "Character test"),
            new ModeLock(GameConstants.CTMUW, "Play test your character")),
        new("SINGER TEST 2", "Singers and whole songs", Moon, ["marlow"],
            GameMode.CharacterTestV2, static menu => menu.OpenSongs(GameMode.CharacterTestV2, "Character test V2")),
    ];
}
