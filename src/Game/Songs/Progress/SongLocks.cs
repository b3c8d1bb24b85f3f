using Quadrille.Engine;

namespace Quadrille.Game.Songs.Progress;

/// <summary>What the player has opened of a song. Whoever offers a song asks here, so that nothing has to be opened twice.</summary>
/// <remarks>Each thing has one key for the whole game. Older games kept one for each mode or singer: those are still read, and never written.</remarks>
public static class SongLocks
{
    private const string SongKey = "unlock_song_";
    private const string BreaksKey = "ads_song_";
    private const string OtherSideKey = "IsUnlockChar2";
    private const string RisingNotesKey = "unlock-note_up-";
    private const string OptionsKey = "SongOption-";

    private static readonly GameMode[] modes = Enum.GetValues<GameMode>();

    /// <summary>Those for whom older games opened songs one by one.</summary>
    private static readonly string[] testedSingers = ["bf", "marlow", "Gruntel", "gf-puppet"];

    /// <summary>What has ever stood around the id of a song, in a key of its own.</summary>
    private static readonly (string Before, string After)[] songNames = [.. NameSong("|").Select(static name => name.Split('|')).Select(static parts => (parts[0], parts[1]))];

    private static KeyValueStore Store => World.Current.Store;

    extension(Song song)
    {
        /// <summary>Whether the song can be played from any list. Songs that breaks open are free while none are asked for; those for coins or events never are.</summary>
        public bool IsUnlocked() =>
            (song.IsOnline && song.costAds == 0)
            || (song.OpensByBreaks && GameConstants.NATUSONG <= 0)
            || FindInSongKeys(SongKey, song.id) > 0;

        public bool OpensByBreaks => song.unlockType is SongUnlockType.ALL or SongUnlockType.BY_ADS;

        /// <summary>Whether who has just sung it owes a break before the next time. No break opens what only coins or an event do.</summary>
        public bool CostsBreakAgain() => song.OpensByBreaks && !song.IsUnlocked();

        public void SetUnlocked() => Keep(SongKey + song.id, 1);

        /// <summary>How many breaks have been sat out to open the song.</summary>
        public int GetAdsWatched() => FindInSongKeys(BreaksKey, song.id);

        public void SetAdsWatched(int count) => Keep(BreaksKey + song.id, count);

        /// <summary>Whether the player may sing the other side.</summary>
        public bool IsCharacter2Unlocked(GameMode mode) =>
            mode.Record.HasBothSides
            || GameConstants.ISLKSWCH < 1
            || song.id is Song.TutorialId or "quillop"
            || Store.GetInt($"{OtherSideKey}{song.id}") > 0
            || song.AreOptionsUnlocked();

        public void SetCharacter2Unlocked() => Keep(OtherSideKey + song.id, 1);

        public bool IsNoteUpUnlocked() =>
            GameConstants.ISLOCKNTUP < 1
            || Store.GetInt($"{RisingNotesKey}{song.id}") > 0
            || FindInModes("", "-" + RisingNotesKey, song.id) > 0
            || song.AreOptionsUnlocked();

        public void SetNoteUpUnlocked() => Keep(RisingNotesKey + song.id, 1);

        /// <summary>Whether all is open that the options of the song offer.</summary>
        public bool AreOptionsUnlocked() => Store.GetInt($"{OptionsKey}{song.id}") > 0 || FindInModes(OptionsKey, "-", song.id) > 0;

        public void SetOptionsUnlocked() => Keep(OptionsKey + song.id, 1);
    }

    /// <summary>The highest number that is kept for a song itself, under any key that it has ever had. Rows ask while their list scrolls.</summary>
    private static int FindInSongKeys(string key, string id)
    {
        var highest = 0;
        foreach (var (before, after) in songNames)
            highest = Math.Max(highest, Store.GetInt($"{key}{before}{id}{after}"));
        return highest;
    }

    private static IEnumerable<string> NameSong(string id) =>
    [
        id, GameStatic.MakeKeyForBounderMode(id), GameStatic.MakeKeyForShottingGameMode(id), GameStatic.MakeKeyForTwoDuelistMode(id),
        GameStatic.MakeKeyForCharacterTestMode(id, ""), .. modes.Select(mode => $"{mode}_{id}"),
        .. testedSingers.Select(singer => $"{GameMode.CharacterTest}_{singer}_{id}"),
        .. testedSingers.Select(singer => GameStatic.MakeKeyForCharacterTestMode(id, singer)),
    ];

    private static int FindInModes(string before, string between, string id)
    {
        var highest = 0;
        foreach (var mode in modes)
            highest = Math.Max(highest, Store.GetInt($"{before}{mode}{between}{id}"));
        return highest;
    }

    private static void Keep(string key, int value)
    {
        Store.SetInt(key, value);
        Store.Save();
    }
}
