using Quadrille.Engine;

namespace Quadrille.Game.Play.Boosts;

/// <summary>Brings out the lucky items of one kind, and uses them again.</summary>
public class LuckyItemController : Component
{
    private int numberItemGenerated;

    public LuckyItemInfo itemInfo = new();

    /// <summary>In the order in which they were made.</summary>
    public List<LuckyItem> AllLuckyItems { get; } = [];

    public bool CanGenerateItem()
    {
        if (itemInfo.numberItemMax != -1 && numberItemGenerated >= itemInfo.numberItemMax)
            return false;
        return World.Random.Next(100) < GetProbabilityActive();
    }

    public void GenerateItem()
    {
        var item = AllLuckyItems.Find(static item => item is { IsStarted: false, IsActivating: false });
        if (item == null)
            AllLuckyItems.Add(item = itemInfo.itemPrefab.Copy(Object).Need<LuckyItem>());
        item.Object.SetActive(true);
        item.Init(itemInfo);
        numberItemGenerated++;
    }

    /// <summary>Percent.</summary>
    protected virtual int GetProbabilityActive() => itemInfo.probabilityActive;
}

/// <summary>Brings out lucky stars, the more readily the less health is left.</summary>
public sealed class LuckyStarItemController : LuckyItemController
{
    /// <summary>Percent of the full health above which the first and the second chance count.</summary>
    public int percentHp1 = 60;
    public int percentHp2 = 30;
    public int probability_hp1 = 2;
    public int probability_hp2 = 5;
    public int probability_hp3 = 10;

    protected override int GetProbabilityActive()
    {
        if (GameController.THIS?.healthBar.OrNone() is not { } bar)
            return 0;
        var health = bar.currentHealth * 100 / bar.MAX_HEALTH;
        return health > percentHp1 ? probability_hp1 : health > percentHp2 ? probability_hp2 : probability_hp3;
    }
}
