using Quadrille.Engine;

namespace Quadrille.Game.Data.Singletons;

/// <summary>Base of services of which the game has one at any time: found or made at the first use, and again after its end.</summary>
/// <typeparam name="T">The deriving class itself.</typeparam>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>, new()
{
    public static T Instance => Latest<T>.Value ?? FindOrMake();

    /// <summary>Whoever overrides this calls it first.</summary>
    protected override void OnCreate() => CheckInstance();

    /// <summary>Whether this is the instance. A second one destroys itself; its object stays.</summary>
    protected bool CheckInstance()
    {
        if (Instance == this)
            return true;
        Destroy();
        return false;
    }

    private static T FindOrMake()
    {
        var world = World.Current;
        if (world.Find<T>() is { } found)
        {
            Latest<T>.Value = found;
            world.Scenes.Keep(found.Object);
            return found;
        }
        var home = new SceneObject(typeof(T).Name);
        world.Scenes.Keep(home);
        return Latest<T>.Value = home.Add<T>();
    }
}
