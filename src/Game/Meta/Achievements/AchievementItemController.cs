using System.Text;
using Quadrille.Engine;

namespace Quadrille.Game.Meta.Achievements;

/// <summary>One achievement in the list. A press on one that is still to be earned leads to where that can be done.</summary>
public sealed class AchievementItemController : Component
{
    private static readonly Color LockedStub = Color.Parse("#CDBFD9");

    /// <summary>A singer's face lies over the badge: seen through, the two would be one blot.</summary>
    private static readonly Color LockedFace = Color.Parse("#8F7FA6");

    private IAchievement shownAchievement = null!;

    public Ticket paper = null!;
    public Text txtTitle = null!;
    public Text txtContent = null!;
    public Image icon = null!;
    public Image secondaryIcon = null!;
    public SceneObject locked = null!;
    public SceneObject progressContainer = null!;
    public Image progress = null!;
    public Text txtProgressDetail = null!;
    public Text txtReward = null!;

    /// <summary>What lies between the badge and the reward.</summary>
    public UiRect words = null!;

    /// <summary>Shines around an achievement that has just been earned.</summary>
    public SceneObject bulbs = null!;

    /// <summary>Leads to the free songs. Rows are copies, which keep only such a call.</summary>
    public SceneEvent openFreePlay = new();

    /// <param name="isNew">Earned since the list was opened last.</param>
    /// <param name="isClosed">Looks locked until <see cref="SpringOpen"/>.</param>
    public void Show(IAchievement achievement, bool isNew, bool isClosed)
    {
        shownAchievement = achievement;
        txtTitle.Content = achievement.Title;
        txtContent.Content = achievement.Content;
        icon.Sprite = achievement.Icon;
        secondaryIcon.Object.SetActive(achievement.UseAvatarAchievementFilter);
        if (achievement.UseAvatarAchievementFilter)
            secondaryIcon.Sprite = achievement.SecondaryIcon;
        txtReward.Content = GetRewardText(achievement);
        paper.HasStub = txtReward.Content.Length > 0;
        words.OffsetMax = words.OffsetMax with { X = paper.HasStub ? -Ticket.StubWidth - 24 : -50 };
        var isCollected = achievement.Collected;
        ShowProgress(achievement.Progress, isCollected);
        ShowLock(!isCollected || isClosed);
        bulbs.SetActive(isNew);
        // What is earned leads nowhere.
        paper.Object.Need<Button>().Enabled = !isCollected;
    }

    public void SpringOpen()
    {
        ShowLock(isLocked: false);
        icon.Transform.PunchScale(0.5f, new(0.25f));
        PaperConfetti.Throw(icon.Object, System.Numerics.Vector2.Zero, 190);
    }

    public void OnClick()
    {
        if (!shownAchievement.Collected)
            AchievementDestination.Of((BaseAchievement)shownAchievement).Go(openFreePlay.Invoke);
    }

    private void ShowProgress(AchievementProgress counted, bool isCollected)
    {
        var isShown = counted.Total >= 1 && !isCollected;
        progressContainer.SetActive(isShown);
        if (!isShown)
            return;
        progress.FillAmount = (float)counted.Current / counted.Total;
        txtProgressDetail.Content = $"{counted.Current} / {counted.Total}";
    }

    /// <summary>What is locked is printed on grey paper.</summary>
    private void ShowLock(bool isLocked)
    {
        locked.SetActive(isLocked);
        icon.Alpha = isLocked ? 0.4f : 1;
        secondaryIcon.Color = isLocked ? LockedFace : Color.White;
        if (isLocked)
            paper.Paint(PaperColors.Mauve, PaperColors.Grey, LockedStub);
        else
            paper.Paint(PaperColors.Violet, PaperColors.Paper, PaperColors.Amber);
    }

    private static string GetRewardText(IAchievement achievement)
    {
        if (GameConstants.ISRAE < 1)
            return "";
        var text = new StringBuilder();
        foreach (var reward in achievement.Rewards)
        {
            if (PrizeShelf.KindOf(reward.RewardType) is { } kind)
                text.Append('\n').Append(kind == RewardType.UNLOCK_MUSIC_SONG ? "New music" : reward.Description);
        }
        return text.Length == 0 ? "" : "Reward:" + text;
    }
}
