/*
 * Opens each shelf of the wardrobe (singers, notes, maps and songs) and checks how its wares are
 * offered, got, worn and shown. Open turns a prefix such as "GF-" into the shelf on screen, and
 * the same prefix stands before the keys in the store. A test then chooses with OnCellClick, buys
 * or wears with OnPress, and lets the game run for BreakSeconds and a little more when a break has
 * to end first. The constructor brings the game to the level select scene, from which the sheets
 * are opened.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

public sealed class WardrobeTests : IDisposable
{
    private readonly GameDriver game = new();

    public WardrobeTests()
    {
        GameConstants.CUSTOMMOS.Set(GameConstants.customMapAndSong);
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.Run(0.5);
        // Set a second time so that the value holds for the test whatever the scene did to it in
        // its first half second.
        GameConstants.CUSTOMMOS.Set(GameConstants.customMapAndSong);
    }

    public void Dispose() => game.Dispose();

    /// <summary>A banner takes the foot of the page, and whatever stood there could not be pressed.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("NOTE-")]
    [InlineData("MAP-")]
    [InlineData("SONG-")]
    public void ABannerCoversNoButtonOfAShelf(string prefix)
    {
        // The share of the screen's width that the banner is high: 1000 wide gives 130. It is set
        // before the shelf opens, so that the shelf is laid out with it.
        BannerArea.heightDevideWidth = 0.13f;
        var shelf = Open(prefix);
        shelf.OnCellClick(shelf.Wares.First(ware => shelf.GetOffer(ware) == WareOffer.Break));
        game.Run(0.6);
        var banner = 0.13f * game.World.Screen.Size.X;
        // Only active buttons on the shelf's own canvas count, as the scene behind it has buttons
        // too.
        Assert.All(game.World.FindAll<Button>().Where(button => button.Object.IsActive && button.Canvas == shelf.button.Object.GetInParents<Canvas>()), button => Assert.True(Ink.Of(button.Object.Rect).Min.Y > banner));
    }

    /// <summary>Every kind of thing and every way to come by it.</summary>
    [Theory]
    [InlineData("", "default-bf", "always")]
    [InlineData("", "bf-kite", "break")]
    [InlineData("", "bf-drum", "coins")]
    [InlineData("", "bf-corn", "reward", RewardType.UNLOCK_CHARACTER_BF)]
    [InlineData("GF-", "default-gf", "always")]
    [InlineData("GF-", "gf-puppet", "break")]
    [InlineData("GF-", "gf-firefly", "coins")]
    [InlineData("GF-", "gf-oracle", "reward", RewardType.UNLOCK_CHARACTER_GF)]
    [InlineData("OP-", "default-op", "always")]
    [InlineData("OP-", "op-moth", "break")]
    [InlineData("OP-", "op-twins", "coins")]
    [InlineData("OP-", "marlow", "reward", RewardType.UNLOCK_CHARACTER_OP)]
    [InlineData("NOTE-", "default-note", "always")]
    [InlineData("NOTE-", "gingerbread", "break")]
    [InlineData("NOTE-", "shadow-theatre", "reward", RewardType.UNLOCK_NOTE)]
    [InlineData("MAP-", "default-map", "always")]
    [InlineData("MAP-", "quillop", "break")]
    [InlineData("MAP-", "seven-teeth", "reward", RewardType.UNLOCK_BACKGROUND)]
    [InlineData("SONG-", "default-song", "always")]
    [InlineData("SONG-", "escapement", "break")]
    [InlineData("SONG-", "quillop", "reward", RewardType.UNLOCK_MUSIC_SONG)]
    public void EverythingCanBeGotAndIsThenInUse(string prefix, string id, string way, RewardType type = default)
    {
        // Enough for one ware at 200: the last check but one expects 50 to be left after buying,
        // and all 250 after any other way.
        PlayerProgressPrefs.SetCoins(250);
        // The prize is handed out before the shelf opens, so the ware is already owned there and
        // is offered for use only.
        if (way == "reward")
            RewardSystem.HandleReceivedReward(new RewardData("prize", type, 1) { specialRewardId = id });
        var shelf = Open(prefix);
        var ware = shelf.Wares.Single(ware => ware.Id == id);
        shelf.OnCellClick(ware);
        game.Run(0.6);
        Assert.Equal(way switch { "always" => WareOffer.None, "break" => WareOffer.Break, "coins" => WareOffer.Price, _ => WareOffer.Use }, shelf.GetOffer(ware));
        // Whoever pays for what serves one song at a time hears it before.
        Assert.Equal(way is "break" or "coins" && prefix is "OP-" or "MAP-" or "SONG-", shelf.button.terms.Content.Length > 0);
        shelf.OnPress();
        // Only a break needs this time. The other ways are done sooner and lose nothing by
        // waiting.
        game.Run(((LocalAds)game.World.Services.Ads).BreakSeconds + 0.5);

        Assert.Equal(WareOffer.None, shelf.GetOffer(ware));
        Assert.Equal(way == "always" ? "" : id, game.World.Store.GetString(prefix + "InUseCharacter"));
        Assert.Equal(way == "coins" ? 50 : 250, PlayerProgressPrefs.GetCoins());
        Faults.None(game.Errors);
    }

    /// <summary>Who can't sing is neither sold nor given, and doesn't stand in a song's row.</summary>
    [Fact]
    public void SingersOutOfPacksAreThereOnlyWhilePacksAre()
    {
        // The guest is added to this object alone, so the shelves opened below see him only while
        // they are given the same one. KeepAlive at the end holds it until then.
        var shelf = GameContent.GetCharacters("boyfriends");
        var singers = shelf.characterResources;
        // He borrows the icon of the second singer, by which the check below knows him in the
        // song's cast.
        singers.Add(new CharacterResource { id = "guest", name = "Guest", assetBundleFilePath = "guest", iconSprite = singers[1].iconSprite });
        game.World.Store.SetString("InUseCharacter", "guest");
        var song = LevelController.ins!.GetSong("quillop")!;
        // Off comes first: once the prize has been given with the value on, the guest stays
        // unlocked, and a refusal could no longer be seen.
        foreach (var isOn in new[] { false, true })
        {
            GameConstants.EGABL.Set(isOn ? 1 : 0);
            RewardSystem.HandleReceivedReward(new RewardData("prize", RewardType.UNLOCK_CHARACTER_BF, 1) { specialRewardId = "guest" });
            // The three answers are whether he is on the shelf, whether the prize unlocked him,
            // and whether he leads the song's cast though the store names him as in use.
            Assert.Equal(
                (isOn, isOn, isOn),
                (Open("").Wares.Any(static ware => ware.Id == "guest"), PlayerProgressPrefs.IsCharacterUnlocked("", "guest"), SongCast.Of(song).First == singers[1].iconSprite));
            game.GoTo(SceneController.SCENE_LEVEL_SELECT);
            game.Run(0.5);
        }
        // Nobody reads the file anew while somebody has what was read.
        GC.KeepAlive(shelf);
    }

    /// <summary>Whoever has chosen nobody meets other singers in most songs.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("GF-")]
    [InlineData("OP-")]
    public void TheFirstSingerOfAShelfPromisesWhoeverTheSongBrings(string prefix) =>
        Assert.Equal("Whoever the song brings.", Open(prefix).tDescription!.Content);

    /// <summary>
    /// The choice moves from the second ware to the fourth while the break runs. The second is
    /// given and worn, the fourth keeps its offer, and the selection stays where the player left
    /// it.
    /// </summary>
    [Fact]
    public void AButtonBelongsToWhatWasChosenWhenItWasPressed()
    {
        var shelf = Open("");
        shelf.OnCellClick(shelf.Wares[1]);
        shelf.OnPress();
        shelf.OnCellClick(shelf.Wares[3]);
        game.Run(((LocalAds)game.World.Services.Ads).BreakSeconds + 0.5);
        Assert.Equal((WareOffer.None, WareOffer.Break), (shelf.GetOffer(shelf.Wares[1]), shelf.GetOffer(shelf.Wares[3])));
        Assert.Equal(shelf.Wares[3], shelf.Current);

        // Too little for the third ware, so the press must change neither its offer nor the coins.
        PlayerProgressPrefs.SetCoins(199);
        shelf.OnCellClick(shelf.Wares[2]);
        shelf.OnPress();
        Assert.Equal((WareOffer.Price, 199), (shelf.GetOffer(shelf.Wares[2]), PlayerProgressPrefs.GetCoins()));
    }

    /// <summary>A break begins a frame after the press, and the way back may be pressed in between.</summary>
    [Fact]
    public void ABreakGivesWhatWasPressedThoughTheShelfIsClosed()
    {
        var shelf = Open("");
        shelf.OnCellClick(shelf.Wares[1]);
        shelf.OnPress();
        // Pressed with no frame run since OnPress, so the shelf goes before the break has begun.
        game.Press("left");
        game.Run(((LocalAds)game.World.Services.Ads).BreakSeconds + 0.5);
        Assert.True(PlayerProgressPrefs.IsCharacterUnlocked("", shelf.Wares[1].Id));
        Faults.None(game.Errors);
    }

    /// <summary>The tab of another role is open by the time that the break begins.</summary>
    [Fact]
    public void ABreakGivesWhatWasPressedWhateverTabIsOpenThen()
    {
        var singers = (CharacterResourceCollectionController)Open("");
        // Kept in a variable, because Wares lists another role once ShowRole has been called.
        var wanted = singers.Wares[1];
        singers.OnCellClick(wanted);
        singers.OnPress();
        singers.ShowRole(1);
        game.Run(((LocalAds)game.World.Services.Ads).BreakSeconds + 0.5);
        Assert.True(PlayerProgressPrefs.IsCharacterUnlocked("", wanted.Id));
        var worn = RepositoryHub.Instance.PlayerInfoRepository;
        // The ware goes to the role it was pressed for: the boyfriend wears it, and the girlfriend
        // of the open tab keeps her default.
        Assert.Equal((wanted.Id, "default-gf"), (worn.BoyfriendInUse, worn.GirlfriendInUse));
    }

    [Fact]
    public void SingersAreSeenOnceTheyAreOpenAndPlacesOnRequest()
    {
        var singers = Open("");
        game.Run(1);
        // The ware chosen on opening is shown by itself. One that isn't owned yet shows its flat
        // picture instead, and a map waits for PREVIEW.
        Assert.Equal(1, CountShown(singers));
        singers.OnCellClick(singers.Wares[4]);
        game.Run(1);
        Assert.Equal(0, CountShown(singers));
        Assert.True(singers.booth!.imgCharacterAvatar.Enabled);

        var places = Open("MAP-");
        game.Run(1);
        Assert.Equal(1, CountShown(places));
        places.OnCellClick(places.Wares[1]);
        game.Run(1);
        Assert.Equal(0, CountShown(places));
        game.Press("PREVIEW");
        game.Run(1);
        Assert.Equal(1, CountShown(places));
        Faults.None(game.Errors);
    }

    [Theory]
    [InlineData("")]
    [InlineData("NOTE-")]
    [InlineData("MAP-")]
    [InlineData("SONG-")]
    public void ScrollingCostsNothingOnceTheRowsAreThere(string prefix)
    {
        var shelf = Open(prefix);
        // With all wares unlocked the rows don't differ by what is still to be paid for.
        foreach (var ware in shelf.Wares)
            PlayerProgressPrefs.SetCharacterUnlocked(prefix, ware.Id, 1);
        game.Run(1);
        // The song list scrolls with a scroller of its own, the other shelves with their
        // scrollRect.
        var scroll = (shelf as ListSongSelectController)?.scroller ?? shelf.scrollRect;
        Allocation.AssertEndsFor(() =>
        {
            for (var i = 0; i < 60; i++)
            {
                // Moves along both axes, so it serves rows and columns alike. Sixty frames in
                // steps of 40 end at 2360.
                scroll.Offset = new(i * 40, i * 40);
                game.World.Step(1 / 60.0);
            }
        });
    }

    /// <summary>
    /// Counts what stands under the one child called "shown". Single throws if that child is
    /// missing or there twice, so a count of 0 means an empty place and not a lost one.
    /// </summary>
    private static int CountShown(WareSelect shelf) =>
        shelf.booth!.window.Inside.Children.Single(static child => child.Name == "shown").Children.Count;

    /// <summary>
    /// Opens the sheet for a prefix and returns its shelf. The three prefixes of singers share one
    /// sheet and differ only in the role shown on it.
    /// </summary>
    private WareSelect Open(string prefix)
    {
        switch (prefix)
        {
            case "NOTE-":
                NoteSheet.Open();
                break;
            case "MAP-":
                MapSheet.Open(LevelController.ins!.listSong[1]);
                break;
            case "SONG-":
                MusicSheet.Open();
                break;
            default:
                SingerSheet.Open();
                break;
        }
        var shelves = game.World.FindAll<CharacterSelect>();
        // A test may open a second shelf without closing the first, so the last one found is
        // taken.
        var shelf = shelves[^1];
        if (shelf is CharacterResourceCollectionController singers)
            singers.ShowRole(Array.IndexOf(["", "GF-", "OP-"], prefix));
        return shelf;
    }
}
