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
