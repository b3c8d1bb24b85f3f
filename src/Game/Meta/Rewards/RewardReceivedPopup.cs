using Quadrille.Engine;

namespace Quadrille.Game.Meta.Rewards;

/// <summary>"It's yours": one thing hops out of its box, with its name and where it is found from now on. Closing it brings the next.</summary>
public sealed class RewardReceivedPopup : Component
{
    private const float HopSeconds = 0.35f;

    public Image rewardIcon = null!;
    public Text rewardText = null!;

    /// <summary>Says where the player finds it.</summary>
    public Text useText = null!;
    public SceneObject[] flaps = [];

    /// <summary>Peeks out from below while more waits.</summary>
    public SceneObject nextSheet = null!;

    /// <summary>Where the prize stands once it is out.</summary>
    public float prizeHeight;

    public void ShowRewardPopup(Sprite? icon, string text, string use)
    {
        (rewardText.Content, useText.Content) = (text, use);
        (rewardIcon.Sprite, rewardIcon.Enabled) = (icon, icon != null);
        nextSheet.SetActive(RewardSystem.pendingPopups.Count > 1);
        Object.SetActive(true);
        OpenBox();
    }

    public void Hide()
    {
        Object.SetActive(false);
        RewardSystem.pendingPopups.NoteSeen();
        RewardSystem.ins?.ShowRewardReceivedPopup();
    }

    private void OpenBox()
    {
        var prize = rewardIcon.Rect;
        prize.AnchoredPosition = prize.AnchoredPosition with { Y = 0 };
        prize.LocalScale = new(0.2f);
        prize.AnchorMoveYTo(prizeHeight, HopSeconds).SetEase(Ease.OutBack);
        prize.ScaleTo(1, HopSeconds).SetEase(Ease.OutBack);
        foreach (var flap in flaps)
        {
            flap.Transform.LocalAngle = flap.Transform.LocalScale.X > 0 ? -60 : 60;
            flap.Transform.RotateTo(0, HopSeconds).SetEase(Ease.OutBack);
        }
    }
}
