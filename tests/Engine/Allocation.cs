namespace Quadrille.Tests.Engine;

internal static class Allocation
{
    private const int MostRuns = 200;

    /// <summary>Fails when an action that has run often still allocates.</summary>
    /// <remarks>The first runs fill pools and buffers.</remarks>
    public static void AssertEndsFor(Action action)
    {
        var bytes = long.MaxValue;
        for (var run = 0; run < MostRuns && bytes > 0; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.True(bytes == 0, $"{bytes} bytes are allocated.");
    }
}
