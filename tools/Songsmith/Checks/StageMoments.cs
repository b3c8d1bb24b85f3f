using System.Text.RegularExpressions;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Checks;

/// <summary>Moments that a song's stage waits for; each of them belongs to the beginning of a bar.</summary>
public static partial class StageMoments
{
    /// <summary>Seconds by which the worst of them misses its bar.</summary>
    public static double WorstMiss(SongScore score)
    {
        var path = Path.Combine(score.Folder, "stage.json");
        return File.Exists(path) ? Trigger().Matches(File.ReadAllText(path)).Select(time => Miss(double.Parse(time.Groups[1].Value), score)).Append(0).Max() : 0;
    }

    private static double Miss(double time, SongScore score) => score.Sections
        .SelectMany(section => Enumerable.Range(0, section.Bars).Select(bar => score.Times.SecondsAt(section.Start + bar * section.BarLength)))
        .Min(bar => Math.Abs(bar - time));

    [GeneratedRegex(@"""timeTrigger"": ([\d.]+)")]
    private static partial Regex Trigger();
}
