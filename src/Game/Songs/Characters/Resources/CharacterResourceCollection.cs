using System.Collections;

namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>The singers of one role in the order in which menus show them.</summary>
public sealed class CharacterResourceCollection
{
    public List<CharacterResource> characterResources = [];

    public CharacterResourceList Resources => new(characterResources);

    /// <summary>Those who can come just now: singers out of packs only while these are switched on.</summary>
    public CharacterResourceList Present => GameConstants.EGABL != 0 ? Resources : new(characterResources.FindAll(static singer => !singer.IsBundled));

    /// <summary>Every few singers of a collection cost coins, each more than the one before.</summary>
    /// <returns>0 for those that cost none.</returns>
    public int PriceOf(CharacterResource singer)
    {
        var (place, interval) = (characterResources.IndexOf(singer), (int)GameConstants.NCBCMUBC);
        if (GameConstants.ICOINSE < 1 || interval < 1 || !singer.canUnlockByAds || place <= 0 || place % interval != 0)
            return 0;
        return GameConstants.NCUCHARD + GameConstants.NCIFECNU * (place - interval) / interval;
    }
}

/// <summary>A view of a collection that knows its entries by their ids.</summary>
public sealed class CharacterResourceList(List<CharacterResource> resources) : IEnumerable<CharacterResource>
{
    public IEnumerator<CharacterResource> GetEnumerator() => resources.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public CharacterResource? Find(string id) => resources.Find(singer => singer.id == id);

    /// <param name="insertAfterFirst">True puts it behind the role's default singer, false at the end.</param>
    /// <returns>False when there is one of this id.</returns>
    public bool Add(CharacterResource? resource, bool insertAfterFirst)
    {
        if (resource == null || resources.Exists(known => known.id == resource.id))
            return false;
        resources.Insert(insertAfterFirst ? Math.Min(1, resources.Count) : resources.Count, resource);
        return true;
    }

    public bool Remove(string resourceId) =>
        resources.FindIndex(known => known.id == resourceId) is var place and >= 0 && RemoveAt(place);

    public void AddRange(IEnumerable<CharacterResource> more) => resources.AddRange(more);

    public void Clear() => resources.Clear();

    private bool RemoveAt(int place)
    {
        resources.RemoveAt(place);
        return true;
    }
}
