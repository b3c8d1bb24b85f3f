/*
 * Holds the one list from which StallRows builds the stalls, ModeSelectScene learns which singers
 * to load and TitleOf finds a name. StallRows leaves out modes whose record has no stall and moves
 * locked ones to the end, otherwise keeping this order. A press passes the current controller to
 * Choose, so the entries hold no scene and can outlive a visit.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>All ways to play, in the order of the mode selection. Which of them have a stall now, their records say.</summary>
public static class ModeTable
{
    /// <summary>
    /// The colours must stand above All: static fields are initialised in the order of the text,
    /// and All would read a default Color from one further down.
    /// </summary>
    private static readonly Color Moon = PaperColors.Lanes[0];
    private static readonly Color Orange = Color.Parse("#E98A2B");
    private static readonly Color Lilac = Color.Parse("#9C7BFF");

    /// <summary>
    /// A lock's week counts from 0 and is capped at GetMaxWeek: with 9 set and 5 the last, week 5
    /// is required. Both singer tests share CTMUW and so open together. Events have no lock.
    /// </summary>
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
            new ModeLock(GameConstants.NUMUW)),
        new("LANDSCAPE", "Free play on a wide stage", Moon, ["bf-kite"],
            GameMode.FreePlayLandscape, static menu => menu.OpenSongs(GameMode.FreePlayLandscape, "FreePlayLandscape")),
        new("CHALLENGE", "Songs with a goal each", PaperColors.Rose, ["default-op"],
            GameMode.Challenge, static menu => menu.OpenSongs(GameMode.Challenge, "Challenge"),
            new ModeLock(GameConstants.CHMUW)),
        new("SHOOTING", "Hit the notes at the range", Orange, ["bf-drum"],
            GameMode.FreePlayShottingGame, static menu => menu.OpenSongs(GameMode.FreePlayShottingGame, "Shotting"),
            new ModeLock(GameConstants.SGMUW)),
        new("BOUNCE", "A ball that hops to the song", PaperColors.Teal, ["gf-firefly"],
            GameMode.BounderFreePlay, static menu => menu.OpenSongs(GameMode.BounderFreePlay, "Bounder"),
            new ModeLock(GameConstants.BDMUW)),
        new("DUEL", "Two players, one screen", PaperColors.Amber, ["op-twins"],
            GameMode.TwoDuelist, static menu => menu.OpenSongs(GameMode.TwoDuelist, "TwoDuelist"),
            new ModeLock(GameConstants.TDMUW)),
        .. EventCatalogue.All.Select(static plan =>
            new ModeOffer(plan.Name.ToUpperInvariant(), plan.Line, Lilac, plan.Singers, GameMode.EventMode, menu => menu.OnClickEvent(plan.Id))),
        new("SINGER TEST", "Let one singer show it all", PaperColors.Teal, ["gf-puppet"],
            GameMode.CharacterTest, static menu => menu.OpenSongs(GameMode.CharacterTest, "Character test"),
            new ModeLock(GameConstants.CTMUW)),
        new("SINGER TEST 2", "One part of a hard song", Moon, ["marlow"],
            GameMode.CharacterTestV2, static menu => menu.OpenSongs(GameMode.CharacterTestV2, "Character test V2"),
            new ModeLock(GameConstants.CTMUW)),
    ];

    /// <summary>
    /// Gives the first entry with this mode; for EventMode, which the events share, that is the
    /// first event's. The mode must be in the table, or Find yields null and this throws.
    /// </summary>
    public static string TitleOf(GameMode mode) => Array.Find(All, offer => offer.Mode == mode)!.Title;
}
