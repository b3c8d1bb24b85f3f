using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for any song of one story week.</summary>
public sealed class WeekFilter : RecordFilter, IAvatarFilter, IKeywordFilter
{
    public int week;
    public string weekId = "";

    /// <summary>The week is named by its id, which stays when the weeks are put into another order.</summary>
    public bool useWeekId;

    // The weeks that open a mode.
    public static WeekFilter NoteUpWeekFilter => ForWeek(GameConstants.NUMUW);

    public static WeekFilter TwoDuelistWeekFilter => ForWeek(GameConstants.TDMUW);

    public static WeekFilter ChallengeWeekFilter => ForWeek(GameConstants.CHMUW);

    public static WeekFilter BounderWeekFilter => ForWeek(GameConstants.BDMUW);

    public static WeekFilter ShootingWeekFilter => ForWeek(GameConstants.SGMUW);

    public int Week => useWeekId ? FirstSong?.week ?? 0 : week;

    public Sprite? Icon => FirstSong?.opCharacterIcon;

    public override string Description => FirstSong is { } song ? $"Sing in {song.singer}'s week" : $"Sing in the {GeneralUtils.ToOrdinal(Week + 1)} week";

    private static LevelController Level => LevelController.ins!;

    private Song? FirstSong => Level.allSongs.Find(song => useWeekId ? song.weekId == weekId : song.week == week);

    public string ReplaceKeywords(string text) => FirstSong is not { } song
        ? text
        : text.Replace("~singer~", song.singer).Replace("~week~", (song.week + 1).ToString(CultureInfo.InvariantCulture));

    protected override bool Judge(MatchRecorder record) => useWeekId ? record.weekId == weekId : record.week == week;

    /// <summary>Never later than the last week there is.</summary>
    private static WeekFilter ForWeek(int week) => new() { week = Math.Min(week, Level.GetMaxWeek()) };
}
