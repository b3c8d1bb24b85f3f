using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>The screen of the achievements, which lies over the one that it was opened from.</summary>
public sealed class AchievementCenterController : Component
{
    public AchievementListController achievementListController = null!;

    /// <inheritdoc cref="AchievementPaper.Pictures"/>
    public static IReadOnlyList<string> Pictures => AchievementPaper.Pictures;

    /// <param name="page">Where it lies; it brings no title of its own.</param>
    /// <param name="openFreePlay">Leads to the free songs.</param>
    public static AchievementCenterController Build(SceneObject page, Action openFreePlay)
    {
        var panel = page.Child("achievements");
        panel.Rect.Fill();
        var list = PaperControls.List(panel, spacing: 0);
        list.Rect.Fill(0, 0, 0, 200);
        list.Padding = 12;
        var center = panel.Add<AchievementCenterController>();
        center.achievementListController = panel.Add<AchievementListController>(rows =>
            (rows.achievementContainer, rows.achievementItemPrefab) = (list, AchievementPaper.BuildRow(openFreePlay)));
        panel.SetActive(false);
        return center;
    }

    public void ShowAchievementList()
    {
        Object.SetActive(true);
        achievementListController.Show();
        AnalyticsEvents.Instance.NavigationMenu.OnClick("Achievement");
    }
}
