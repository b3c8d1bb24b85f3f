/*
 * A song's score, sound and charts are measured into one SongReport, whose Faults gather all that
 * misses its mark. CheckScore needs only the score; Check starts from its report, then listens to
 * the tracks and holds every written chart against what it heard. The order matters: Listen sets
 * Sound, which CheckChart reads, and the charts set WorstOnset before the limits of sound are
 * judged. Faults don't stop the check, but a missing file throws.
 */
using System.Text.Json;
using Quadrille.Songsmith.Charts;
using Quadrille.Songsmith.Scores;
using Quadrille.Songsmith.Singing;
using Quadrille.Songsmith.Sound;

namespace Quadrille.Songsmith.Checks;

/// <summary>Measures a song: what its score plans, what its charts ask for, and what is heard in the end.</summary>
public static class SongCheck
{
    private const double OnsetReach = 0.021;
    private const double ClosestInLane = 0.1;

    /// <summary>Reads the score alone, for a composer at work.</summary>
    public static SongReport CheckScore(string scorePath)
    {
        SongScore score = ScoreReader.Read(scorePath);
        List<SungNote> sung = SongVoices.Read(score);
        var report = new SongReport(score.Id)
        {
            Order = score.RecordNumber("order"),
            Exceptions = score.Exceptions,
            Form = new(score, sung),
            Singing = new(sung, score.Times.Length),
            WorstMoment = StageMoment.FindWorst(score),
        };
        // Charts are made afresh from the score here, not read from the folder, so a composer
        // needs no written ones. Only the player's notes count.
        for (var i = 0; i < Difficulty.All.Length; i++)
            report.Hands[i] = new(ChartMaker.Make(score, sung, Difficulty.All[i]).FindAll(note => note.IsPlayer), Phrases.SecondsOf(sung.FindAll(note => note.IsPlayer)), score.Times.Length);
        AddLimits(report, Figures.OfScore);
        return report;
    }

    /// <param name="folder">A song's folder, named after its id.</param>
    public static SongReport Check(string folder)
    {
        // The folder must come without a slash at its end, or no name is left to build the file
        // names from.
        var id = Path.GetFileName(folder);
        string[] files = [$"{id}.score", $"{id}_Inst.ogg", $"{id}_Voices.ogg", "song.json", .. Difficulty.All.Select(difficulty => difficulty.Name + ".json")];
        if (Array.Find(files, file => !File.Exists(Path.Combine(folder, file))) is string missing)
            throw new FileNotFoundException($"{id}: {missing} is missing.");
        SongReport report = CheckScore(Path.Combine(folder, files[0]));
        // Counts every file directly in the folder, in millions of bytes.
        report.Megabytes = Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length) / 1e6;
        SongScore score = ScoreReader.Read(Path.Combine(folder, files[0]));
        List<double> onsets = Listen(report, score);
        foreach (Difficulty difficulty in Difficulty.All)
            CheckChart(report, score, difficulty, onsets);
        AddLimits(report, Figures.OfSound);
        return report;
    }

    private static void AddLimits(SongReport report, Figure[] figures)
    {
        // A figure named in the score's exceptions is passed over, whatever its value. A fault
        // reads like "longest line, s: 7.2 is not 0.0 to 6.0", followed by the cure if there is
        // one.
        foreach (Figure figure in figures.Where(figure => !figure.IsRight(report) && !report.Exceptions.ContainsKey(figure.Name)))
            report.Faults.Add(FormattableString.Invariant($"{figure.Name}: {Math.Round(figure.Of(report), 3)} is not {figure.Limits}") + (figure.Cure == null ? "" : $"; {figure.Cure(report)}"));
    }

    private static List<double> Listen(SongReport report, SongScore score)
    {
        Wave instruments = OggFile.Read(score.FileOf("_Inst.ogg"));
        Wave voices = OggFile.Read(score.FileOf("_Voices.ogg"));
        // Tracks of unequal length are noted as a fault and still measured.
        Expect(report, instruments.Length == voices.Length, $"the tracks differ in length: {instruments.Length} and {voices.Length} samples");
        report.Sound = new(instruments, voices, SongVoices.Read(score));
        // Only the voices are searched, so a drum can't pass for a sung note.
        return OnsetFinder.Find(voices);
    }

    private static void CheckChart(SongReport report, SongScore score, Difficulty difficulty, List<double> onsets)
    {
        var name = difficulty.Name;
        // Stays empty if reading fails, so the song gets one fault for this chart and the loops
        // below find nothing to do.
        List<ChartNote> chart = [];
        try
        {
            chart = ChartReader.Read(Path.Combine(score.Folder, name + ".json"));
        }
        catch (Exception fault) when (fault is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            report.Faults.Add($"{name}: the chart cannot be read: {fault.Message}");
        }
        foreach (ChartNote note in chart)
        {
            // The sound runs later than the chart by Lead, so a note at 10 s is sought at 10 s
            // plus Lead. Too early and too late count alike, and without any onset every note is a
            // fault.
            var miss = onsets.Count == 0 ? double.MaxValue : onsets.Min(onset => Math.Abs(onset - note.Time - SongMixer.Lead));
            report.WorstOnset = Math.Max(report.WorstOnset, miss);
            Expect(report, miss <= OnsetReach, $"{name}: nothing is sung at {note.Time:0.000} s, {score.PlaceAt(note.Time)} (nearest {miss * 1000:0} ms away)");
            Expect(report, note.Time + SongMixer.Lead < report.Sound!.Seconds, $"{name}: a note at {note.Time:0.000} s comes after the end");
        }
        // Each side is checked by itself, since PlayFilter remembers a single last end for all
        // lanes and would let one singer's notes push out the other's.
        foreach (var isPlayer in new[] { false, true })
            CheckSide(report, difficulty, chart.FindAll(note => note.IsPlayer == isPlayer));
    }

    private static void CheckSide(SongReport report, Difficulty difficulty, List<ChartNote> side)
    {
        foreach (ChartNote note in PlayFilter.FindDropped(side, difficulty == Difficulty.Easy))
            report.Faults.Add(FormattableString.Invariant($"{difficulty.Name}: the play would drop the note at {note.Time:0.000} s"));
        // Pairs each note with the next in its lane, which relies on the order by time that
        // ChartReader gives. Notes at 1, 1.05 and 1.3 s give one fault, for the first pair; a lane
        // with one note gives no pairs.
        foreach (IGrouping<int, ChartNote> lane in side.GroupBy(note => note.Lane))
            foreach ((ChartNote one, ChartNote next) in lane.Zip(lane.Skip(1)))
                Expect(report, next.Time - one.Time >= ClosestInLane, $"{difficulty.Name}: lane {lane.Key} has two notes within {ClosestInLane} s at {one.Time:0.000} s");
    }

    /// <summary>
    /// Taking a FormattableString leaves the formatting to this method, so numbers get a decimal
    /// point whatever the machine's culture.
    /// </summary>
    private static void Expect(SongReport report, bool isRight, FormattableString complaint)
    {
        if (!isRight)
            report.Faults.Add(FormattableString.Invariant(complaint));
    }
}
