using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Routines;

/// <summary>Runs routines that belong to nobody, each on an object of its own that lives as long as it does.</summary>
public static class Routiner
{
    public static Routine StartRoutine(IEnumerator routine)
    {
        var home = new SceneObject(nameof(Routiner));
        World.Current.Scenes.Keep(home);
        return home.Add<RoutinerInstance>().ProcessWork(routine);
    }
}
