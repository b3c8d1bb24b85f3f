using System.Collections.Concurrent;
using System.Globalization;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>SHOTS=3 in the environment has everybody shoot all songs three times, and leaves two tables of it in <c>tests/bin/range.md</c>.</summary>
public sealed class RangeTests
{
    private static readonly Shooting[] Everybody =
    [
        .. from skill in Skill.All
           from holds in new[] { false, true }
           select new Shooting($"{skill.Name}, {(holds ? "holds" : "clicks")}", (play, hands, seed) => new Shooter(new Person(skill, seed), hands, play, holds)),
        Blind("shakes", shakes: 3),
        Blind("rests", shakes: 0),
    ];

    private readonly ConcurrentDictionary<(string Song, GameDifficulty Difficulty, Shooting Who, int Number), (HumanResult Result, MatchRecorder Record)> plays = [];

    private readonly string[] songs;

    public RangeTests()
    {
        using var game = new GameDriver();
        songs = [.. LevelController.ins!.allSongs.Select(static song => song.id!)];
    }

    [Fact]
    public void WhoAimsFinishesAndWhoHasNoEyesDoesNot()
    {
        if (Environment.GetEnvironmentVariable("SHOTS") is { } shots)
        {
            Play(from song in songs from difficulty in Enum.GetValues<GameDifficulty>() from who in Everybody from number in Enumerable.Range(0, int.Parse(shots, CultureInfo.InvariantCulture)) select (song, difficulty, who, number));
            using var game = new GameDriver();
            File.WriteAllLines(Path.Combine(AppContext.BaseDirectory, "../../range.md"), [.. SongTable(), "", .. GoalTable()]);
        }
        else
        {
            Play(from who in Everybody where who.Name.StartsWith("novice", StringComparison.Ordinal) select ("quillop", GameDifficulty.easy, who, 0));
            Play(from who in Everybody where who.IsBlind select ("quillop", GameDifficulty.normal, who, 0));
        }
        Faults.None(plays.Where(static play => play.Key.Who.IsBlind ? play.Key.Difficulty != GameDifficulty.easy && play.Value.Result.IsFinished : play.Key.Difficulty == GameDifficulty.easy && !play.Value.Result.IsFinished)
            .Select(static play => $"{play.Key.Who.Name}: {(play.Value.Result.IsFinished ? "finishes" : "loses")} \"{play.Key.Song}\", {play.Key.Difficulty}."));
    }

    private static Shooting Blind(string name, double shakes) => new($"no eyes, {name}", (play, hands, _) => new BlindShooter(hands, play, shakes), IsBlind: true);

    private void Play(IEnumerable<(string Song, GameDifficulty Difficulty, Shooting Who, int Number)> choices) =>
        Parallel.ForEach(choices, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, choice =>
        {
            MatchRecorder? record = null;
            var result = HumanPlay.Run(GameMode.FreePlayShottingGame, choice.Song, choice.Difficulty, choice.Number, (play, hands) =>
            {
                record = play.matchRecorder;
                return [choice.Who.SitDown(play, hands, choice.Number)];
            });
            plays[choice] = (result, record!);
        });

    /// <summary>Accuracy, and how many of the plays came to the song's end unless all did.</summary>
    private IEnumerable<string> SongTable() =>
    [
        $"| song | | {string.Join(" | ", Everybody.Select(static who => who.Name))} |",
        $"|---|---|{string.Concat(Enumerable.Repeat("---|", Everybody.Length))}",
        .. from difficulty in Enum.GetValues<GameDifficulty>()
           from song in songs.Append("all")
           select $"| {song} | {difficulty} | {string.Join(" | ", Everybody.Select(who => Sum(plays.Where(play => play.Key.Who == who && play.Key.Difficulty == difficulty && (song == "all" || play.Key.Song == song)).Select(static play => play.Value.Result).ToList())))} |",
    ];

    private static string Sum(List<HumanResult> results)
    {
        var finished = results.Count(static result => result.IsFinished);
        return $"{results.Average(static result => result.Accuracy):F0}{(finished == results.Count ? "" : $" ({finished}/{results.Count})")}";
    }

    /// <summary>In how many plays each goal of the challenge road was reached.</summary>
    private IEnumerable<string> GoalTable() =>
    [
        $"| goal | {string.Join(" | ", Everybody.Select(static who => who.Name))} |",
        $"|---|{string.Concat(Enumerable.Repeat("---|", Everybody.Length))}",
        .. from goal in Goals(ChallengeRoadMap.Instance.StartChallenge)
           where goal.GameModes.Contains(GameMode.FreePlayShottingGame)
           select $"| {goal.Title} | {string.Join(" | ", Everybody.Select(who => plays.Count(play => play.Key.Who == who && play.Key.Song == goal.SongId && play.Key.Difficulty == goal.difficultMode && IsReached(goal, play.Value.Result, play.Value.Record))))} |",
    ];

    private static IEnumerable<ChallengeAchievement> Goals(BaseChallenge node) => node.ChallengeAchievements.Concat(node.NextChallenges.SelectMany(Goals));

    private static bool IsReached(ChallengeAchievement goal, HumanResult result, MatchRecorder record)
    {
        record.date = new DateTime(2026, 12, 27);
        return result.IsFinished && !goal.IsBroke(record) && goal.Filters.All(rule => rule.Match(new MatchRecordPayload(record)));
    }

    /// <summary>A way to play at the range.</summary>
    private sealed record Shooting(string Name, Func<GameController, Hands, int, IPlayer> SitDown, bool IsBlind = false);
}
