using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>What a loading routine yields in the end: the loaded component of a template.</summary>
public sealed class LoadedPayload(Component loadedObject)
{
    public Component LoadedObject { get; } = loadedObject;
}

/// <summary>What a loading routine yields in the end when there was nothing to load.</summary>
public sealed class EmptyPayload;

/// <summary>A place from which a template can come.</summary>
public interface ILoadSource
{
    /// <summary>Yields waits while it works, then exactly one payload.</summary>
    IEnumerator Load<T>() where T : Component;
}

/// <summary>A template of the content.</summary>
public sealed class BuiltInResourceHandle(string resourcePath) : ILoadSource
{
    public string ResourcePath { get; } = resourcePath;

    public IEnumerator Load<T>() where T : Component
    {
        var content = World.Current.Content;
        var found = content.Exists(ResourcePath) ? content.GetTemplate(ResourcePath)?.Get<T>() : null;
        if (found == null)
            World.Current.Log.Error("Couldn't not load object from " + ResourcePath);
        yield return found == null ? new EmptyPayload() : new LoadedPayload(found);
    }
}

/// <summary>Tries places in order until one has the template.</summary>
public sealed class ObjectLoader<T> where T : Component
{
    private readonly List<ILoadSource> sources = [];
    private readonly Component host;

    private ObjectLoader(Component host) => this.host = host;

    public static ObjectLoader<T> Create(Component host) => new(host);

    public ObjectLoader<T> Add(ILoadSource source)
    {
        sources.Add(source);
        return this;
    }

    /// <summary>Passes on the waits of its sources, then yields one payload.</summary>
    public IEnumerator Load()
    {
        foreach (var source in sources)
        {
            var loading = source.Load<T>();
            while (loading.MoveNext() && loading.Current is not EmptyPayload)
            {
                yield return loading.Current;
                if (loading.Current is LoadedPayload)
                    yield break;
            }
        }
        host.World.Log.Info("LOAD OBJECT FAILED");
        yield return new EmptyPayload();
    }

    /// <summary>Loads on the host and reports once.</summary>
    public void Load(Action<T>? onLoaded, Action? onFailed) => host.StartRoutine(Report(onLoaded, onFailed));

    private IEnumerator Report(Action<T>? onLoaded, Action? onFailed)
    {
        var loading = Load();
        while (loading.MoveNext())
        {
            if (loading.Current is LoadedPayload { LoadedObject: T loaded })
                onLoaded?.Invoke(loaded);
            else if (loading.Current is EmptyPayload)
                onFailed?.Invoke();
            else
                yield return loading.Current;
        }
    }
}
