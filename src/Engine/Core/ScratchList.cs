namespace Quadrille.Engine;

/// <summary>Lists that are lent for one walk through changing objects, so that walking allocates nothing.</summary>
internal sealed class ScratchPool<T>
{
    private readonly Stack<List<T>> free = new();

    public ScratchList<T> Lend() => new(this, free.TryPop(out var list) ? list : []);

    public void Return(List<T> list)
    {
        list.Clear();
        free.Push(list);
    }
}

/// <summary>A lent list; disposing gives it back.</summary>
internal readonly struct ScratchList<T>(ScratchPool<T> pool, List<T> items) : IDisposable
{
    public List<T> Items { get; } = items;

    public void Dispose() => pool.Return(Items);
}
