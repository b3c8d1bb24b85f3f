using Quadrille.Engine;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.Meta;

/// <summary>What comes by itself, and only once, comes when somebody can see it.</summary>
public sealed class NewsTests : IDisposable
{
    private const float Due = 4;

    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    /// <summary>A present is due while the result is read. Whoever has just chosen a way out finds it at the fair.</summary>
    [Theory]
    [InlineData("HOME")]
    [InlineData("REPLAY")]
    [InlineData("NEXT")]
    [InlineData("Escape")]
    public void APresentWaitsForWhoLeavesJustBeforeIt(string wayOut)
    {
        ShowResultWithPresent();
        game.Run(Due - 0.2);
        if (wayOut == "Escape")
            game.PressBack();
        else
            game.Press(wayOut);
        game.RunUntil(() =>
        {
            Assert.False(game.Shows("THANKS!"));
            return game.Scene != SceneController.SCENE_GAME_RESULT;
        });
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        PutPresentAway();
    }

    /// <summary>Nobody reads a ticket in the moment in which a result is left.</summary>
    [Theory]
    [InlineData(0.5, true)]
    [InlineData(2, false)]
    public void ATicketThatNobodyCouldReadComesAgain(double seconds, bool comesAgain)
    {
        ShowResultWithPresent();
        AchievementNews.Instance.Tell(AchievementCollection.Instance.AllAchievements.Take(1));
        game.RunUntil(HasTicket);
        game.Run(seconds);
        game.Press("HOME");
        game.RunUntil(() => game.Scene == SceneController.SCENE_LEVEL_SELECT);
        game.Run(1);
        Assert.Equal(comesAgain, HasTicket());
    }

    /// <summary>Whoever leaves every result after a moment would meet the same ticket after each song, and never a present.</summary>
    [Fact]
    public void ShortLooksAtATicketAddUp()
    {
        AchievementNews.Instance.Tell(AchievementCollection.Instance.AllAchievements.Take(1));
        for (var songs = 0; songs < 3; songs++)
        {
            game.GoTo(SceneController.SCENE_LEVEL_SELECT_TWO_DUELIST);
            game.RunUntil(() => HasTicket() || AchievementNews.Instance.Untold.Count == 0);
            game.Run(0.6);
        }
        Assert.Empty(AchievementNews.Instance.Untold);
    }

    /// <summary>Its time passes, whoever looks. The days of the fair wait until it has been read.</summary>
    [Fact]
    public void ATicketComesAgainForWhoeverLooksAwayAtOnceAndNothingCoversIt()
    {
        PlayerProgressPrefs.SetLastLoginTime(GameClock.Now.Date.AddDays(-1));
        AchievementNews.Instance.Tell(AchievementCollection.Instance.AllAchievements.Take(1));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.RunUntil(HasTicket);
        game.World.Screen.SetFocus(false, isHidden: false);
        game.Run(10);
        game.World.Screen.SetFocus(true, isHidden: false);
        game.Run(3);
        Assert.True(HasTicket());
        Assert.Null(game.World.Find<LoginBonusPopup>());
        game.RunUntil(() => game.World.Find<LoginBonusPopup>() != null, limit: 2);
    }

    /// <summary>What hides it may lead away, and so may a finger that is still down.</summary>
    [Theory]
    [InlineData("a break")]
    [InlineData("another window")]
    [InlineData("a finger")]
    public void APresentWaitsForEyesAndHands(string hindrance)
    {
        ShowResultWithPresent();
        game.Run(Due - 0.2);
        var finger = new Finger(0, FingerPhase.Began, default, game.World.Audio.Now);
        if (hindrance == "a break")
            AdsManager.Instance.ShowRewardedAd(null, null, null);
        else if (hindrance == "a finger")
            game.World.Input.Feed(finger);
        else
            game.World.Screen.SetFocus(false, isHidden: false);
        game.Run(1);
        Assert.False(game.Shows("THANKS!"));
        game.World.Input.Feed(finger with { Phase = FingerPhase.Ended });
        game.World.Screen.SetFocus(true, isHidden: false);
        PutPresentAway();
    }

    /// <summary>It counts as seen once it has been put away, whatever takes it off the screen before.</summary>
    [Fact]
    public void APresentComesAgainUntilItIsPutAway()
    {
        ShowResultWithPresent();
        game.RunUntil(() => game.Shows("THANKS!"));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        PutPresentAway();
    }

    /// <summary>A press in the moment in which it opens was meant for what lay there before.</summary>
    [Fact]
    public void APresentLiesOverTheSheetThatIsOpenAndItsKeyWaitsUntilItIsOut()
    {
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.Run(0.5);
        game.Press("singers");
        game.Run(0.5);
        RewardSystem.HandleReceivedReward(new RewardData("gift", RewardType.UNLOCK_NOTE, 1));
        game.RunUntil(() => game.Shows("THANKS!"));
        game.PressBack();
        Assert.True(game.Shows("THANKS!"));
        game.Run(0.5);
        Assert.True(RandomPlayer.IsInReach(Thanks));
        game.PressBack();
        Assert.Equal((false, 0), (game.Shows("THANKS!"), RewardSystem.pendingPopups.Count));
        Assert.NotNull(game.World.Find<CharacterResourceCollectionController>());
    }

    private bool HasTicket() => game.World.Find<AchievementNotificationItemController>() is { Transform.LocalScale.X: > 0 };

    private Button Thanks => game.World.FindAll<Button>().Find(static button => button.Object.GetInChildren<Text>(includeInactive: false)?.Content == "THANKS!")!;

    private void PutPresentAway()
    {
        game.RunUntil(() => game.Shows("THANKS!"));
        game.Run(0.5);
        Assert.True(RandomPlayer.IsInReach(Thanks));
        game.Press("THANKS!");
        Assert.Equal((false, 0), (game.Shows("THANKS!"), RewardSystem.pendingPopups.Count));
    }

    private void ShowResultWithPresent()
    {
        var level = LevelController.ins!;
        level.StartGame(new PlayChoice(level.allSongs[0]) { Mode = GameMode.FreePlay });
        DataTransaction.Instance!.gameResult = MatchOutcome.WIN;
        game.GoTo(SceneController.SCENE_GAME_RESULT);
        RewardSystem.HandleReceivedRewards([new RewardData("gift", RewardType.UNLOCK_NOTE, 1)], popupAfter: Due);
    }
}
