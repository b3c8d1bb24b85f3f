/*
 * Checks that the simulated people fare as their skills suggest in nine modes. The constructor
 * collects the song ids; the test then crosses play numbers, modes and skills, runs the plays in
 * parallel and stores each result under its key. The table and both checks read that dictionary,
 * so they have to come after the parallel loop.
 */
using System.Collections.Concurrent;
using System.Globalization;

namespace Quadrille.Tests.Game.People;

/// <summary>PLAYS=10 in the environment has everybody sing ten songs in each mode, and leaves a table of it in <c>tests/bin/people.md</c>.</summary>
public sealed class PeopleTests
{
    private static readonly GameMode[] Modes =
    [
        GameMode.FreePlay, GameMode.FreePlayNoteUp, GameMode.FreePlayLandscape, GameMode.BounderFreePlay, GameMode.FreePlayShottingGame,
        GameMode.TwoDuelist, GameMode.Food, GameMode.CharacterTest, GameMode.CharacterTestV2,
    ];

    /// <summary>
    /// Filled from several threads at once, hence concurrent; each play writes its own key.
    /// </summary>
    private readonly ConcurrentDictionary<(GameMode Mode, Skill Skill, int Number), HumanResult> results = [];
    private readonly string[] songs;

    public PeopleTests()
    {
        using var game = new GameDriver();
        songs = [.. LevelController.ins!.allSongs.Select(static song => song.id!).Where(static song => song != "tutorial")];
    }

    [Fact]
    public void ANoviceFinishesEasySongsAndWhoIsBetterGetsFurther()
    {
        // Without PLAYS there is one play per mode, by a novice, with number 0.
        var count = int.Parse(Environment.GetEnvironmentVariable("PLAYS") ?? "1", CultureInfo.InvariantCulture);
        var skills = count == 1 ? [Skill.Novice] : Skill.All;
        var plays = from number in Enumerable.Range(0, count) from mode in Modes from skill in skills select (mode, skill, number);
        // The number picks the song, the difficulty and the seed, so a failing play can be run
        // again from its key alone. Past the last song it starts over with the first.
        Parallel.ForEach(plays, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, play =>
            results[play] = HumanPlay.Run(play.mode, songs[play.number % songs.Length], DifficultyOf(play.number), play.skill, play.number));

        // The table averages over all skills, and an average of no plays throws; a single round
        // has only novices.
        if (count > 1)
            File.WriteAllLines(Path.Combine(AppContext.BaseDirectory, "../../people.md"), Table());
        Faults.None(results.Where(static play => play.Key.Skill == Skill.Novice && DifficultyOf(play.Key.Number) == GameDifficulty.easy && !play.Value.IsFinished)
            .Select(play => $"{play.Key.Mode}: a novice reaches {play.Value.Reached:P0} of \"{songs[play.Key.Number % songs.Length]}\", with {play.Value.Accuracy:F0} %."));
        // Compares neighbours, novice with regular and regular with expert; a tie is a fault too.
        // With novices alone there are no pairs, and nothing is compared.
        Faults.None(Modes.SelectMany(mode => skills.Zip(skills.Skip(1)).Where(pair => Progress(mode, pair.First) >= Progress(mode, pair.Second))
            .Select(pair => $"{mode}: a {pair.Second.Name} gets no further than a {pair.First.Name}.")));
    }

    private static GameDifficulty DifficultyOf(int number) => (GameDifficulty)(number % 3);

    private List<HumanResult> Plays(GameMode mode, Skill skill) =>
        [.. results.Where(play => play.Key.Mode == mode && play.Key.Skill == skill).Select(static play => play.Value)];

    /// <summary>
    /// Half a song at 80 % gives 40, a whole one at 70 % gives 70, so neither getting far nor
    /// hitting well is enough by itself.
    /// </summary>
    private double Progress(GameMode mode, Skill skill) => Plays(mode, skill).Average(static play => play.Reached * play.Accuracy);

    private IEnumerable<string> Table() =>
    [
        "| mode | player | reached | accuracy | finished |",
        "|---|---|---|---|---|",
        .. from mode in Modes
           from skill in Skill.All
           let plays = Plays(mode, skill)
           select $"| {mode} | {skill.Name} | {plays.Average(static play => play.Reached):P0} | {plays.Average(static play => play.Accuracy):F0} % "
               + $"| {plays.Count(static play => play.IsFinished)} of {plays.Count} |",
    ];
}
