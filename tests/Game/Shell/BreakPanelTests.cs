/*
 * Follows a rewarded ad of LocalAds through its break: BreakStarted opens a BreakPanel, which then
 * ends by its button or by time. The ad's events tell the two apart, as only a break that runs out
 * earns the reward.
 */
using Quadrille.Engine;
using Quadrille.Tests.Engine.Widgets;

namespace Quadrille.Tests.Game.Shell;

public sealed class BreakPanelTests : WidgetTestBase
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBreakCountsDownAndGoesByItselfOrByItsButton(bool isClosed)
    {
        var said = new List<string>();
        ((LocalAds)World.Services.Ads).BreakStarted += BreakPanel.Show;
        var ad = World.Services.Ads.Load(AdKind.Rewarded, "unit");
        ad.Earned += () => said.Add("earned");
        ad.Closed += () => said.Add("closed");
        World.Step(0.1);
        ad.Show();
        World.Step(0.1);
        World.Step(0.5);
        // Tap takes units, not pixels, hence the division.
        var close = World.Find<BreakPanel>()!.Object.GetInChildren<Button>()!.Transform.Position / PixelsPerUnit;
        if (isClosed)
            Tap(close.X, close.Y);
        else
            World.Step(10);
        World.Step(0.1);
        Assert.Null(World.Find<BreakPanel>());
        Assert.Equal(isClosed ? ["closed"] : ["earned", "closed"], said);
    }
}
