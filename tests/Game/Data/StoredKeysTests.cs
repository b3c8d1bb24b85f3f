/*
 * Pins down the store key, the kind of value and the default behind each saved setting or piece of
 * progress. Each row of Values holds delegates that write and read through the game's own classes;
 * the first theory runs them around a look at the raw store. The second theory plants values under
 * older keys and checks that they are still found. A failure after a renamed key or changed
 * default means that existing saves would be read differently, so the code has to give way and not
 * the row.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Data;

/// <summary>The keys of the store are the format of saved games: each name, kind and default counts.</summary>
public sealed class StoredKeysTests : IDisposable
{
    /// <summary>
    /// Its url is part of the key, following "gameintro-", so changing it here means changing the
    /// row too.
    /// </summary>
    private static readonly GameIntroData Clip = new() { url = "http://a/b" };
    /// <summary>
    /// The id ends most song keys in the table. One instance can serve all cases because its
    /// progress is looked up in the store of the current world and not kept in the song.
    /// </summary>
    private static readonly Song song = new() { id = "a" };

    /// <summary>
    /// Each case runs in a new instance and so with a new, empty store; otherwise the defaults in
    /// the "before" column could not be checked. The delegates do not get this world passed in but
    /// reach it through World.Current and the static classes.
    /// </summary>
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Looked up anew at each use. The rows are built apart from the world of the case that runs
    /// them, so they must not hold on to a hub from that moment.
    /// </summary>
    private static RepositoryHub Hub => RepositoryHub.Instance;

    /// <summary>Name, what writes it, the value that must lie there, what reads it, and what that gives before and after.</summary>
    public static TheoryData<string, Action, object, Func<object>, object, object> Values => new()
    {
        { "unlock_song_a", () => song.SetUnlocked(), 1, () => song.IsUnlocked(), false, true },
        { "ads_song_a", () => song.SetAdsWatched(2), 2, () => song.GetAdsWatched(), 0, 2 },
        { "IsUnlockChar2a", () => song.SetCharacter2Unlocked(), 1, () => song.IsCharacter2Unlocked(GameMode.FreePlay), false, true },
        { "unlock-note_up-a", () => song.SetNoteUpUnlocked(), 1, () => song.IsNoteUpUnlocked(), false, true },
        { "SongOption-a", () => song.SetOptionsUnlocked(), 1, () => song.AreOptionsUnlocked(), false, true },
        { "favorite_song_FreePlay_a", () => PlayerProgressPrefs.SetFavoriteSong(GameMode.FreePlay, "a", 1), 1, () => PlayerProgressPrefs.IsFavoriteSong(GameMode.FreePlay, "a"), false, true },
        { "high_score_FreePlayShottingGame_a", () => PlayerProgressPrefs.SetHighScoreIfBetter(GameMode.FreePlayShottingGame, "a", 9), 9, () => PlayerProgressPrefs.GetHighScore(GameMode.FreePlayShottingGame, "a"), 0, 9 },
        { "WeekUnlock-w-StoryMode", () => PlayerProgressPrefs.SetWeekUnlocked(GameMode.StoryMode, "w", 1), 1, () => PlayerProgressPrefs.IsWeekUnlocked(GameMode.StoryMode, "w"), false, true },
        { "WeekComplete-w-StoryMode", () => PlayerProgressPrefs.SetWeekCompleted(GameMode.StoryMode, "w", 1), 1, () => PlayerProgressPrefs.IsWeekCompleted(GameMode.StoryMode, "w"), false, true },
        { "PlayerCoin", () => PlayerProgressPrefs.SpendCoins(150), -50, () => PlayerProgressPrefs.GetCoins(), 100, -50 },
        { "GF-UnlockCharacterc", () => PlayerProgressPrefs.SetCharacterUnlocked("GF-", "c", 1), 1, () => PlayerProgressPrefs.IsCharacterUnlocked("GF-", "c"), false, true },
        { "unlock_char_c", () => PlayerProgressPrefs.SetCharUnlocked("c", 1), 1, () => PlayerProgressPrefs.IsCharUnlocked("c"), false, true },
        { "NOTE-Color-G-n", () => PlayerProgressPrefs.SetNoteColor("n", new Color(0, 0.5f, 1, 0.5f)), 0.5f, () => PlayerProgressPrefs.GetNoteColor("n"), Color.White, new Color(0, 0.5f, 1) },
        { "login-day-x", () => PlayerProgressPrefs.SetLoginDay("x", 3), 3, () => PlayerProgressPrefs.GetLoginDay("x"), 0, 3 },
        { "login-bonus-claimed-reward-x-3", () => PlayerProgressPrefs.SetLoginRewardClaimed("x", 3, 1), 1, () => PlayerProgressPrefs.IsLoginRewardClaimed("x", 3), false, true },
        { "last-time-login", () => PlayerProgressPrefs.SetLastLoginTime(new DateTime(2025, 2, 1)), "2025-02-01", () => PlayerProgressPrefs.GetLastLoginTime(), DateTime.MinValue, new DateTime(2025, 2, 1) },
        { "number_time_play_song", PlayerProgressPrefs.IncrementSongPlayCount, 1, () => PlayerProgressPrefs.GetSongPlayCount(), 0, 1 },
        { "number_time_play_game", PlayerProgressPrefs.IncrementGamePlayCount, 1, () => PlayerProgressPrefs.GetGamePlayCount(), 0, 1 },
        { "current_gun_id", () => PlayerProgressPrefs.SetCurrentGunId("g"), "g", () => PlayerProgressPrefs.GetCurrentGunId(), "gun-1", "g" },
        { "start_time", () => World.Current.Store.SetInt("start_time", 7), 7, () => PlayerProgressPrefs.GetStartTime(), 1, 7 },
        { "player_exp", () => World.Current.Store.SetInt("player_exp", 7), 7, () => PlayerProgressPrefs.GetPlayerExp(), 0, 7 },
        { "LogCurrentEngineVersion", () => PlayerProgressPrefs.IsSameVersionAsLastRun(), GameConstants.appVersion, () => PlayerProgressPrefs.IsSameVersionAsLastRun(), false, true },
        { "last_songs_unlock", () => Static.setListLastSongsUnlock("a,b"), "a,b", () => string.Join('+', Static.getListLastSongsUnlock()), "", "a+b" },
        { "total_number_song_unlock", () => Static.countTotalNumberSongUnlock(), 1, () => Static.getTotalNumberSongUnlock(), 0, 1 },
        { "high_score_star_a", () => World.Current.Store.SetInt("high_score_star_a", 3), 3, () => GameStatic.getHighScoreStar("a"), 0, 3 },
        { "isSfxOn", () => SettingController.isSfxOn = false, 0, () => SettingController.isSfxOn, true, false },
        { "isBgMusicOn", () => SettingController.isBgMusicOn = false, 0, () => SettingController.isBgMusicOn, true, false },
        { "isVibration", () => SettingController.isVibration = false, 0, () => SettingController.isVibration, true, false },
        { "isDisplayOpNote", () => SettingController.isDisplayOpNote = false, 0, () => SettingController.isDisplayOpNote, true, false },
        { "is_show_rating", () => SettingController.IsShowRating = false, 0, () => SettingController.IsShowRatingStatus, true, false },
        { "is_show_combo", () => SettingController.IsShowCombo = false, 0, () => SettingController.IsShowComboStatus, true, false },
        { "is_show_note_splash", () => SettingController.IsShowNoteSplash = false, 0, () => SettingController.IsShowNoteSplash, true, false },
        { "IsFlashLightEnable", () => SettingController.isFlashLightEnable = false, 0, () => SettingController.isFlashLightEnable, true, false },
        { "is_show_fps", () => SettingController.IsShowFPS = true, 1, () => SettingController.IsShowFPSStatus, false, true },
        { "is_show_song_length", () => SettingController.IsShowSongLength = false, 0, () => SettingController.IsShowSongLengthStatus, true, false },
        { "is_show_hud", () => SettingController.IsShowHUD = false, 0, () => SettingController.IsShowComboStatus || SettingController.IsShowFPSStatus, true, false },
        { "isGunSFXOn", () => SettingController.IsGunSFXOn = false, 0, () => SettingController.IsGunSFXOn, true, false },
        { "timeNoteDelay", () => SettingController.timeNoteDelay -= 50, -50f, () => SettingController.timeNoteDelay, 0f, -50f },
        { "player_sensitivity", () => SettingController.PlayerSensitivity = 3, 3f, () => SettingController.PlayerSensitivity, 2.7f, 3f },
        { "setting_quality", () => SettingController.Quality = 99, 99, () => SettingController.Quality, 2, 2 },
        { "currentNoteDirection", () => SettingController.CurrentNoteDirection = NoteDirection.DOWN_TO_UP, 1, () => SettingController.CurrentNoteDirection, NoteDirection.UP_TO_DOWN, NoteDirection.DOWN_TO_UP },
        { "ChallengeStorage_GetOver_c_a", () => Hub.ChallengeRepository.SetGetOver("c", "a"), 1, () => Hub.ChallengeRepository.IsGetOver("c", "a"), false, true },
        { "ChallengeStorage_GetOverByAds_c_a", () => Hub.ChallengeRepository.SetGetOverByAds("c", "a"), 1, () => Hub.ChallengeRepository.IsGetOverByAds("c", "a"), false, true },
        { "UnlockAllChallengeKey", () => Hub.ChallengeRepository.SetUnlockAll(), 1, () => Hub.ChallengeRepository.IsUnlockAll(), false, true },
        { "BannerClickedKey_b", () => Hub.AdsBannerRepository.SetBannerClicked("b"), 1, () => Hub.AdsBannerRepository.IsBannerClicked("b"), false, true },
        { "gameintro-http://a/b", () => Hub.GameIntroRepository.SetIntroState(Clip, 0), 1, () => Hub.GameIntroRepository.GetIntroState(Clip), false, true },
        { "PlayerNameKey", () => Hub.PlayerInfoRepository.SetPlayerName("Mai"), "Mai", () => Hub.PlayerInfoRepository.GetPlayerName(), "Anonymous", "Mai" },
        { "InUseCharacter", () => World.Current.Store.SetString("InUseCharacter", "x"), "x", () => Hub.PlayerInfoRepository.BoyfriendInUse, "default-bf", "x" },
        { "GF-InUseCharacter", () => World.Current.Store.SetString("GF-InUseCharacter", "x"), "x", () => Hub.PlayerInfoRepository.GirlfriendInUse, "default-gf", "x" },
        { "OP-InUseCharacter", () => World.Current.Store.SetString("OP-InUseCharacter", "x"), "x", () => Hub.PlayerInfoRepository.OpponentInUse, "default-op", "x" },
        { "NOTE-InUseCharacter", () => World.Current.Store.SetString("NOTE-InUseCharacter", "x"), "x", () => Hub.PlayerInfoRepository.NoteInUse, "default-note", "x" },
        { "MAP-InUseCharacter", () => World.Current.Store.SetString("MAP-InUseCharacter", "x"), "x", () => Hub.PlayerInfoRepository.MapInUse, "default-map", "x" },
        { "current-week-unlock", () => Hub.PlayerInfoRepository.SetStoryWeekUnlock(3), 3, () => Hub.PlayerInfoRepository.StoryWeekUnlock, 0, 3 },
        { "current-week-unlock_note-up", () => Hub.PlayerInfoRepository.SetNoteUpWeekUnlock(3), 3, () => Hub.PlayerInfoRepository.NoteUpWeekUnlock, 0, 3 },
    };

    /// <summary>
    /// Made on first use, inside the running case. The read before the write creates the object,
    /// and the write and second read then find the same one through ins.
    /// </summary>
    private static GameStatic Static => GameStatic.ins ?? new SceneObject("static").Add<GameStatic>();

    /// <summary>
    /// The order is the test: read the default from an empty store, write, look at the raw value
    /// under the key, read again. Going through the raw store catches a key that was renamed in
    /// writer and reader alike, which a plain round trip would let pass. The rows hold delegates,
    /// which a test runner cannot save as text, so they are enumerated only when the test runs.
    /// </summary>
    [Theory, MemberData(nameof(Values), DisableDiscoveryEnumeration = true)]
    public void EachValueHasItsKeyAndItsDefault(string key, Action write, object stored, Func<object> read, object before, object after)
    {
        // With ads to unlock a song, a flag counts.
        GameConstants.NATUSONG.Set(3);
        // For this key reading and writing are the same call, which stores the version as it
        // compares. A read at this point would already write the key, and the write below would
        // prove nothing.
        if (key != "LogCurrentEngineVersion")
            Assert.Equal(before, read());
        // What is stored is not always what was passed. Spending 150 of the default 100 coins
        // leaves -50, so the balance may fall below zero, and the intro state given as 0 is stored
        // as 1. Rows that write straight to the store check only the reading side.
        write();
        // The type of the expected value picks the getter, so writing 1 or 1f in a row decides
        // which kind is checked. The extreme fallbacks make a missing key fail: many switches
        // store 0 when turned off, and a fallback of 0 would look just like that.
        Assert.Equal(stored, stored switch
        {
            int => world.Store.GetInt(key, int.MinValue),
            float => world.Store.GetFloat(key, float.MinValue),
            _ => (object)world.Store.GetString(key),
        });
        // Reading may correct what was stored. Quality 99 lies in the store but is read as 2, and
        // a note colour written with a fourth part of 0.5 comes back as one made of three parts.
        // Turning off the HUD hides combo and FPS alike, though neither of their own keys was
        // touched.
        Assert.Equal(after, read());
    }

    /// <summary>
    /// Older keys carry the mode in front of the song id or behind it, and unlocks and scores do
    /// not always agree: TwoDuelist has "a-2duelist" for one and "-2duelista" for the other, and
    /// CharacterTest has two hyphens in one and a single hyphen in the other. These spellings must
    /// stay exactly as they are.
    /// </summary>
    [Theory]
    [InlineData(GameMode.FreePlay, "a", "a")]
    [InlineData(GameMode.FreePlayNoteUp, "a", "a")]
    [InlineData(GameMode.StoryModeNoteUp, "a", "note-upa")]
    [InlineData(GameMode.BounderFreePlay, "-2duelista", "-2duelista")]
    [InlineData(GameMode.TwoDuelist, "a-2duelist", "-2duelista")]
    [InlineData(GameMode.FreePlayShottingGame, "shotting-a", "shotting-a")]
    [InlineData(GameMode.CharacterTest, "ctest--a", "ctest-a")]
    public void ProgressUnderOlderKeysStillCounts(GameMode mode, string songKey, string scoreKey)
    {
        // The unlock flag and the number of watched ads only matter while songs have to be
        // unlocked by ads, so the constant is set before anything is read.
        GameConstants.NATUSONG.Set(3);
        world.Store.SetInt("unlock_song_" + songKey, 1);
        world.Store.SetInt("ads_song_" + songKey, 3);
        world.Store.SetInt("high_score_" + scoreKey, 50);
        // The song is asked without a mode, so an unlock or ad count stored under any of these
        // older keys counts for the song as a whole.
        Assert.Equal((true, 3), (song.IsUnlocked(), song.GetAdsWatched()));
        Assert.Equal(50, PlayerProgressPrefs.GetHighScore(mode, "a"));
        // The older record has to take part in the comparison. If only the newer key were looked
        // at, 50 would be measured against 0 and accepted; measured against the old 50 it is no
        // improvement, and 51 is the first score that is.
        Assert.False(PlayerProgressPrefs.SetHighScoreIfBetter(mode, "a", 50));
        Assert.True(PlayerProgressPrefs.SetHighScoreIfBetter(mode, "a", 51));
    }
}
