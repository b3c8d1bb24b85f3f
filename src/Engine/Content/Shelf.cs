namespace Quadrille.Engine;

/// <summary>What all shelves do when one scene follows another.</summary>
internal interface IShelf
{
    /// <summary>Marks everything as old. What is asked for from now on is new again.</summary>
    void Age();

    /// <summary>Lets go of everything old that nobody else holds.</summary>
    void ReleaseOld();
}

/// <summary>Things read from files: each is read once and kept until it is released, and after that for as long as somebody uses it.</summary>
/// <remarks>May be used from several threads; two that want the same thing wait for one reading.</remarks>
internal sealed class Shelf<TKey, T>(Func<TKey, T?> read) : IShelf
    where TKey : notnull
    where T : class
{
    private readonly Dictionary<TKey, Place> places = [];

    public T? Get(TKey key)
    {
        var place = PlaceOf(key);
        place.IsOld = false;
        if (place.Kept is { } kept)
            return kept;
        lock (place)
        {
            if (!place.TryFind())
                place.Put(read(key));
            return place.Kept;
        }
    }

    public void Age()
    {
        lock (places)
        {
            foreach (var place in places.Values)
                place.IsOld = true;
        }
    }

    public void ReleaseOld()
    {
        lock (places)
        {
            foreach (var place in places.Values)
            {
                if (place.IsOld)
                    place.Forget();
            }
        }
    }

    private Place PlaceOf(TKey key)
    {
        lock (places)
        {
            if (!places.TryGetValue(key, out var place))
                places.Add(key, place = new Place());
            return place;
        }
    }

    private sealed class Place
    {
        private readonly WeakReference<T?> known = new(null);
        private volatile bool isMissing;

        public volatile T? Kept;
        public volatile bool IsOld;

        /// <summary>True when the thing is there, or known to be missing.</summary>
        public bool TryFind()
        {
            if (Kept == null && known.TryGetTarget(out var alive))
                Kept = alive;
            return Kept != null || isMissing;
        }

        public void Put(T? thing)
        {
            known.SetTarget(thing);
            Kept = thing;
            isMissing = thing == null;
        }

        public void Forget()
        {
            Kept = null;
            isMissing = false;
        }
    }
}
