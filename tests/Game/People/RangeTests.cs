/*
 * Tries the shooting mode with people who aim and with shooters who look at nothing, and expects
 * only the first to get through. A Trial plays the turns and keeps them; Judge then looks for
 * faults among them. SHOTS chooses between all songs with two tables and a short run of one song.
 * The goal table reads the same turns, so it is built after the plays.
 */
namespace Quadrille.Tests.Game.People;

/// <summary>SHOTS=3 in the environment has everybody shoot all songs three times, and leaves two tables of it in <c>tests/bin/range.md</c>.</summary>
public sealed class RangeTests
{
    /// <summary>From the middle of the picture to an outer lane, as a share of its width.</summary>
    private const double OuterLane = 0.375;

    /// <summary>
    /// Three skills, each holding and clicking, make six people who aim. GoalTable finds a
    /// visitor's turns by comparing with these entries, so turns must be played with them and not
    /// with new ones.
    /// </summary>
    private static readonly Visitor[] Everybody =
    [
        .. from skill in Skill.All
           from holds in new[] { false, true }
           select new Visitor($"{skill.Name}, {(holds ? "holds" : "clicks")}", (play, hands, number) => [new Shooter(new Person(skill, number), hands, play, holds)]),
        Blind("rests", swings: 0, reach: 0),
        Blind("shakes", swings: 3, reach: 0.49),
        Blind("swings", swings: 2, OuterLane),
        Blind("clicks", swings: 1, OuterLane, clicks: 8),
    ];

    private readonly Trial trial = new(GameMode.FreePlayShottingGame, Everybody);

    [Fact]
    public void WhoAimsFinishesAndWhoHasNoEyesDoesNot()
    {
        if (Environment.GetEnvironmentVariable("SHOTS") is { } shots)
        {
            trial.PlayAll(shots);
            using var game = new GameDriver();
            File.WriteAllLines(Path.Combine(AppContext.BaseDirectory, "../../range.md"), [.. trial.Table(), "", .. GoalTable()]);
        }
        else
        {
            // The difficulties follow what Judge looks at: people who aim are faulted only for
            // losing an easy song, blind ones only for finishing one that isn't easy.
            trial.Play(
                from who in Everybody
                where who.IsBlind || who.Name.StartsWith("novice", StringComparison.Ordinal)
                select ("quillop", who.IsBlind ? GameDifficulty.normal : GameDifficulty.easy, who, 0));
        }
        trial.Judge();
    }

    /// <summary>
    /// The play number isn't handed to the shooter, so from play to play only the game's own seed
    /// differs.
    /// </summary>
    private static Visitor Blind(string name, double swings, double reach, double clicks = 0) =>
        new($"no eyes, {name}", (play, hands, _) => [new BlindShooter(hands, play, swings, reach, clicks)], IsBlind: true);

    /// <summary>In how many plays each goal of the challenge road was reached.</summary>
    private IEnumerable<string> GoalTable() =>
    [
        $"| goal | {string.Join(" | ", Everybody.Select(static who => who.Name))} |",
        $"|---|{string.Concat(Enumerable.Repeat("---|", Everybody.Length))}",
        .. from goal in Goals(ChallengeRoadMap.Instance.StartChallenge)
           where goal.GameModes.Contains(GameMode.FreePlayShottingGame)
           select $"| {goal.Title} | {string.Join(" | ", Everybody.Select(who => trial.Turns.Count(turn => turn.Who == who && turn.Song == goal.SongId && turn.Difficulty == goal.difficultMode && IsReached(goal, turn))))} |",
    ];

    /// <summary>
    /// Depth first: a node's own goals, then those of whatever follows it. It ends at nodes with
    /// nothing after them, and a node that two ways lead to would list its goals twice.
    /// </summary>
    private static IEnumerable<ChallengeAchievement> Goals(BaseChallenge node) => node.ChallengeAchievements.Concat(node.NextChallenges.SelectMany(Goals));

    private static bool IsReached(ChallengeAchievement goal, Turn turn)
    {
        // One fixed day for each record, set before the rules see it, keeps the outcome
        // independent of the day on which the test runs.
        turn.Record.date = new DateTime(2026, 12, 27);
        return turn.Result.IsFinished && !goal.IsBroke(turn.Record) && goal.Filters.All(rule => rule.Match(new MatchRecordPayload(turn.Record)));
    }
}
