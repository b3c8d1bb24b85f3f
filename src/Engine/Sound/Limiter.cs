namespace Quadrille.Engine;

/// <summary>Turns the mix down just before a peak that would clip, and gently up again after it.</summary>
/// <remarks>It holds the sound back for two stretches: one is leaving while the next one's peak is known already.</remarks>
internal sealed class Limiter
{
    /// <summary>Frames by which it holds the sound back.</summary>
    public const int Delay = 2 * Stretch;

    private const int Stretch = 32;
    private const float Ceiling = 0.98f;

    /// <summary>Rise of the gain in one stretch: from silent to full in a third of a second.</summary>
    private const float Recovery = 0.002f;

    private readonly float[] held = new float[Delay * 2];
    private int at;
    private float peak;
    private float leavingLimit = 1;
    private float gain = 1;
    private float gainStep;

    /// <summary>What the mix is multiplied by now.</summary>
    public float Gain => Volatile.Read(ref gain);

    public void Process(Span<float> stereo)
    {
        for (var i = 0; i < stereo.Length; i += 2)
        {
            var (left, right) = (stereo[i], stereo[i + 1]);
            peak = Math.Max(peak, Math.Max(Math.Abs(left), Math.Abs(right)));
            stereo[i] = held[at] * gain;
            stereo[i + 1] = held[at + 1] * gain;
            (held[at], held[at + 1]) = (left, right);
            gain += gainStep;
            at = (at + 2) % held.Length;
            if (at % (Stretch * 2) == 0)
                BeginStretch();
        }
    }

    /// <summary>Leads the gain to what both the stretch that leaves now and the one after it allow.</summary>
    private void BeginStretch()
    {
        var limit = peak > Ceiling ? Ceiling / peak : 1;
        var target = Math.Min(Math.Min(leavingLimit, limit), gain + Recovery);
        gainStep = (target - gain) / Stretch;
        leavingLimit = limit;
        peak = 0;
    }
}
