using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>One achievement that has just been earned. It slides in, stays to be read, and shrinks away.</summary>
public sealed class AchievementNotificationItemController : Component
{
    private const float StaySeconds = 6;
    private const float ShrinkSeconds = 0.5f;
    private const float SlideSeconds = 0.35f;
    private const float SecondsApart = 0.12f;

    public Text txtTitle = null!;
    public Image icon = null!;
    public Image? secondaryIcon;
    public Text? txtContent;

    /// <param name="achievement">What to announce.</param>
    /// <param name="place">Among those announced together.</param>
    public void Show(IAchievement achievement, int place)
    {
        txtTitle.Content = achievement.Title;
        icon.Sprite = achievement.Icon;
        if (txtContent != null)
            txtContent.Content = achievement.Content;
        if (secondaryIcon != null)
        {
            secondaryIcon.Object.SetActive(achievement.UseAvatarAchievementFilter);
            secondaryIcon.Sprite = achievement.UseAvatarAchievementFilter ? achievement.SecondaryIcon : null;
        }
        var rest = Object.Rect.AnchoredPosition;
        Object.Rect.AnchoredPosition = rest with { X = rest.X + Paper.Beside / 2 };
        var slide = Object.Rect.AnchorMoveTo(rest, SlideSeconds).SetDelay(place * SecondsApart).SetEase(Ease.OutBack);
        if (place == 0)
            slide.OnDone(static () => AudioManager2.Instance.PlaySFX("achievement"));
        // All that are announced together go together.
        Transform.ScaleTo(0, ShrinkSeconds).SetDelay(StaySeconds).OnDone(Object.Parent!.Destroy);
    }
}
