/*
 * Holds stereo sound as two float arrays and offers the mixing, scaling and cutting that the sound
 * code is built on. Add and Scale change the samples in place, while First and Copy return waves
 * with arrays of their own. LastSound and LongestSilence share one threshold, IsHeard, for what
 * counts as sound.
 */
namespace Quadrille.Songsmith;

/// <summary>Stereo sound at 48 kHz.</summary>
public sealed class Wave(int length)
{
    public const int Rate = 48000;

    public float[] Left { get; private init; } = new float[length];
    public float[] Right { get; private init; } = new float[length];
    public int Length => Left.Length;
    public double Seconds => (double)Length / Rate;

    public static Wave OfSeconds(double seconds) => new((int)Math.Round(seconds * Rate));

    /// <summary>
    /// Keeps the given arrays without copying them. They should be equally long, because Length
    /// looks only at the left one.
    /// </summary>
    public static Wave From(float[] left, float[] right) => new(0) { Left = left, Right = right };

    public float[] Channel(int index) => index == 0 ? Left : Right;

    /// <summary>Adds a mono sound; -100 is left, 100 is right, with equal power between.</summary>
    public void Add(float[] mono, double gain, double pan, int delay = 0)
    {
        // Maps -100 to 100 onto a quarter turn. In the middle both factors equal the gain; at the
        // far left, left gets 1.41 times the gain and right nothing.
        var angle = (pan / 100 + 1) * Math.PI / 4;
        float left = (float)(gain * Math.Cos(angle) * Math.Sqrt(2)), right = (float)(gain * Math.Sin(angle) * Math.Sqrt(2));
        // A negative delay skips the start of the mono sound, and what would pass the end of this
        // wave is dropped.
        for (var i = Math.Max(0, -delay); i < mono.Length && i + delay < Length; i++)
        {
            Left[i + delay] += left * mono[i];
            Right[i + delay] += right * mono[i];
        }
    }

    public void Add(Wave other, double gain = 1, int delay = 0)
    {
        for (var i = 0; i < other.Length && i + delay < Length; i++)
        {
            Left[i + delay] += (float)gain * other.Left[i];
            Right[i + delay] += (float)gain * other.Right[i];
        }
    }

    public void Scale(double gain)
    {
        for (var i = 0; i < Length; i++)
        {
            Left[i] *= (float)gain;
            Right[i] *= (float)gain;
        }
    }

    /// <summary>The last sample that is louder than a whisper.</summary>
    public int LastSound => Math.Max(Array.FindLastIndex(Left, IsHeard), Array.FindLastIndex(Right, IsHeard));

    /// <summary>Seconds.</summary>
    public double LongestSilence
    {
        get
        {
            // Both ends count as sounds, at -1 and at Length, so silence there is measured too.
            // With 10 samples and sounds at 3 and 5, the gaps are 3, 1 and 4.
            int longest = 0, last = -1;
            for (var i = 0; i <= Length; i++)
            {
                if (i < Length && !IsHeard(Left[i]) && !IsHeard(Right[i]))
                    continue;
                longest = Math.Max(longest, i - last - 1);
                last = i;
            }
            return (double)longest / Rate;
        }
    }

    public Wave First(int count) => From(Left[..count], Right[..count]);

    public Wave Copy() => From([.. Left], [.. Right]);

    /// <summary>
    /// About -46 dB of full scale. If no sample exceeds it, LastSound is -1.
    /// </summary>
    private static bool IsHeard(float sample) => Math.Abs(sample) > 0.005f;
}
