using Quadrille.Engine;

namespace Quadrille.Game.Meta.Challenges;

/// <summary>A challenge as activities carry it.</summary>
public interface IChallenge
{
    bool IsBroke(MatchRecorder matchRecorder);

    bool Match(IGameActivity activity);
}

/// <summary>A node of the challenge road. One of its goals is enough to open those that follow.</summary>
public abstract class BaseChallenge : IChallenge
{
    public string id = "";
    public ChallengeAchievement[] challengeAchievements = [];
    public BaseChallenge?[] nextChallenges = [];

    /// <summary>The node whose goal is being played, or was played last.</summary>
    public static BaseChallenge? PlayingChallenge => Played.Challenge;

    public static ChallengeAchievement? PlayingChallengeAchievement => Played.Achievement;

    /// <summary>Where the road was when a goal was last chosen on it.</summary>
    public static float VerticalMapScrollValue
    {
        get => Played.Scroll;
        set => Played.Scroll = value;
    }

    public string Id => id;

    public IReadOnlyList<ChallengeAchievement> ChallengeAchievements => challengeAchievements;

    public BaseChallenge[] NextChallenges => [.. nextChallenges.OfType<BaseChallenge>()];

    public bool HasNextChallenge => Array.Exists(nextChallenges, static next => next != null);

    /// <summary>Set by the road: the first node can be played, and whatever follows one that was passed.</summary>
    public bool CanPlay { get; set; }

    public bool IsGotOver => Array.Exists(challengeAchievements, goal => goal.IsCompletedIn(id)) || RepositoryHub.Instance.ChallengeRepository.IsUnlockAll();

    public bool Locked => !CanPlay && !IsGotOver;

    private static PlayedChallenge Played => World.Current.State<PlayedChallenge>();

    /// <summary>A challenge whose scene is opened by itself is the first of the road.</summary>
    public static void EnsurePlaying()
    {
        var start = ChallengeRoadMap.Instance.StartChallenge;
        if (PlayingChallenge == null)
            start.SetPlaying(start.ChallengeAchievements[0]);
    }

    /// <summary>Judges a finished song by the goal that is being played, and keeps that it was reached.</summary>
    public virtual bool Match(IGameActivity activity)
    {
        if (!PlayingChallengeAchievement!.Match(activity))
            return false;
        PlayingChallengeAchievement.MarkCompletedIn(id);
        AnalyticsEvents.Instance.ChallengeEvents.OnChallengeCollected(id, PlayingChallengeAchievement.Id);
        return true;
    }

    public virtual bool IsBroke(MatchRecorder matchRecorder) => PlayingChallengeAchievement!.IsBroke(matchRecorder);

    public virtual void SetPlaying(ChallengeAchievement achievement) => (Played.Challenge, Played.Achievement) = (this, achievement);

    private sealed class PlayedChallenge
    {
        public BaseChallenge? Challenge;
        public ChallengeAchievement? Achievement;
        public float Scroll;
    }
}

/// <summary>An ordinary node.</summary>
public sealed class GeneralChallenge : BaseChallenge;

/// <summary>A gate that no song opens, only a break.</summary>
public sealed class EmptyChallenge : BaseChallenge
{
    public override bool Match(IGameActivity activity) => false;
}
