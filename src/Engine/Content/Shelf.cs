namespace Quadrille.Engine;

/// <summary>Things read from files, by path: each is read once and kept until <see cref="Release"/>, and after that for as long as somebody uses it.</summary>
/// <remarks>May be used from several threads; two that want the same thing wait for one reading.</remarks>
internal sealed class Shelf<T>(Func<string, T?> read) where T : class
{
    private readonly Dictionary<string, Place> places = [];

    public T? Get(string path)
    {
        var place = PlaceOf(path);
        if (place.Kept is { } kept)
            return kept;
        lock (place)
        {
            if (place.TryFind(out var known))
                return known;
            place.Put(read(path));
            return place.Kept;
        }
    }

    /// <summary>Lets go of everything that nobody else holds.</summary>
    public void Release()
    {
        lock (places)
        {
            foreach (var place in places.Values)
                place.Forget();
        }
    }

    private Place PlaceOf(string path)
    {
        lock (places)
        {
            if (!places.TryGetValue(path, out var place))
                places.Add(path, place = new Place());
            return place;
        }
    }

    private sealed class Place
    {
        private readonly WeakReference<T?> known = new(null);
        private volatile bool isMissing;

        public volatile T? Kept;

        public bool TryFind(out T? found)
        {
            if (Kept == null && known.TryGetTarget(out var alive))
                Kept = alive;
            found = Kept;
            return found != null || isMissing;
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
