using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

public enum LuckyItemType
{
    /// <summary>Comes with the notes now and then after the player has lost health.</summary>
    LuckyStar = 0,

    /// <summary>Waits for the player when the boost was taken before the play.</summary>
    LuckyStarItemBoost = 1,
}

/// <summary>What one kind of lucky item does, and how often it comes.</summary>
public sealed class LuckyItemInfo : ICopied
{
    public LuckyItemType type;

    /// <summary>Most items in one play; −1 for any number.</summary>
    public int numberItemMax = -1;

    /// <summary>Percent of the requests that bring an item.</summary>
    public int probabilityActive = 100;

    /// <summary>Seconds of the song that a caught item helps.</summary>
    public float timeActivating;

    /// <summary>Model of the items.</summary>
    public SceneObject itemPrefab = null!;

    /// <summary>What a helping item adds to the factor on points.</summary>
    public float scoreBoostRate;
    public bool isNotLoseHpWhenTouchWrong;
    public bool isNotLoseHPWhenMissNote;
}
