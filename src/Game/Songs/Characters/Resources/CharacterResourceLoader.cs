using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>Loads the singer that was chosen for one role of a play.</summary>
public sealed class CharacterResourceLoader
{
    private readonly CharacterResource resource;

    private CharacterResourceLoader(CharacterResource resource, string defaultId)
    {
        this.resource = resource;
        DefaultId = defaultId;
    }

    public string DefaultId { get; }

    public static CharacterResourceLoader ForBoyfriend(CharacterResource resource) => new(resource, PlayerInfoStore.DefaultBoyfriendId);

    public static CharacterResourceLoader ForGirlfriend(CharacterResource resource) => new(resource, PlayerInfoStore.DefaultGirlfriendId);

    public static CharacterResourceLoader ForOpponent(CharacterResource resource) => new(resource, PlayerInfoStore.DefaultOpponentId);

    /// <summary>Yields waits and, when the singer is found, a <see cref="LoadedPayload"/>; a failed load just ends.</summary>
    public IEnumerator Load(Component host)
    {
        var loading = resource.Load(host);
        while (loading.MoveNext() && loading.Current is not EmptyPayload)
            yield return loading.Current;
    }
}
