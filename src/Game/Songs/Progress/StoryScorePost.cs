namespace Quadrille.Game.Songs.Progress;

/// <summary>Offers the score of the story to its online leaderboard.</summary>
public static class StoryScorePost
{
    /// <summary>Players above this figure are offered only to a board that is known.</summary>
    private const int BestPercent = 5;

    /// <param name="score">Of the series that was just played.</param>
    /// <param name="topPercent">1 to 99, lower for a better play.</param>
    public static void Offer(int score, int topPercent)
    {
        var level = LevelController.ins!;
        if (level.gameMode != GameMode.StoryMode || level.GetCurrentSong().week < 1)
            return;
        var board = LeaderboardService.Instance.GetGameModeLeaderboard(GameMode.StoryMode);
        if (topPercent <= BestPercent || board.Players.Length > 0)
            board.PostScore(Math.Max(score, PlayerProgressPrefs.GetHighScore(GameMode.StoryMode, "mode-story")));
    }
}
