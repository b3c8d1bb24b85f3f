/*
 * Times two chart readers against JsonDocument, and a setting's read against a dictionary lookup.
 * SectionNotes and ShortKeys write the same number of notes in two layouts, and ReadRatio reads
 * each into a Chart. All times come from Best, so each ratio sets one quickest run against
 * another. Measure is an iterator whose world lives until the enumeration ends.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.Json;
using Quadrille.Engine;

namespace Quadrille.Bench;

/// <summary>How fast charts and settings are read.</summary>
public static class DataFigures
{
    private const int Notes = 5000;
    private const int Reads = 1_000_000;

    public static IEnumerable<(string Name, double Value, string Unit)> Measure()
    {
        using var world = new World(new WorldOptions());
        // Only the slower of the two readers, measured against the parser, is reported.
        yield return ("chart-read-ratio", Math.Max(ReadRatio(SectionNotes(), static (chart, text) => chart.LoadV2(text)), ReadRatio(ShortKeys(), static (chart, text) => chart.LoadShort(text))), "x");
        var (ratio, nanoseconds, bytes) = MeasureSetting();
        yield return ("setting-read-ratio", ratio, "x");
        yield return ("setting-read", nanoseconds, "ns");
        yield return ("setting-read-bytes", bytes, "B");
    }

    /// <summary>A chart into its sorted notes, against the framework's parser making a document of the same text.</summary>
    private static double ReadRatio(string text, Action<Chart, string> read)
    {
        var chart = new Chart();
        var reading = Best(() =>
        {
            // Cleared before each run, so that the count checked below is that of one reading and
            // not a sum.
            chart.boxes.Clear();
            read(chart, text);
        });
        return chart.boxes.Count == Notes ? reading / Best(() => JsonDocument.Parse(text).Dispose()) : throw new InvalidOperationException("The chart lost notes.");
    }

    private static (double Ratio, double Nanoseconds, double Bytes) MeasureSetting()
    {
        // Both loops then find a value that is on and do the same additions. The setting stays on
        // afterwards.
        SettingController.isDisplayOpNote = true;
        var plain = new Dictionary<string, int> { ["isDisplayOpNote"] = 1, ["isSfxOn"] = 1 };
        var on = 0;
        var lookUp = Best(() =>
        {
            for (var i = 0; i < Reads; i++)
                on += plain.TryGetValue("isDisplayOpNote", out var value) && value > 0 ? 1 : 0;
        });
        var before = GC.GetAllocatedBytesForCurrentThread();
        var setting = Best(() =>
        {
            for (var i = 0; i < Reads; i++)
                on += SettingController.isDisplayOpNote ? 1 : 0;
        });
        // Whole-number division: the few bytes of the delegate, far fewer than a million, come out
        // as 0.
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Reads;
        return (setting / lookUp, setting * 1e9 / Reads, bytes);
    }

    /// <summary>Seconds of the quickest run: what others do on the machine only ever adds to it.</summary>
    private static double Best(Action work)
    {
        var best = double.MaxValue;
        // Starts new runs for one second. A run begun before the end is finished and still counts.
        for (var end = Stopwatch.GetTimestamp() + Stopwatch.Frequency; Stopwatch.GetTimestamp() < end;)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        return best;
    }

    private static string SectionNotes()
    {
        var text = new StringBuilder("""{"song":{"song":"Bench","bpm":120,"speed":1.2,"notes":[""");
        for (var i = 0; i < Notes; i++)
        {
            // Ten notes make a section. The first opens it without a comma, since the section
            // before has already written one when it closed. Note 23 becomes [4312.5,7,250].
            text.Append(i % 10 == 0 ? """{"mustHitSection":true,"sectionBeats":4,"sectionNotes":[""" : ",");
            text.Append(CultureInfo.InvariantCulture, $"[{i * 187.5},{i % 8},{i % 3 * 125}]");
            if (i % 10 == 9)
                text.Append(i == Notes - 1 ? "]}" : "]},");
        }
        return text.Append("]}}").ToString();
    }

    private static string ShortKeys()
    {
        var text = new StringBuilder($$"""{"c1":1,"e1":{{Notes}},"bpm":120,"speed_offset":0,"g1":[{"o1":[""");
        // Each note is an object in an array of its own; note 3 has h1 3 and b1 0.5625. The
        // invariant culture keeps the decimal point.
        for (var i = 0; i < Notes; i++)
            text.Append(CultureInfo.InvariantCulture, $$"""{{(i == 0 ? "" : ",")}}[{"h1":{{i % 8}},"f1":true,"b1":{{i * 0.1875}},"n1":0}]""");
        return text.Append("]}]}").ToString();
    }

    private sealed class Chart : LevelData
    {
        public void LoadShort(string text) => LoadV1(text);
    }
}
