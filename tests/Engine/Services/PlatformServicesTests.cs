/*
 * Checks the services that a world offers to a game: ads, links and remote values. The ad tests
 * load an ad through one helper, which writes its events to a shared list, and compare the order
 * of these events after some steps. An ad reports in a later step, not within the call, which is
 * why handlers attached after loading miss nothing. The tests of links and remote values need no
 * such list.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;

namespace Quadrille.Tests.Engine.Services;

public sealed class PlatformServicesTests : IDisposable
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    private readonly List<string> said = [];

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(false, "loaded opened earned closed")]
    [InlineData(true, "loaded opened closed")]
    public void ARewardIsEarnedBySittingTheBreakOut(bool isClosedEarly, string events)
    {
        var ads = (LocalAds)world.Services.Ads;
        AdBreak? rest = null;
        // The break becomes known only when it starts, in the step after Show, so it is caught
        // here for closing it early.
        ads.BreakStarted += begun => rest = begun;
        var ad = Load(AdKind.Rewarded);
        Assert.Empty(said);
        world.Step(0.1);
        Assert.True(ad.IsLoaded);
        ad.Show();
        Assert.Equal(["loaded"], said);
        world.Step(0.1);
        if (isClosedEarly)
            rest!.Close();
        else
            world.Step(ads.BreakSeconds);
        world.Step(0.1);
        Assert.Equal(events, string.Join(' ', said));
    }

    /// <summary>
    /// Interstitials and banners fail to load. An app-open ad closes by itself within two short
    /// steps, with no break to wait for and no reward.
    /// </summary>
    [Theory]
    [InlineData(AdKind.Interstitial, "failed")]
    [InlineData(AdKind.Banner, "failed")]
    [InlineData(AdKind.AppOpen, "loaded opened closed")]
    public void OtherAdsNeverHoldTheGameUp(AdKind kind, string events)
    {
        var ad = Load(kind);
        world.Step(0.1);
        if (ad.IsLoaded)
            ad.Show();
        world.Step(0.1);
        world.Step(0.1);
        Assert.Equal(events, string.Join(' ', said));
    }

    /// <summary>
    /// The scheme decides, in capitals or not. A bare path has to be tried too, because on Unix it
    /// can be read as an absolute file address.
    /// </summary>
    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("HTTP://example.org", true)]
    [InlineData("file:///bin/sh", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("", false)]
    public void OnlyWebPagesAreOpened(string address, bool isOpened)
    {
        // Takes the place of the real opener, so that the test opens no browser and can count what
        // got through.
        var opener = new ListedLinks();
        world.Services.Links = opener;
        Assert.Equal(isOpened, world.Services.OpenLink(address));
        Assert.Equal(isOpened ? 1 : 0, opener.Opened.Count);
    }

    [Fact]
    public void RemoteValuesArriveSomeFramesAfterTheStartAndThePlayersFileHasTheLastWord()
    {
        using var game = new TestContent();
        // Both files name DBSPEED and the player's 7.5 wins over 6. Names found in just one file
        // are kept, so the two are merged and not exchanged.
        game.Write(LocalRemoteValues.FileName, """{"DBSPEED": 6, "COINS": 1, "LIST": {"a":[2]}}""");
        game.World.Files.WriteWhole(LocalRemoteValues.FileName, """{"DBSPEED": 7.5, "NAME": "x"}""");
        var values = game.World.Services.RemoteValues;
        Assert.False(values.IsReady);
        for (var i = 0; i < 20; i++)
            game.World.Step(0.01);
        Assert.True(values.IsReady);
        // Values are given as text: numbers as written, a list as its JSON, and the caller's own
        // text for a name that neither file has.
        Assert.Equal(
            ("7.5", "x", "1", "own", """{"a":[2]}"""),
            (values.GetText("DBSPEED"), values.GetText("NAME"), values.GetText("COINS"), values.GetText("OTHER", "own"), values.GetText("LIST")));
    }

    private IAd Load(AdKind kind)
    {
        var ad = world.Services.Ads.Load(kind, "unit");
        ad.Loaded += () => said.Add("loaded");
        ad.LoadFailed += _ => said.Add("failed");
        ad.Opened += () => said.Add("opened");
        ad.Earned += () => said.Add("earned");
        ad.Closed += () => said.Add("closed");
        return ad;
    }

    private sealed class ListedLinks : ILinkOpener
    {
        public List<Uri> Opened { get; } = [];

        public void Open(Uri link) => Opened.Add(link);
    }
}
