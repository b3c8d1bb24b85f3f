using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quadrille.Bench;

/// <summary>How long the calling thread has worked. What others do on the machine meanwhile doesn't count, where the system can tell.</summary>
internal static partial class WorkClock
{
    private const int ThreadTime = 3;

    /// <summary>Seconds; only differences mean something.</summary>
    public static double Now
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return Stopwatch.GetElapsedTime(0).TotalSeconds;
            _ = GetTime(ThreadTime, out var time);
            return time.Seconds + time.Nanoseconds * 1e-9;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Time time);

    private readonly struct Time
    {
        public readonly long Seconds;
        public readonly long Nanoseconds;
    }
}
