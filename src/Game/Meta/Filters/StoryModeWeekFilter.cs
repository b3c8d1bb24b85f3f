using Quadrille.Engine;

namespace Quadrille.Game.Meta.Filters;

/// <summary>Asks for a cleared story week, each song of which was last finished within a limit of misses.</summary>
public sealed class StoryModeWeekFilter : RecordFilter, IAvatarFilter, IKeywordFilter
{
    public WeekFilter weekFilter = new();
    public MissFilter missFilter = MissFilter.UnlimitMissFilter;

    /// <summary>The week counts in the story with rising notes, too. What opens stalls of the fair asks for the usual one.</summary>
    public bool takesRisingStory;

    public static StoryModeWeekFilter UnlockNoteUpModeFilter => new() { weekFilter = WeekFilter.NoteUpWeekFilter };

    public static StoryModeWeekFilter UnlockTwoDuelistFilter => new() { weekFilter = WeekFilter.TwoDuelistWeekFilter };

    public static StoryModeWeekFilter UnlockChallengeModeFilter => new() { weekFilter = WeekFilter.ChallengeWeekFilter };

    public static StoryModeWeekFilter UnlockBounderModeFilter => new() { weekFilter = WeekFilter.BounderWeekFilter };

    public static StoryModeWeekFilter UnlockShottingModeFilter => new() { weekFilter = WeekFilter.ShootingWeekFilter };

    public Sprite? Icon => weekFilter.Icon;

    public override string Description => weekFilter.Description + " to its end";

    public string ReplaceKeywords(string text) => weekFilter.ReplaceKeywords(text);

    /// <summary>Remembers from play to play which songs of the week are done; the last song of the week settles it.</summary>
    protected override bool Judge(MatchRecorder record)
    {
        var isInStory = record.gameMode == GameMode.StoryMode || (takesRisingStory && record.gameMode == GameMode.StoryModeNoteUp);
        if (!isInStory || record.isTryWeek || !Holds(weekFilter, record))
            return false;
        var store = RepositoryHub.Instance.AchievementRepository;
        if (!Holds(missFilter, record))
        {
            store.RemoveMissedStoryModeSong(achievementId, record.week, record.songId);
            return false;
        }
        var done = store.SaveNoMissedStoryModeSong(achievementId, record.week, record.songId);
        return record.isClearWeek
            && LevelController.ins!.GetWeekSong(record.week).TrueForAll(song => song.id == Song.TutorialId || done.Contains(song.id));
    }

    private static bool Holds(RecordFilter rule, MatchRecorder record) => rule.Match(new MatchRecordPayload(record));
}
