/*
 * Joins rules into larger ones: CombinedFilter needs all of its rules, while OrFilter needs one of
 * several CombinedFilters. A finished play goes through Match, which asks the rules in list order.
 * During a play only those rules count that implement ILiveChallengeFilter; others, such as a
 * GameModeFilter, are passed over and show no line.
 */
namespace Quadrille.Game.Meta.Filters;

/// <summary>Holds when all of its rules hold; the first that doesn't ends the question.</summary>
public sealed class CombinedFilter : BaseAchievementFilter, ILiveChallengeFilter
{
    public List<BaseAchievementFilter> filters = [];

    public override string Description => string.Join(" & ", filters.Select(static filter => filter.Description));

    public IEnumerable<FigureFilter> Lines => Live.SelectMany(static filter => filter.Lines);

    /// <summary>
    /// Both joining classes are live rules themselves, so an OrFilter inside a CombinedFilter is
    /// asked too.
    /// </summary>
    private IEnumerable<ILiveChallengeFilter> Live => filters.OfType<ILiveChallengeFilter>();

    public override bool CanBeMetAt(DateTime time) => filters.TrueForAll(filter => filter.CanBeMetAt(time));

    /// <summary>
    /// TrueForAll stops at the first failure, and a counting rule counts when asked. Placed after a
    /// SongFilter, it counts only plays of that song; placed before it, it counts others as well.
    /// An empty list holds.
    /// </summary>
    public override bool Match(IActivityPayload? condition) => filters.TrueForAll(filter => filter.Match(condition));

    public bool IsBroke(MatchRecorder matchRecorder)
    {
        foreach (var filter in filters)
        {
            if (filter is ILiveChallengeFilter live && live.IsBroke(matchRecorder))
                return true;
        }
        return false;
    }

    public bool IsKept(MatchRecorder matchRecorder)
    {
        foreach (var filter in filters)
        {
            if (filter is ILiveChallengeFilter live && !live.IsKept(matchRecorder))
                return false;
        }
        return true;
    }

    public string LiveUpdate(MatchRecorder matchRecorder) => string.Join("\n", Live.Select(filter => filter.LiveUpdate(matchRecorder)));

    public string EndUpdate(MatchRecordPayload context) => string.Join("\n", Live.Select(filter => filter.EndUpdate(context)));
}

/// <summary>Holds when one of its alternatives does, and is broken when all are.</summary>
public sealed class OrFilter : BaseAchievementFilter, ILiveChallengeFilter
{
    public List<CombinedFilter> orCollection = [];

    public override string Description => string.Join("\n", orCollection.Select(static way => way.Description));

    public IEnumerable<FigureFilter> Lines => orCollection.SelectMany(static way => way.Lines);

    public override bool CanBeMetAt(DateTime time) => orCollection.Exists(way => way.CanBeMetAt(time));

    public override bool Match(IActivityPayload? condition) => orCollection.Exists(way => way.Match(condition));

    /// <summary>
    /// A way without live rules is never broken, so it keeps the whole rule open. With no ways at
    /// all this answers true.
    /// </summary>
    public bool IsBroke(MatchRecorder matchRecorder)
    {
        foreach (var way in orCollection)
        {
            if (!way.IsBroke(matchRecorder))
                return false;
        }
        return true;
    }

    /// <summary>
    /// The opposite of the empty CombinedFilter: without any way, nothing is kept and Match fails
    /// too.
    /// </summary>
    public bool IsKept(MatchRecorder matchRecorder)
    {
        foreach (var way in orCollection)
        {
            if (way.IsKept(matchRecorder))
                return true;
        }
        return false;
    }

    public string LiveUpdate(MatchRecorder matchRecorder) => string.Join("\n", orCollection.Select(way => way.LiveUpdate(matchRecorder)));

    public string EndUpdate(MatchRecordPayload context) => string.Join("\n", orCollection.Select(way => way.EndUpdate(context)));
}
