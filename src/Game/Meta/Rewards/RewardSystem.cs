using Quadrille.Engine;

namespace Quadrille.Game.Meta.Rewards;

/// <summary>Opens what was earned, at once and for good, and shows it piece by piece where a scene has a place for that.</summary>
public sealed class RewardSystem : Component
{
    /// <summary>For what the player has already, since breaks open the same things, or can't use just now.</summary>
    public const int CoinsInPlace = 100;

    public RewardReceivedPopup rewardReceivedPopup = null!;

    /// <summary>The one of the present scene; none where earned things have to wait.</summary>
    public static RewardSystem? ins => Latest<RewardSystem>.Value;

    public static PendingPrizes pendingPopups => World.Current.State<PendingPrizes>();

    /// <summary>Gives a scene its place for what is earned.</summary>
    /// <inheritdoc cref="RewardPaper.Build"/>
    public static RewardSystem Build(float shade = 0.6f)
    {
        var popup = RewardPaper.Build(shade);
        return popup.Object.Parent!.Add<RewardSystem>(system => system.rewardReceivedPopup = popup);
    }

    /// <summary>Opens everything in the order of the list.</summary>
    /// <remarks>Whoever marks them as earned does so in one <see cref="KeyValueStore.Together"/> with this call.</remarks>
    /// <param name="popupAfter">Seconds of game time before the first of them is shown.</param>
    /// <param name="paysAnyway">Gives coins for what can't be opened just now; else nothing.</param>
    public static void HandleReceivedRewards(IEnumerable<IReward> rewards, float popupAfter = 0, bool paysAnyway = false)
    {
        pendingPopups.Wait(popupAfter);
        World.Current.Store.Together(() =>
        {
            foreach (var reward in rewards)
                Grant(reward, paysAnyway);
        });
        World.Current.Store.Save();
    }

    /// <inheritdoc cref="HandleReceivedRewards"/>
    public static void HandleReceivedReward(IReward reward) => HandleReceivedRewards([reward]);

    /// <summary>Shows the next piece when its time has come. First the player reads what for.</summary>
    public void ShowRewardReceivedPopup()
    {
        if (AchievementNews.Instance.Untold.Count > 0 || pendingPopups.Next is not { } next)
            return;
        var shelf = PrizeShelf.For(next.Type);
        var prize = shelf?.Find(next.PrizeId);
        if (next.Coins > 0)
        {
            var (text, use) = prize == null
                ? ($"{next.Coins} coins", "Spend them on songs and singers.")
                : (prize.Text, $"You have it already, so here are {next.Coins} coins.");
            rewardReceivedPopup.ShowRewardPopup(World.Content.GetSprite(RewardPaper.Coins), text, use);
        }
        else if (prize != null)
        {
            rewardReceivedPopup.ShowRewardPopup(prize.Icon, prize.Text, shelf!.Use);
        }
        else
        {
            // It has left the shelf since it was earned.
            pendingPopups.NoteSeen();
        }
    }

    protected override void OnCreate() => Latest<RewardSystem>.Value = this;

    protected override void OnStep()
    {
        if (pendingPopups.Count > 0 && ins == this && !rewardReceivedPopup.Object.IsActive && SceneController.ins is { HasTimeForNews: true })
            ShowRewardReceivedPopup();
    }

    /// <summary>A reward that can't be given must not take the others along.</summary>
    private static void Grant(IReward reward, bool paysAnyway)
    {
        try
        {
            GrantReward(reward, paysAnyway);
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            World.Current.Log.Error($"Reward \"{reward.Id}\" can't be given: {fault}");
        }
    }

    private static void GrantReward(IReward reward, bool paysAnyway)
    {
        var shelf = PrizeShelf.For(reward.RewardType);
        if (reward.Num < 1 || (shelf == null && !paysAnyway))
            return;
        var prizes = shelf?.Choose(reward) ?? [];
        if (prizes.Count == 0)
        {
            PlayerProgressPrefs.AddCoins(CoinsInPlace);
            pendingPopups.Add(new PendingRewardPopup(reward.RewardType, shelf == null ? "" : reward.SpecialRewardId, CoinsInPlace));
        }
        foreach (var prize in prizes)
        {
            PlayerProgressPrefs.SetCharacterUnlocked(shelf!.Kind.Prefix, prize.Id, 1);
            pendingPopups.Add(new PendingRewardPopup(reward.RewardType, prize.Id));
        }
    }
}
