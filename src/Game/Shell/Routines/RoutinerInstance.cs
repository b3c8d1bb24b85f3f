using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Routines;

/// <summary>Carries one routine and destroys its object after it.</summary>
public sealed class RoutinerInstance : Component
{
    public Routine ProcessWork(IEnumerator routine) => StartRoutine(DestroyWhenComplete(routine));

    public IEnumerator DestroyWhenComplete(IEnumerator routine)
    {
        // The object must go even when the routine fails.
        try
        {
            yield return StartRoutine(routine);
        }
        finally
        {
            Object.Destroy();
        }
    }
}
