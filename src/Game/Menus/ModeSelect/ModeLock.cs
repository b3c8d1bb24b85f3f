namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>What keeps a mode closed: a story week that must be cleared first.</summary>
/// <param name="Week">The tuned week; never later than the last one there is.</param>
public sealed record ModeLock(GameConstant<int> Week)
{
    private static LevelController Level => LevelController.ins!;

    public int RequiredWeek => Math.Min(Week, Level.GetMaxWeek());

    /// <summary>The mode opens once the required story week is cleared, or a later one is open.</summary>
    public bool IsLocked => RequiredWeek >= Level.GetMaxWeekUnlocked(GameMode.StoryMode) && !Level.IsWeekCompleted(GameMode.StoryMode, RequiredWeek);

    /// <summary>The price, as the closed stall shows it.</summary>
    public string Price => $"Opens after {RequiredWeekName}";

    /// <summary>How to open it, for whoever presses it.</summary>
    public string Advice => $"Clear {RequiredWeekName} in STORY to open it.";

    private string RequiredWeekName
    {
        get
        {
            if (Level.GetWeekSong(RequiredWeek).FirstOrDefault()?.singer is { } singer)
                return singer + "'s week";
            return $"the {GeneralUtils.ToOrdinal(RequiredWeek + 1)} week";
        }
    }
}
