namespace Quadrille.Engine;

/// <summary>Files on their way into memory.</summary>
public sealed class ContentLoad
{
    private readonly int count;
    private int done;

    internal ContentLoad(int count) => this.count = count;

    /// <summary>0 to 1.</summary>
    public float Progress => count == 0 ? 1 : (float)Volatile.Read(ref done) / count;

    public bool IsDone => Volatile.Read(ref done) == count;

    internal void CountOne() => Interlocked.Increment(ref done);
}
