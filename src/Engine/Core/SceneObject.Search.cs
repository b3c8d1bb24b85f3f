namespace Quadrille.Engine;

/// <summary>Finds components and objects from here up or down.</summary>
public sealed partial class SceneObject
{
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    /// <summary>The component, or a fault that says what is missing where.</summary>
    public T Need<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"\"{Name}\" has no {typeof(T).Name}.");

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component on this object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Adds all components on this object and below it to a list, depth first.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return;
        foreach (var component in components)
        {
            if (component is T match)
                found.Add(match);
        }
        foreach (var child in children)
            child.CollectInChildren(found, includeInactive);
    }

    /// <summary>All components on this object and below it, depth first, in a new list.</summary>
    public List<T> CollectInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The nearest component on this object or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>True when the other object is among the parents.</summary>
    public bool IsBelow(SceneObject other)
    {
        var above = Parent;
        while (above != null && above != other)
            above = above.Parent;
        return above != null;
    }

    /// <summary>The object at a path of names such as "panel/title"; the empty path is this object.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var range in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(range);
            if (name.IsEmpty)
                continue;
            at = at.FindChild(name);
            if (at == null)
                return null;
        }
        return at;
    }

    private SceneObject? FindChild(ReadOnlySpan<char> name)
    {
        foreach (var child in children)
        {
            if (name.SequenceEqual(child.Name))
                return child;
        }
        return null;
    }
}
