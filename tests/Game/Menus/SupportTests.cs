using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Menus;

public sealed class SupportTests : IDisposable
{
    private readonly OnlineGame online = new();

    public void Dispose() => online.Dispose();

    [Fact]
    public void WhatAPlayerTellsIsSentOnce()
    {
        online.Game.GoTo(SceneController.SCENE_HOME);
        online.Game.Run(0.5);
        var form = online.Game.World.Find<SubmitFeedbackUI>()!;
        form.Show(null);
        (form.emailInput.Content, form.feedbackInput.Content) = ("zoe@example.com", "More moths!");
        online.Game.Press("SEND");
        Assert.False(online.Game.Shows("SEND"), "It can be pressed again before the answer has come.");
        online.Await(() => !form.container.ActiveSelf);
        Assert.Single(online.Server.Questions, static question => question.Path == "/supporter/feedback");
        Assert.Equal(("", true), (form.feedbackInput.Content, form.sendButton.Interactable));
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
        Assert.NotNull(HouseBanners.Instance.Find("week"));
        Assert.False(WeekSelect.ins!.announcement.gShow.ActiveSelf);
    }

    /// <summary>Below the ways on, which it must not cover.</summary>
    [Fact]
    public void EveryResultHasAPlaceForTheGamesOwnPromotions()
    {
        GameConstants.UNAB.Set(1);
        foreach (var mode in Enum.GetValues<GameMode>().DistinctBy(static mode => mode.Record.ResultScene))
        {
            LevelController.ins!.StartGame(GameDriver.Choose("quillop", mode));
            online.Game.GoTo(mode.Record.ResultScene);
            BannerAds? promotion = null;
            online.Await(() => (promotion = online.Game.World.FindAll<BannerAds>().Find(static place => place.gShow.IsActive && place.text.Content.StartsWith("Corvo", StringComparison.Ordinal))) != null);
            online.Game.RunUntil(() => online.Game.Shows("HOME") || online.Game.Shows("ROAD"));
            var covered = Ink.Of(promotion!.gShow.Rect);
            foreach (var way in online.Game.World.FindAll<Button>().Where(static button => button.Object.Parent!.Name == "ways"))
                Assert.True(Ink.Of(way.Object.Rect).Min.Y >= covered.Max.Y, $"{mode}: {way.Object.Name}");
        }
    }
}
