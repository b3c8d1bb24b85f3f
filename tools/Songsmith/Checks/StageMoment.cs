using System.Globalization;
using System.Text.RegularExpressions;
using Quadrille.Songsmith.Scores;

namespace Quadrille.Songsmith.Checks;

/// <summary>A moment that a song's stage waits for, and the beginning of the nearest bar, where it belongs; both in seconds.</summary>
public sealed partial record StageMoment(double Time, double Bar, string Place)
{
    public double Miss => Math.Abs(Time - Bar);

    public override string ToString() => FormattableString.Invariant($"{Time:0.000} s should be {Bar:0.000} s ({Place})");

    /// <summary>The moment that misses its bar most; null when the stage waits for none.</summary>
    public static StageMoment? FindWorst(SongScore score)
    {
        var path = Path.Combine(score.Folder, "stage.json");
        if (!File.Exists(path))
            return null;
        var stage = File.ReadAllText(path);
        return Trigger().Matches(stage).Concat(Change().Matches(ReadGround(score, stage)))
            .Select(time => Find(double.Parse(time.Groups[1].Value, CultureInfo.InvariantCulture), score)).MaxBy(moment => moment.Miss);
    }

    /// <summary>A stage that travels knows itself when it comes to its next place.</summary>
    private static string ReadGround(SongScore score, string stage)
    {
        var ground = Path.Combine(score.Folder, "..", "..", Ground().Match(stage).Groups[1].Value + ".json");
        return File.Exists(ground) ? File.ReadAllText(ground) : "";
    }

    private static StageMoment Find(double time, SongScore score)
    {
        var nearest = score.Sections
            .SelectMany(section => Enumerable.Range(0, section.Bars).Select(bar => score.Times.SecondsAt(section.Start + bar * section.BarLength)))
            .MinBy(bar => Math.Abs(bar - time));
        return new StageMoment(time, nearest, score.PlaceAt(nearest));
    }

    [GeneratedRegex(@"""timeTrigger"": ([\d.]+)")]
    private static partial Regex Trigger();

    [GeneratedRegex(@"""time"": ([\d.]+), ""mapId""")]
    private static partial Regex Change();

    [GeneratedRegex(@"""template"": ""(stages/[^""]+)""")]
    private static partial Regex Ground();
}
