/*
 * Sorts components into three step lists by the hooks their type overrides, so none is called in a
 * phase it has no hook for. World.Step drives a frame: RunStarts first, then RunFixedSteps as
 * often as the clock grants, then RunSteps and RunLateSteps. Start hooks wait in a queue apart
 * from the lists.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Quadrille.Engine;

/// <summary>Knows who wants which step and calls them in order.</summary>
internal sealed class StepLists
{
    /// <summary>
    /// Shared by worlds on different threads, hence concurrent; a type's overrides don't change, so
    /// entries stay valid.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, StepKinds> KindsByType = new();

    private readonly StepList fixedSteps = new();
    private readonly StepList steps = new();
    private readonly StepList lateSteps = new();
    private readonly Queue<Component> awaitingStart = new();

    [Flags]
    private enum StepKinds
    {
        None = 0,
        Fixed = 1,
        Frame = 2,
        Late = 4,
    }

    public void Add(Component component)
    {
        var kinds = KindsOf(component);
        if ((kinds & StepKinds.Fixed) != 0)
            fixedSteps.Add(component);
        if ((kinds & StepKinds.Frame) != 0)
            steps.Add(component);
        if ((kinds & StepKinds.Late) != 0)
            lateSteps.Add(component);
    }

    /// <summary>
    /// The kinds depend on the type alone, so this reaches the same lists that Add chose.
    /// </summary>
    public void Remove(Component component)
    {
        var kinds = KindsOf(component);
        if ((kinds & StepKinds.Fixed) != 0)
            fixedSteps.Remove(component);
        if ((kinds & StepKinds.Frame) != 0)
            steps.Remove(component);
        if ((kinds & StepKinds.Late) != 0)
            lateSteps.Remove(component);
    }

    public void AwaitStart(Component component) => awaitingStart.Enqueue(component);

    /// <summary>Runs the start hooks that are due, those of objects that a start hook makes included.</summary>
    public void RunStarts()
    {
        // Dequeuing before the call means a start hook that fails isn't tried again, and one
        // queued meanwhile still runs in this loop.
        while (awaitingStart.TryDequeue(out var component))
        {
            try
            {
                component.Start();
            }
            catch (Exception fault)
            {
                component.World.Report(fault, component);
            }
        }
    }

    public void RunFixedSteps(World world) => fixedSteps.Run(world, static component => component.FixedStep());

    public void RunSteps(World world) => steps.Run(world, static component => component.Step());

    public void RunLateSteps(World world) => lateSteps.Run(world, static component => component.LateStep());

    /// <summary>
    /// Overriding OnStep and OnLateStep gives 2 | 4 = 6: in steps and lateSteps, not in fixedSteps.
    /// </summary>
    private static StepKinds KindsOf(Component component) => KindsByType.GetOrAdd(component.GetType(), static type =>
        (Overrides(type, "OnFixedStep") ? StepKinds.Fixed : 0)
        | (Overrides(type, "OnStep") ? StepKinds.Frame : 0)
        | (Overrides(type, "OnLateStep") ? StepKinds.Late : 0));

    /// <summary>
    /// Reflection finds the most derived version, declared by Component itself when nothing
    /// overrides it. Hooks must stay non-public, parameterless and named as in KindsOf, or the
    /// lookup yields null and throws.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
