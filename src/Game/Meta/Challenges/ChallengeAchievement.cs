using Quadrille.Engine;

namespace Quadrille.Game.Meta.Challenges;

/// <summary>One goal on the challenge road: a song, how it is played, and what must be kept.</summary>
public sealed class ChallengeAchievement : BaseAchievement
{
    public SongFilter songFilter = new();
    public GameDifficulty difficultMode = GameDifficulty.normal;

    /// <summary>Ways in which it may be played; empty for falling notes alone.</summary>
    public GameMode[] gameModes = [];

    public override bool Show => true;

    public string SongId => songFilter.TargetSong?.id ?? "";

    /// <summary>Those that are there today, never none.</summary>
    public GameMode[] GameModes => Array.FindAll(gameModes, static mode => mode.Record.ChallengeScene is { } scene && World.Current.Scenes.Has(scene)) is { Length: > 0 } ways
        ? ways
        : [GameMode.FreePlay];

    public string Description => string.Join("\n", filters.Select(static filter => filter.Description));

    /// <summary>The rules that are watched while the song runs.</summary>
    public IEnumerable<ILiveChallengeFilter> CheckerFilters => filters.OfType<ILiveChallengeFilter>();

    protected override IEnumerable<IKeywordFilter> KeyworkFilters => base.KeyworkFilters.Append(songFilter);

    private static IChallengeStore Passed => RepositoryHub.Instance.ChallengeRepository;

    public bool IsBroke(MatchRecorder matchRecorder)
    {
        foreach (var filter in filters)
        {
            if (filter is ILiveChallengeFilter live && live.IsBroke(matchRecorder))
                return true;
        }
        return false;
    }

    public string LiveUpdate(MatchRecorder matchRecorder) => string.Join("\n", CheckerFilters.Select(filter => filter.LiveUpdate(matchRecorder)));

    public string EndUpdate(MatchRecordPayload context) => string.Join("\n", CheckerFilters.Select(filter => "- " + filter.EndUpdate(context)));

    /// <summary>Passed in a node of the road, by play or by a break.</summary>
    public bool IsCompletedIn(string challengeId) => Passed.IsGetOver(challengeId, id);

    /// <summary>Passed by a break and not won since.</summary>
    public bool IsBypassedIn(string challengeId) => Passed.IsGetOverByAds(challengeId, id);

    public void MarkCompletedIn(string challengeId) => World.Current.Store.Together(() =>
    {
        Passed.SetGetOver(challengeId, id);
        Passed.ClearGetOverByAds(challengeId, id);
    });

    public void MarkBypassedIn(string challengeId) => World.Current.Store.Together(() =>
    {
        Passed.SetGetOver(challengeId, id);
        Passed.SetGetOverByAds(challengeId, id);
    });

    protected override bool Accepts(IGameActivity activity) => activity is SongFinishedActivity;

    /// <summary>What is passed belongs to a node of the road, which keeps it.</summary>
    protected override void OnCompleted()
    {
    }
}
