using Quadrille.Engine;

namespace Quadrille.Game.Songs;

/// <summary>The faces of those who will sing a song: its own singers, or the ones that the player has put in use.</summary>
/// <param name="First">On the side that is the player's unless the sides are exchanged.</param>
public readonly record struct SongCast(Sprite? First, Sprite? Second)
{
    private static IPlayerInfoRepository InUse => RepositoryHub.Instance.PlayerInfoRepository;

    public static SongCast Of(Song song) => new(
        FindFace("boyfriends", InUse.BoyfriendInUse, PlayerInfoStore.DefaultBoyfriendId) ?? song.myCharacterIcon,
        FindFace("opponents", InUse.OpponentInUse, PlayerInfoStore.DefaultOpponentId) ?? song.opCharacterIcon);

    private static Sprite? FindFace(string role, string id, string defaultId) =>
        id == defaultId ? null : GameContent.GetCharacters(role).Present.Find(id)?.Icon;
}
