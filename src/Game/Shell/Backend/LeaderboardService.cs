using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>The online leaderboard of one mode.</summary>
public interface IGameModeLeaderboard
{
    GameMode GameMode { get; }

    /// <summary>The best first; equals in the order of the server.</summary>
    LeaderboardPlayer[] Players { get; }

    /// <summary>Gives the players that the board has, or asks for them when it has none.</summary>
    void LoadLeaderboard(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed);

    /// <summary>Offers a score. One that the server already has, or that would not enter a full board, is not sent, and nobody is called.</summary>
    void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess = null, Action? onFailed = null);
}

/// <summary>Keeps the boards of this run of the game, one for each mode.</summary>
public sealed class LeaderboardService
{
    private readonly Dictionary<GameMode, IGameModeLeaderboard> leaderboards = [];

    public static LeaderboardService Instance => World.Current.State<LeaderboardService>();

    public IGameModeLeaderboard GetGameModeLeaderboard(GameMode mode)
    {
        if (!leaderboards.TryGetValue(mode, out var board))
            leaderboards[mode] = board = mode.Record.HasBoard ? new LeaderboardScorePoster(mode) : new EmptyGameModeLeaderboard();
        return board;
    }

    /// <summary>A mode without a board has no players.</summary>
    private sealed class EmptyGameModeLeaderboard : IGameModeLeaderboard
    {
        public GameMode GameMode => GameMode.FreePlay;

        public LeaderboardPlayer[] Players => [];

        public void LoadLeaderboard(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed) => onSuccess([]);

        public void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess, Action? onFailed) { }
    }
}

/// <inheritdoc cref="IGameModeLeaderboard"/>
public sealed class LeaderboardScorePoster(GameMode mode) : IGameModeLeaderboard
{
    /// <summary>A board of so many players is full.</summary>
    private const int FullBoard = 100;

    private LeaderboardPlayer[] players = [];

    public GameMode GameMode => mode;

    public LeaderboardPlayer[] Players => [.. players.OrderByDescending(static player => player.score)];

    /// <summary>What a score must exceed to enter.</summary>
    public int MinimumScore => players.Length < FullBoard ? 0 : players.Min(static player => player.score);

    /// <summary>The best score of this device that the server has.</summary>
    private string PostedScoreKey => "Leaderboard" + mode;

    public void LoadLeaderboard(Action<LeaderboardPlayer[]> onSuccess, Action? onFailed)
    {
        if (players.Length > 0)
        {
            onSuccess(Players);
            return;
        }
        ApplicationClient.Instance.LeaderboardClient.GetGameModeLeaderboard(new GetGameModeLeaderboardRequest(mode), answer =>
        {
            Take(answer);
            onSuccess(Players);
        }, onFailed);
    }

    public void PostScore(int score, Action<LeaderboardPlayer[]>? onSuccess = null, Action? onFailed = null)
    {
        var store = World.Current.Store;
        if (score <= store.GetInt(PostedScoreKey) || score <= MinimumScore)
            return;
        ApplicationClient.Instance.LeaderboardClient.PostGameModeScore(new PostGameModeScoreRequest(mode, score), answer =>
        {
            Take(answer);
            // Answers may overtake each other.
            store.SetInt(PostedScoreKey, Math.Max(score, store.GetInt(PostedScoreKey)));
            onSuccess?.Invoke(Players);
        }, onFailed);
    }

    private void Take(GetGameModeLeaderboardResponse answer) => players = answer.topPlayers!;
}
