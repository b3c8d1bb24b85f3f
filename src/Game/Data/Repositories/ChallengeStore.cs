namespace Quadrille.Game.Data.Repositories;

/// <summary>Which achievements of the challenge road map the player has got over, and how.</summary>
public interface IChallengeStore : IKeyValueRepository
{
    void SetGetOver(string challengeId, string achievementId);

    bool IsGetOver(string challengeId, string achievementId);

    /// <summary>Notes that an ad was watched in place of winning.</summary>
    void SetGetOverByAds(string challengeId, string achievementId);

    bool IsGetOverByAds(string challengeId, string achievementId);

    void ClearGetOverByAds(string challengeId, string achievementId);

    /// <summary>Lets every challenge count as got over; the single marks stay as they are.</summary>
    void SetUnlockAll();

    bool IsUnlockAll();
}

/// <inheritdoc cref="IChallengeStore"/>
public sealed class ChallengeStore : PrefsRepository, IChallengeStore
{
    private const string UnlockAllKey = "UnlockAllChallengeKey";

    public void SetGetOver(string challengeId, string achievementId) => SetValue(GetOverKey(challengeId, achievementId), 1);

    public bool IsGetOver(string challengeId, string achievementId) => IsMarked(GetOverKey(challengeId, achievementId));

    public void SetGetOverByAds(string challengeId, string achievementId) => SetValue(GetOverByAdsKey(challengeId, achievementId), 1);

    public bool IsGetOverByAds(string challengeId, string achievementId) => IsMarked(GetOverByAdsKey(challengeId, achievementId));

    public void ClearGetOverByAds(string challengeId, string achievementId) => SetValue(GetOverByAdsKey(challengeId, achievementId), 0);

    public void SetUnlockAll() => SetValue(UnlockAllKey, 1);

    public bool IsUnlockAll() => IsMarked(UnlockAllKey);

    private static string GetOverKey(string challengeId, string achievementId) => $"ChallengeStorage_GetOver_{challengeId}_{achievementId}";

    private static string GetOverByAdsKey(string challengeId, string achievementId) =>
        $"ChallengeStorage_GetOverByAds_{challengeId}_{achievementId}";

    private bool IsMarked(string key) => GetValue(key, 0) == 1;
}
