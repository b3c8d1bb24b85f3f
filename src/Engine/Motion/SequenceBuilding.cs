namespace Quadrille.Engine;

/// <summary>Fills a sequence that <see cref="Tweens.Sequence"/> has made.</summary>
public static class SequenceBuilding
{
    /// <summary>Adds a tween after everything so far.</summary>
    public static Tween Append(this Tween sequence, Tween part) => Insert(sequence, Open(sequence)?.Length ?? 0, part);

    /// <summary>Adds a tween that begins together with the one added last.</summary>
    public static Tween Join(this Tween sequence, Tween part) => Insert(sequence, Open(sequence)?.LastPartAt ?? 0, part);

    /// <summary>Adds a tween that begins at a time of the sequence, in seconds.</summary>
    public static Tween Insert(this Tween sequence, float at, Tween part)
    {
        // A part whose target is destroyed already has nothing to do.
        if (part.Live is { } motion)
            Open(sequence)?.Insert(at, motion);
        return sequence;
    }

    public static Tween AppendInterval(this Tween sequence, float seconds)
    {
        Open(sequence)?.AppendInterval(seconds);
        return sequence;
    }

    public static Tween AppendCallback(this Tween sequence, Action action) =>
        sequence.Append(World.Current.Tweens.Moment(action));

    private static Sequence? Open(Tween sequence) => sequence.Live switch
    {
        null => null,
        Sequence { IsUntouched: true } open => open,
        _ => throw new InvalidOperationException("Only a sequence that has not begun can be filled: make one with Tweens.Sequence."),
    };
}
