using Quadrille.Engine;

namespace Quadrille.Game.Meta.Login;

/// <summary>The lantern of one login day. A press on one that shines hands over what hangs below it.</summary>
public sealed class LoginBonusItem : Component
{
    private static readonly Color Claimed = new(0.5f, 0.5f, 0.5f);
    private static readonly Color Locked = new(1, 18 / 255f, 219 / 255f);
    private static readonly Color Claimable = new(1, 235 / 255f, 4 / 255f);
    private static readonly Color Faded = Color.White.WithAlpha(0.45f);

    /// <summary>The mark of a day that is done.</summary>
    public SceneObject iconRewardClaimed = null!;
    public Text txtDay = null!;
    public Image iconReward = null!;

    /// <summary>How many, when coins hang there.</summary>
    public Text txtCoins = null!;

    /// <summary>The lantern's paper, which tells the state of the day.</summary>
    public Image iconDay = null!;

    /// <summary>Around a day that waits to be claimed.</summary>
    public SceneObject lights = null!;

    private LoginBonusDayMaster dayMaster = new();
    private string loginBonusId = "";

    private bool IsClaimed => PlayerProgressPrefs.IsLoginRewardClaimed(loginBonusId, dayMaster.day);

    private bool IsReached => PlayerProgressPrefs.GetLoginDay(loginBonusId) >= dayMaster.day;

    public void Init(string campaignId, LoginBonusDayMaster day)
    {
        (loginBonusId, dayMaster) = (campaignId, day);
        if (day.dayText.Length > 0)
            txtDay.Content = day.dayText;
        else
            txtDay.SetText($"Day {day.day}");
        ShowPrize();
        ShowState();
    }

    /// <summary>Mark and rewards are stored as one: whatever happens, both are there or neither.</summary>
    public void ClaimReward()
    {
        if (!IsReached)
            PressSounds.Instance.Play(ButtonSoundType.se_bt_locked);
        if (IsClaimed || !IsReached)
            return;
        World.Store.Together(() =>
        {
            PlayerProgressPrefs.SetLoginRewardClaimed(loginBonusId, dayMaster.day, 1);
            RewardSystem.HandleReceivedRewards(dayMaster.rewards, popupAfter: 0.4f, paysAnyway: true);
        });
        ShowState();
        iconRewardClaimed.Transform.LocalScale = new(1.8f);
        iconRewardClaimed.Transform.ScaleTo(1, 0.16f).SetEase(Ease.InQuad);
    }

    private void ShowState()
    {
        iconDay.Color = IsClaimed ? Claimed : IsReached ? Claimable : Locked;
        iconReward.Color = IsClaimed ? Faded : Color.White;
        txtCoins.Object.SetActive(!IsClaimed);
        iconRewardClaimed.SetActive(IsClaimed);
        lights.SetActive(IsReached && !IsClaimed);
        Object.Need<Button>().Enabled = !IsClaimed;
    }

    /// <summary>Where no stage can be chosen, music or coins stand in for it.</summary>
    private void ShowPrize()
    {
        if (dayMaster.iconReward.Length > 0)
            iconReward.Sprite = World.Content.GetSprite(dayMaster.iconReward);
        if (dayMaster.rewards is not [var reward, ..] || PrizeShelf.KindOf(reward.RewardType) == reward.RewardType)
            return;
        var shelf = PrizeShelf.For(reward.RewardType);
        iconReward.Sprite = shelf == null ? World.Content.GetSprite(RewardPaper.Coins) : shelf.Find(reward.SpecialRewardId)?.Icon;
        if (shelf == null)
            txtCoins.SetNumber(RewardSystem.CoinsInPlace);
    }
}
