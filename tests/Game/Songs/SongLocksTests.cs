/*
 * Checks that a song, its second side, its rising notes and its options, once opened, are open in
 * each list and in the options popup. The tests set the state through old store keys, coins or the
 * setters of Song, then read it back from Song or from the rows and buttons of the menus. Find
 * leads from a song to its row in the current list. One song is given a price by the constructor,
 * because the first two tests need one that is locked.
 */
namespace Quadrille.Tests.Game.Songs;

/// <summary>What is opened for a song is open wherever the song is offered.</summary>
public sealed class SongLocksTests : IDisposable
{
    private readonly GameDriver game = new();

    private static LevelController Level => LevelController.ins!;

    /// <summary>The one song that costs coins.</summary>
    private static Song Sold => Level.allSongs[10];

    /// <summary>
    /// Field initialisers run before this body, so the game and its level controller exist when the
    /// song is looked up.
    /// </summary>
    public SongLocksTests() => (Sold.unlockType, Sold.numCoinUnlock) = (SongUnlockType.BY_COIN, 100);

    public void Dispose() => game.Dispose();

    /// <summary>Older games opened things for one list, one mode or one singer.</summary>
    [Theory]
    [InlineData("unlock_song_{0}", "song")]
    [InlineData("unlock_song_FreePlayShottingGame_{0}", "song")]
    [InlineData("unlock_song_FreePlayNoteUpLandscape_{0}", "song")]
    [InlineData("unlock_song_{0}-2duelist", "song")]
    [InlineData("unlock_song_CharacterTest_marlow_{0}", "song")]
    [InlineData("unlock_song_ctest-bf-{0}", "song")]
    [InlineData("IsUnlockChar2{0}", "side")]
    [InlineData("unlock-note_up-{0}", "rising")]
    [InlineData("FreePlayLandscape-unlock-note_up-{0}", "rising")]
    [InlineData("SongOption-FreePlayLandscape-{0}", "side, rising, options")]
    public void WhatAnOlderGameHasOpenedIsOpen(string key, string open)
    {
        // Everything must be locked at first, or the key under test would prove nothing.
        Assert.Equal("", Open());
        // The song's id takes the place of {0}: "unlock_song_{0}-2duelist" has it in the middle,
        // most others at the end.
        game.World.Store.SetInt(string.Format(key, Sold.id), 1);
        Assert.Equal(open, Open());

        // Names what is open in a fixed order; OfType drops the nulls of what is locked, so
        // nothing open gives an empty text.
        static string Open() => string.Join(", ", new[]
        {
            Sold.IsUnlocked() ? "song" : null,
            Sold.IsCharacter2Unlocked(GameMode.FreePlay) ? "side" : null,
            Sold.IsNoteUpUnlocked() ? "rising" : null,
            Sold.AreOptionsUnlocked() ? "options" : null,
        }.OfType<string>());
    }

    /// <summary>The price is paid in one list; no other asks for it again.</summary>
    [Fact]
    public void ASongIsBoughtForAllLists()
    {
        var song = Sold;
        // Exactly one price is in the purse, so it must be empty at the end and couldn't pay a
        // second time.
        PlayerProgressPrefs.SetCoins(song.GetCoinPrice());
        foreach (var mode in new[] { GameMode.BounderFreePlay, GameMode.FreePlay, GameMode.FreePlayLandscape, GameMode.FreePlayShottingGame, GameMode.TwoDuelist, GameMode.CharacterTestV2 })
        {
            game.GoTo(mode.Record.ListScene!);
            game.Run(0.1);
            var row = Find(song);
            // Only the first list, BounderFreePlay, still shows the song as locked; the purchase
            // made there must hold for all the later ones.
            Assert.Equal(mode != GameMode.BounderFreePlay, row.unlockGroup.IsActive);
            if (!row.unlockGroup.IsActive)
                row.OnClickUnlockByCoin();
            Assert.True(row.unlockGroup.IsActive);
        }
        Assert.Equal(0, PlayerProgressPrefs.GetCoins());
    }

    /// <summary>Each row of the table: a break somewhere, and what PLAY in the options asks for afterwards.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, "nothing", true, true, true)]
    [InlineData(GameMode.FreePlay, "side", false, true, true)]
    [InlineData(GameMode.FreePlay, "rising", true, false, true)]
    [InlineData(GameMode.FreePlay, "options", false, false, false)]
    [InlineData(GameMode.TwoDuelist, "nothing", false, null, true)]
    public void TheOptionsAskForWhatTheRowAsksFor(GameMode mode, string opened, bool sideCosts, bool? risingCosts, bool secondsCost)
    {
        var song = Level.allSongs[2];
        // "nothing" has no case, so the song stays as it is.
        switch (opened)
        {
            case "side":
                song.SetCharacter2Unlocked();
                break;
            case "rising":
                song.SetNoteUpUnlocked();
                break;
            case "options":
                song.SetOptionsUnlocked();
                break;
        }
        // The list is entered after the unlocking, so that its row is built from the new state.
        game.GoTo(mode.Record.ListScene!);
        game.Run(0.1);
        var row = Find(song);
        Assert.Equal(sideCosts, row.swapCharacterSelect.gLockChar2.ActiveSelf);
        // Two duelists have no choice of direction: the selector is missing, and null is what the
        // table expects.
        Assert.Equal(risingCosts, row.selectGameNoteDirection?.iconNoteUpLock.ActiveSelf);
        // One step on from the row's first difficulty is hard, and the popup must take that over
        // from the row.
        row.selectMode.NextMode();
        row.OnClickCustomSongOptionPopup();
        var popup = SongOptionPopup.ins!;
        Assert.Equal((GameDifficulty.hard, false), (popup.selectMode.currentDifficultMode, popup.buttonPlayByAds.ActiveSelf));
        popup.OnSelectCharacter2();
        Assert.Equal(sideCosts, popup.buttonPlayByAds.ActiveSelf);
        // Back to the free side, so that the next check sees the cost of the rising notes alone.
        popup.OnSelectCharacter1();
        if (popup.noteUp is { } rising)
        {
            rising.IsOn = true;
            Assert.Equal(risingCosts, popup.buttonPlayByAds.ActiveSelf);
            // Switched off again for the same reason: below, only the shortened time may ask for a
            // break.
            rising.IsOn = false;
        }
        // Playing just a part of the song costs a break too, unless the options as a whole are
        // open.
        popup.endTime.Content = "20";
        Assert.Equal(secondsCost, popup.buttonPlayByAds.ActiveSelf);
    }

    private static SongUI Find(Song song)
    {
        var list = ListSongController.ins!;
        // The list has to be scrolled to the song first, as FindRow needs a row that is there.
        list.ShowSong(song.id);
        return list.scroller.FindRow(list.listSongs.IndexOf(song))!.Need<SongUI>();
    }
}
