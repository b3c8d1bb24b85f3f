using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>A story week as menus show it.</summary>
public sealed class WeekInfo
{
    public int week;
    public string weekId = "";

    /// <summary>The singer of the week's first song.</summary>
    public string weekName = "";
    public Sprite? iconMyPlayer;
    public Sprite? iconOP;
}

/// <summary>Which story weeks come before and after one, by their ids.</summary>
public sealed class WeekRelationship
{
    public string weekId = "";
    public string[] nextWeeksId = [];
    public string[] previousWeeksId = [];

    /// <summary>The weeks that finishing this one opens.</summary>
    public string[] nextWeeksIdCanUnlock = [];
}

/// <summary>What finishing a week has brought; all of it is kept already.</summary>
/// <param name="WeekId">The finished week.</param>
/// <param name="Coins">Paid for it.</param>
/// <param name="OpenedWeekIds">Weeks that were locked before.</param>
public sealed record ClearedWeek(string WeekId, int Coins, List<string> OpenedWeekIds)
{
    /// <summary>The player has left its encore: what is still to be shown is the end of the week, and no result of a song.</summary>
    public bool IsLeft { get; init; }
}
