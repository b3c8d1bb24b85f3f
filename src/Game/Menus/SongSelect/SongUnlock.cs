using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>Opens locked songs for good: for coins at once, or after enough breaks.</summary>
internal static class SongUnlock
{
    public static int GetPriceInBreaks(Song song) => song.IsOnline ? song.costAds : GameConstants.NATUSONG;

    public static int GetMissingBreaks(GameMode mode, Song song) =>
        song.unlock ? 0 : GetPriceInBreaks(song) - PlayerProgressPrefs.GetSongAdsWatched(mode, song.id);

    /// <summary>The player has sat out a break for a song.</summary>
    /// <returns>How many there have been.</returns>
    public static int CountBreak(GameMode mode, Song song)
    {
        var id = song.id;
        var count = PlayerProgressPrefs.GetSongAdsWatched(mode, id) + 1;
        PlayerProgressPrefs.SetSongAdsWatched(mode, id, count);
        World.Current.Services.Analytics.SendDesign($"{mode.Record.BreakReportName}:WatchAds:{id}");
        return count;
    }

    /// <summary>Takes the price and opens the song in one go: nobody pays for nothing.</summary>
    /// <param name="keep">Notes that the song is open.</param>
    public static void Buy(Song song, Action keep)
    {
        World.Current.Store.Together(() =>
        {
            PlayerProgressPrefs.SpendCoins(song.GetCoinPrice());
            keep();
        });
        Celebrate(song);
    }

    public static void Open(GameMode mode, Song song)
    {
        PlayerProgressPrefs.SetSongUnlocked(mode, song.id, 1);
        Celebrate(song);
    }

    /// <summary>Counts a song that has just been opened, and says so.</summary>
    public static void Celebrate(Song song)
    {
        GameStatic.ins!.setLastSongsUnlock(song.id);
        GameStatic.ins!.countTotalNumberSongUnlock();
        ToastManager.Instance?.showToast("Unlock song success!");
    }
}
