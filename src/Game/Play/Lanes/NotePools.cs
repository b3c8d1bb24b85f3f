namespace Quadrille.Game.Play.Lanes;

/// <summary>The note objects of a play, reused from note to note: one pool for each model.</summary>
internal sealed class NotePools(GameController play)
{
    private readonly Dictionary<string, SceneObjectPool> taps = [];
    private readonly Dictionary<string, SceneObjectPool> holds = [];

    public SceneObjectPool Taps { get; } = new(play.OnNoteObjectCreated);

    public SceneObjectPool Holds { get; } = new(play.OnNoteObjectCreated);

    /// <summary>The pool of a note kind; plain notes have the empty tag.</summary>
    public SceneObjectPool Get(string tag, bool isLong)
    {
        if (tag.Length == 0)
            return isLong ? Holds : Taps;
        var special = isLong ? holds : taps;
        if (!special.TryGetValue(tag, out var pool))
            special[tag] = pool = new SceneObjectPool(play.OnNoteObjectCreated);
        return pool;
    }

    /// <summary>Adds all notes on the screen to a list: plain taps, special notes, plain holds.</summary>
    /// <param name="holdsOnly">Leaves out the notes that a finger taps once.</param>
    public void Collect(List<BoxBase> notes, bool holdsOnly = false)
    {
        if (!holdsOnly)
        {
            Collect(Taps, notes);
            foreach (var pool in taps.Values)
                Collect(pool, notes);
        }
        foreach (var pool in holds.Values)
            Collect(pool, notes);
        Collect(Holds, notes);
    }

    /// <summary>Takes all notes off the screen.</summary>
    /// <param name="destroy">False keeps the objects for the next notes.</param>
    public void Clear(bool destroy)
    {
        Clear(Taps, destroy);
        Clear(Holds, destroy);
        foreach (var pool in taps.Values)
            Clear(pool, destroy);
        foreach (var pool in holds.Values)
            Clear(pool, destroy);
    }

    private static void Clear(SceneObjectPool pool, bool destroy)
    {
        if (destroy)
            pool.ReleaseAll();
        else
            pool.DeactivateAll();
    }

    private static void Collect(SceneObjectPool pool, List<BoxBase> notes)
    {
        for (var i = 0; i < pool.UsedCount; i++)
        {
            if (pool.GetUsed(i).Get<BoxBase>() is { } note)
                notes.Add(note);
        }
    }
}
