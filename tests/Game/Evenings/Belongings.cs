/*
 * Builds the set of names for what the player holds at this moment, read anew from the game's
 * progress, configs and current play. Dues keeps one such set and compares it with a later one: a
 * name that wasn't there before is a gain, while a name that has gone counts for nothing. So
 * progress has to show up as a new name, which is why some names carry a number.
 */
using Quadrille.Game.Modes.Shooting;
using Quadrille.Game.Modes.SingerTest;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What the player has opened, taken and paid towards. Each thing has one name in the whole game: whoever pays for it in a second place gains nothing.</summary>
internal static class Belongings
{
    private static readonly (string Prefix, string Role)[] Roles = [("", "boyfriends"), ("GF-", "girlfriends"), ("OP-", "opponents")];

    /// <summary>
    /// Being a set, it merges equal names, so a thing reached by two of these ways adds nothing the
    /// second time. LevelController.ins must exist before the call.
    /// </summary>
    public static HashSet<string> Count() =>
    [
        .. LevelController.ins!.allSongs.SelectMany(CountSong),
        .. GetWares().Where(static ware => PlayerProgressPrefs.IsCharacterUnlocked(ware.Prefix, ware.Id)).Select(static ware => ware.Prefix + ware.Id),
        .. CharacterConfig.Load().characterData.Where(static singer => PlayerProgressPrefs.IsCharUnlocked(singer.characterID)).Select(static singer => $"trying {singer.name}"),
        .. GunsConfig.Load().listGuns.Where(static gun => GunsConfig.Load().IsOwned(gun.gunID)).Select(static gun => gun.gunID),
        .. GunsConfig.Load().listGuns.Where(static gun => GunsConfig.IsLent(gun.gunID)).Select(static gun => $"lent {gun.gunID}"),
        .. Enum.GetValues<BoostType>().Where(TakenBoosts.Has).Select(static boost => boost.ToString()),
        .. CountPlay(),
    ];

    private static IEnumerable<string> CountSong(Song song)
    {
        // With a second break watched, "1 breaks for x" becomes "2 breaks for x": a new name, so a
        // gain although the song is still locked.
        yield return song.IsUnlocked() ? song.id : $"{song.GetAdsWatched()} breaks for {song.id}";
        if (song.IsCharacter2Unlocked(GameMode.FreePlay))
            yield return $"other side of {song.id}";
        if (song.IsNoteUpUnlocked())
            yield return $"rising notes of {song.id}";
        if (song.AreOptionsUnlocked())
            yield return $"all options of {song.id}";
    }

    /// <summary>A lost song that went on, and a stall of the road that is passed.</summary>
    private static IEnumerable<string> CountPlay()
    {
        if (LevelController.ins!.numRevival is > 0 and var ways)
            yield return $"{ways} ways back";
        // Without a current stall or its achievement nothing is yielded.
        if (BaseChallenge.PlayingChallenge is { } stall && BaseChallenge.PlayingChallengeAchievement?.IsCompletedIn(stall.Id) == true)
            yield return $"past {stall.Id}";
    }

    /// <summary>
    /// The prefix is both the key for the unlock check and part of the name, so "MAP-" and "SONG-"
    /// keep two wares of one song apart.
    /// </summary>
    private static IEnumerable<(string Prefix, string Id)> GetWares() =>
    [
        .. Roles.SelectMany(static role => GameContent.GetCharacters(role.Role).Resources.Select(singer => (role.Prefix, singer.id!))),
        .. GameContent.GetNoteSkins().listNotesThemeData.Select(static skin => ("NOTE-", skin.id)),
        .. LevelController.ins!.allSongs.Select(static song => ("MAP-", song.id)),
        .. LevelController.ins!.allSongs.Select(static song => ("SONG-", song.id)),
    ];
}
