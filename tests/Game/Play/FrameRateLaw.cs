namespace Quadrille.Tests.Game.Play;

/// <summary>The same hand brings the same result on every computer: over changes of tempo, a pause, and the way back from a loss.</summary>
internal static class FrameRateLaw
{
    /// <summary>Its tempo changes twice before <see cref="EndSeconds"/>.</summary>
    public const string Song = "faster-said-the-crow";

    private const int EndSeconds = 50;

    /// <param name="begin">Starts a play of the song and puts a hand to it.</param>
    /// <returns>How the play went.</returns>
    public static string Check(Func<GameDriver, (GameController Play, ScriptedHand Hand)> begin)
    {
        var expected = Play(begin, 60, longFrames: false);
        foreach (var (rate, longFrames) in new[] { (30, false), (144, false), (240, false), (60, true), (144, true) })
            Assert.Equal(expected, Play(begin, rate, longFrames));
        return expected;
    }

    private static string Play(Func<GameDriver, (GameController Play, ScriptedHand Hand)> begin, int framesPerSecond, bool longFrames)
    {
        using var game = new GameDriver { EndTime = EndSeconds };
        var (play, hand) = begin(game);
        var log = new List<string>();
        var isPaused = false;
        for (var frame = 0; play.gameState != GameState.PRE_GAME_OVER && frame < 100 * framesPerSecond; frame++)
        {
            var seconds = longFrames && frame % 101 == 100 ? 0.2 : 1.0 / framesPerSecond;
            if (play.isPlaying())
                hand.Feed(seconds);
            game.World.Step(seconds);
            if (play.gameState == GameState.GAME_OVER)
            {
                log.Add($"lost at {play.ChartTime:F3}, score {play.score}");
                game.RunUntil(() => play.gameUI.gGameOver!.IsActive);
                // The panel's buttons lie where the fingers go on tapping.
                play.gameUI.gGameOver!.SetActive(false);
                play.Revival(halfHealth: false);
                log.Add("revived");
                game.RunUntil(play.isPlaying);
            }
            if (isPaused || play.ChartTime < 14)
                continue;
            isPaused = true;
            play.PauseGame();
            game.Run(1.234);
            play.ResumeGame();
            game.RunUntil(play.isPlaying);
        }
        var card = play.card;
        log.Add($"{card.perfectCount} perfect, {card.goodCount} good, {card.coolCount} cool, {card.badCount} bad, {card.missCount} missed, "
            + $"score {play.score}, combo {card.combo}, health {play.healthBar.currentHealth}, {play.gameState}");
        return string.Join("; ", log);
    }
}
