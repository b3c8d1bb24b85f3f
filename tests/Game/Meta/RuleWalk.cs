/*
 * Checks the rules of one achievement and yields a sentence for each fault found. Below flattens
 * the tree of rules, so that nested ones are judged like those at the top. The checks then set
 * that flat list against the achievement's own filters. As an iterator, FindFaults does no work
 * until a caller enumerates it.
 */
namespace Quadrille.Tests.Game.Meta;

/// <summary>What a list of rules must keep to, so that each of them can be judged.</summary>
internal static class RuleWalk
{
    /// <summary>Faults of an achievement's rules; empty when all is well.</summary>
    public static IEnumerable<string> FindFaults(BaseAchievement achievement)
    {
        var rules = achievement.Filters.SelectMany(Below).ToList();
        if (achievement.Id.Length == 0)
            yield return $"\"{achievement.title}\" has no id";
        if (achievement.Title.Contains('~') || achievement.Content.Contains('~'))
            yield return $"{achievement.Id} has a name that no rule fills in";
        // What remains after taking away the top-level filters is a counting rule inside another
        // rule.
        if (rules.OfType<BaseCountableFilter>().Except(achievement.Filters).Any())
            yield return $"{achievement.Id} counts in a place where no count is kept";
        // Just the top level is counted here, as the check above already reports nested ones.
        if (achievement.Filters.OfType<NoneVolatineCountableFilter>().Count() > 1)
            yield return $"{achievement.Id} has two counts that are one";
        if (rules.OfType<ActionEventFilter>().Any() && rules.OfType<RecordFilter>().Any())
            yield return $"{achievement.Id} asks one activity for a song and for something on the stage";
        foreach (var song in rules.OfType<SongFilter>().Where(static rule => rule.TargetSong == null))
            yield return $"{achievement.Id} asks for the missing song \"{song.songId}\"";
        foreach (var week in rules.OfType<WeekFilter>().Where(static rule => rule.Icon == null))
            yield return $"{achievement.Id} asks for the missing week \"{week.weekId}\"";
    }

    /// <summary>
    /// Lists a rule before whatever it holds, descending through containers; a rule of another kind
    /// stands for itself.
    /// </summary>
    private static IEnumerable<BaseAchievementFilter> Below(BaseAchievementFilter rule) => rule switch
    {
        TargetsFilter several => several.targets.SelectMany(Below).Prepend(rule),
        CombinedFilter all => all.filters.SelectMany(Below).Prepend(rule),
        OrFilter ways => ways.orCollection.SelectMany(Below).Prepend(rule),
        StoryModeWeekFilter cleared => [rule, cleared.weekFilter],
        _ => [rule],
    };
}
