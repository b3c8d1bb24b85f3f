namespace Quadrille.Game.Modes.Challenge;

/// <summary>The result of a challenge. What it comes to was settled when the play ended.</summary>
public sealed class ChallengeGameResultController : GameResultSceneController
{
    private readonly BreakOffer breakOffer = new();

    /// <summary>The song was lost to the last health, whatever was promised.</summary>
    public static bool IsHealthLost => DataTransaction.Instance is { gameResult: MatchOutcome.LOSE, matchRecorder.isWin: false };

    /// <summary>More health is no help against a promise that wasn't kept.</summary>
    protected override bool OffersBoost => IsHealthLost;

    /// <summary>Takes a break in place of the goal, and goes on along the road.</summary>
    public void PassByBreak()
    {
        if (!TryLeave())
            return;
        var (challenge, achievement) = (BaseChallenge.PlayingChallenge!, BaseChallenge.PlayingChallengeAchievement!);
        breakOffer.Make(
            () =>
            {
                achievement.MarkBypassedIn(challenge.Id);
                AnalyticsEvents.Instance.ChallengeEvents.OnWatchAdsToGetOver(challenge.Id, achievement.Id);
                LoadScene(SCENE_CHALLENGE);
            },
            StayAfterAll);
    }

    /// <summary>A win leads back to the road, where it has opened the next stalls.</summary>
    public void GoOn()
    {
        if (TryLeave())
            LoadScene(SCENE_CHALLENGE);
    }
}
