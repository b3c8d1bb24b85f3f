using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>What was earned and not yet seen: by the announcement, which may come a scene later, and in the list.</summary>
public sealed class AchievementNews
{
    private readonly List<IAchievement> untold = [];
    private readonly HashSet<string> unseen = [];

    public static AchievementNews Instance => World.Current.State<AchievementNews>();

    public void Tell(IEnumerable<IAchievement> completed)
    {
        untold.AddRange(completed);
        unseen.UnionWith(untold.Select(static achievement => achievement.Id));
        AchievementNotificationController.ins?.TakeNews();
    }

    /// <summary>Everything that waits to be announced; it waits no longer.</summary>
    public IReadOnlyList<IAchievement> TakeUntold()
    {
        IReadOnlyList<IAchievement> news = [.. untold];
        untold.Clear();
        return news;
    }

    /// <summary>Whether the list shows an achievement for the first time since it was earned in this run.</summary>
    public bool TakeUnseen(string id) => unseen.Remove(id);
}
