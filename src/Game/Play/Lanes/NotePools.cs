using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>The note objects of a play, reused from note to note: one pool for each model.</summary>
internal sealed class NotePools(GameController play)
{
    private readonly Dictionary<SceneObject, SceneObjectPool> taps = [];
    private readonly Dictionary<SceneObject, SceneObjectPool> holds = [];

    public SceneObjectPool Taps { get; } = new(play.OnNoteObjectCreated);

    public SceneObjectPool Holds { get; } = new(play.OnNoteObjectCreated);

    /// <param name="model">Of a special note; plain ones have none.</param>
    public SceneObjectPool Get(SceneObject? model, bool isLong)
    {
        if (model == null)
            return isLong ? Holds : Taps;
        var special = isLong ? holds : taps;
        if (!special.TryGetValue(model, out var pool))
            special[model] = pool = new SceneObjectPool(play.OnNoteObjectCreated);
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
        if (!destroy)
            return;
        // The models leave with their stage.
        taps.Clear();
        holds.Clear();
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
