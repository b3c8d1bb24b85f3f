namespace Quadrille.Tests.Game.Play;

public sealed class LuckyItemTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheStarThatWasTakenWaitsAndHelpsForTenRealSeconds()
    {
        BoostFlags.LuckyStar = true;
        var play = Begin();
        var lucky = LuckyItemManager.ins!;
        Assert.False(BoostFlags.LuckyStar);
        var star = lucky.luckyItemsController[1].AllLuckyItems.Single();
        play.AddScore(7);
        Assert.Equal((7, 1f), (play.score, lucky.GetScoreBoost()));

        star.OnActivate();
        play.AddScore(7);
        Assert.Equal((21, true, true), (play.score, lucky.IsNotLoseHpWhenMissNote(), lucky.IsNotLoseHpWhenTouchWrong()));
        var health = play.healthBar.currentHealth;
        play.MissPressButton(0, isDownToUp: false);
        play.DecreaseHP(5, 0);
        Assert.Equal((health, 0), (play.healthBar.currentHealth, play.card.missCount));

        // A pause doesn't make it last longer.
        game.World.Clock.Scale = 0;
        game.Run(9);
        star.OnActivate();
        Assert.True(star.IsActivating);
        game.Run(1.1);
        Assert.Equal((false, false, 1f), (star.IsActivating, star.Object.IsActive, lucky.GetScoreBoost()));
    }

    [Fact]
    public void AFallingStarIsCaughtOnTheLineInPlaceOfAWrongTap()
    {
        var play = Begin();
        var stars = LuckyItemManager.ins!.luckyItemsController[0];
        stars.itemInfo.numberItemMax = 2;
        (((LuckyStarItemController)stars).probability_hp1, ((LuckyStarItemController)stars).probability_hp2, ((LuckyStarItemController)stars).probability_hp3) = (100, 100, 100);
        play.DecreaseHP(1, 0);
        var star = stars.AllLuckyItems.Single();
        var line = play.GetPerfectArea(false).Y;
        game.RunUntil(() => star.Transform.Y < line + 1);
        play.OnLanePress(new(star.Transform.X, line), []);
        Assert.Equal((true, false, 0), (star.IsActivating, star.IsStarted, play.card.missCount));

        // The next one is missed, and used again for nobody: two are enough.
        play.healthBar.Decrease(1);
        LuckyItemManager.ins!.GenerateLuckyItem(LuckyItemType.LuckyStar);
        var second = stars.AllLuckyItems[1];
        game.RunUntil(() => !second.IsStarted);
        Assert.False(second.Object.IsActive);
        Assert.False(LuckyItemManager.ins!.GenerateLuckyItem(LuckyItemType.LuckyStar));
    }

    private GameController Begin()
    {
        LevelController.ins!.StartGame(GameDriver.Choose("quillop"));
        game.GoTo(SceneController.SCENE_GAME);
        var play = GameController.THIS!;
        game.RunUntil(() => play.isPlaying() && play.ChartTime > 0);
        return play;
    }
}
