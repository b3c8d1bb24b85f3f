/*
 * Turns the two leaderboard questions into calls of the cloud function: reading a board sends its
 * request as queries, posting a score sends it as a JSON body. Both answers carry the board, so
 * LeaderboardScorePoster takes in either one the same way. The base class parses the answer,
 * checks IsWhole and picks the callback.
 */
using System.Text.Json.Serialization;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Backend;

/// <summary>Fetches the best players of a mode and posts scores.</summary>
public interface ILeaderboardClient : ICloudFunctionClient
{
    void GetGameModeLeaderboard(GetGameModeLeaderboardRequest request, Action<GetGameModeLeaderboardResponse> onSuccess, Action? onFailed);

    void PostGameModeScore(PostGameModeScoreRequest request, Action<PostGameModeScoreResponse> onSuccess, Action? onFailed);
}

public sealed class GetGameModeLeaderboardRequest(GameMode mode) : ExtendedRequest
{
    public string gameModeName = mode.ToString();
    public int gameMode = (int)mode;

    /// <summary>
    /// Adds the mode's name to the device, package and system from the base; the number in gameMode
    /// isn't among the queries.
    /// </summary>
    public override List<KeyValuePair<string, string>> ToQueries() => [.. base.ToQueries(), new("gameModeName", gameModeName)];
}

public sealed class PostGameModeScoreRequest(GameMode mode, int score) : IWireRecord
{
    public string gameModeName = mode.ToString();
    public int gameMode = (int)mode;
    /// <summary>
    /// Taken when the request is created, so a later change of name doesn't reach it.
    /// LeaderboardScorePoster reads the name from here to remember which one was sent.
    /// </summary>
    public GamePlayer player = GamePlayer.CurrentPlayer;
    public int score = score;
}

/// <summary>The best players of a mode, as both requests answer.</summary>
public class GetGameModeLeaderboardResponse : IWireRecord
{
    public int gameMode;

    /// <summary>
    /// Rows that can't be read are dropped one by one; a value that is no list at all makes the
    /// converter throw.
    /// </summary>
    [JsonConverter(typeof(ReadableRows<LeaderboardPlayer>))]
    public LeaderboardPlayer[]? topPlayers;

    /// <summary>
    /// SendRequest reports an answer without a list as failed, so onSuccess can rely on topPlayers
    /// not being null. An empty list is whole.
    /// </summary>
    [JsonIgnore]
    public bool IsWhole => topPlayers != null;
}

public sealed class PostGameModeScoreResponse : GetGameModeLeaderboardResponse;

/// <inheritdoc cref="ILeaderboardClient"/>
public sealed class LeaderboardClient(Component owner) : CloudFunctionClient(owner, "/leaderboard"), ILeaderboardClient
{
    protected override string AccessToken => ServiceSettings.Current.cloudToken;

    public void GetGameModeLeaderboard(GetGameModeLeaderboardRequest request, Action<GetGameModeLeaderboardResponse> onSuccess, Action? onFailed) =>
        SendRequest(() => Runner.Get(BaseUrl + "/", Headers, request.ToQueries()), onSuccess, onFailed);

    public void PostGameModeScore(PostGameModeScoreRequest request, Action<PostGameModeScoreResponse> onSuccess, Action? onFailed) =>
        SendRequest(() => Runner.Post(BaseUrl + "/player", request, Headers), onSuccess, onFailed);
}
