/*
 * Runs one command of the songsmith tool and returns its exit code, 0 for success and 1 for
 * faults, reported errors or an unknown command. The first argument chooses the command, and the
 * others mostly name songs. Making runs in parallel over files; check and proof both go through
 * Report, each with its own way to examine a named score.
 */
using System.Globalization;
using Quadrille.Songsmith;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Effects;
using Quadrille.Songsmith.Looks;
using Quadrille.Songsmith.Scores;

// FormatException and IOException, bare or as the first one inside an AggregateException, end in a
// short message; other kinds are not caught. When several songs fail at once, one message is
// shown.
try
{
    return args switch
    {
        ["make", .. string[] names] => MakeSongs(names, true),
        ["music"] => MakeMusic(),
        ["sounds"] => MakeSounds(),
        ["charts", .. string[] names] => MakeSongs(names, false),
        ["check", .. string[] names] => CheckSongs(names),
        ["proof", .. string[] names] => ProofRead(names),
        ["look", string picture, .. string[] names] => Look(picture, names),
        _ => Explain(),
    };
}
catch (Exception fault) when (CauseOf(fault) is FormatException or IOException)
{
    Console.Error.WriteLine(CauseOf(fault).Message);
    return 1;
}

// Songs are worked on side by side, which wraps what goes wrong.
static Exception CauseOf(Exception fault) => fault is AggregateException { InnerException: { } first } ? first : fault;

static int MakeSongs(string[] names, bool withSound)
{
    // Three songs at most are made at once. After a failure no further ones are begun, but those
    // already made stay.
    Parallel.ForEach(Content.FindScores(names), new ParallelOptions { MaxDegreeOfParallelism = 3 }, path =>
    {
        SongMaker.Make(path, withSound);
        Console.WriteLine($"made {Path.GetFileNameWithoutExtension(path)}");
    });
    return 0;
}

static int MakeMusic()
{
    Parallel.ForEach(Directory.GetFiles(Content.PathOf("music"), "*.score"), MusicMaker.Make);
    return 0;
}

static int MakeSounds()
{
    Parallel.ForEach(Directory.GetFiles(Content.PathOf("sounds"), "*.recipes"), EffectMaker.Make);
    return 0;
}

static int CheckSongs(string[] names) => Report(names, path => SongCheck.Check(Path.GetDirectoryName(path)!));

static int ProofRead(string[] names)
{
    // Rubs are printed and do not touch the exit code, while clashes join the faults of the report
    // below.
    foreach (SongScore score in Content.FindScores(names).Select(ScoreReader.Read))
        foreach (var rub in HarmonyProof.FindRubs(score))
            Console.WriteLine($"{score.Id}: {rub}");
    return Report(names, path =>
    {
        SongReport report = SongCheck.CheckScore(path);
        report.Faults.AddRange(HarmonyProof.FindClashes(ScoreReader.Read(path)));
        return report;
    });
}

// Of songs that are not named the scores are read, since each song has to go beyond the one before it.
static int Report(string[] names, Func<string, SongReport> check)
{
    HashSet<string> named = [.. Content.FindScores(names)];
    List<SongReport> reports = [.. Content.FindScores([]).AsParallel().WithDegreeOfParallelism(3)
        .Select(path => named.Contains(path) ? check(path) : SongCheck.CheckScore(path)).OrderBy(report => report.Order)];
    // Without names every song counts as named. FindFaults gets all reports in song order, but the
    // table shows the named ones alone.
    bool IsNamed(SongReport report) => names.Length == 0 || names.Contains(report.Id);
    List<string> faults = [.. SongTable.FindFaults(reports, IsNamed)];
    foreach (var line in SongTable.Write(reports.FindAll(IsNamed)).Concat(faults))
        Console.WriteLine(line);
    return faults.Count == 0 ? 0 : 1;
}

// "song@12+4" shows 4 seconds from second 12 on.
static int Look(string picture, string[] names)
{
    // "song@12+4" splits into song, 12 and 4. Anything but three parts, or more than one name,
    // shows seconds 0 to 100, at 18 of the 1800 columns each.
    var place = names.Length == 1 ? names[0].Split('@', '+') : [];
    double[] times = place.Length == 3 ? [double.Parse(place[1], CultureInfo.InvariantCulture), double.Parse(place[2], CultureInfo.InvariantCulture)] : [0, 100];
    SongPicture.Draw([.. Content.FindScores(place.Length == 3 ? place[..1] : names)], picture, times[0], times[1], 1800);
    return 0;
}

static int Explain()
{
    Console.WriteLine("""
        songsmith make [song ...]     tracks, charts and records out of the scores
        songsmith music               menu tunes out of content/music
        songsmith sounds              sound effects out of content/sounds
        songsmith check [song ...]    one table of all figures, and what is wrong
        songsmith proof [song ...]    notes that rub or clash, and the figures of the scores alone
        songsmith look <file.png> [song ...]    notes and spectrograms below each other; "song@12+4" shows 4 s from second 12
        songsmith charts [song ...]   charts and records only
        """);
    return 1;
}
