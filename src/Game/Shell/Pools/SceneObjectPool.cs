using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Pools;

/// <summary>Keeps scene objects of one kind for reuse, so that a play makes and destroys none.</summary>
/// <param name="onCreate">Called with every object that the pool makes, while it is still inactive.</param>
public sealed class SceneObjectPool(Action<SceneObject>? onCreate = null)
{
    private readonly List<SceneObject> freeObjects = [];
    private readonly List<HandedOut> usedObjects = [];
    private long lastUse;

    public int FreeCount => freeObjects.Count;

    public int UsedCount => usedObjects.Count;

    /// <summary>The objects in use, the one longest in use first.</summary>
    public SceneObject GetUsed(int place) => usedObjects[place].Item;

    /// <summary>Hands out an object, activated: the one that has been free longest, else a copy of the one in use longest.</summary>
    /// <returns>None when there is nothing to copy.</returns>
    public SceneObject? Get()
    {
        if (TakeFree() is { } free)
            return free;
        if (usedObjects.Count == 0 || !usedObjects[0].Item.IsAlive())
            return null;
        CreateInstance(usedObjects[0].Item, usedObjects[0].Item.Parent);
        return TakeFree();
    }

    /// <summary>Adds an inactive copy of a template.</summary>
    public void CreateInstance(SceneObject template, SceneObject? parent)
    {
        var copy = template.Copy(parent);
        copy.SetActive(false);
        // The copy of one in use knows the pool already, and may have given itself back just now.
        Release(copy);
        if (copy.Get<PoolItemComponent>() is { } item)
            item.pool = this;
        onCreate?.Invoke(copy);
    }

    /// <summary>Makes copies of a template, one a frame. The caller runs the routine.</summary>
    public IEnumerator PrewarmRoutine(SceneObject template, SceneObject? parent, int count)
    {
        if (freeObjects.Count >= count)
            yield break;
        for (var i = 0; i < count; i++)
        {
            CreateInstance(template, parent);
            yield return null;
        }
    }

    /// <summary>Counts an object that the caller has made as handed out.</summary>
    public void MarkInUse(SceneObject item) => usedObjects.Add(new HandedOut(item, ++lastUse));

    /// <summary>Takes an object back. It stays active or not, as it is.</summary>
    public void Release(SceneObject item)
    {
        var place = FindUsed(item);
        if (place >= 0)
            usedObjects.RemoveAt(place);
        // Released twice, it would be handed out to two users at once.
        if (!freeObjects.Contains(item))
            freeObjects.Add(item);
    }

    /// <summary>Takes an object back after a time of the game; with a time of 0 never.</summary>
    public void ReleaseAfter(SceneObject item, float delay)
    {
        if (delay <= 0)
            return;
        var place = FindUsed(item);
        var use = place < 0 ? 0 : usedObjects[place].Use;
        RoutineFunction.Instance.PlayAfterTime(delay, () =>
        {
            // Taken back meanwhile, it may belong to somebody else by now.
            var present = FindUsed(item);
            if (present < 0 || usedObjects[present].Use == use)
                Release(item);
        });
    }

    /// <summary>Hides every object in use and takes it back.</summary>
    public void DeactivateAll()
    {
        // An object may give itself back when it is hidden.
        while (usedObjects.Count > 0)
        {
            var item = usedObjects[0].Item;
            Release(item);
            item.SetActive(false);
        }
    }

    /// <summary>Destroys every object at once, those in use too. The pool stays usable.</summary>
    public void ReleaseAll()
    {
        foreach (var (item, _) in usedObjects)
            item.DestroyNow();
        foreach (var item in freeObjects)
            item.DestroyNow();
        usedObjects.Clear();
        freeObjects.Clear();
    }

    private SceneObject? TakeFree()
    {
        while (freeObjects.Count > 0)
        {
            var item = freeObjects[0];
            freeObjects.RemoveAt(0);
            // Objects may have been destroyed with their scene.
            if (!item.IsAlive())
                continue;
            MarkInUse(item);
            item.SetActive(true);
            return item;
        }
        return null;
    }

    private int FindUsed(SceneObject item)
    {
        for (var i = 0; i < usedObjects.Count; i++)
        {
            if (usedObjects[i].Item == item)
                return i;
        }
        return -1;
    }

    /// <summary>An object in use. The number tells one use of it from the next.</summary>
    private readonly record struct HandedOut(SceneObject Item, long Use);
}
