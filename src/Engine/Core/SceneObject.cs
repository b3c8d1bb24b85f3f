namespace Quadrille.Engine;

/// <summary>A named node of the scene tree: it has a place, children, components and a switch of its own.</summary>
public sealed partial class SceneObject : IMortal
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private bool activeSelf = true;

    /// <summary>Makes an object below a parent, or at the root of the scene that is being built or shown.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool? isWidget = null)
        : this(name, parent, parent?.Home ?? World.Current.Scenes.RootsForNew, isWidget ?? parent?.Transform is UiRect)
    {
    }

    internal SceneObject(string name, SceneObject? parent, RootGroup home, bool isWidget)
    {
        World = home.World;
        Name = name;
        Home = home;
        Transform = isWidget ? new UiRect(this) : new Transform(this);
        Parent = parent;
        (parent?.children ?? home.Roots).Add(this);
        IsActive = parent?.IsActive ?? home.IsLive;
        Transform.Invalidate();
    }

    public World World { get; }

    public string Name { get; set; }

    /// <summary>Free mark, such as "Player".</summary>
    public string Tag { get; set; } = "";

    /// <summary>Name of the render layer; empty for the common one.</summary>
    public string Layer { get; set; } = "";

    public Transform Transform { get; }

    /// <summary>The place as a widget's rectangle.</summary>
    public UiRect Rect => Transform as UiRect
        ?? throw new InvalidOperationException($"\"{Name}\" is no widget: build it below a canvas.");

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    public bool IsDestroyed { get; private set; }

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>Own switch and those of all parents.</summary>
    public bool IsActive { get; private set; }

    /// <summary>It is a model that never wakes; only its copies do.</summary>
    public bool IsTemplate => Home.IsForTemplates;

    internal RootGroup Home { get; private set; }

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    private List<SceneObject> Siblings => Parent?.children ?? Home.Roots;

    public void SetActive(bool active)
    {
        if (activeSelf == active || IsDestroyed)
            return;
        activeSelf = active;
        RefreshActivity();
    }

    /// <summary>Moves the object below another parent, or to the root of its scene.</summary>
    /// <param name="parent">The new parent; none for the root.</param>
    /// <param name="keepWorldPlace">True keeps where it is seen, false its numbers relative to the parent.</param>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent || IsDestroyed)
            return;
        for (var above = parent; above != null; above = above.Parent)
        {
            if (above == this)
                throw new InvalidOperationException($"\"{Name}\" can't move below its own child \"{parent!.Name}\".");
        }
        var place = keepWorldPlace ? Transform.WorldPlace : default;
        Siblings.Remove(this);
        Parent = parent;
        SetHome(parent?.Home ?? Home);
        Siblings.Add(this);
        Transform.Invalidate();
        if (keepWorldPlace)
            Transform.WorldPlace = place;
        RefreshActivity();
    }

    /// <summary>Adds a component. The set-up runs before the component's first hook.</summary>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        Adopt(component);
        setUp?.Invoke(component);
        Wake(component);
        return component;
    }

    /// <summary>Adds a component of a type known at run time only.</summary>
    public Component Add(Type type, Action<Component>? setUp = null)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Adopt(component);
        setUp?.Invoke(component);
        Wake(component);
        return component;
    }

    /// <summary>Adds a child, a widget below a widget, and fills it. Nesting in the code is nesting in the tree.</summary>
    public SceneObject Child(string name, Action<SceneObject>? fill = null)
    {
        var child = new SceneObject(name, this);
        fill?.Invoke(child);
        return child;
    }

    /// <summary>Destroys the object and all below it at the end of the frame.</summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Destroys the object and all below it at once.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed)
            return;
        activeSelf = false;
        RefreshActivity();
        Siblings.Remove(this);
        Die();
    }

    /// <summary>Copies this tree in its present state below a parent. The copy's hooks run inside the call.</summary>
    public SceneObject Copy(SceneObject? parent = null) => ObjectCopier.Copy(this, parent);

    public override string ToString() => Name;

    internal void Forget(Component component) => components.Remove(component);

    internal void Adopt(Component component)
    {
        component.Attach(this);
        components.Add(component);
    }

    internal void SetActiveSelfSilently(bool active)
    {
        activeSelf = active;
        IsActive = false;
    }

    /// <summary>Brings this object and all below it in line with the switches above, and runs the hooks.</summary>
    internal void RefreshActivity()
    {
        var active = activeSelf && (Parent?.IsActive ?? Home.IsLive);
        if (active == IsActive)
            return;
        using var changed = World.LendComponents();
        MarkActivity(active, changed.Items);
        foreach (var component in changed.Items)
            component.Create();
        foreach (var component in changed.Items)
            component.Refresh();
    }

    internal void SetHome(RootGroup home)
    {
        if (Home == home)
            return;
        Home = home;
        foreach (var component in components)
            (component as Renderer)?.FollowHome();
        foreach (var child in children)
            child.SetHome(home);
    }

    private void Wake(Component component)
    {
        if (!IsActive)
            return;
        component.Create();
        component.Refresh();
    }

    private void MarkActivity(bool active, List<Component> changed)
    {
        IsActive = active;
        changed.AddRange(components);
        if (!active)
            World.Routines.StopAll(this);
        foreach (var child in children)
        {
            if (child.activeSelf && child.IsActive != active)
                child.MarkActivity(active, changed);
        }
    }

    private void Die()
    {
        // A last hook may destroy more of the tree by itself.
        using var below = World.LendObjects();
        using var own = World.LendComponents();
        below.Items.AddRange(children);
        own.Items.AddRange(components);
        foreach (var child in below.Items)
            child.Die();
        foreach (var component in own.Items)
            component.Die();
        IsDestroyed = true;
    }
}
