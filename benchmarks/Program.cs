/*
 * Prints one line for each figure of the groups named as arguments, or of all groups when none is
 * named. An unknown name ends the run with code 2 before anything is measured. Given only the bare
 * window's argument, the program becomes that window, which StartFigures starts as its yardstick.
 */
using System.Globalization;
using Quadrille.Bench;

// Each group is one small class that gives its figures as "name, value, unit"; a line here adds one.
var groups = new Dictionary<string, Func<IEnumerable<(string Name, double Value, string Unit)>>>
{
    ["frame"] = FrameFigures.Measure,
    ["list"] = ListFigures.Measure,
    ["play"] = PlayFigures.Measure,
    ["bounder"] = PlayFigures.MeasureBounder,
    ["duel"] = PlayFigures.MeasureDuel,
    ["switch"] = SwitchFigures.Measure,
    ["start"] = StartFigures.Measure,
    ["clock"] = ClockFigures.Measure,
    ["data"] = DataFigures.Measure,
};

// Stands before the check of names, which lets only groups through.
if (args is [BareWindow.Argument])
{
    using var window = new BareWindow();
    window.Run();
    return 0;
}
if (args.Except(groups.Keys).ToList() is { Count: > 0 } unknown)
{
    Console.Error.WriteLine($"There is no group \"{unknown[0]}\". There are: {string.Join(", ", groups.Keys)}");
    return 2;
}
foreach (var (name, measure) in groups)
{
    if (args.Length > 0 && !args.Contains(name))
        continue;
    foreach (var figure in measure())
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {figure.Value:0.###} {figure.Unit}"));
}
return 0;
