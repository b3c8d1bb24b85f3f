using Quadrille.Songsmith;
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Effects;
using Quadrille.Songsmith.Looks;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;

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
    Parallel.ForEach(Content.FindScores(names), new ParallelOptions { MaxDegreeOfParallelism = 4 }, path =>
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
    SongReport[] reports = [.. Content.FindScores(names).AsParallel().AsOrdered().Select(path => SongCheck.Check(Path.GetDirectoryName(path)!))];
    foreach (SongReport report in reports)
    {
        Console.WriteLine(report);
        report.Faults.ForEach(fault => Console.WriteLine($"    {fault}"));
    }
    return reports.Sum(report => report.Faults.Count) == 0 ? 0 : 1;
}

static int ProofRead(string[] names)
{
    foreach (SongScore score in Content.FindScores(names).Select(ScoreReader.Read))
    {
        List<SungNote> sung = SongVoices.Read(score);
        IEnumerable<string> densities = Difficulty.All.Select(difficulty =>
            FormattableString.Invariant($"{SongCheck.DensityOf(ChartMaker.Make(score, sung, difficulty).FindAll(note => note.IsPlayer)):0.0}"));
        var head = FormattableString.Invariant($"{score.Id}: {score.Times.Length:0} s, notes a second {string.Join(" ", densities)}");
        Console.WriteLine(string.Join("\n    ", HarmonyProof.Read(score).Prepend(head)));
    }
    return 0;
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
        songsmith check [song ...]    measure the finished songs and name what is wrong
        songsmith proof [song ...]    notes that rub against the chord or against the other singer
        songsmith look <file.png> [song ...]    notes and spectrograms below each other; "song@12+4" shows 4 s from second 12
        songsmith charts [song ...]   charts and records only
        """);
    return 1;
}
