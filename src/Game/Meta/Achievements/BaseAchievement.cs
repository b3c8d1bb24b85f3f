using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>Something to earn: its words, its picture, what it gives, and the rules that must all hold for one activity.</summary>
public abstract class BaseAchievement : IAchievement
{
    public const string Badges = "pictures/badges";

    public string id = "";

    /// <summary>Path of the picture; without one the badge of the same name as the achievement.</summary>
    public string icon = "";
    public List<RewardData> rewards = [];

    /// <summary>Shows the singer of its song or week beside the picture.</summary>
    public bool usedSongOrWeekSprite;

    /// <summary>Rules fill in the names of song and singer: "~songName~", "~singer~", "~week~", "~mode~".</summary>
    public string title = "";
    public string content = "";
    public BaseAchievementFilter[] filters = [];

    public string Id => id;

    public Sprite? Icon => World.Current.Content.GetSprite(icon.Length > 0 ? icon : $"{Badges}#{id}");

    public string Title => ReplaceKeywords(title);

    public string Content => ReplaceKeywords(content);

    public IReadOnlyList<RewardData> Rewards => rewards;

    public IReadOnlyList<BaseAchievementFilter> Filters => filters;

    public bool Collected => Store.IsCollected(id);

    public bool UseAvatarAchievementFilter => usedSongOrWeekSprite && Avatar != null;

    public Sprite? SecondaryIcon => UseAvatarAchievementFilter
        ? Avatar switch
        {
            IAvatarFilter singer => singer.Icon,
            BaseCountableFilter counted => counted.Icon,
            _ => null,
        }
        : throw new InvalidOperationException($"Achievement {id} doesn't have any avatar achievement filter");

    public AchievementProgress Progress
    {
        get
        {
            var (current, total) = (0, 0);
            foreach (var filter in filters)
            {
                filter.achievementId = id;
                (current, total) = (current + filter.Progress.Current, total + filter.Progress.Total);
            }
            return new AchievementProgress(current, total);
        }
    }

    /// <summary>The list of achievements has it.</summary>
    public abstract bool Show { get; }

    protected virtual IEnumerable<IKeywordFilter> KeyworkFilters => filters.OfType<IKeywordFilter>();

    protected static IAchievementStore Store => RepositoryHub.Instance.AchievementRepository;

    private BaseAchievementFilter? Avatar => Array.Find(filters, static filter => filter.IsAvatarAchievementFilter);

    public bool Match(IGameActivity? activity)
    {
        if (activity == null || !Accepts(activity) || !AllHold(activity.Payload))
            return false;
        OnCompleted();
        return true;
    }

    /// <summary>Whether this kind of achievement looks at the activity at all.</summary>
    protected abstract bool Accepts(IGameActivity activity);

    protected virtual void OnCompleted() => Store.SetCollected(id);

    /// <summary>Asks every rule, also after one has failed: some count.</summary>
    private bool AllHold(IActivityPayload payload)
    {
        var holds = true;
        foreach (var filter in filters)
        {
            filter.achievementId = id;
            holds &= filter.Match(payload);
        }
        return holds;
    }

    private string ReplaceKeywords(string text) => KeyworkFilters.Aggregate(text, static (replaced, filter) => filter.ReplaceKeywords(replaced));
}
