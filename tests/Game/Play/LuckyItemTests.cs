/*
 * Covers the life of a lucky star: how it appears, what lights it, what it does while lit and when
 * it goes out. Controller 1 of LuckyItemManager holds the star that was taken along, which waits
 * for its key or a press, and controller 0 holds those that come with the notes. A star goes from
 * IsStarted to IsActivating and at last to an inactive object that stays in its list. TakenBoosts
 * must be filled before a play starts, as the Star property expects exactly one taken star.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public sealed class LuckyItemTests : IDisposable
{
    private readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheStarThatWasTakenHelpsForTenSecondsOfTheSong()
    {
        TakenBoosts.Add(BoostType.LuckyStar);
        var play = Begin();
        var lucky = LuckyItemManager.ins!;
        play.AddScore(7);
        Assert.Equal((7, 1f), (play.score, lucky.GetScoreBoost()));

        // Lit, the star doubles what is added: 7 + 2 * 7 = 21. The first 7 points were scored
        // before and stay as they are.
        Star.OnActivate();
        play.AddScore(7);
        Assert.Equal((21, true, true), (play.score, lucky.IsNotLoseHpWhenMissNote(), lucky.IsNotLoseHpWhenTouchWrong()));
        var health = play.healthBar.currentHealth;
        // Neither a missed press nor damage may cost health or count as a miss, but negative
        // damage still heals by 2.
        play.MissPressButton(0, isDownToUp: false);
        play.DecreaseHP(5, 0);
        Assert.Equal((health, 0), (play.healthBar.currentHealth, play.card.missCount));
        play.DecreaseHP(-2, 0);
        Assert.Equal(health + 2, play.healthBar.currentHealth);

        // Only time in play counts: 5 + 4.8 = 9.8 seconds leave the star lit, whatever the 20
        // seconds of pause and the way back take. The second OnActivate must not start the ten
        // seconds anew, or the star would still burn at 10.2.
        game.Run(5);
        play.gameUI.pauseScreen.Open();
        game.Run(20);
        play.gameUI.pauseScreen.OnPauseScreenPlayButtonClick();
        game.RunUntil(play.isPlaying);
        game.Run(4.8);
        Star.OnActivate();
        Assert.True(Star.IsActivating);
        game.Run(0.4);
        Assert.Equal((false, false, 1f), (Star.IsActivating, Star.Object.IsActive, lucky.GetScoreBoost()));
        Assert.Single(lucky.luckyItemsController[1].AllLuckyItems);
    }

    [Theory]
    [InlineData(GameMode.FreePlay, Key.Space)]
    [InlineData(GameMode.FreePlayNoteUp, Key.Space)]
    [InlineData(GameMode.FreePlayLandscape, Key.Space)]
    [InlineData(GameMode.FreePlayShottingGame, Key.Enter)]
    public void OnlyItsKeyOrAPressOnItLightsTheStar(GameMode mode, Key own)
    {
        // Each round starts a new play, as a lit star can't be lit again: first by key, then by a
        // press.
        foreach (var byKey in new[] { true, false })
        {
            TakenBoosts.Add(BoostType.LuckyStar);
            GameController.notDie = true;
            var play = game.Play("quillop", mode);
            game.Run(0.5);
            foreach (var key in new[] { Key.D, Key.F, Key.J, Key.K, Key.A, Key.Left, Key.Down, Key.Up, Key.Right, Key.Space, Key.Enter })
            {
                if (key != own)
                    Press(key);
            }
            var star = Star.Transform.Position;
            // Sweeps the field with presses in a grid and leaves out the square of 0.7 to each
            // side of the star, where a press would rightly light it.
            for (var x = -3f; x <= 3; x += 0.5f)
            {
                for (var y = -5f; y <= 3.6f; y += 0.4f)
                {
                    if (MathF.Abs(x - star.X) > 0.7f || MathF.Abs(y - star.Y) > 0.7f)
                        Press(play, new(x, y));
                }
            }
            // The right key and the right place must do nothing while the pause screen is open,
            // nor between its closing and the return to play.
            play.gameUI.pauseScreen.Open();
            Press(own);
            Press(play, new(star.X, star.Y));
            play.gameUI.pauseScreen.OnPauseScreenPlayButtonClick();
            Press(own);
            Press(play, new(star.X, star.Y));
            game.RunUntil(play.isPlaying);
            Assert.Equal((true, false), (Star.IsStarted, Star.IsActivating));

            var misses = play.card.missCount;
            if (byKey)
                Press(own);
            else
                Press(play, new(star.X, star.Y));
            // The press that lights the star must not be charged as a wrong tap as well.
            Assert.Equal((true, misses), (Star.IsActivating, play.card.missCount));
        }
    }

    /// <summary>The press that ends them is one on the space bar, too.</summary>
    [Fact]
    public void TheTutorialsWordsKeepTheStarForLater()
    {
        TakenBoosts.Add(BoostType.LuckyStar);
        LevelController.ins!.StartGame(GameDriver.Choose("tutorial", GameMode.StoryMode));
        game.GoTo(SceneController.SCENE_GAME);
        var play = GameController.THIS!;
        SkipWords();
        // This key press leads on to the next words, so the space bar is tried against a second
        // pause too.
        Press(Key.D);
        Assert.Equal(GameState.PAUSE_TUTORIAL, play.gameState);
        SkipWords();
        Assert.True(Star.IsStarted);

        // Presses first and looks afterwards, so at least one press on the space bar falls on the
        // words, and none follows once the play runs.
        void SkipWords() => game.RunUntil(() =>
        {
            Press(Key.Space);
            game.Run(0.5);
            return play.isPlaying();
        });
    }

    /// <summary>It comes with the notes, from below where they rise.</summary>
    [Theory]
    [InlineData(GameMode.FreePlay, -1)]
    [InlineData(GameMode.FreePlayNoteUp, 1)]
    public void AStarIsCaughtOnTheLineInPlaceOfAWrongTap(GameMode mode, int way)
    {
        // The sign of way makes one check do for both directions: falling notes have the star
        // above the line, so line - star is negative and -1 turns it round.
        var play = Begin(mode);
        var stars = LuckyItemManager.ins!.luckyItemsController[0];
        stars.itemInfo.numberItemMax = 2;
        (((LuckyStarItemController)stars).probability_hp1, ((LuckyStarItemController)stars).probability_hp2, ((LuckyStarItemController)stars).probability_hp3) = (100, 100, 100);
        // The loss of health brings the star, and chances of 100 at all three levels take the luck
        // out of it.
        play.DecreaseHP(1, 0);
        var star = stars.AllLuckyItems.Single();
        var line = play.GetPerfectArea(play.isNoteDownToUp).Y;
        Assert.True((line - star.Transform.Y) * way > 3);
        game.RunUntil(() => (line - star.Transform.Y) * way < 1);
        // No notes are handed over with this press, so without the star it would be a wrong tap.
        play.OnLanePress(new(star.Transform.X, line), []);
        Assert.Equal((true, false, 0), (star.IsActivating, star.IsStarted, play.card.missCount));

        // The next one is missed, and used again for nobody: two are enough.
        play.healthBar.Decrease(1);
        LuckyItemManager.ins!.GenerateLuckyItem(LuckyItemType.LuckyStar);
        var second = stars.AllLuckyItems[1];
        game.RunUntil(() => !second.IsStarted);
        Assert.False(second.Object.IsActive);
        // Spent stars count towards the limit of two: one was caught and one missed, so a third is
        // refused.
        Assert.False(LuckyItemManager.ins!.GenerateLuckyItem(LuckyItemType.LuckyStar));
    }

    [Fact]
    public void TheWaitingStarStaysInView()
    {
        game.World.Screen.Resize(540, 1260);
        TakenBoosts.Add(BoostType.LuckyStar);
        var play = Begin();
        // Taken before the other star is made, and used for both window sizes. The star that comes
        // with the notes is lit so that its pictures show, and they must not cover the waiting
        // one.
        var waiting = Star.Object.Need<BoxCollider>();
        var stars = LuckyItemManager.ins!.luckyItemsController[0];
        stars.GenerateItem();
        stars.AllLuckyItems[0].OnActivate();
        game.Run(1);
        Assert.False(stars.Object.GetInChildren<SpriteRenderer>()!.Bounds.Overlaps(waiting.Bounds));

        game.World.Screen.Resize(540, 960);
        Assert.True(play.mainCamera.WorldToScreen(waiting.Bounds.Max).Y < game.World.Screen.Height);
    }

    /// <summary>
    /// Looked up afresh on every use, so it follows a new play. It throws if there is not exactly
    /// one star.
    /// </summary>
    private static LuckyItem Star => LuckyItemManager.ins!.luckyItemsController[1].AllLuckyItems.Single();

    /// <summary>
    /// Each press takes 0.06 seconds of the game, half held and half released, so that frames see
    /// both changes.
    /// </summary>
    private void Press(Key key)
    {
        game.World.Input.FeedKey(key, isDown: true, game.World.Audio.Now);
        game.Run(0.03);
        game.World.Input.FeedKey(key, isDown: false, game.World.Audio.Now);
        game.Run(0.03);
    }

    private void Press(GameController play, Vector2 place) => game.Tap(play.mainCamera.WorldToScreen(place));

    /// <summary>
    /// Returns only once the chart has begun, so that the star's seconds are not mixed with the
    /// lead-in.
    /// </summary>
    private GameController Begin(GameMode mode = GameMode.FreePlay)
    {
        var play = game.Play("quillop", mode);
        game.RunUntil(() => play.ChartTime > 0);
        return play;
    }
}
