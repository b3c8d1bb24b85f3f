using System.Collections.Concurrent;
using System.Globalization;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Has visitors of all kinds play the songs of one mode, and tells how far they get.</summary>
internal sealed class Trial(GameMode mode, Visitor[] visitors)
{
    public ConcurrentBag<Turn> Turns { get; } = [];

    /// <summary>Everybody plays every song so many times.</summary>
    public void PlayAll(string times)
    {
        string[] songs;
        using (new GameDriver())
            songs = [.. LevelController.ins!.allSongs.Select(static song => song.id!)];
        Play(
            from song in songs
            from difficulty in Enum.GetValues<GameDifficulty>()
            from who in visitors
            from number in Enumerable.Range(0, int.Parse(times, CultureInfo.InvariantCulture))
            select (song, difficulty, who, number));
    }

    /// <summary>The number decides what is left to chance.</summary>
    public void Play(IEnumerable<(string Song, GameDifficulty Difficulty, Visitor Who, int Number)> turns) =>
        Parallel.ForEach(turns, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, turn =>
        {
            MatchRecorder? record = null;
            var result = HumanPlay.Run(mode, turn.Song, turn.Difficulty, turn.Number, (play, hands) =>
            {
                record = play.matchRecorder;
                return turn.Who.SitDown(play, hands, turn.Number);
            });
            Turns.Add(new(turn.Song, turn.Difficulty, turn.Who, result, record!));
        });

    /// <summary>Who looks finishes easy songs, and who doesn't finishes no others.</summary>
    public void Judge() => Faults.None(Turns
        .Where(static turn => turn.Who.IsBlind ? turn.Difficulty != GameDifficulty.easy && turn.Result.IsFinished : turn.Difficulty == GameDifficulty.easy && !turn.Result.IsFinished)
        .Select(static turn => $"{turn.Who.Name}: {(turn.Result.IsFinished ? "finishes" : "loses")} \"{turn.Song}\", {turn.Difficulty}, with {turn.Result.Accuracy:F0} %."));

    /// <summary>Accuracy, and how many of the plays came to the song's end unless all did.</summary>
    public IEnumerable<string> Table() =>
    [
        $"| song | | {string.Join(" | ", visitors.Select(static who => who.Name))} |",
        $"|---|---|{string.Concat(Enumerable.Repeat("---|", visitors.Length))}",
        .. from difficulty in Enum.GetValues<GameDifficulty>()
           from song in Turns.Select(static turn => turn.Song).Distinct().Order().Append("all")
           select $"| {song} | {difficulty} | {string.Join(" | ", visitors.Select(who => Sum([.. Turns.Where(turn => turn.Who == who && turn.Difficulty == difficulty && (song == "all" || turn.Song == song)).Select(static turn => turn.Result)])))} |",
    ];

    private static string Sum(HumanResult[] results)
    {
        var finished = results.Count(static result => result.IsFinished);
        return $"{results.Average(static result => result.Accuracy):F0}{(finished == results.Length ? "" : $" ({finished}/{results.Length})")}";
    }
}

/// <summary>Somebody who tries a mode in a way of their own.</summary>
/// <param name="SitDown">With the number of the play.</param>
/// <param name="IsBlind">Looks at no note.</param>
internal sealed record Visitor(string Name, Func<GameController, Hands, int, IPlayer[]> SitDown, bool IsBlind = false);

/// <summary>What has come of one play.</summary>
internal sealed record Turn(string Song, GameDifficulty Difficulty, Visitor Who, HumanResult Result, MatchRecorder Record);
