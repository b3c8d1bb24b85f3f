namespace Quadrille.Engine;

/// <summary>Components that want one kind of step, from low to high step order, the older first among equals.</summary>
/// <remarks>Who joins during a run gets the first step in the next one; who leaves gets none any more.</remarks>
internal sealed class StepList
{
    private readonly List<Component?> members = [];
    private readonly List<Component> joining = [];
    private bool isRunning;
    private bool hasGaps;

    public void Add(Component component)
    {
        if (isRunning)
            joining.Add(component);
        else
            Insert(component);
    }

    public void Remove(Component component)
    {
        if (joining.Remove(component))
            return;
        var index = members.IndexOf(component);
        if (index < 0)
            return;
        if (!isRunning)
        {
            members.RemoveAt(index);
            return;
        }
        members[index] = null;
        hasGaps = true;
    }

    public void Run(World world, Action<Component> step)
    {
        isRunning = true;
        try
        {
            for (var next = 0; next < members.Count;)
                RunFrom(world, step, ref next);
        }
        finally
        {
            isRunning = false;
            Settle();
        }
    }

    /// <summary>Runs until the end or until a step fails; the next call goes on behind that one.</summary>
    private void RunFrom(World world, Action<Component> step, ref int next)
    {
        Component? component = null;
        try
        {
            while (next < members.Count)
            {
                component = members[next++];
                if (component != null)
                    step(component);
            }
        }
        catch (Exception fault)
        {
            world.Report(fault, component!);
        }
    }

    private void Settle()
    {
        if (hasGaps)
            members.RemoveAll(static member => member == null);
        hasGaps = false;
        foreach (var component in joining)
            Insert(component);
        joining.Clear();
    }

    private void Insert(Component component)
    {
        var low = 0;
        var high = members.Count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (IsBefore(members[middle]!, component))
                low = middle + 1;
            else
                high = middle;
        }
        members.Insert(low, component);
    }

    private static bool IsBefore(Component one, Component other) =>
        one.StepOrder != other.StepOrder ? one.StepOrder < other.StepOrder : one.Number < other.Number;
}
