/*
 * Checks what the game keeps between runs: login dates, song lists, week progress, the purchase
 * log, saved files and cached banners. Each test gets a world of its own, and the static prefs,
 * repositories and file store work on it, so a test writes through them and then looks at the raw
 * text or number in world.Store, or the other way round. The exact keys and texts asserted here
 * are what saved games contain.
 */
using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Data;

public sealed class DataTests : IDisposable
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    public void Dispose() => world.Dispose();

    [Fact, Culture("vi-VN")]
    public void ALoginDateOutlivesAChangeOfLanguage()
    {
        var day = new DateTime(2025, 3, 31);
        PlayerProgressPrefs.SetLastLoginTime(day);
        var written = world.Store.GetString("last-time-login");
        var older = day.ToString("d", new CultureInfo("vi-VN"));
        // The text written now reads the same in both languages. The older text follows the
        // Vietnamese order, day before month, and day 31 was picked because it cannot be a month:
        // in en-US the text is no date, and the answer is DateTime.MinValue.
        Assert.Equal([day, day, day, DateTime.MinValue], [Read("vi-VN", written), Read("en-US", written), Read("vi-VN", older), Read("en-US", older)]);

        static DateTime Read(string language, string text)
        {
            CultureInfo.CurrentCulture = new CultureInfo(language);
            // The newer world is the one the prefs read from, so each call sees only the text it
            // has just stored.
            using var game = new World(new WorldOptions());
            game.Store.SetString("last-time-login", text);
            return PlayerProgressPrefs.GetLastLoginTime();
        }
    }

    /// <summary>
    /// A list of two or more loses its first song before the new one is appended: "a,b" and "c"
    /// give "b,c", and a list of three stays three long. A song opened again is not merged with its
    /// earlier entry, hence "b,b".
    /// </summary>
    [Theory]
    [InlineData("", "a", "a")]
    [InlineData("a", "b", "a,b")]
    [InlineData("a,b", "c", "b,c")]
    [InlineData("a,b,c", "d", "b,c,d")]
    [InlineData("a,b", "b", "b,b")]
    public void TheLastOpenedSongsAreRemembered(string before, string opened, string after)
    {
        var game = new SceneObject("static").Add<GameStatic>();
        game.setListLastSongsUnlock(before);
        game.setLastSongsUnlock(opened);
        Assert.Equal(after, world.Store.GetString("last_songs_unlock"));
    }

    [Fact]
    public void TheSongListTellsWhatIsLocked()
    {
        // The ids b and B differ only in case, so a lookup that ignored case would return the
        // wrong song below.
        Song[] songs = [new() { id = "a" }, new() { id = "b" }, new() { id = "B" }, new() { id = "c" }, new() { id = "d" }];
        var level = new SceneObject("level").Add<LevelController>(l => l.songData.listSong = [.. songs]);
        var game = new SceneObject("static").Add<GameStatic>();
        level.listSong = [.. songs];
        Assert.Equal(0, game.getFirstSongLock());

        songs[3].unlockType = SongUnlockType.BY_COIN;
        // Song c is at index 3 and the answer is 2, one below it.
        Assert.Equal(2, game.getFirstSongLock());
        // With a value of 1 the songs need a stored unlock. That is why a and B are offered as the
        // two to unlock besides b, and why only a counts as unlocked once its flag is set.
        GameConstants.NATUSONG.Set(1);
        Assert.Equal(0, game.getFirstSongLock());
        Assert.Equal(["a", "B"], game.getListSongIDToUnlock("b", 2));
        songs[0].SetUnlocked();
        Assert.Equal([songs[0]], game.getListSongUnLocked());

        Assert.Same(songs[2], game.getSongByID("B"));
        // The last song has no next one, and an unknown id has no neighbour; both give null
        // instead of wrapping around or throwing.
        Assert.Equal(("B", null, null), (game.getNextSong("b")?.id, game.getNextSong("d"), game.getPreviousSong("x")));
    }

    /// <summary>
    /// The event id goes to the front of the story key but into the middle of the note-up key. Both
    /// forms are asserted as they are, because a tidier key would lose stored progress. The week 3
    /// saved before the event is untouched by it and returns when the id is empty again.
    /// </summary>
    [Fact]
    public void AnEventHasWeeksOfItsOwn()
    {
        var level = new SceneObject("level").Add<LevelController>();
        var store = RepositoryHub.Instance.PlayerInfoRepository;
        store.SetStoryWeekUnlock(3);
        level.eventId = "fair";
        store.SetStoryWeekUnlock(1);
        store.SetNoteUpWeekUnlock(2);
        Assert.Equal((1, 2), (world.Store.GetInt("faircurrent-week-unlock"), world.Store.GetInt("current-week-unlock_fairnote-up")));
        level.eventId = "";
        Assert.Equal(3, store.StoryWeekUnlock);
    }

    /// <summary>
    /// Each purchase is appended to one JSON array in the order of the calls. The quote in the
    /// first transaction id shows that texts are escaped, since a raw one would break the array for
    /// all later entries.
    /// </summary>
    [Fact]
    public void PurchasesAreLoggedOneAfterAnother()
    {
        GameStatic.logBuyCoin("small", 10, 110, "t\"1");
        GameStatic.logBuyCoin("large", 100, 210, "t2");
        Assert.Equal(
            """[{"pack_id":"small","coin_add":10,"player_coin":110,"transaction_id":"t\"1"},{"pack_id":"large","coin_add":100,"player_coin":210,"transaction_id":"t2"}]""",
            GameStatic.getLogBuyCoinData().ToString());
        GameStatic.clearLogBuyCoinData();
        Assert.Equal(0, GameStatic.getLogBuyCoinData().Count);
    }

    [Fact]
    public void SavedFilesHoldPlainListsOnly()
    {
        var files = DataFileStore.Instance;
        Assert.Null(files.LoadTexts());
        files.Save(["one", "two", ""]);
        // A second save replaces the first. Both go to "gamedata", the name used when none is
        // given, as the read below shows.
        files.Save(["é"]);
        files.Save([1.5f, float.MaxValue], "numbers");
        Assert.Equal(["é"], files.LoadTexts("gamedata")!);
        Assert.Equal([1.5f, float.MaxValue], files.LoadNumbers("numbers")!);
        // A file of numbers read as texts counts as absent, and a name that leaves the folder is
        // refused on saving but gives null on loading.
        Assert.Null(files.LoadTexts("numbers"));
        Assert.Throws<ArgumentException>(() => files.Save(["x"], "../outside"));
        Assert.Null(files.LoadTexts("../outside"));
    }

    [Fact]
    public void DamagedSavedFilesCountAsNone()
    {
        DataFileStore.Instance.Save(["one", "two", "three"], "list");
        var file = world.Files.Resolve("list.dat")!;
        var sound = File.ReadAllBytes(file);
        // Each shorter beginning of the file, from no bytes up to all but the last, must give null
        // rather than part of the list.
        for (var length = 0; length < sound.Length; length++)
        {
            File.WriteAllBytes(file, sound.AsSpan(0, length));
            Assert.Null(DataFileStore.Instance.LoadTexts("list"));
        }
        // The fixed seed damages the same bytes in each run, so a failure can be repeated.
        var random = new Random(1);
        for (var i = 0; i < 2000; i++)
        {
            var damaged = (byte[])sound.Clone();
            // Between one and four bytes are overwritten: one when i is 0, four when i is 3, and
            // then from one again.
            for (var change = 0; change <= i % 4; change++)
                damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            File.WriteAllBytes(file, damaged);
            // The result is left unchecked, because a changed letter can still make a valid list.
            // What counts is that nothing is thrown.
            DataFileStore.Instance.LoadTexts("list");
        }
        // A list of two thousand million absent texts in a few bytes.
        File.WriteAllBytes(file, [.. sound.AsSpan(0, 17), 17, 1, 0, 0, 0, 0, 0, 0, 0x70, 14, 0, 0, 0, 0x70, 11]);
        Assert.Null(DataFileStore.Instance.LoadTexts("list"));
    }

    /// <summary>
    /// The Arabic culture has a calendar of its own, so a date written or read by the current
    /// culture would not survive the round trip as this test demands.
    /// </summary>
    [Fact, Culture("ar-SA")]
    public void BannersAreKeptUntilTheyAreTooOldOrUnreadable()
    {
        var store = RepositoryHub.Instance.AdsBannerRepository;
        Assert.True(store.GetCachedBanners().Expired);
        store.SaveCachedBanners(new CloudAdsBannerCollection { banners = [new RawCloudAdsBanner { id = "b", text = "é" }], bannerOrders = ["b"] });
        // The comparison stops before the date, which differs in each run.
        Assert.StartsWith(
            """{"banners":[{"id":"b","adsId":"","text":"é","url":"","bgUrl":"","imageUrl":"","gamePackageIds":[],"gameVersion":""}],"bannerOrders":["b"],"savedDate":""",
            world.Store.GetString("AdsBannersCacheKey"));
        Assert.False(store.GetCachedBanners().Expired);
        Assert.Equal("é", store.GetCachedBanners().banners.Single().text);
        // An empty date, an unreadable one and one that lies a year ahead all count as expired, so
        // a clock that was set back cannot keep banners for ever.
        foreach (var date in new[] { "", "soon", GeneralUtils.TicksToText(GameClock.Now.AddYears(1)) })
        {
            store.SaveCachedBanners(new CloudAdsBannerCollection { savedDate = date });
            Assert.True(store.GetCachedBanners().Expired, date);
        }
        store.SaveCachedBanners(new CloudAdsBannerCollection());
        GameConstants.CLADSBNHRS.Set(0);
        Assert.True(store.GetCachedBanners().Expired);
        world.Store.SetString("AdsBannersCacheKey", "{\"banners\": 5}");
        // JSON of the wrong shape must still give a collection, not an exception or null.
        Assert.IsType<CloudAdsBannerCollectionEx>(store.GetCachedBanners());
    }

    [Fact]
    public void RepositoriesTakeNumbersAndTextsOnly()
    {
        var store = new PlayerInfoStore();
        Assert.Equal("Unsupport type: Boolean", Assert.Throws<ArgumentException>(() => store.SetValue("key", true)).Message);
        Assert.Equal("Unsupport type: Boolean, Boolean", Assert.Throws<ArgumentException>(() => store.GetValue("key", true)).Message);
        // The refused value has left nothing behind in the store.
        Assert.False(world.Store.Has("key"));
        store.SetValue("key", 0.5f);
        // The kinds are kept apart: a key that holds the float 0.5 gives the fallback 7 when it is
        // asked for an int.
        Assert.Equal((0.5f, 7), (store.GetValue("key", 0f), store.GetValue("key", 7)));
        Assert.Null(store.GetValue<string>("other", null));
    }
}
