/*
 * Turns the ids of the chosen singers into loaders, one for each role. A loader is built on its
 * first read and then kept, so a later change of choice shows only after a new loader is assigned.
 * The instance created last is the one that ins gives.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>The singers that the player has chosen for the three roles, as something that can be loaded.</summary>
public sealed class SelectedCharacterResource : Component
{
    public CharacterResourceCollection boyfriends = new();
    public CharacterResourceCollection girlfriends = new();
    public CharacterResourceCollection opponents = new();

    private CharacterResourceLoader? boyfriendLoader;
    private CharacterResourceLoader? girlfriendLoader;
    private CharacterResourceLoader? opponentLoader;

    private static IPlayerInfoRepository InUse => RepositoryHub.Instance.PlayerInfoRepository;

    public static SelectedCharacterResource? ins => Latest<SelectedCharacterResource>.Value;

    public CharacterResourceLoader Boyfriend
    {
        get => boyfriendLoader ??= CharacterResourceLoader.ForBoyfriend(Find(boyfriends, InUse.BoyfriendInUse));
        set => boyfriendLoader = value;
    }

    public CharacterResourceLoader Girlfriend
    {
        get => girlfriendLoader ??= CharacterResourceLoader.ForGirlfriend(Find(girlfriends, InUse.GirlfriendInUse));
        set => girlfriendLoader = value;
    }

    public CharacterResourceLoader Opponent
    {
        // The first read needs a LevelController, because the opponent's id comes from the level's
        // choice and not from the player's stored one.
        get => opponentLoader ??= CharacterResourceLoader.ForOpponent(Find(opponents, LevelController.ins!.Choice.Guests.Opponent));
        set => opponentLoader = value;
    }

    protected override void OnCreate() => Latest<SelectedCharacterResource>.Value = this;

    /// <summary>
    /// An id that the collection lacks gives the empty singer, so a loader can still be built.
    /// </summary>
    private static CharacterResource Find(CharacterResourceCollection collection, string id) =>
        collection.Present.Find(id) ?? EmptyCharacterResource.Default;
}
