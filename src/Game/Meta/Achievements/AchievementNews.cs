using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>What was earned and not yet seen: by the announcement, which may come a scene or a start of the game later, and in the list.</summary>
public sealed class AchievementNews
{
    private readonly List<IAchievement> untold;
    private readonly HashSet<string> unseen;

    public AchievementNews()
    {
        unseen = [.. Store.GetUntold()];
        untold = [.. AchievementCollection.Instance.AllAchievements.Where(achievement => unseen.Contains(achievement.Id))];
    }

    public static AchievementNews Instance => World.Current.State<AchievementNews>();

    /// <summary>Everything that waits to be announced.</summary>
    public IReadOnlyList<IAchievement> Untold => untold;

    private static IAchievementStore Store => RepositoryHub.Instance.AchievementRepository;

    public void Tell(IEnumerable<IAchievement> completed)
    {
        foreach (var achievement in completed)
        {
            untold.Add(achievement);
            unseen.Add(achievement.Id);
        }
        Keep();
    }

    /// <summary>Somebody has seen the first ones that waited.</summary>
    public void NoteTold(int count)
    {
        untold.RemoveRange(0, count);
        Keep();
    }

    /// <summary>Whether an achievement has been earned and the list hasn't opened it yet.</summary>
    public bool IsUnseen(string id) => unseen.Contains(id);

    public void NoteSeen(string id) => unseen.Remove(id);

    private void Keep() => Store.SetUntold(untold.Select(static achievement => achievement.Id));
}
