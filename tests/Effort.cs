using System.Diagnostics;

namespace Quadrille.Tests;

internal static class Effort
{
    private const int Tries = 5;

    /// <summary>Fails when an action takes too long by itself: a busy machine holds up one try, but hardly all of them.</summary>
    public static void AssertBelow(double seconds, Action action)
    {
        for (var tries = 1; ; tries++)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            if (Stopwatch.GetElapsedTime(start).TotalSeconds < seconds)
                return;
            Assert.True(tries < Tries, $"This takes longer than {seconds} s every time.");
        }
    }

    /// <summary>Fails when an action goes on for ever, which then goes on beside the other tests.</summary>
    public static void AssertEnds(Action action) =>
        Assert.True(Task.Factory.StartNew(action, TaskCreationOptions.LongRunning).Wait(TimeSpan.FromSeconds(20)), "This doesn't end.");
}
