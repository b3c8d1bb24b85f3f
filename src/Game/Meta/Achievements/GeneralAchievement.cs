/*
 * Sorts out which activities three kinds of achievement judge, while the judging itself stays in
 * BaseAchievement. Match there asks Accepts first, and only an accepted activity reaches the
 * filters and can be marked as collected. The two kinds that look at finished songs turn the
 * tutorial away. The static properties build achievements that tell of a mode's opening and keep
 * themselves off the list through show.
 */
namespace Quadrille.Game.Meta.Achievements;

/// <summary>Earned by a finished song, or by something that happens on a stage.</summary>
public sealed class GeneralAchievement : BaseAchievement
{
    public bool show = true;

    /// <summary>The mode whose opening it tells of: nothing is told of one that has no stall.</summary>
    public GameMode? announcedMode;

    public static GeneralAchievement TwoDuelistModeAchievement =>
        Announce(GameMode.TwoDuelist, "TwoDuelistModeAchievement", "DUEL", StoryModeWeekFilter.UnlockTwoDuelistFilter);

    public static GeneralAchievement ShottingModeAchievement =>
        Announce(GameMode.FreePlayShottingGame, "ShottingModeAchievement", "SHOOTING", StoryModeWeekFilter.UnlockShottingModeFilter);

    public static GeneralAchievement BounderModeAchievement =>
        Announce(GameMode.BounderFreePlay, "BounderModeAchievement", "BOUNCE", StoryModeWeekFilter.UnlockBounderModeFilter);

    public static GeneralAchievement ChallengeAchievement =>
        Announce(GameMode.Challenge, "ChallengeAchievement", "CHALLENGE", StoryModeWeekFilter.UnlockChallengeModeFilter);

    public static GeneralAchievement NodeUpModeAchievement =>
        Announce(GameMode.StoryModeNoteUp, "NodeUpModeAchievement", "RISING STORY", StoryModeWeekFilter.UnlockNoteUpModeFilter);

    public override bool Show => show;

    /// <summary>
    /// The tutorial arm must come first, since the next one takes any finished song. Without an
    /// announcedMode the activity passes; with one that has no stall it is refused before any
    /// filter is asked, so nothing is counted or collected.
    /// </summary>
    protected override bool Accepts(IGameActivity activity) => activity switch
    {
        SongFinishedActivity { MatchRecorder.songId: Song.TutorialId } => false,
        SongFinishedActivity or ActionEventActivity => announcedMode is not { } mode || mode.Record.HasStall,
        _ => false,
    };

    /// <summary>
    /// Runs at each read of the properties above and gives a new object; what was earned is found
    /// again by id alone, so a changed id would count as uncollected.
    /// </summary>
    private static GeneralAchievement Announce(GameMode mode, string id, string name, StoryModeWeekFilter cleared) => new()
    {
        show = false,
        id = id,
        icon = Badges + "#mode",
        title = name + " is open",
        content = "A new stall at the fair.",
        filters = [cleared],
        announcedMode = mode,
    };
}

/// <summary>Stays out of the list until it is earned.</summary>
public sealed class HiddenAchievement : BaseAchievement
{
    public override bool Show => Collected;

    protected override bool Accepts(IGameActivity activity) => activity is SongFinishedActivity { MatchRecorder.songId: not Song.TutorialId };
}

/// <summary>Earned by losing.</summary>
public sealed class LostGameAchievement : BaseAchievement
{
    public bool show = true;

    public override bool Show => show;

    protected override bool Accepts(IGameActivity activity) => activity is GameLostActivity;
}
