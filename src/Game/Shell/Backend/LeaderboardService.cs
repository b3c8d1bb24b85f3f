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

    /// <summary>
    /// Offers a score. One that the server already has, or that would not enter a full board, is not sent, and nobody is called;
    /// but the best one goes out once more when the player has another name by now.
    /// </summary>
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

    /// <summary>Lets everybody know the player's new name.</summary>
    public void SendName()
    {
        foreach (var mode in Enum.GetValues<GameMode>())
            GetGameModeLeaderboard(mode).PostScore(0);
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

    /// <summary>On its way to the server, or there.</summary>
    private string? sentName;

    public GameMode GameMode => mode;

    public LeaderboardPlayer[] Players => [.. players.OrderByDescending(static player => player.score)];

    /// <summary>What a score must exceed to enter.</summary>
    public int MinimumScore => players.Length < FullBoard ? 0 : players.Min(static player => player.score);

    /// <summary>The best score of this device that the server has.</summary>
    private string PostedScoreKey => "Leaderboard" + mode;

    /// <summary>The name that the server has for it. Earlier versions didn't keep it.</summary>
    private string PostedNameKey => "LeaderboardName" + mode;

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
        var posted = store.GetInt(PostedScoreKey);
        var request = new PostGameModeScoreRequest(mode, Math.Max(score, posted));
        var name = request.player.name;
        var isBetter = score > posted && score > MinimumScore;
        var isRenamed = posted > 0 && posted >= MinimumScore && name != (sentName ?? store.GetString(PostedNameKey));
        if (!isBetter && !isRenamed)
            return;
        sentName = name;
        ApplicationClient.Instance.LeaderboardClient.PostGameModeScore(request, answer =>
        {
            Take(answer);
            // Answers may overtake each other.
            store.SetInt(PostedScoreKey, Math.Max(request.score, store.GetInt(PostedScoreKey)));
            store.SetString(PostedNameKey, name);
            onSuccess?.Invoke(Players);
        }, () =>
        {
            sentName = null;
            onFailed?.Invoke();
        });
    }

    private void Take(GetGameModeLeaderboardResponse answer) => players = answer.topPlayers!;
}
