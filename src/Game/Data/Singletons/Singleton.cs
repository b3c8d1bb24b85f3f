using Quadrille.Engine;

namespace Quadrille.Game.Data.Singletons;

/// <summary>Base of services of which the game has one, found or made at the first use, and none while the game ends.</summary>
/// <typeparam name="T">The deriving class itself.</typeparam>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    public static T? Instance
    {
        get
        {
            if (World.Current.IsQuitting)
            {
                World.Current.Log.Warning($"[Singleton] Instance '{typeof(T).Name}' already destroyed on application quit. Won't create again - returning null.");
                return null;
            }
            return Latest<T>.Value ??= Find() ?? Make();
        }
    }

    /// <summary>Runs once on an object that <see cref="Instance"/> has made, not on one that it has found.</summary>
    protected virtual void OnCreated() { }

    /// <summary>The youngest object of the type is the instance. A class that overrides this without calling it is found by its first use.</summary>
    protected override void OnCreate() => Latest<T>.Value = (T)this;

    private static T? Find()
    {
        var world = World.Current;
        var found = world.FindAll<T>();
        if (found.Count > 1)
        {
            world.Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
            return found[0];
        }
        if (found.Count == 0)
            return null;
        world.Log.Info($"[Singleton] Using instance already created: {found[0].Object.Name}");
        world.Scenes.Keep(found[0].Object);
        return found[0];
    }

    private static T Make()
    {
        var world = World.Current;
        var home = new SceneObject($"(singleton) {typeof(T).Name}");
        world.Scenes.Keep(home);
        var made = home.Add<T>();
        Latest<T>.Value = made;
        made.OnCreated();
        world.Log.Info($"[Singleton] An instance of {typeof(T).Name} is needed in the scene, so '{home.Name} ({nameof(SceneObject)})' was created and is kept across scene loads.");
        return made;
    }
}
