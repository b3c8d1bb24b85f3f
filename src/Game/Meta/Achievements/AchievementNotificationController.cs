using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>Announces what a play has earned: all of it at once, for a few seconds.</summary>
public sealed class AchievementNotificationController : Component
{
    /// <summary>Parent of the tickets.</summary>
    public SceneObject collectedAchievementContainer = null!;

    /// <inheritdoc cref="AchievementPaper.Pictures"/>
    public static IReadOnlyList<string> Pictures => AchievementPaper.Pictures;

    /// <param name="page">The tickets hang between the faces and the lines of a result.</param>
    public static AchievementNotificationController Build(SceneObject page)
    {
        var panel = page.Child("earned");
        panel.Rect.Stretch(new(0, 1), System.Numerics.Vector2.One, top: 660);
        return panel.Add<AchievementNotificationController>(news => news.collectedAchievementContainer = panel);
    }

    /// <summary>The one of the present scene, if it has one.</summary>
    public static AchievementNotificationController? ins => Latest<AchievementNotificationController>.Value;

    /// <summary>Shows what has been earned and not announced yet, also before this scene began.</summary>
    public void TakeNews() => Show(AchievementNews.Instance.TakeUntold());

    public void Show(IReadOnlyList<IAchievement> achievements)
    {
        if (achievements.Count == 0)
            return;
        GeneralUtils.DestroyChildrenWith<AchievementNotificationItemController>(collectedAchievementContainer);
        for (var i = 0; i < achievements.Count; i++)
            AchievementPaper.AddNews(collectedAchievementContainer, achievements[i], i, achievements.Count);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    protected override void OnCreate() => Latest<AchievementNotificationController>.Value = this;

    protected override void OnStart() => TakeNews();
}
