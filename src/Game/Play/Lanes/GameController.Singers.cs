/*
 * Dresses the singers of the loaded stage and connects what moves on the beat to the music. Each
 * load method hands its role, its singer, the matching singer of another stage and the player's
 * choice to one shared routine, which picks a look and then shows the singer. A chosen look is
 * loaded over several frames and put on by a second routine. All of this needs `mapData` to be set
 * first.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Who stands on the stage: its own singers, those of another stage, or those the player chose.</summary>
public partial class GameController
{
    private static SongGuests Guests => LevelController.ins!.Choice.Guests;

    private static IPlayerInfoRepository InUse => RepositoryHub.Instance.PlayerInfoRepository;

    /// <summary>
    /// The arguments are read when this is called, but the dressing runs only as the routine is
    /// stepped, so a later change of `myPlayer` goes unnoticed.
    /// </summary>
    protected virtual IEnumerator LoadBoyfriendCharacter(MapData? source) => Dress(
        CharacterType.Boyfriend, mapData!.myPlayer, source?.myPlayer, InUse.IsCustomBoyfriend, static () => SelectedCharacterResource.ins?.Boyfriend);

    protected virtual IEnumerator LoadGirlfriendCharacter(MapData? source) => Dress(
        CharacterType.Girlfriend, mapData!.girlFriendPlayer, source?.girlFriendPlayer, InUse.IsCustomGirlfriend, static () => SelectedCharacterResource.ins?.Girlfriend);

    /// <summary>A chosen opponent comes for one song only.</summary>
    protected virtual IEnumerator LoadOpponentCharacter(MapData? source) => Dress(
        CharacterType.Opponent, mapData!.opPlayer, source?.opPlayer, Guests.Opponent != PlayerInfoStore.DefaultOpponentId, static () => SelectedCharacterResource.ins?.Opponent,
        InUse.ClearOpponentInUse);

    protected virtual void ApplySwapCharacter(Song song)
    {
        if (LevelController.ins!.isSwapCharacter)
            mapData!.SwapCharacter();
    }

    /// <summary>Lets everything on the stage that moves on the beat hear it.</summary>
    public virtual void AddTick(MapData stage)
    {
        foreach (var listener in BeatListeners(stage))
            musicController.Add(listener);
    }

    public void RemoveTick(MapData stage)
    {
        foreach (var listener in BeatListeners(stage))
            musicController.Remove(listener);
    }

    /// <summary>
    /// Built afresh from the stage on each call, so removal reaches only what the stage holds at
    /// that moment. Absent singers leave null entries.
    /// </summary>
    private static IEnumerable<SceneObject?> BeatListeners(MapData stage) =>
    [
        stage.myPlayer?.Object,
        stage.opPlayer?.Object,
        .. stage.myPlayers.Select(static singer => singer.Object),
        .. stage.opPlayers.Select(static singer => singer.Object),
        stage.Object,
        .. stage.listTick,
        stage.girlFriendPlayer?.Object,
    ];

    /// <summary>Lets a stage character appear, dressed as the one that was chosen where the stage allows it.</summary>
    private IEnumerator Dress(
        CharacterType role, Character? singer, Character? source, bool isChosen, Func<CharacterResourceLoader?> resource, Action? onDressed = null)
    {
        if (!singer.IsAlive())
            yield break;
        if (MapData.IsValidCharacterFormat(singer))
        {
            // The resource is asked for only when a choice exists and the stage allows it. A
            // chosen opponent on a stage that forbids changes gets the source's look, and the
            // choice is not cleared.
            if (isChosen && mapData!.isAllowChangeCharacter && resource() is { } chosen)
                yield return DressAsChosen(role, singer, chosen, onDressed);
            else if (source.IsAlive() && MapData.IsValidCharacterFormat(source))
                MapData.ChangeCharacterInfo(singer, source);
        }
        singer.Object.SetActive(true);
    }

    private IEnumerator DressAsChosen(CharacterType role, Character singer, CharacterResourceLoader resource, Action? onDressed)
    {
        var loading = resource.Load(this);
        // Stepped by hand to catch the loaded template; anything else is passed on, so that the
        // engine does the loader's waiting.
        while (loading.MoveNext())
        {
            if (loading.Current is not LoadedPayload { LoadedObject: { } template })
            {
                yield return loading.Current;
                continue;
            }
            var model = template.Object.Copy(mapData!.Object);
            if (model.Get<Character>() is { } other && MapData.IsValidCharacterFormat(other))
            {
                MapData.ChangeCharacterInfo(singer, other);
                // Notes the template, because the copy is destroyed below.
                PlayedLook.Last.Note(role, template.Object);
                onDressed?.Invoke();
            }
            model.DestroyNow();
        }
    }
}
