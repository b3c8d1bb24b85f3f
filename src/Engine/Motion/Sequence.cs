namespace Quadrille.Engine;

/// <summary>Runs tweens and callbacks at their times, as one.</summary>
internal sealed class Sequence : Motion
{
    private readonly List<(Motion Motion, float At)> parts = [];
    private int presentLoop;

    // A list by its own type: walking it as anything less allocates.
    public List<(Motion Motion, float At)> Parts => parts;

    /// <summary>When the part that was added last begins.</summary>
    public float LastPartAt { get; private set; }

    public void AppendInterval(float seconds) => Length += seconds;

    public void Insert(float at, Motion part)
    {
        if (!part.IsUntouched || part.IsPart || part.Loops < 0)
            throw new InvalidOperationException("Only a tween that has just been made, and that ends, can be part of a sequence.");
        part.IsPart = true;
        LastPartAt = at;
        // Parts stand in the order of their times: each must find the values that the earlier ones leave.
        var place = parts.Count;
        while (place > 0 && parts[place - 1].At > at)
            place--;
        parts.Insert(place, (part, at));
        Length = Math.Max(Length, at + (float)part.FullLength);
    }

    public override Shake? FindShake(Shake besides, TweenProperty property)
    {
        foreach (var (motion, _) in parts)
        {
            if (motion.FindShake(besides, property) is { } found)
                return found;
        }
        return null;
    }

    public override void Reset()
    {
        base.Reset();
        parts.Clear();
        LastPartAt = 0;
        presentLoop = 0;
    }

    protected override void Apply(int loop, float loopTime)
    {
        if (loop != presentLoop)
        {
            PlayTo(Length);
            presentLoop = loop;
            RewindParts();
        }
        PlayTo(loopTime);
    }

    protected override void OnRewind()
    {
        presentLoop = 0;
        RewindParts();
    }

    protected override void OnKilled()
    {
        foreach (var (motion, _) in parts)
            motion.Kill(complete: false);
    }

    private void PlayTo(float time)
    {
        // A callback may end the sequence.
        for (var i = 0; i < parts.Count && IsRunning; i++)
        {
            var (motion, at) = parts[i];
            if (time >= at)
                motion.Seek(time >= Length ? motion.FullLength : time - at);
        }
    }

    private void RewindParts()
    {
        for (var i = parts.Count - 1; i >= 0; i--)
            parts[i].Motion.Rewind();
    }
}
