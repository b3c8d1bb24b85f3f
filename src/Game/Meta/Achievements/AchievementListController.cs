/*
 * Fills a recycling list with achievements and lets the new ones spring open. Show gathers the
 * rows and starts OpenNews, while the list asks back through IListSource for count, height and
 * view. The set news stays fixed for one opening while AchievementNews forgets each id once seen,
 * so a row keeps its height and bulbs after it has opened.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>The list of achievements: what has been earned comes first.</summary>
public sealed class AchievementListController : Component, IListSource
{
    private const float LockedSeconds = 0.4f;
    private const float SecondsBetween = 0.25f;

    private readonly List<IAchievement> shown = [];

    /// <summary>What was new when the list was opened.</summary>
    private readonly HashSet<string> news = [];

    private Routine? opening;

    public RecyclingList achievementContainer = null!;
    public SceneObject achievementItemPrefab = null!;

    int IListSource.Count => shown.Count;

    public void Show()
    {
        var listed = AchievementCollection.Instance.AllAchievements.Where(static achievement => achievement.Show).ToLookup(static achievement => achievement.Collected);
        shown.Clear();
        shown.AddRange(listed[true]);
        news.Clear();
        // Must run while shown holds only the earned rows; the locked ones are added after it.
        news.UnionWith(shown.Select(static achievement => achievement.Id).Where(AchievementNews.Instance.IsUnseen));
        shown.AddRange(listed[false]);
        achievementContainer.Source = this;
        StopRoutine(opening);
        if (news.Count == 0)
            return;
        achievementContainer.JumpTo(shown.FindIndex(achievement => news.Contains(achievement.Id)));
        opening = StartRoutine(OpenNews());
    }

    float IListSource.RowSize(int index) => IsNew(index) ? AchievementPaper.NewRowHeight : AchievementPaper.RowHeight;

    SceneObject IListSource.RowView(int index, RecyclingList list)
    {
        var row = list.TakeRow(achievementItemPrefab);
        row.SetActive(true);
        row.Need<AchievementItemController>().Show(shown[index], IsNew(index), IsClosed(index));
        return row;
    }

    private bool IsNew(int index) => news.Contains(shown[index].Id);

    private bool IsClosed(int index) => AchievementNews.Instance.IsUnseen(shown[index].Id);

    /// <summary>Rows spring open one after the other, those further down once they are seen. One fanfare is for all.</summary>
    private IEnumerator OpenNews()
    {
        yield return Wait.Seconds(LockedSeconds);
        AudioManager2.Instance.PlaySFX("achievement");
        while (news.Any(AchievementNews.Instance.IsUnseen))
        {
            var (row, last) = achievementContainer.VisibleRange;
            // Finds the first closed row in view. If rows 2 to 6 are visible and all open, row
            // ends at 7 and the loop waits a frame for scrolling.
            while (row <= last && !IsClosed(row))
                row++;
            if (row > last)
            {
                yield return null;
                continue;
            }
            // Noted before the row opens, so a view rebuilt by scrolling shows it open and the
            // loop moves on.
            AchievementNews.Instance.NoteSeen(shown[row].Id);
            achievementContainer.FindRow(row)!.Need<AchievementItemController>().SpringOpen();
            yield return Wait.Seconds(SecondsBetween);
        }
    }
}
