/*
 * Counts from the start of the process, so loading the runtime is included, until Report is
 * called.
 */
using System.Diagnostics;

namespace Quadrille.Desktop;

/// <summary>Tells how long the start took.</summary>
internal static class FirstFrame
{
    public const string Words = "First picture after (ms): ";

    public static string Report()
    {
        using var process = Process.GetCurrentProcess();
        return $"{Words}{(DateTime.Now - process.StartTime).TotalMilliseconds:0}";
    }
}
