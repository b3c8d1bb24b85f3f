using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>Announces what was earned, all of it at once and for a few seconds, on the first screen outside a play on which somebody sees it. It lives as long as the game.</summary>
public sealed class AchievementNotificationController : Component
{
    /// <summary>Above the page, below whatever opens over it.</summary>
    private const int Order = 5;

    /// <summary>Height above the lower edge below which all lines of a result end, and those of a cleared week.</summary>
    private const float AboveLines = 1085;

    /// <summary>In which the player reads what was earned, before the presents come.</summary>
    private const float ReadingSeconds = 4;

    /// <summary>Whoever leaves earlier has seen nothing. Short looks add up: who is always in a hurry would meet the same tickets after every song.</summary>
    private const float GlanceSeconds = 1;

    private SceneObject? panel;
    private int shownCount;
    private float seenSeconds;

    /// <inheritdoc cref="AchievementPaper.Pictures"/>
    public static IReadOnlyList<string> Pictures => AchievementPaper.Pictures;

    /// <summary>On the title nobody reads, nor below a sheet.</summary>
    private bool HasReader => SceneController.ins is { IsPlay: false, HasTimeForNews: true }
        && World.Scenes.ActiveName != SceneController.SCENE_HOME
        && World.Touches.FindWidget(World.Screen.Size / 2)?.Canvas is not { Order: > Order };

    protected override void OnStep()
    {
        if (AchievementNews.Instance.Untold.Count == 0 || !HasReader)
            return;
        if (shownCount == 0 || !panel.IsAlive())
        {
            Show(AchievementNews.Instance.Untold);
        }
        else if ((seenSeconds += Clock.Delta) > GlanceSeconds)
        {
            AchievementNews.Instance.NoteTold(shownCount);
            shownCount = 0;
        }
    }

    /// <summary>The tickets stand one upon the other over the lines of a result. Only many reach up to the faces.</summary>
    private void Show(IReadOnlyList<IAchievement> achievements)
    {
        if (achievements.Count > shownCount)
            seenSeconds = 0;
        shownCount = achievements.Count;
        RewardSystem.pendingPopups.Wait(ReadingSeconds);
        panel = Paper.Page(Canvas.Make("earned", Order)).Child("tickets");
        panel.Rect.Stretch(Vector2.Zero, new(1, 0), bottom: AboveLines, top: -AboveLines);
        for (var i = 0; i < achievements.Count; i++)
            AchievementPaper.AddNews(panel, achievements[i], i, achievements.Count);
    }
}
