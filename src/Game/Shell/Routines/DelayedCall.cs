using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Routines;

/// <summary>Makes routines that call something later.</summary>
public static class DelayedCall
{
    /// <summary>Waits in game time, then calls. The caller starts the routine, and ends it with its own life.</summary>
    public static IEnumerator WaitThenInvoke(float time, Action? func)
    {
        yield return Wait.Seconds(time);
        func?.Invoke();
    }
}
