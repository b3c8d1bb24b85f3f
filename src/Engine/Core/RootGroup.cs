namespace Quadrille.Engine;

/// <summary>Objects without a parent that live and end together: those of one scene, the kept ones, the templates.</summary>
internal sealed class RootGroup(World world, bool isLive)
{
    public World World { get; } = world;

    /// <summary>Objects of a group that is not live are inactive whatever their own switches say.</summary>
    public bool IsLive { get; private set; } = isLive;

    public bool IsForTemplates { get; init; }

    /// <summary>Where the group's pictures are drawn: the one world of all scenes, or a small one of its own.</summary>
    public DrawingOrder Drawing { get; init; } = world.Drawing;

    public List<SceneObject> Roots { get; } = [];

    /// <summary>Wakes all objects: every created hook runs before the first start hook.</summary>
    public void GoLive()
    {
        IsLive = true;
        using var roots = World.LendObjects();
        roots.Items.AddRange(Roots);
        foreach (var root in roots.Items)
            root.RefreshActivity();
    }

    public void DestroyAll()
    {
        while (Roots.Count > 0)
            Roots[^1].DestroyNow();
    }
}
