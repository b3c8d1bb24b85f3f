/*
 * Judges a finished play by its settings: mode, rising notes or difficulty. The three rules extend
 * RecordFilter directly and leave AsksForSkill false, so Match passes them records without
 * PlayWorth.Skill too.
 */
namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for a mode, or for any other.</summary>
public sealed class GameModeFilter : RecordFilter, IKeywordFilter
{
    public GameMode gameMode;

    /// <summary>False asks for any mode but this one.</summary>
    public bool playedInMode = true;

    public override string Description => playedInMode ? $"Finish a song in {ModeText}" : $"Finish a song anywhere but in {ModeText}";

    private string ModeText => $"<color={HexColors.GREEN}>{GeneralUtils.GetDescription(gameMode)}</color>";

    /// <summary>
    /// The name goes in with its colour tags, so the text must be shown where those are understood.
    /// </summary>
    public string ReplaceKeywords(string text) => text.Replace("~mode~", ModeText);

    /// <summary>
    /// Reads from left to right: the modes are compared first, then that result with playedInMode.
    /// Another mode gives false, which equals a playedInMode of false, so the rule holds.
    /// </summary>
    protected override bool Judge(MatchRecorder record) => record.gameMode == gameMode == playedInMode;
}

/// <summary>Asks for rising notes, in whichever mode.</summary>
public sealed class RisingNotesFilter : RecordFilter
{
    public override string Description => "Finish a song whose notes rise";

    protected override bool Judge(MatchRecorder record) => record.hasRisingNotes;
}

/// <summary>Asks for a difficulty.</summary>
public sealed class DifficultyModeFilter(GameDifficulty difficultMode) : RecordFilter
{
    /// <summary>
    /// Starts with the constructor's value; Description and Judge read this field, so a later
    /// change counts.
    /// </summary>
    public GameDifficulty difficultMode = difficultMode;

    public static DifficultyModeFilter Easy => new(GameDifficulty.easy);

    public static DifficultyModeFilter Normal => new(GameDifficulty.normal);

    public static DifficultyModeFilter Hard => new(GameDifficulty.hard);

    public override string Description => $"On {difficultMode}";

    protected override bool Judge(MatchRecorder record) => record.difficulty == difficultMode;
}
