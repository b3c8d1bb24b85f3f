namespace Quadrille.Engine;

/// <summary>Chooses the scale at which letters and boxes are painted.</summary>
/// <remarks>
/// At rest that is the exact one on the screen. While something grows, shrinks or pulses it keeps the pictures it has, a
/// little larger or smaller, so that no frame has to paint new ones.
/// </remarks>
internal struct PaintScale
{
    /// <summary>Frames without a change after which a size counts as settled.</summary>
    private const int SettlingFrames = 6;

    private const float LargestStretch = 1.5f;
    private const float Tolerance = 0.001f;

    private float last;
    private int restingFrames;

    /// <summary>The scale in use; 0 before the first drawing.</summary>
    public float Painted { get; private set; }

    /// <param name="shown">Pixels at which one unit, or a whole letter, is seen in this frame.</param>
    /// <param name="usual">The same when nothing scales it.</param>
    /// <returns>True when it must be painted anew.</returns>
    public bool Follow(float shown, float usual)
    {
        restingFrames = MathF.Abs(shown - last) <= last * Tolerance ? restingFrames + 1 : 0;
        last = shown;
        var wanted = Choose(shown, usual);
        if (MathF.Abs(wanted - Painted) <= wanted * Tolerance)
            return false;
        Painted = wanted;
        return true;
    }

    public void Forget() => Painted = 0;

    private readonly float Choose(float shown, float usual)
    {
        if (restingFrames >= SettlingFrames)
            return shown;
        if (Painted > 0 && shown <= Painted * LargestStretch && shown > Painted / 3)
            return Painted;
        return shown <= usual * LargestStretch ? usual : shown * LargestStretch;
    }
}
