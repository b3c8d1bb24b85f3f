/*
 * Pairs a play's recorder with the challenge it broke and offers both on the activity and on its
 * payload, for rules that are handed the payload only.
 */
namespace Quadrille.Game.Meta.Challenges;

/// <summary>A running play has broken its promise.</summary>
public sealed class ChallengeBrokenActivity(IChallenge challenge, MatchRecorder matchRecorder) : GameActivity
{
    public IChallenge Challenge { get; } = challenge;

    public MatchRecorder MatchRecorder { get; } = matchRecorder;

    /// <summary>
    /// Makes a new context at each read, around the same two objects.
    /// </summary>
    public override IActivityPayload Payload => new BrokenChallengeContext(MatchRecorder, Challenge);
}

/// <summary>What broke, and in which play.</summary>
public sealed class BrokenChallengeContext(MatchRecorder matchRecorder, IChallenge challenge) : IActivityPayload
{
    public MatchRecorder MatchRecorder { get; } = matchRecorder;

    public IChallenge Challenge { get; } = challenge;
}
