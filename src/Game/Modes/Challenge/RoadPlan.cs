using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>How the player stands with a goal.</summary>
internal enum GoalState
{
    Open,
    Won,
    Bypassed,
}

/// <summary>A goal with all that its window shows.</summary>
internal sealed record RoadGoal(ChallengeAchievement Achievement, string Title, Sprite? Icon, GoalState State);

/// <summary>Where a node stands on the road. Places and widths are shares of the screen's width.</summary>
internal sealed record RoadPlace(BaseChallenge Challenge, RoadPlace? From, float Middle, float Width)
{
    public bool IsPassed { get; } = Challenge.IsGotOver;

    public bool IsLocked { get; } = Challenge.Locked;

    /// <summary>Free space below the stall, where others of its level are higher.</summary>
    public float Slack { get; set; }

    public RoadGoal[] Goals { get; } = [.. Challenge.ChallengeAchievements.Select(goal => Read(goal, Challenge.Id))];

    private static RoadGoal Read(ChallengeAchievement goal, string challengeId)
    {
        var state = !goal.IsCompletedIn(challengeId) ? GoalState.Open : goal.IsBypassedIn(challengeId) ? GoalState.Bypassed : GoalState.Won;
        return new RoadGoal(goal, goal.Title, goal.songFilter.Icon, state);
    }
}

/// <summary>Lays the road out: level below level, with the branches of a fork side by side.</summary>
internal sealed class RoadPlan
{
    private readonly List<List<RoadPlace>> levels = [];

    public RoadPlan(BaseChallenge start)
    {
        RefuseCircles(start, [], []);
        start.CanPlay = true;
        Place(new RoadPlace(start, null, 0.5f, 1), level: 0);
        foreach (var level in levels)
            level.ForEach(place => place.Slack = RoadPaper.HeightOf(level) - RoadPaper.HeightOf(place));
    }

    /// <summary>From the beginning of the road, and each from left to right.</summary>
    public IReadOnlyList<List<RoadPlace>> Levels => levels;

    private void Place(RoadPlace place, int level)
    {
        if (level == levels.Count)
            levels.Add([]);
        levels[level].Add(place);
        var next = place.Challenge.NextChallenges;
        foreach (var challenge in next)
            challenge.CanPlay = place.IsPassed;
        var left = place.Middle - place.Width / 2;
        var parts = next.Sum(CountEnds);
        foreach (var challenge in next)
        {
            var width = place.Width * CountEnds(challenge) / parts;
            Place(new RoadPlace(challenge, place, left + width / 2, width), level + 1);
            left += width;
        }
    }

    /// <summary>How many branches end behind a node: as many stand side by side there.</summary>
    private static int CountEnds(BaseChallenge challenge) => Math.Max(1, challenge.NextChallenges.Sum(CountEnds));

    /// <summary>A road that comes back to a node has no end, and can't be laid out.</summary>
    /// <param name="way">The nodes that lead here.</param>
    /// <param name="done">Nodes behind which all is well.</param>
    private static void RefuseCircles(BaseChallenge node, HashSet<BaseChallenge> way, HashSet<BaseChallenge> done)
    {
        if (done.Contains(node))
            return;
        if (!way.Add(node))
            throw new InvalidOperationException($"The challenge road leads back to \"{node.Id}\". Take it out of the next challenges of a node behind it.");
        foreach (var next in node.NextChallenges)
            RefuseCircles(next, way, done);
        way.Remove(node);
        done.Add(node);
    }
}
