/*
 * Checks when ads are shown, what they report to the caller and where the banner strip may stand.
 * GameDriver runs the whole game in simulated time, while LocalAds plays the ad network and lets a
 * test choose what is on offer and how a showing ends. The tests steer through scenes, start
 * breaks through AdsManager and then look for BannerStrip and BreakPanel objects in the world.
 * Offers are set up before the game runs, because ads load in its first frame.
 */
using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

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
        // Leaves only the kind named by the row. An empty name matches no kind, so nothing is on
        // offer and the outcome is "fail".
        Network.Available.IntersectWith([.. Enum.GetValues<AdKind>().Where(known => known.ToString() == kind)]);
        Network.ShowingFails = showingFails;
        Network.BreakStarted += rest =>
        {
            if (isClosedEarly)
                rest.Close();
        };
        // Ads load in the first frame.
        game.Run(0.5);

        // A list rather than a flag, so that a second callback would show as a second entry. A
        // rewarded ad that can't be shown counts as "skip", an interstitial as "fail".
        var outcomes = new List<string>();
        Ads.ShowRewardedAd(() => outcomes.Add("reward"), () => outcomes.Add("fail"), () => outcomes.Add("skip"));
        game.Run(10);
        Assert.Equal([expected], outcomes);
    }

    /// <summary>It belongs to the menus: what a break covers looks the same when it is over.</summary>
    [Fact]
    public void ABreakBringsNoBannerIntoASong()
    {
        Network.OffersAll = true;
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        // Soon after the start no ad is shown, and Rest would then wait for a BreakPanel that
        // doesn't come.
        game.Run(6);
        Assert.True(Rest());

        var play = game.Play("quillop");
        Assert.Empty(game.World.FindAll<BannerStrip>());
        game.Run(6);
        game.World.Find<GameUI>()!.pauseScreen.Open();
        // CONTINUE itself leads to a break here. The song goes on behind it, so no banner may
        // follow, unlike after the break in the menu.
        Assert.False(Rest(() => game.Press("CONTINUE")));
        game.RunUntil(play.isPlaying);
        Assert.Empty(game.World.FindAll<BannerStrip>());

        play.GoToHome();
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
        game.Run(0.1);
        Assert.Single(game.World.FindAll<BannerStrip>());

        // Whether there is a banner after a break.
        bool Rest(Action? begin = null)
        {
            // Without an action of its own, Rest asks for a break of the main flow.
            begin ??= static () => Ads.ShowAdsAndLoading(isMain: true, null, null);
            begin();
            game.RunUntil(() => game.World.Find<BreakPanel>() != null);
            Assert.Empty(game.World.FindAll<BannerStrip>());
            game.RunUntil(() => game.World.Find<BreakPanel>() == null);
            game.Run(0.1);
            return game.World.Find<BannerStrip>() != null;
        }
    }

    /// <summary>Whichever way leads on from them, also by a break.</summary>
    [Fact]
    public void WhatStopsASongHasABannerAndTheSongHasNone()
    {
        Network.OffersAll = true;
        PlayerProgressPrefs.isFreeReplayUsed = true;
        GameConstants.TIMEPSFR.Set(0);
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        var play = game.Play("quillop");
        game.Press("pause");
        AssertBanner();
        game.Press("CONTINUE");
        AssertNoneInSong();
        Lose();
        AssertBanner();
        game.Press("SECOND CHANCE");
        // The strip is still there right after the press and must be gone once the song plays
        // again.
        AssertBanner();
        AssertNoneInSong();
        // The second defeat is tried only when IsUnDying is over, so that the loss of health
        // counts.
        game.RunUntil(() => !play.IsUnDying());
        Lose();
        game.Press("HOME");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
        AssertBanner();

        void Lose()
        {
            // Waits until the song is under way, takes the health in one blow and gives the screen
            // with HOME two seconds to settle before anything is pressed.
            game.RunUntil(() => play.ChartTime > 0.1f);
            play.healthBar.Decrease(1000, 0);
            game.RunUntil(() => game.Shows("HOME"));
            game.Run(2);
        }

        void AssertBanner()
        {
            // The strip follows a change a moment later, so a little time must pass. Single also
            // fails if two strips are there.
            game.Run(0.1);
            Assert.Single(game.World.FindAll<BannerStrip>());
        }

        void AssertNoneInSong()
        {
            game.RunUntil(play.isPlaying);
            Assert.Empty(game.World.FindAll<BannerStrip>());
        }
    }

    [Fact]
    public void TheBannerComesBackWhenTheLastOfTwoBreaksIsOver()
    {
        Network.OffersAll = true;
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.Run(6);
        Ads.ShowAdsAndLoading(isMain: true, null, null);
        game.Run(1);
        Ads.ShowRewardedAd(null, null, null);
        // With breaks of B seconds, the first ends at B and the second, begun at 1, ends at B + 1.
        // This look is at B + 0.5, between the two ends; the next is at B + 2, after both.
        game.Run(Network.BreakSeconds - 0.5);
        Assert.Null(game.World.Find<BannerStrip>());
        game.Run(1.5);
        Assert.NotNull(game.World.Find<BannerStrip>());
    }

    [Fact]
    public void TheBannerFollowsTheWindowAndCoversNoButton()
    {
        Network.OffersAll = true;
        game.World.Screen.Resize(720, 960);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(1);
        foreach (var width in new[] { 720, 540 })
        {
            game.World.Screen.Resize(width, 960);
            game.Run(0.1);
            var strip = game.World.Find<BannerStrip>()!.Object.Children[0].Rect;
            // The upper edge of the strip in world units. It is 13% of the window's width: 93.6 at
            // 720 and 70.2 at 540, give or take 1.
            var top = strip.ToWorld(strip.LocalMin + strip.Size).Y;
            Assert.Equal(0.13f * width, top, 1f);
            foreach (var name in new[] { "singers", "achievements" })
                Assert.True(RandomPlayer.PlaceOf(game.World.FindAll<Button>().Find(button => button.Object.Name == name)!).Y > top);
        }
    }

    /// <summary>Those who have played enough keep it during a song, but not over promises, dishes or a second player, nor on a wide stage.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, true)]
    [InlineData(GameMode.Challenge, false)]
    [InlineData(GameMode.Food, false)]
    [InlineData(GameMode.TwoDuelist, false)]
    [InlineData(GameMode.FreePlayNoteUpLandscape, false)]
    public void ABannerStaysOnlyWhereAPlayHasRoomForIt(GameMode mode, bool hasRoom)
    {
        Network.OffersAll = true;
        // Brings the number of played songs up to NUMLVSBING, from where a banner may stay during
        // a song.
        for (var i = 0; i < GameConstants.NUMLVSBING; i++)
            PlayerProgressPrefs.IncrementSongPlayCount();
        game.GoTo(SceneController.SCENE_LEVEL_SELECT);
        game.Run(0.5);
        LevelController.ins!.StartGame(GameDriver.Choose("quillop", mode));
        // GetSceneGameName takes no argument, so it is asked after StartGame has been given the
        // mode.
        game.GoTo(LevelController.GetSceneGameName());
        game.Run(0.5);
        Assert.Equal(hasRoom, game.World.Find<BannerStrip>() != null);
    }

    /// <summary>Nobody is bothered at the start, nor soon after another ad; the main flow waits less.</summary>
    [Fact]
    public void AdsBetweenScenesKeepTheirDistance()
    {
        Network.OffersAll = true;
        var shown = new List<string>();
        // Each round lasts its wait plus 6 s, so the asks fall at 1, 12, 19, 45, 101, 177 and 188
        // s. In the main flow 7 s after the last ad is too soon and 11 s is enough; elsewhere 33 s
        // is too soon and 76 s is enough.
        foreach (var (wait, isMain) in new[] { (1, true), (5, true), (1, true), (20, false), (50, false), (70, false), (5, true) })
        {
            game.Run(wait);
            Ads.ShowAdsAndLoading(isMain, isShown => shown.Add(isShown ? "ad" : "-"), null);
            game.Run(6);
        }
        Assert.Equal("- ad - - ad ad ad", string.Join(' ', shown));
    }
}
