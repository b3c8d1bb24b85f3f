/*
 * Ties each track to its receiver once, on construction, and each event to a delegate at its first
 * call, so that Animator, which keeps one instance per clip, can pose and call by index without
 * searching again.
 */
namespace Quadrille.Engine;

/// <summary>A clip tied to the objects of one animator.</summary>
internal sealed class ClipPlay
{
    /// <summary>
    /// Parallel to Clip.Tracks; null where nothing was found, which Pose skips.
    /// </summary>
    private readonly object?[] receivers;
    /// <summary>
    /// Parallel to Clip.Events; null only means not bound yet, as a failed binding is stored too.
    /// </summary>
    private readonly Action?[] calls;
    private readonly SceneObject animated;

    public ClipPlay(AnimationClip clip, SceneObject animated)
    {
        Clip = clip;
        this.animated = animated;
        receivers = new object?[clip.Tracks.Count];
        calls = new Action?[clip.Events.Count];
        // Objects that join the tree later aren't picked up until setting Animator.Controller
        // drops this instance.
        for (var i = 0; i < receivers.Length; i++)
            receivers[i] = FindReceiver(clip.Tracks[i]);
    }

    public AnimationClip Clip { get; }

    public void Pose(float time)
    {
        for (var i = 0; i < receivers.Length; i++)
        {
            if (receivers[i] is { } receiver)
                Clip.Tracks[i].Write(receiver, time);
        }
    }

    public void Call(int index) => (calls[index] ??= Bind(Clip.Events[index]))();

    private object? FindReceiver(AnimationTrack track)
    {
        var receiver = animated.Find(track.Target) is { } target ? track.FindReceiver(target) : null;
        if (receiver == null)
            animated.World.Content.Complain($"Clip \"{Clip.Name}\" of \"{animated.Name}\" finds nothing to move at \"{track.Target}\".");
        return receiver;
    }

    /// <summary>A call that can't be made costs one line in the log and then does nothing.</summary>
    private Action Bind(ClipEvent called)
    {
        // Stands when Bind returns null; a FormatException puts its own message here, and other
        // exceptions pass through to the caller.
        var reason = "no component there offers it";
        try
        {
            if (called.Bind(animated) is { } call)
                return call;
        }
        catch (FormatException fault)
        {
            reason = fault.Message;
        }
        animated.World.Content.Complain($"Clip \"{Clip.Name}\" of \"{animated.Name}\" can't call {called.Call}({called.Argument}): {reason}.");
        // Being non-null, it stays in calls, so the next Call neither binds nor complains again.
        return static () => { };
    }
}
