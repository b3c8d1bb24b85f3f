using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>The list of achievements: what has been earned comes first.</summary>
public sealed class AchievementListController : Component, IListSource
{
    private readonly List<IAchievement> shown = [];

    /// <summary>Earned in this run and shown here for the first time.</summary>
    private readonly HashSet<string> news = [];

    public RecyclingList achievementContainer = null!;
    public SceneObject achievementItemPrefab = null!;

    int IListSource.Count => shown.Count;

    public void Show()
    {
        var listed = AchievementCollection.Instance.AllAchievements.Where(static achievement => achievement.Show).ToLookup(static achievement => achievement.Collected);
        shown.Clear();
        shown.AddRange(listed[true]);
        news.Clear();
        news.UnionWith(shown.Select(static achievement => achievement.Id).Where(AchievementNews.Instance.TakeUnseen));
        shown.AddRange(listed[false]);
        achievementContainer.Source = this;
        if (news.Count > 0)
            achievementContainer.JumpTo(shown.FindIndex(achievement => news.Contains(achievement.Id)));
    }

    float IListSource.RowSize(int index) => IsNew(index) ? AchievementPaper.NewRowHeight : AchievementPaper.RowHeight;

    SceneObject IListSource.RowView(int index, RecyclingList list)
    {
        var row = list.TakeRow(achievementItemPrefab);
        row.SetActive(true);
        row.Need<AchievementItemController>().Show(shown[index], IsNew(index));
        return row;
    }

    private bool IsNew(int index) => news.Contains(shown[index].Id);
}
