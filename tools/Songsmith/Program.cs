using Quadrille.Songsmith;
using Quadrille.Songsmith.Checks;
using Quadrille.Songsmith.Looks;

return args switch
{
    ["make", .. string[] names] => MakeSongs(names, true),
    ["charts", .. string[] names] => MakeSongs(names, false),
    ["check", .. string[] names] => CheckSongs(names),
    ["look", string picture, .. string[] names] => Look(picture, names),
    _ => Explain(),
};

static int MakeSongs(string[] names, bool withSound)
{
    Parallel.ForEach(Content.FindScores(names), new ParallelOptions { MaxDegreeOfParallelism = 4 }, path =>
    {
        SongMaker.Make(path, withSound);
        Console.WriteLine($"made {Path.GetFileNameWithoutExtension(path)}");
    });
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

// "song@12+4" shows 4 seconds from second 12 on.
static int Look(string picture, string[] names)
{
    string[] place = names.Length == 1 ? names[0].Split('@', '+') : [];
    double[] times = place.Length == 3 ? [double.Parse(place[1]), double.Parse(place[2])] : [0, 100];
    SongPicture.Draw([.. Content.FindScores(place.Length == 3 ? place[..1] : names)], picture, times[0], times[1], 1800);
    return 0;
}

static int Explain()
{
    Console.WriteLine("""
        songsmith make [song ...]     tracks, charts and records out of the scores
        songsmith check [song ...]    measure the finished songs and name what is wrong
        songsmith look <file.png> [song ...]    notes and spectrograms below each other; "song@12+4" shows 4 s from second 12
        songsmith charts [song ...]   charts and records only
        """);
    return 1;
}
