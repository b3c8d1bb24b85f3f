using System.Collections;
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The shelf of singers: one role at a time, each with a collection of its own.</summary>
public sealed class CharacterResourceCollectionController : CharacterSelect
{
    private const int PreviewTempo = 100;

    /// <summary>The roles with their tabs and collections.</summary>
    private static readonly (string Name, Wearable Kind, string Collection)[] Roles =
        [("Player", Wearable.Player, "boyfriends"), ("Companion", Wearable.Companion, "girlfriends"), ("Opponent", Wearable.Opponent, "opponents")];

    private readonly Dictionary<string, CharacterResource> resources = [];

    public static IEnumerable<string> RoleNames => Roles.Select(static role => role.Name);

    public void ShowRole(int index)
    {
        var role = Roles[index];
        Kind = role.Kind;
        resources.Clear();
        var collection = GameContent.GetCharacters(role.Collection);
        foreach (var singer in collection.Present)
            resources.TryAdd(singer.id ?? "", singer);
        Fill(resources.Values.Select(singer => new Ware(singer.id ?? "", singer.Icon)
        {
            // Many songs have a singer of their own, who stands there as long as the player wants nobody else.
            Name = singer.id == DefaultId ? "The song's own" : singer.name,
            Description = singer.id == DefaultId ? "Whoever the song brings." : singer.line,
            Coin = collection.PriceOf(singer),
            CanUnlockByAds = singer.canUnlockByAds,
            EventId = singer.eventId,
        }));
    }

    /// <summary>Locked singers keep their secret: only their icon is seen.</summary>
    protected override IEnumerator LoadPreview(Ware ware, SceneObject holder)
    {
        if (!IsUnlocked(ware))
            yield break;
        var loading = resources[ware.Id].Load(this);
        while (loading.MoveNext())
        {
            if (loading.Current is LoadedPayload { LoadedObject: Character template })
                Show(template.Object.Copy(holder));
            else if (loading.Current is not (LoadedPayload or EmptyPayload))
                yield return loading.Current;
        }
    }

    private static void Show(SceneObject singer)
    {
        singer.Transform.LocalPosition = new Vector3(0, FairNight.FloorY, 0);
        singer.Transform.UniformScale = singer.Need<Character>().characterSelectionScale;
        singer.Add<BPMTick>(static beat => beat.bpm = PreviewTempo).Add(singer);
    }
}
