using System.Text.Json;
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Checks;

/// <summary>Listens to a finished song and reads its charts, without knowing the score.</summary>
public static class SongCheck
{
    private const double MostMegabytes = 4;
    private const double OnsetReach = 0.025;
    private const double ClosestInLane = 0.1;

    private static readonly (double Least, double Most)[] Bands = [(1, 2), (2, 3.5), (4, 6)];

    /// <param name="folder">A song's folder, named after its id.</param>
    public static SongReport Check(string folder)
    {
        var report = new SongReport(Path.GetFileName(folder));
        string[] files = [$"{report.Id}_Inst.ogg", $"{report.Id}_Voices.ogg", "song.json", .. Difficulty.All.Select(difficulty => difficulty.Name + ".json")];
        foreach (var file in files.Where(file => !File.Exists(Path.Combine(folder, file))))
            report.Faults.Add($"{file} is missing");
        if (report.Faults.Count > 0)
            return report;
        report.Megabytes = Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length) / 1e6;
        Expect(report, report.Megabytes <= MostMegabytes, $"{report.Megabytes:0.0} MB is more than {MostMegabytes}");
        List<double> onsets = CheckSound(report, folder);
        for (var i = 0; i < Difficulty.All.Length; i++)
            CheckChart(report, folder, i, onsets);
        return report;
    }

    private static List<double> CheckSound(SongReport report, string folder)
    {
        Wave instruments = OggFile.Read(Path.Combine(folder, report.Id + "_Inst.ogg"));
        Wave voices = OggFile.Read(Path.Combine(folder, report.Id + "_Voices.ogg"));
        report.Seconds = instruments.Seconds;
        Expect(report, instruments.Length == voices.Length, $"the tracks differ in length: {instruments.Length} and {voices.Length} samples");
        report.VoiceAbove = Loudness.Measure(voices) - Loudness.Measure(instruments);
        var highest = Math.Max(Loudness.Peak(instruments), Loudness.Peak(voices));
        List<double> onsets = OnsetFinder.Find(voices);
        instruments.Add(voices);
        report.Loudness = Loudness.Measure(instruments);
        report.Peak = Math.Max(highest, Loudness.Peak(instruments));
        Expect(report, report.Seconds is >= 60 and <= 100, $"{report.Seconds:0.0} s are not 60 to 100");
        Expect(report, Math.Abs(report.Loudness + 14) <= 1, $"{report.Loudness:0.0} LUFS is not -14 ± 1");
        Expect(report, report.Peak < -1, $"a peak of {report.Peak:0.0} dB is above -1");
        return onsets;
    }

    private static void CheckChart(SongReport report, string folder, int difficulty, List<double> onsets)
    {
        var name = Difficulty.All[difficulty].Name;
        List<ChartNote> chart = [];
        try
        {
            chart = ChartReader.Read(Path.Combine(folder, name + ".json"));
        }
        catch (Exception fault) when (fault is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            report.Faults.Add($"{name}: the chart cannot be read: {fault.Message}");
        }
        foreach (ChartNote note in chart)
        {
            var miss = onsets.Count == 0 ? double.MaxValue : onsets.Min(onset => Math.Abs(onset - note.Time - SongMixer.Lead));
            report.WorstOnset = Math.Max(report.WorstOnset, miss);
            Expect(report, miss <= OnsetReach, $"{name}: nothing is sung at {note.Time:0.000} s (nearest {miss * 1000:0} ms away)");
            Expect(report, note.Time + SongMixer.Lead < report.Seconds, $"{name}: a note at {note.Time:0.000} s comes after the end");
        }
        foreach (var isPlayer in new[] { false, true })
            CheckSide(report, name, chart.FindAll(note => note.IsPlayer == isPlayer));
        var density = DensityOf(chart.FindAll(note => note.IsPlayer));
        report.Densities[difficulty] = density;
        (var least, var most) = Bands[difficulty];
        Expect(report, density >= least && density <= most, $"{name}: {density:0.0} notes a second are not {least} to {most}");
    }

    private static void CheckSide(SongReport report, string name, List<ChartNote> side)
    {
        foreach (ChartNote note in PlayFilter.FindDropped(side, name == Difficulty.Easy.Name))
            report.Faults.Add($"{name}: the play would drop the note at {note.Time:0.000} s");
        foreach (IGrouping<int, ChartNote> lane in side.GroupBy(note => note.Lane))
            foreach ((ChartNote one, ChartNote next) in lane.Zip(lane.Skip(1)))
                Expect(report, next.Time - one.Time >= ClosestInLane, $"{name}: lane {lane.Key} has two notes within {ClosestInLane} s at {one.Time:0.000} s");
    }

    /// <summary>Notes a second over the stretches in which notes come; a pause of more than a second parts two stretches.</summary>
    public static double DensityOf(List<ChartNote> notes)
    {
        const double pause = 1;
        double busy = 0;
        for (var i = 0; i < notes.Count; i++)
        {
            var gap = i + 1 < notes.Count ? notes[i + 1].Time - notes[i].Time : double.MaxValue;
            busy += gap - notes[i].Length <= pause ? gap : Math.Max(0.25, notes[i].Length);
        }
        return notes.Count / Math.Max(busy, 0.001);
    }

    private static void Expect(SongReport report, bool isRight, FormattableString complaint)
    {
        if (!isRight)
            report.Faults.Add(FormattableString.Invariant(complaint));
    }
}
