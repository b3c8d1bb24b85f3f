/*
 * Holds the singer list and three role collections, which are filled from elsewhere, and answers
 * who has a role. A role's list throws while its collection is null, so the Has checks come first,
 * and questions across roles need all three set. Singers are compared by id alone.
 */
namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>All singers of the game, and who may take which role.</summary>
public sealed class ResourceManager
{
    /// <summary>May have gaps.</summary>
    public List<CharacterResource?> allCharacters = [];
    public CharacterResourceCollection? boyfriends;
    public CharacterResourceCollection? girlfriends;
    public CharacterResourceCollection? opponents;

    public CharacterResourceList Boyfriends => boyfriends!.Resources;

    public CharacterResourceList Girlfriends => girlfriends!.Resources;

    public CharacterResourceList Opponents => opponents!.Resources;

    public bool HasBoyfriends => boyfriends != null;

    public bool HasGirlfriends => girlfriends != null;

    public bool HasOpponents => opponents != null;

    /// <summary>Everybody who has a role: the players, then companions and opponents who aren't there yet.</summary>
    public List<CharacterResource> SelectedCharacters
    {
        get
        {
            var selected = Boyfriends.ToList();
            foreach (var singer in Girlfriends.Concat(Opponents))
            {
                if (!selected.Exists(known => known.id == singer.id))
                    selected.Add(singer);
            }
            return selected;
        }
    }

    public bool IsExisted(string characterId) => allCharacters.Exists(singer => singer?.id == characterId);

    public bool IsAssignedResource(string characterId) => Boyfriends.Concat(Girlfriends).Concat(Opponents).Any(singer => singer.id == characterId);

    /// <summary>
    /// Where two roles hold the same id, the entry kept by SelectedCharacters decides: the player's
    /// first, then the companion's.
    /// </summary>
    public bool IsBundled(string characterId) => SelectedCharacters.Exists(singer => singer.id == characterId && singer.IsBundled);

    /// <summary>Closes as many gaps as there are entries given.</summary>
    public void RemoveNullResources(IEnumerable<CharacterResource?> resources)
    {
        // Each entry, whatever it is, removes the first gap left: two entries turn [A, null, B,
        // null] into [A, B], and a third throws with both already gone. The sequence must not read
        // allCharacters lazily, since the list changes during the loop.
        foreach (var _ in resources)
        {
            var gap = allCharacters.IndexOf(null);
            if (gap < 0)
                throw new InvalidOperationException("There are fewer gaps than entries: pass only the empty ones.");
            allCharacters.RemoveAt(gap);
        }
    }
}
