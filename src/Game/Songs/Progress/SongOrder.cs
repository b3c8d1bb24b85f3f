using System.Globalization;

namespace Quadrille.Game.Songs.Progress;

/// <summary>Puts the songs of the database into story order and gives them their week numbers and prices.</summary>
internal static class SongOrder
{
    /// <param name="weekOrder">A digit d stands for the week written as d − 1; weeks that it leaves out follow in database order.</param>
    public static List<Song> Arrange(List<Song> songs, int weekOrder)
    {
        var arranged = new List<Song>(songs.Count);
        var placed = new HashSet<int>();
        foreach (var character in weekOrder.ToString(CultureInfo.InvariantCulture).Distinct())
        {
            if (!char.IsAsciiDigit(character))
                continue;
            var week = character - '1';
            placed.Add(week);
            arranged.AddRange(songs.Where(song => song.authoredWeek == week));
        }
        arranged.AddRange(songs.Where(song => !placed.Contains(song.authoredWeek)));
        Renumber(arranged);
        return arranged;
    }

    /// <summary>Decides which songs cost coins; all others but the first open by ads.</summary>
    public static void SetPrices(List<Song> songs)
    {
        var interval = GameConstants.NSBSMUBC;
        if (interval <= 0)
            return;
        for (var i = 1; i < songs.Count; i++)
        {
            var costsCoins = GameConstants.ICOINSE >= 1 && i % interval == 0;
            songs[i].unlockType = costsCoins ? SongUnlockType.BY_COIN : SongUnlockType.BY_ADS;
            songs[i].numCoinUnlock = costsCoins
                ? GameConstants.NCOINUES + (i - interval) * GameConstants.NCIFESNU / interval
                : 0;
        }
    }

    /// <summary>Counts the weeks from 0 in list order, without gaps.</summary>
    private static void Renumber(List<Song> songs)
    {
        var number = 0;
        for (var i = 0; i < songs.Count; i++)
        {
            if (i > 0 && songs[i].authoredWeek != songs[i - 1].authoredWeek)
                number++;
            songs[i].week = number;
        }
    }
}
