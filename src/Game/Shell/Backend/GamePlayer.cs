using System.Text.Json.Serialization;

namespace Quadrille.Game.Shell.Backend;

/// <summary>A player as the leaderboard knows one. Answers fill in their own rows, so a new record is empty.</summary>
public class GamePlayer
{
    public string name = "";
    public string playerId = "";
    public string gamePackageId = "";

    /// <summary>The player of this device, under the present name.</summary>
    [JsonIgnore]
    public static GamePlayer CurrentPlayer => new()
    {
        name = RepositoryHub.Instance.PlayerInfoRepository.GetPlayerName(),
        playerId = Device.Id,
        gamePackageId = Device.PackageId,
    };

    [JsonIgnore]
    public bool IsMainPlayer => playerId == Device.Id;

    /// <summary>A new name shows at once, wherever the server still has the old one.</summary>
    [JsonIgnore]
    public string Name => IsMainPlayer ? RepositoryHub.Instance.PlayerInfoRepository.GetPlayerName() : name ?? "";
}

/// <summary>A row of a leaderboard.</summary>
public sealed class LeaderboardPlayer : GamePlayer
{
    public int score;
}
