namespace Quadrille.Engine;

/// <summary>A clip tied to the objects of one animator.</summary>
internal sealed class ClipPlay
{
    private readonly object?[] receivers;
    private readonly Action?[] calls;
    private readonly SceneObject animated;

    public ClipPlay(AnimationClip clip, SceneObject animated)
    {
        Clip = clip;
        this.animated = animated;
        receivers = new object?[clip.Tracks.Count];
        calls = new Action?[clip.Events.Count];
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

    private Action Bind(ClipEvent called)
    {
        if (called.Bind(animated) is { } call)
            return call;
        animated.World.Content.Complain(
            $"Clip \"{Clip.Name}\" of \"{animated.Name}\" calls {called.Call}({called.Argument}), which no component there offers.");
        return static () => { };
    }
}
