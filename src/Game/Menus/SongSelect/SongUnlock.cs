using Quadrille.Engine;

namespace Quadrille.Game.Menus.SongSelect;

/// <summary>Opens locked songs for good: for coins at once, or after enough breaks.</summary>
internal static class SongUnlock
{
    public static int GetMissingBreaks(Song song) =>
        song.unlock ? 0 : (song.IsOnline ? song.costAds : GameConstants.NATUSONG) - song.GetAdsWatched();

    /// <summary>The player has sat out a break for a song. The last one that it needs opens it.</summary>
    /// <param name="mode">Of the list that has asked for it.</param>
    public static void CountBreak(GameMode mode, Song song) => CountBreak(song, $"{mode.Record.BreakReportName}:WatchAds:{song.id}");

    /// <param name="report">Under which the break is counted.</param>
    public static void CountBreak(Song song, string report)
    {
        song.SetAdsWatched(song.GetAdsWatched() + 1);
        World.Current.Services.Analytics.SendDesign(report);
        if (song.IsUnlocked() || GetMissingBreaks(song) > 0)
            return;
        song.SetUnlocked();
        Celebrate(song);
    }

    /// <summary>Takes the price and opens the song in one go: nobody pays for nothing, and nobody twice.</summary>
    /// <returns>Whether it has been bought now.</returns>
    public static bool Buy(Song song)
    {
        if (song.IsUnlocked() || !Purse.HasFor(song.GetCoinPrice()))
            return false;
        World.Current.Store.Together(() =>
        {
            PlayerProgressPrefs.SpendCoins(song.GetCoinPrice());
            song.SetUnlocked();
        });
        Celebrate(song);
        return true;
    }

    private static void Celebrate(Song song)
    {
        GameStatic.ins!.setLastSongsUnlock(song.id);
        GameStatic.ins!.countTotalNumberSongUnlock();
        ToastManager.Instance?.showToast($"“{song.songName}” is yours.");
    }
}
