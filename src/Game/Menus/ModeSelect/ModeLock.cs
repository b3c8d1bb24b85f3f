namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>What keeps a mode closed: a story week that must be cleared first.</summary>
/// <param name="Week">The tuned week; never later than the last one there is.</param>
/// <param name="Description">Tells what waits behind the lock.</param>
public sealed record ModeLock(GameConstant<int> Week, string Description)
{
    private static LevelController Level => LevelController.ins!;

    public int RequiredWeek => Math.Min(Week, Level.GetMaxWeek());

    /// <summary>The mode opens with the first story week behind the required one.</summary>
    public bool IsLocked => RequiredWeek >= Level.GetMaxWeekUnlocked(GameMode.StoryMode);

    /// <summary>The price, as the closed stall shows it.</summary>
    public string Price => $"Beat {RequiredWeekName} to open";

    /// <summary>What a press on the locked mode is told.</summary>
    public string Warning =>
        $"Clear {RequiredWeekName} in STORY MODE to unlock.\n----------------\n<color=#1AA200>{Description}</color>";

    private string RequiredWeekName
    {
        get
        {
            if (Level.GetWeekSong(RequiredWeek).FirstOrDefault()?.singer is { } singer)
                return singer;
            return RequiredWeek < 1 ? "the first week" : "Week " + GeneralUtils.ToOrdinal(RequiredWeek);
        }
    }
}
