/*
 * Checks what the menus do while an answer of the server is still on its way: support forms,
 * banner pictures, and announcements over the title, the weeks and the results. The test runner
 * makes a new object for each case, so each has its own OnlineGame, which Dispose ends. The tests
 * act on the game, use Await for whatever hangs on the server and Run for game time.
 * Server.Questions tells what was asked, and a function in Server.Spoils supplies the bytes of an
 * answer.
 */
using Quadrille.Engine;
using Quadrille.Tests.Content;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

public sealed class SupportTests : IDisposable
{
    private readonly OnlineGame online = new();

    /// <summary>
    /// Found from the content folder upwards, so docs has to lie beside that folder.
    /// </summary>
    private static string TitlePicture => Path.Combine(ContentFolder.Path, "../docs/title.png");

    public void Dispose() => online.Dispose();

    /// <summary>The answer closes the form, but takes nothing that was written since.</summary>
    [Theory]
    [InlineData("", "")]
    [InlineData(" And crows!", "More moths! And crows!")]
    public void WhatAPlayerTellsIsSentOnce(string writtenSince, string left)
    {
        online.Game.GoTo(SceneController.SCENE_HOME);
        online.Game.Run(0.5);
        var form = online.Game.World.Find<SubmitFeedbackUI>()!;
        form.Show(null);
        (form.emailInput.Content, form.feedbackInput.Content) = ("zoe@example.com", "More moths!");
        online.Game.Press("SEND");
        // Checked before any further time passes, so the button has to go with the press itself
        // and not with the answer.
        Assert.False(online.Game.Shows("SEND"), "It can be pressed again before the answer has come.");
        // Added between press and answer. With " And crows!" the sent "More moths!" is cut away
        // and the rest keeps the form open; with nothing added the field is empty and the form
        // closes.
        form.feedbackInput.Content += writtenSince;
        // The button can be pressed again only once the answer has been dealt with, so the checks
        // below wait for it.
        online.Await(() => form.sendButton.Interactable);
        Assert.Single(online.Server.Questions, static question => question.Path == "/supporter/feedback");
        Assert.Equal((left, left.Length > 0), (form.feedbackInput.Content, form.container.ActiveSelf));
    }

    /// <summary>What the service knows of a player can be long in coming.</summary>
    [Fact]
    public void AFormOpensOnlyForWhoeverStillWaits()
    {
        online.Game.GoTo(SceneController.SCENE_HOME);
        online.Game.Run(0.5);
        online.Game.Press("Tell us");
        online.Game.Press("FEEDBACK");
        var screen = online.Game.World.Find<CustomerSupportController>()!;
        screen.Close();
        // Without this wait the test would also pass if nothing had been asked. The two seconds
        // after it leave the answer time to arrive at the closed screen.
        online.Await(() => online.Server.Questions.Any(static question => question.Path.StartsWith("/supporter", StringComparison.Ordinal)));
        online.Game.Run(2);
        Assert.False(screen.submitFeedbackUI.container.ActiveSelf);
        Assert.Empty(online.Game.World.FindAll<AlphaLoading>());
    }

    [Fact]
    public void AFormKeepsATypedAddress()
    {
        online.Game.GoTo(SceneController.SCENE_HOME);
        var form = online.Game.World.Find<SubmitEmailUI>()!;
        var known = new GetUserInformationResponse { email = "zoe@example.com" };
        form.Show(known);
        Assert.Equal("zoe@example.com", form.emailInput.Content);
        form.emailInput.Content = "zoe@example.org";
        form.Hide();
        // The same known address is handed over again, and must not replace what was typed after
        // the first Show.
        form.Show(known);
        Assert.Equal("zoe@example.org", form.emailInput.Content);
    }

    /// <summary>The player looks through banners faster than their pictures come.</summary>
    [Fact]
    public void ALatePictureLeavesTheNextOneInItsPlace()
    {
        using var goesOn = new ManualResetEventSlim();
        var count = 0;
        ImageLoader loader = null!;
        new SceneObject("banner").Add<Image>(image => loader = image.Object.Add<ImageLoader>(made => made.rawImage = image));
        online.Server.Spoils = _ =>
        {
            // Holds back the first request only. It ends by itself after ten seconds, so a failed
            // test doesn't block the server for good.
            if (Interlocked.Increment(ref count) == 1)
                goesOn.Wait(10_000);
            return File.ReadAllBytes(TitlePicture);
        };
        loader.LoadFromUrlWithoutCache(online.Server.Address + "/check");
        // The second request may start only when the first has been counted, or it could be the
        // one held back.
        online.Await(() => count == 1);
        loader.LoadFromUrlWithoutCache(online.Server.Address + "/country/json");
        online.Await(() => loader.Object.ActiveSelf);
        var shown = loader.rawImage.Sprite;
        goesOn.Set();
        // Just after Set the held picture is still under way, and comparing then would prove
        // nothing.
        online.Await(() => online.Game.World.Find<RoutinerInstance>() == null);
        Assert.Equal(shown, loader.rawImage.Sprite);
    }

    [Fact]
    public void AnAnnouncedWeekShowsNoOthersPicture()
    {
        var week = BannerPaper.AddHouse(Canvas.Make("weeks"), "week");
        online.Server.Spoils = static _ => File.ReadAllBytes(TitlePicture);
        week.SetData(new BannerData { imageUrl = online.Server.Address + "/check" });
        online.Await(() => week.image.Object.ActiveSelf);
        // The same paper gets data without a picture, and must hide the old one at once, with no
        // frame in between.
        week.SetData(new BannerData());
        Assert.False(week.image.Object.ActiveSelf);
    }

    /// <summary>Whether it comes from the makers' own service or from their list: a tap that ends the film must not open a browser.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void WhatCoversTheTitleWaitsForTheOpeningFilmAndClosesAtTheBackKey(int usesList)
    {
        const string words = "Come to the fair, it is open all night!";
        GameConstants.UNAB.Set(usesList);
        RepositoryHub.Instance.AdsBannerRepository.SaveCachedBanners(
            new CloudAdsBannerCollection { origin = online.Server.Address, banners = [new RawCloudAdsBanner { id = "fair", adsId = "home-fullscreen", text = words }] });
        online.Game.GoTo(SceneController.SCENE_HOME);
        // The list must have come before its absence from the screen means anything, so that case
        // waits for it too.
        online.Await(() => GameIntroController.ins!.isPlaying && (usesList == 0 || HouseBanners.Instance.listBanner != null));
        online.Game.Run(0.5);
        Assert.False(IsShown());
        online.Game.Tap(online.Game.World.Screen.Size / 2);
        online.Await(IsShown);
        online.Game.Run(0.5);
        online.Game.PressBack();
        Assert.False(IsShown());

        bool IsShown() => online.Game.World.FindAll<Text>().Exists(static text => text.Object.IsActive && text.Content == words);
    }

    [Fact]
    public void AnAnnouncedWeekLeavesTheSongsOfAnOpenOneInSight()
    {
        GameConstants.UNAB.Set(1);
        online.Game.GoTo(SceneController.SCENE_MODE_SELECT);
        online.Game.Run(0.5);
        ((ModeSelectController)SceneController.ins!).OnClickStoryMode();
        online.Await(static () => HouseBanners.Instance.listBanner != null);
        online.Game.Run(0.5);
        // Proves that there is an announcement to show; otherwise the next check would pass for
        // lack of one.
        Assert.NotNull(HouseBanners.Instance.Find("week"));
        Assert.False(WeekSelect.ins!.announcement.gShow.ActiveSelf);
    }

    /// <summary>Below the ways on, which it must not cover.</summary>
    [Fact]
    public void EveryResultHasAPlaceForTheGamesOwnPromotions()
    {
        GameConstants.UNAB.Set(1);
        // Modes that share a result scene are tried once, with the first of them.
        foreach (var mode in Enum.GetValues<GameMode>().DistinctBy(static mode => mode.Record.ResultScene))
        {
            LevelController.ins!.StartGame(GameDriver.Choose("quillop", mode));
            online.Game.GoTo(mode.Record.ResultScene);
            BannerAds? promotion = null;
            online.Await(() => (promotion = online.Game.World.FindAll<BannerAds>().Find(static place => place.gShow.IsActive && place.text.Content.StartsWith("Corvo", StringComparison.Ordinal))) != null);
            online.Game.RunUntil(() => online.Game.Shows("HOME") || online.Game.Shows("ROAD"));
            var covered = Ink.Of(promotion!.gShow.Rect);
            // Y grows upwards: if the promotion ends at 120, a button must begin at 120 or higher.
            foreach (var way in online.Game.World.FindAll<Button>().Where(static button => button.Object.Parent!.Name == "ways"))
                Assert.True(Ink.Of(way.Object.Rect).Min.Y >= covered.Max.Y, $"{mode}: {way.Object.Name}");
        }
    }
}
