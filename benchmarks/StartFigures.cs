/*
 * Starts the game and a bare window as processes of their own, by turns, and reads from their
 * output how long each took to its first picture. A last start of the game gives its memory. Each
 * process is killed as soon as its figure is known, so no two of them run at once.
 */
using System.Diagnostics;
using System.Globalization;
using Quadrille.Desktop;

namespace Quadrille.Bench;

/// <summary>How long the game takes to its first picture, against a bare window, and how much memory it fills.</summary>
internal static class StartFigures
{
    private const int Starts = 9;
    private const int SecondsToSettle = 8;

    public static IEnumerable<(string Name, double Value, string Unit)> Measure()
    {
        var data = Directory.CreateTempSubdirectory("quadrille-bench");
        string[] sampler = ["Quadrille.dll", "--scene", "Sampler", "--data", data.FullName];
        var starts = new List<(double Game, double Bare)>();
        for (var i = 0; i < Starts; i++)
        {
            // Measured right before the game, so that both halves of a pair meet the machine in
            // much the same state.
            var bare = MeasureStart(["Quadrille.Bench.dll", BareWindow.Argument]);
            starts.Add((MeasureStart(sampler), bare));
        }
        // The median of the ratios within each pair, not the ratio of two medians.
        yield return ("first-frame-ratio", Median(starts.Select(static start => start.Game / start.Bare)), "x");
        yield return ("first-frame-time", Median(starts.Select(static start => start.Game)), "ms");
        yield return ("memory-mb", MeasureMemory(sampler), "MB");
        data.Delete(recursive: true);
    }

    /// <summary>
    /// Needs exactly as many values as there are starts: with 9, index 4 is the fifth smallest,
    /// with four on either side.
    /// </summary>
    private static double Median(IEnumerable<double> values) => values.Order().ElementAt(Starts / 2);

    /// <summary>Milliseconds from the start of the process to its first picture.</summary>
    private static double MeasureStart(string[] arguments)
    {
        using var program = Open(arguments, out var milliseconds);
        Close(program);
        return milliseconds;
    }

    private static double MeasureMemory(string[] arguments)
    {
        using var program = Open(arguments, out _);
        Thread.Sleep(TimeSpan.FromSeconds(SecondsToSettle));
        // A Process keeps the values it has read; without this the working set could be an older
        // one.
        program.Refresh();
        var megabytes = program.WorkingSet64 / 1e6;
        Close(program);
        return megabytes;
    }

    private static Process Open(string[] arguments, out double milliseconds)
    {
        var start = new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = AppContext.BaseDirectory, RedirectStandardOutput = true, RedirectStandardError = true };
        var program = Process.Start(start)!;
        // Waits until the program reports its first picture; the number behind the words is the
        // program's own measure. ReadLine gives null once the output has ended, and then the error
        // output goes into the exception.
        while (program.StandardOutput.ReadLine() is { } line)
        {
            if (!line.StartsWith(FirstFrame.Words, StringComparison.Ordinal))
                continue;
            milliseconds = double.Parse(line.AsSpan(FirstFrame.Words.Length), CultureInfo.InvariantCulture);
            return program;
        }
        throw new InvalidOperationException($"\"{string.Join(' ', arguments)}\" ended without a picture: {program.StandardError.ReadToEnd()}");
    }

    private static void Close(Process program)
    {
        program.Kill();
        // Kill only asks for the end. Waiting keeps a dying process out of the next measurement
        // and off the data folder, which is deleted at the end.
        program.WaitForExit();
    }
}
