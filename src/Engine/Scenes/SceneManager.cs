namespace Quadrille.Engine;

/// <summary>Knows all scenes by name, shows one at a time and keeps what outlives it.</summary>
public sealed class SceneManager
{
    private readonly World world;
    private readonly Dictionary<string, Func<Scene>> table = [];
    private readonly List<SceneLoad> loads = [];
    private readonly RootGroup kept;
    private RootGroup active;
    private long shownSince = -1;
    private RootGroup? building;

    internal SceneManager(World world)
    {
        this.world = world;
        kept = new RootGroup(world, isLive: true);
        active = new RootGroup(world, isLive: true);
    }

    /// <summary>Name of the scene that is shown; empty before the first.</summary>
    public string ActiveName { get; private set; } = "";

    /// <summary>True from the moment a scene takes over until its first frame begins.</summary>
    /// <remarks>The time that went into building it and its first picture is none that has passed in it.</remarks>
    public bool HasJustChanged => shownSince == world.Clock.Frame;

    internal RootGroup RootsForNew => building ?? active;

    public void Register(string name, Func<Scene> make) => table[name] = make;

    public bool Has(string name) => table.ContainsKey(name);

    public IEnumerable<string> Names => table.Keys;

    /// <summary>Shows a scene at the end of this frame.</summary>
    public SceneLoad Load(string name) => LoadInBackground(name);

    /// <summary>Begins to load a scene beside the present one; see <see cref="SceneLoad.AllowActivation"/>.</summary>
    public SceneLoad LoadInBackground(string name)
    {
        var load = new SceneLoad(world, name, table.GetValueOrDefault(name));
        loads.Add(load);
        return load;
    }

    /// <summary>Lets an object outlive its scene: it moves to the root and is live from now on, even if its scene is still being built.</summary>
    public void Keep(SceneObject root)
    {
        if (root.Parent != null)
            root.SetParent(null);
        root.Home.Roots.Remove(root);
        root.SetHome(kept);
        kept.Roots.Add(root);
        root.RefreshActivity();
    }

    /// <summary>Builds a tree that never wakes and serves as the model of copies. It lasts for as long as somebody keeps it.</summary>
    public SceneObject BuildTemplate(Func<SceneObject> build)
    {
        SceneObject? made = null;
        BuildInto(new RootGroup(world, isLive: false) { IsForTemplates = true }, () => made = build());
        return made!;
    }

    public T? Find<T>(bool includeInactive = false) where T : class =>
        FindIn<T>(active, includeInactive) ?? FindIn<T>(kept, includeInactive);

    public void FindAll<T>(List<T> found, bool includeInactive = false) where T : class
    {
        foreach (var root in active.Roots)
            root.CollectInChildren(found, includeInactive);
        foreach (var root in kept.Roots)
            root.CollectInChildren(found, includeInactive);
    }

    internal void BuildInto(RootGroup group, Action build)
    {
        var outer = building;
        building = group;
        try
        {
            build();
        }
        finally
        {
            building = outer;
        }
    }

    /// <summary>Goes on with the loads; the latest one that is ready and allowed takes over, the others are dropped.</summary>
    internal void Step()
    {
        SceneLoad? next = null;
        for (var i = 0; i < loads.Count; i++)
        {
            var load = loads[i];
            load.Step();
            if (load is { IsReady: true, AllowActivation: true, IsDropped: false })
                next = load;
        }
        loads.RemoveAll(static load => load.IsDropped || load.HasFailed);
        if (next != null)
            Activate(next);
    }

    internal void DestroyAll()
    {
        foreach (var load in loads)
            load.Drop();
        active.DestroyAll();
        kept.DestroyAll();
    }

    private static T? FindIn<T>(RootGroup group, bool includeInactive) where T : class
    {
        foreach (var root in group.Roots)
        {
            if (root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    private void Activate(SceneLoad next)
    {
        loads.Remove(next);
        foreach (var other in loads)
            other.Drop();
        loads.Clear();
        active.DestroyAll();
        world.Content.ReleaseOld();
        active = next.Finish();
        ActiveName = next.SceneName;
        shownSince = world.Clock.Frame;
        world.Clock.MarkSceneStart();
        active.GoLive();
    }
}
