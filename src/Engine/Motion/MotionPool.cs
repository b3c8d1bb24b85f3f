/*
 * Hands out reset motions by type, and makes a new one when none is free.
 */
namespace Quadrille.Engine;

/// <summary>Keeps the objects of finished tweens for the next ones.</summary>
internal sealed class MotionPool
{
    private readonly Dictionary<Type, Stack<Motion>> free = [];

    public T Take<T>() where T : Motion, new() =>
        free.TryGetValue(typeof(T), out var stack) && stack.TryPop(out var motion) ? (T)motion : new T();

    public void GiveBack(Motion motion)
    {
        // Parts go back first, since Reset empties the sequence's list of them.
        if (motion is Sequence sequence)
        {
            foreach (var (part, _) in sequence.Parts)
                GiveBack(part);
        }
        // Raises Generation, by which handles of the earlier use can tell it is over.
        motion.Reset();
        if (!free.TryGetValue(motion.GetType(), out var stack))
            free.Add(motion.GetType(), stack = new Stack<Motion>());
        stack.Push(motion);
    }
}
