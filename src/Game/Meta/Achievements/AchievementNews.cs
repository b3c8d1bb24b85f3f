using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>What was earned and not yet seen: by the announcement, which may come a scene or a start of the game later, and in the list.</summary>
public sealed class AchievementNews
{
    private readonly List<string> untold = [.. Store.GetUntold()];
    private readonly HashSet<string> unseen = [.. Store.GetUntold()];

    public static AchievementNews Instance => World.Current.State<AchievementNews>();

    public bool HasUntold => untold.Count > 0;

    public int UntoldCount => untold.Count;

    /// <summary>Everything that waits to be announced.</summary>
    public IEnumerable<IAchievement> Untold => AchievementCollection.Instance.AllAchievements.Where(achievement => untold.Contains(achievement.Id));

    private static IAchievementStore Store => RepositoryHub.Instance.AchievementRepository;

    public void Tell(IEnumerable<IAchievement> completed)
    {
        foreach (var achievement in completed)
        {
            untold.Add(achievement.Id);
            unseen.Add(achievement.Id);
        }
        Store.SetUntold(untold);
    }

    /// <summary>Somebody has seen the first ones that waited.</summary>
    public void NoteTold(int count)
    {
        untold.RemoveRange(0, count);
        Store.SetUntold(untold);
    }

    /// <summary>Whether an achievement has been earned and the list hasn't opened it yet.</summary>
    public bool IsUnseen(string id) => unseen.Contains(id);

    public void NoteSeen(string id) => unseen.Remove(id);
}
