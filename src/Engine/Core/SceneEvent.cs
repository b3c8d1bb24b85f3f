namespace Quadrille.Engine;

/// <summary>Calls that are bound when a scene or template is built, such as what a button does; run in order.</summary>
/// <remarks>A copy of the tree calls the copied components. For what binds itself at run time, use a C# event.</remarks>
public sealed class SceneEvent : ICopied
{
    private readonly List<Action> calls = [];

    public int Count => calls.Count;

    /// <param name="call">A method of a component: <c>onClick.Add(panel.Close)</c>.</param>
    public SceneEvent Add(Action call)
    {
        if (call.Target is not (Component or IOwnedCall))
            throw new ArgumentException($"\"{call.Method.Name}\" can't be copied with its scene: bind a component's own method.", nameof(call));
        calls.Add(call);
        return this;
    }

    /// <summary>Calls all whose component still lives.</summary>
    public void Invoke()
    {
        for (var i = 0; i < calls.Count; i++)
        {
            if (OwnerOf(calls[i]).IsAlive())
                calls[i]();
        }
    }

    object ICopied.CopyFor(Func<object?, object?> translate)
    {
        var copy = new SceneEvent();
        foreach (var call in calls)
            copy.calls.Add(call.Target is IOwnedCall owned ? owned.CopyFor(translate) : call.Method.CreateDelegate<Action>(translate(call.Target)));
        return copy;
    }

    private static Component OwnerOf(Action call) => call.Target is IOwnedCall owned ? owned.Owner : (Component)call.Target!;
}
