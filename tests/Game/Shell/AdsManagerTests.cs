using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public sealed class AdsManagerTests : IDisposable
{
    private readonly GameDriver game = new();

    private static AdsManager Ads => AdsManager.Instance;

    private LocalAds Network => (LocalAds)game.World.Services.Ads;

    public void Dispose() => game.Dispose();

    /// <summary>Whatever there is and however it ends, whoever asked gets one outcome.</summary>
    [Theory]
    [InlineData("Rewarded", false, false, "reward")]
    [InlineData("Rewarded", false, true, "skip")]
    [InlineData("Rewarded", true, false, "skip")]
    [InlineData("RewardedInterstitial", false, false, "reward")]
    [InlineData("Interstitial", false, false, "reward")]
    [InlineData("Interstitial", true, false, "fail")]
    [InlineData("", false, false, "fail")]
    public void ARewardedAdHasOneOutcome(string kind, bool showingFails, bool isClosedEarly, string expected)
    {
        Network.OffersAll = true;
        Network.Available.IntersectWith([.. Enum.GetValues<AdKind>().Where(known => known.ToString() == kind)]);
        Network.ShowingFails = showingFails;
        Network.BreakStarted += rest =>
        {
            if (isClosedEarly)
                rest.Close();
        };
        // Ads load in the first frame.
        game.Run(0.5);

        var outcomes = new List<string>();
        Ads.ShowRewardedAd(() => outcomes.Add("reward"), () => outcomes.Add("fail"), () => outcomes.Add("skip"));
        game.Run(10);
        Assert.Equal([expected], outcomes);
    }

    /// <summary>Nobody is bothered at the start, nor soon after another ad; the main flow waits less.</summary>
    [Fact]
    public void AdsBetweenScenesKeepTheirDistance()
    {
        Network.OffersAll = true;
        var shown = new List<string>();
        foreach (var (wait, isMain) in new[] { (1, true), (5, true), (1, true), (20, false), (50, false), (70, false), (5, true) })
        {
            game.Run(wait);
            Ads.ShowAdsAndLoading(isMain, isShown => shown.Add(isShown ? "ad" : "-"), null);
            game.Run(6);
        }
        Assert.Equal("- ad - - ad ad ad", string.Join(' ', shown));
    }
}
