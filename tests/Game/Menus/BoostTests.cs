using Quadrille.Engine;

namespace Quadrille.Tests.Game.Menus;

public sealed class BoostTests : IDisposable
{
    private readonly GameDriver game = new();

    private LocalAds Breaks => (LocalAds)game.World.Services.Ads;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", "taken")]
    [InlineData("refused", "skipped")]
    [InlineData("closed early", "skipped")]
    [InlineData("fails", "skipped")]
    public void AnOfferTakesItselfUnlessItIsSkipped(string what, string expected)
    {
        List<string> answers = [];
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.2);
        if (what == "closed early")
            Breaks.BreakStarted += static rest => rest.Close();
        Breaks.ShowingFails = what == "fails";
        var panel = Canvas.Make("offer");
        panel.SetActive(false);
        var offer = panel.Add<RewardFullAutoShow>();
        offer.txtCountDown = panel.Child("seconds").Add<Text>().Object.Add<TimeCountDown>();
        (offer.onAutoRun, offer.onSkip) = (() => answers.Add("taken"), () => answers.Add("skipped"));
        // A game that stands still doesn't hold the countdown up.
        game.World.Clock.Scale = 0;
        panel.SetActive(true);
        game.Run(2.5);
        Assert.Empty(answers);
        if (what == "refused")
            offer.Skip();
        game.Run(2 + Breaks.BreakSeconds);
        Assert.Equal([expected], answers);
    }

    [Fact]
    public void ABoostIsMarkedAsLongAsItIsTaken()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.2);
        var row = BoostItemUI.Build(Canvas.Make("page")).Object;
        game.Run(0.1);
        var health = row.GetInChildren<BoostItem>(includeInactive: true)!;
        Assert.Equal("x2", health.txtInfo!.Content);
        health.OnBtnClick();
        game.Run(Breaks.BreakSeconds + 0.5);
        Assert.Equal((2f, true), (BoostFlags.GetHealthRate(), health.gInUse!.ActiveSelf));
        Breaks.ShowingFails = true;
        health.OnBtnClick();
        game.Run(1);
        Assert.True(BoostFlags.Health && health.gInUse.ActiveSelf);
        BoostFlags.Reset();
        row.SetActive(false);
        row.SetActive(true);
        Assert.False(health.gInUse.ActiveSelf);
    }
}
