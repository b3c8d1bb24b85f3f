using System.Diagnostics;

namespace Quadrille.Tests.Engine;

internal static class Allocation
{
    /// <summary>Fails when an action that has run often still allocates.</summary>
    /// <remarks>The runtime allocates by itself until it has optimised what runs often, which takes a while on a busy machine.</remarks>
    public static void AssertEndsFor(Action action)
    {
        var watch = Stopwatch.StartNew();
        while (true)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            if (bytes == 0)
                return;
            Assert.True(watch.Elapsed.TotalSeconds < 60, $"{bytes} bytes are allocated.");
        }
    }
}
