/*
 * Drives the free-play song list inside a running game and checks what its rows, tabs, search
 * field and option popup do. OpenList builds a GameDriver, lets the caller change songs and saved
 * progress, and only then opens the scene. A test acts through controllers, Row or button labels,
 * advances time with Run or RunUntil, and compares the scene and the LevelController with what was
 * chosen. The controllers are static singletons tied to the running game, so a driver must exist
 * before List or Level is used, and its using statement ends it with the test.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Menus;

public sealed class SongSelectTests
{
    /// <summary>
    /// Read from the singleton at each use, not stored, because a test may leave the list scene and
    /// open it again. It must not be used before that scene has been opened.
    /// </summary>
    private static ListSongController List => ListSongController.ins!;

    private static LevelController Level => LevelController.ins!;

    [Fact]
    public void ASearchFindsNamesFirstThenSingersAndAnEmptyOneShowsTheTabAgain()
    {
        // "Đ" is a letter of its own, with no Unicode decomposition into D and a mark, so
        // stripping accents alone would not make "Đường" match "duong". Song 3 matches by name and
        // song 1 only by singer; expecting 3 before 1 reverses their order in allSongs, which
        // shows that the ranking comes from the kind of match.
        using var game = OpenList(static () =>
        {
            Level.allSongs[3].songName = "Đường về";
            Level.allSongs[1].singer = "Duong";
        });
        var tabs = game.World.Find<FreePlayTabHeaderController>()!.tabs;
        tabs.Tabs.Single(static tab => tab.Object.Name == "Lumen").IsOn = true;
        // Copied with ToArray, so that the searches below can't alter the list they are later
        // compared with.
        var tab = List.listSongs.ToArray();
        Assert.All(tab, static song => Assert.Equal("Lumen", song.singer));

        List.searchInputField.Content = "duONG ";
        Assert.Equal([Level.allSongs[3], Level.allSongs[1]], List.listSongs);

        List.searchInputField.Content = "no such song";
        Assert.Empty(List.listSongs);
        Assert.True(List.informText.Object.IsActive);

        // Clearing the text must bring back the songs of the Lumen tab, not the whole list.
        List.searchInputField.Content = "";
        Assert.Equal(tab, List.listSongs);
        Assert.False(List.informText.Object.IsActive);

        List.searchInputField.Content = "duONG ";
        // Switching off the selected tab must not leave the list without one: the same tab applies
        // again, and the search text gives way to it.
        tabs.Tabs[tabs.Selected].IsOn = false;
        Assert.Equal(tab, List.listSongs);
        Assert.Equal("", List.searchInputField.Content);
    }

    [Fact]
    public void ASongThatComesAfterThePlayerHasLeftStaysWhereItIs()
    {
        using var game = OpenList(static () => (Level.allSongs[1].id, Level.allSongs[1].isIncludeInBuild) = ("far-away", false));
        var wanted = Level.allSongs[1];
        Row(1).Play();
        // The player leaves after Play but before the song's flags change, so whatever Play still
        // has pending meets those changes in another scene and must not pull the player out of it.
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        (wanted.hasSongData, wanted.IsOnline) = (false, true);
        game.Run(3);
        Assert.Equal(SceneController.SCENE_MODE_SELECT, game.Scene);
    }

    /// <summary>Its stage has to be fetched, and by the time it is there the row is gone or shows another song.</summary>
    [Theory]
    [InlineData("the window is made lower")]
    [InlineData("the list moves on")]
    public void AStartedSongNeedsNoRow(string meanwhile)
    {
        using var game = OpenList(static () => Level.GetSong("last-lamp-out")!.SetUnlocked());
        var place = List.listSongs.FindIndex(static song => song.id == "last-lamp-out");
        // The taller window has room for the song five rows below the top. Either later step takes
        // that row away: the jump to 0 moves the list, and the lower window no longer reaches so
        // far down.
        game.World.Screen.Resize(540, 1260);
        game.Run(0.1);
        // To the lowest row, however many songs come behind it.
        List.scroller.JumpTo(place - 5);
        game.Run(0.1);
        Row(place).selectMode.NextMode();
        Row(place).Play();
        if (meanwhile == "the list moves on")
            List.scroller.JumpTo(0);
        else
            game.World.Screen.Resize(540, 960);
        game.Run(0.1);
        // Confirms the premise. If the row were still there, the check of song and difficulty
        // below would not show that Play had taken both from it in time.
        Assert.Null(List.scroller.FindRow(place));
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
        Assert.Equal(("last-lamp-out", GameDifficulty.hard), (Level.GetCurrentSong().id, Level.gameDifficultMode));
    }

    [Fact]
    public void AStageThatArrivesOnTheWayBackLiftsNoCurtain()
    {
        using var game = OpenList(static () => Level.GetSong("last-lamp-out")!.SetUnlocked());
        var place = List.listSongs.FindIndex(static song => song.id == "last-lamp-out");
        List.scroller.JumpTo(place);
        Row(place).Play();
        game.Press("left");
        game.Run(0.7);
        // Confirms that the loading screen is still awaited while the player is on the way back;
        // otherwise the last check would say nothing about the two overlapping.
        Assert.True(SceneLoading.Instance.IsAwaited);
        game.RunUntil(static () => SceneController.ins is ModeSelectController);
        game.Run(0.5);
        Assert.False(SceneLoading.Instance.bg.ActiveSelf);
    }

    [Fact]
    public void ASearchAskedForByAnotherScreenIsMadeOnce()
    {
        using var game = new GameDriver();
        // The key is the scene's name plus "subScene", and the value is the search prefix followed
        // by the text. It has to be stored before the scene opens.
        game.World.Store.SetString(SceneController.SCENE_LEVEL_SELECT + "subScene", FreePlayController.SearchSubScreen + "Quillop");
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.Run(0.2);
        Assert.Equal("quillop", Assert.Single(List.listSongs).id);

        // The list is opened again without storing a new request. Seeing all songs proves that the
        // first visit used the request up.
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.Run(0.2);
        Assert.Equal(Level.allSongs.Count, List.listSongs.Count);
    }

    /// <summary>The price is paid once, however often the button is pressed, and never without the coins.</summary>
    [Theory]
    [InlineData(100, true, 0)]
    [InlineData(250, true, 150)]
    [InlineData(99, false, 99)]
    public void ASongIsBoughtOnce(int coins, bool isBought, int coinsLeft)
    {
        using var game = OpenList(() =>
        {
            (Level.allSongs[1].unlockType, Level.allSongs[1].numCoinUnlock) = (SongUnlockType.BY_COIN, 100);
            PlayerProgressPrefs.SetCoins(coins);
        });
        var row = Row(1);
        Assert.False(row.unlockGroup.IsActive);
        // Only 250 coins can reveal a double charge: the first press leaves 150, and a second
        // charge would leave 50. With 100 the purse is already empty at the second press, and with
        // 99 neither press may buy.
        row.OnClickUnlockByCoin();
        row.OnClickUnlockByCoin();
        Assert.Equal(coinsLeft, PlayerProgressPrefs.GetCoins());
        Assert.Equal(isBought, Level.allSongs[1].IsUnlocked());
        Assert.Equal(isBought, row.unlockGroup.IsActive);
    }

    /// <summary>The row shows another song by the time the break is over.</summary>
    [Fact]
    public void ABreakOpensTheSongItWasTakenForAndPlaysIt()
    {
        using var game = OpenList(static () =>
        {
            GameConstants.NATUSONG.Set(1);
            Level.allSongs[0].SetUnlocked();
        });
        var wanted = Level.allSongs[1];
        Row(1).viewAdsToUnlock();
        // The jump gives the rows other songs while the break runs. If the reward asked the row
        // for its song only at the end, it could open the last song, which is why that one is
        // checked to be still locked.
        List.scroller.JumpTo(List.listSongs.Count - 1);
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);

        Assert.Equal(wanted, Level.GetCurrentSong());
        Assert.True(wanted.IsUnlocked());
        Assert.False(Level.allSongs[^1].IsUnlocked());
    }

    [Fact]
    public void WhatIsChosenStaysWithItsSongWhenRowsAreUsedAgain()
    {
        using var game = OpenList(static () => Level.allSongs[0].SetCharacter2Unlocked());
        Row(0).selectMode.NextMode();
        Row(0).swapCharacterSelect.SwapCharacter();
        // The far end comes first, to show that reused rows don't carry song 0's choices to other
        // songs; going back to 0 then shows that song 0 gets them back.
        foreach (var index in new[] { List.listSongs.Count - 1, 0 })
        {
            List.scroller.JumpTo(index);
            game.Run(0.1);
            var (first, last) = List.scroller.VisibleRange;
            for (var i = first; i <= last; i++)
                Assert.Equal((i == 0 ? GameDifficulty.hard : GameDifficulty.normal, i == 0), (Row(i).selectMode.currentDifficultMode, Row(i).swapCharacterSelect.isSwapCharacter));
        }
    }

    /// <summary>Two fingers on two songs: the first one is played, as usual although the options of a play before are still set.</summary>
    [Fact]
    public void TheFirstStartWinsAndPlaysTheSongAsUsual()
    {
        using var game = OpenList();
        // Leaves bot play and a 20 to 30 time range set in the LevelController. Row 1 chooses
        // neither, so its Play has to clear them.
        Level.StartGame(new PlayChoice(Level.allSongs[0]) { IsBotPlay = true, StartTime = 20, EndTime = 30 });
        Row(1).selectMode.NextMode();
        Row(1).Play();
        Row(2).swapCharacterSelect.isSwapCharacter = true;
        Row(2).Play();
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);

        Assert.Equal(Level.allSongs[1], Level.GetCurrentSong());
        Assert.Equal(GameDifficulty.hard, Level.gameDifficultMode);
        // A swapped character here would have come from row 2, whose start came too late; the
        // other values would be left over from the earlier StartGame.
        Assert.Equal((false, false, false, 0, 0), (Level.isSwapCharacter, Level.isBotPlay, Level.isCustomSong, Level.startTimeCustom, Level.endTimeCustom));
    }

    /// <summary>Who has no favourites yet finds their tab, and in it how to fill it.</summary>
    [Fact]
    public void TheFirstFavouriteIsInItsTabAtOnce()
    {
        using var game = OpenList();
        var tabs = game.World.Find<FreePlayTabHeaderController>()!.tabs.Tabs;
        var (all, favourites) = (tabs[0], tabs.Single(static tab => tab.Object.Name == "FAVOURITES"));
        favourites.IsOn = true;
        Assert.Empty(List.listSongs);
        Assert.True(List.informText.Object.IsActive);
        all.IsOn = true;
        // The rows were emptied by the favourites tab, so the list needs this jump and a short run
        // before Row(1) can find one.
        List.scroller.JumpTo(0);
        game.Run(0.1);
        Row(1).toggleLikeSong();
        // No time passes between the like and this switch, so the tab has to pick up the new
        // favourite as it is selected.
        favourites.IsOn = true;
        Assert.Equal(Level.allSongs[1], Assert.Single(List.listSongs));
    }

    [Fact]
    public void ARowShowsTheRecordOfTheWayThatItsNotesGo()
    {
        // The record of 50 is stored for the note-up mode only. The row starts in the other
        // direction and therefore shows no score until it is swapped.
        using var game = OpenList(static () =>
        {
            Level.allSongs[0].SetNoteUpUnlocked();
            PlayerProgressPrefs.SetHighScoreIfBetter(GameMode.FreePlayNoteUp, Level.allSongs[0].id, 50);
        });
        var row = Row(0);
        Assert.False(row.highScore.Object.IsActive);
        row.selectGameNoteDirection!.SwapGameNote();
        Assert.True(row.highScore.Object.IsActive);
        row.selectGameNoteDirection.SwapGameNote();
        Assert.False(row.highScore.Object.IsActive);
    }

    [Fact]
    public void OneBreakOpensAllOptionsOfASong()
    {
        using var game = OpenList();
        Row(2).OnClickCustomSongOptionPopup();
        var popup = SongOptionPopup.ins!;
        // With something typed as the start time, PLAY is no longer offered; resetting brings it
        // back.
        popup.startTime.Content = "a12b";
        Assert.False(game.Shows("PLAY"));
        popup.OnResetAll();
        Assert.True(game.Shows("PLAY"));

        popup.startTime.Content = "12";
        popup.botPlay.IsOn = true;
        popup.OnSelectCharacter2();
        // The second call must not start another break: the song ends with one ad watched, and
        // that one covers character, bot play and start time together.
        popup.PlayWithAds();
        popup.PlayWithAds();
        game.RunUntil(() => game.Scene == SceneController.SCENE_GAME);
        Assert.Equal((true, true, true, 12, 0), (Level.isSwapCharacter, Level.isBotPlay, Level.isCustomSong, Level.startTimeCustom, Level.endTimeCustom));
        Assert.Equal((1, true), (Level.allSongs[2].GetAdsWatched(), Level.allSongs[2].AreOptionsUnlocked()));
    }

    /// <summary>Two fingers press both within the moment before the curtain falls, or before the break covers the screen.</summary>
    [Theory]
    [InlineData(SceneController.SCENE_LEVEL_SELECT, "Story week", "OPEN & PLAY", 0)]
    [InlineData(SceneController.SCENE_LEVEL_SELECT, "Story week", "Big heart", 0)]
    [InlineData(SceneController.SCENE_LEVEL_SELECT, "left", "directions", 0)]
    [InlineData(SceneController.SCENE_LEVEL_SELECT, "OPEN & PLAY", "Story week", 1)]
    [InlineData(SceneController.SCENE_LEVEL_SELECT_LANDSCAPE, "Story week", "OPEN & PLAY", 0)]
    [InlineData(SceneController.SCENE_LEVEL_SELECT_LANDSCAPE, "OPEN & PLAY", "left", 1)]
    public void WhoLeavesAListComesToTheFairAndStaysThere(string list, string first, string second, int breaks)
    {
        using var game = OpenList(scene: list);
        // Counts the breaks that really start. The scene alone can't tell, since the case that
        // begins with "OPEN & PLAY" ends at the fair too, but with one break seen.
        var seen = 0;
        ((LocalAds)game.World.Services.Ads).BreakStarted += _ => seen++;
        Row(0).OnClickCustomSongOptionPopup();
        SongOptionPopup.ins!.botPlay.IsOn = true;
        game.Press(first);
        game.Press(second);
        game.Run(10);
        Assert.Equal((SceneController.SCENE_MODE_SELECT, breaks), (game.Scene, seen));
    }

    [Fact]
    public void TheStoryWeekOfASongIsItsOwnAlthoughLaterOnesAreOpen()
    {
        // Opening week 1 makes it the newest open week, where the story would otherwise begin. The
        // popup's button has to lead to the week of song 0 instead.
        using var game = OpenList(static () => Level.SetWeekUnlockStatus(GameMode.StoryMode, 1, 1));
        Row(0).OnClickCustomSongOptionPopup();
        game.Press("Story week");
        game.RunUntil(() => game.Scene == SceneController.SCENE_MODE_SELECT);
        game.Run(0.1);
        Assert.Equal(Level.allSongs[0].week, Level.currentWeek);
    }

    /// <summary>
    /// FindRow gives null for a song outside the visible rows, so jump to it and run briefly first.
    /// Fetch the row anew after scrolling, as its object may then show another song.
    /// </summary>
    private static SongUI Row(int index) => List.scroller.FindRow(index)!.Need<SongUI>();

    /// <summary>
    /// The order matters: the driver brings up the LevelController that prepare changes, and the
    /// scene must open after those changes to show them. The short run lets the rows appear. The
    /// caller disposes of the driver.
    /// </summary>
    private static GameDriver OpenList(Action? prepare = null, string scene = SceneController.SCENE_LEVEL_SELECT)
    {
        var game = new GameDriver();
        prepare?.Invoke();
        game.GoTo(scene);
        game.Run(0.1);
        return game;
    }
}
