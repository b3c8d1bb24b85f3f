namespace Quadrille.Game.Songs.Progress;

/// <summary>Which songs the player's progress has opened.</summary>
public static class SongLocks
{
    extension(PlayerProgressPrefs)
    {
        /// <summary>Songs that ads open are free while no ads are asked for; those for coins or events never are.</summary>
        public static bool IsSongUnlocked(GameMode mode, Song song) =>
            (song.unlockType is SongUnlockType.ALL or SongUnlockType.BY_ADS && GameConstants.NATUSONG <= 0)
            || PlayerProgressPrefs.IsSongOpened(mode, song.id);
    }
}
