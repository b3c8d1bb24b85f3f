/*
 * Turns what players do into event names and sends them to the analytics service of the current
 * world. Callers reach the trackers through Instance; each tracker puts a fixed prefix before the
 * ids it is given and passes the text to Sink. The trackers keep no state of their own. The
 * receiver sees only these texts, so a changed prefix arrives there as a different event.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Data.Analytics;

/// <summary>Tells by fixed names what players do: one call, one event.</summary>
public sealed class AnalyticsEvents
{
    public static AnalyticsEvents Instance => World.Current.State<AnalyticsEvents>();

    public GameEventTracker GameEvents { get; } = new();

    public BannerClickTracker BannerAdsEvents { get; } = new();

    public ChallengeEventTracker ChallengeEvents { get; } = new();

    public FreePlayEventTracker FreePlayEvents { get; } = new();

    public NavigationEventTracker NavigationMenu { get; } = new();

    /// <summary>
    /// Looked up anew for each event, so a tracker that someone holds on to still sends to the
    /// world that is current at that moment.
    /// </summary>
    internal static IAnalyticsSink Sink => World.Current.Services.Analytics;
}

/// <summary>Songs and achievements.</summary>
public sealed class GameEventTracker
{
    /// <summary>
    /// The id ends the name: "first" gives ICustomGameEvent:OnCollectedAchievement:first.
    /// </summary>
    public void OnCollectedAchievement(string achievementId) =>
        AnalyticsEvents.Sink.SendDesign("ICustomGameEvent:OnCollectedAchievement:" + achievementId);

    /// <param name="progression">The mode's name for its songs, and the number of the song.</param>
    public void OnStartedSong(string progression) => AnalyticsEvents.Sink.SendProgression(ProgressionStatus.Start, progression);

    /// <summary>
    /// The score travels as a value beside the name, so plays with different scores still count
    /// under one progression.
    /// </summary>
    public void OnCompletedSong(string progression, int score) => AnalyticsEvents.Sink.SendProgression(ProgressionStatus.Complete, progression, score);

    public void OnFailedSong(string progression, int score) => AnalyticsEvents.Sink.SendProgression(ProgressionStatus.Fail, progression, score);
}

public sealed class BannerClickTracker
{
    /// <summary>
    /// A hyphen joins the id to the word Click, so both form one part between colons.
    /// </summary>
    public void OnClickBanner(string adsId) => AnalyticsEvents.Sink.SendDesign("BannerAds:Click-" + adsId);
}

/// <summary>The challenge road.</summary>
public sealed class ChallengeEventTracker
{
    public void OnStartedChallenge(string challengeId, string achievementId) => Send("OnStartedChallenge", challengeId, achievementId);

    public void OnChallengeCollected(string challengeId, string achievementId) => Send("OnChallengeCollected", challengeId, achievementId);

    public void OnWatchAdsToGetOver(string challengeId, string achievementId) => Send("OnWatchAdsToGetOver", challengeId, achievementId);

    public void OnWatchAdsToPlay(string challengeId, string achievementId) => Send("OnWatchAdsToPlay", challengeId, achievementId);

    public void OnChallengeFailed(string challengeId, string achievementId) => Send("OnChallengeFailed", challengeId, achievementId);

    /// <summary>
    /// Leaving during a play and leaving at its end share the name OnBrokeChallenge; only the
    /// ending after the achievement's id tells them apart. Ids c1 and a1 give
    /// IChallengeEvent:OnBrokeChallenge:c1:a1:playing here.
    /// </summary>
    public void OnBrokeChallengePlaying(string challengeId, string achievementId) => Send("OnBrokeChallenge", challengeId, achievementId + ":playing");

    public void OnBrokeChallengeEndGame(string challengeId, string achievementId) => Send("OnBrokeChallenge", challengeId, achievementId + ":endGame");

    /// <summary>
    /// Ids go in as they are, so a colon inside one would add a part to the name.
    /// </summary>
    private static void Send(string what, string challengeId, string achievementId) =>
        AnalyticsEvents.Sink.SendDesign($"IChallengeEvent:{what}:{challengeId}:{achievementId}");
}

/// <summary>
/// Tells which settings players choose for free play. The names have double colons, unlike those of
/// the other trackers: "on" gives FreePlay::BotPlay::on.
/// </summary>
public sealed class FreePlayEventTracker
{
    public void OnBotPlay(string value) => AnalyticsEvents.Sink.SendDesign("FreePlay::BotPlay::" + value);

    public void OnCustomTime(string value) => AnalyticsEvents.Sink.SendDesign("FreePlay::CustomTime::" + value);
}

/// <summary>
/// Counts clicks by menu, with the menu's name as the last part of the event.
/// </summary>
public sealed class NavigationEventTracker
{
    public void OnClick(string menuName) => AnalyticsEvents.Sink.SendDesign("INavigationMenu:click:" + menuName);
}
