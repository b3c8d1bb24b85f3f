using System.Collections;

namespace Quadrille.Engine;

/// <summary>Runs all routines of a game, each at its moment of the frame.</summary>
internal sealed class RoutineRunner(World world)
{
    private readonly List<Routine> routines = [];

    public Routine Start(IEnumerator steps, Component owner)
    {
        if (owner.IsDestroyed || !owner.Object.IsActive)
            throw new InvalidOperationException(
                $"{owner.GetType().Name} on \"{owner.Object.Name}\" is not active and can't run a routine: activate it first.");
        var routine = new Routine(steps, owner);
        routine.Run();
        if (routine.IsRunning)
            routines.Add(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        for (var i = 0; i < routines.Count; i++)
        {
            if (routines[i].Owner == owner)
                routines[i].Stop();
        }
    }

    public void StopAll(SceneObject owner)
    {
        for (var i = 0; i < routines.Count; i++)
        {
            if (routines[i].Owner.Object == owner)
                routines[i].Stop();
        }
    }

    /// <summary>Resumes what is due. A routine that fails ends with a line in the log; the others go on.</summary>
    public void Resume(RoutinePhase phase)
    {
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            try
            {
                routines[i].Resume(phase);
            }
            catch (Exception fault)
            {
                world.Report(fault, routines[i].Owner);
            }
        }
        routines.RemoveAll(static routine => !routine.IsRunning);
    }
}
