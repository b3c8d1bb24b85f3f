namespace Quadrille.Game.Meta.Rewards;

/// <summary>Something that the player can earn.</summary>
public interface IReward
{
    string Id { get; }

    RewardType RewardType { get; }

    /// <summary>How many things it opens.</summary>
    int Num { get; }

    string Title { get; }

    /// <summary>What other screens tell of it, in two or three words.</summary>
    string Description { get; }

    /// <summary>The one thing that it opens; empty for a surprise.</summary>
    string SpecialRewardId { get; }
}

/// <summary>A reward as the catalogues write it down.</summary>
public sealed class RewardData(string id, RewardType rewardType, int num) : IReward
{
    public string title = "";
    public string description = "";
    public string specialRewardId = "";

    public string Id => id;

    public RewardType RewardType => rewardType;

    public int Num => num;

    public string Title => title;

    public string Description => description;

    public string SpecialRewardId => specialRewardId;
}
