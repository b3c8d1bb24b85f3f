using Quadrille.Songsmith;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Effects;
using Quadrille.Songsmith.Looks;
using Quadrille.Songsmith.Scores;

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
catch (Exception fault) when (fault is FormatException or IOException)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

static int MakeSongs(string[] names, bool withSound)
{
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

static int CheckSongs(string[] names)
{
    IEnumerable<string> scores = Content.FindScores(names);
    return Report(scores.AsParallel().WithDegreeOfParallelism(3).Select(path => SongCheck.Check(Path.GetDirectoryName(path)!)));
}

static int ProofRead(string[] names)
{
    foreach (SongScore score in Content.FindScores(names).Select(ScoreReader.Read))
        foreach (var rub in HarmonyProof.Read(score))
            Console.WriteLine($"{score.Id}: {rub}");
    return Report(Content.FindScores(names).Select(SongCheck.CheckScore));
}

static int Report(IEnumerable<SongReport> reports)
{
    List<SongReport> inOrder = [.. reports.OrderBy(report => report.Order)];
    List<string> faults = [.. SongTable.FindFaults(inOrder)];
    foreach (var line in SongTable.Write(inOrder).Concat(faults))
        Console.WriteLine(line);
    return faults.Count == 0 ? 0 : 1;
}

// "song@12+4" shows 4 seconds from second 12 on.
static int Look(string picture, string[] names)
{
    var place = names.Length == 1 ? names[0].Split('@', '+') : [];
    double[] times = place.Length == 3 ? [double.Parse(place[1]), double.Parse(place[2])] : [0, 100];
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
        songsmith proof [song ...]    notes that rub, and the figures of the scores alone
        songsmith look <file.png> [song ...]    notes and spectrograms below each other; "song@12+4" shows 4 s from second 12
        songsmith charts [song ...]   charts and records only
        """);
    return 1;
}
