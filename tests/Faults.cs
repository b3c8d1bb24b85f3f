namespace Quadrille.Tests;

internal static class Faults
{
    /// <summary>Fails with every fault in full. A fault names its cure at the end, where assertions for lists cut it off.</summary>
    public static void None(IEnumerable<string> faults)
    {
        var all = faults.ToList();
        Assert.True(all.Count == 0, string.Join('\n', all));
    }
}
