using System.Numerics;

namespace Quadrille.Engine;

/// <summary>Reads a clip at any place and speed, as stereo at the mixer's rate.</summary>
/// <remarks>Between samples it uses a windowed sinc, which keeps the highs and adds no audible images.</remarks>
internal sealed class Resampler
{
    private const int Taps = 16;
    private const int RowLength = 2 * Taps;
    private const int Phases = 256;
    private const int BufferFrames = 8192;

    private static readonly float[] Kernel = MakeKernel();

    private readonly float[] source = new float[BufferFrames * 2];
    private readonly float[] result = new float[Voice.MaxRun * 2];

    /// <summary>How many frames can be read in one go at this speed.</summary>
    public int LongestRun(double step) => Math.Clamp((int)((BufferFrames - Taps - 1) / Math.Max(step, 1)), 1, Voice.MaxRun);

    /// <summary>The next frames from a place on. The result holds until the next call.</summary>
    public ReadOnlySpan<float> Read(SampleStore samples, double place, double step, int count, bool isLoop)
    {
        var first = (long)Math.Floor(place);
        var rest = place - first;
        if (step == 1 && rest == 0)
        {
            samples.CopyTo(result.AsSpan(0, count * 2), first, isLoop);
            return result.AsSpan(0, count * 2);
        }
        var needed = (int)(rest + (count - 1) * step) + Taps;
        samples.CopyTo(source.AsSpan(0, needed * 2), first - Taps / 2 + 1, isLoop);
        for (var i = 0; i < count; i++)
            Interpolate(rest + i * step, out result[i * 2], out result[i * 2 + 1]);
        return result.AsSpan(0, count * 2);
    }

    private void Interpolate(double place, out float left, out float right)
    {
        var first = (int)place;
        var phase = (place - first) * Phases;
        var row = (int)phase;
        var blend = (float)(phase - row);
        var weights = Kernel.AsSpan(row * RowLength, RowLength);
        var nextWeights = Kernel.AsSpan((row + 1) * RowLength, RowLength);
        var around = source.AsSpan(first * 2, RowLength);
        var sums = Vector<float>.Zero;
        for (var i = 0; i < RowLength; i += Vector<float>.Count)
        {
            var weight = new Vector<float>(weights[i..]);
            weight += (new Vector<float>(nextWeights[i..]) - weight) * blend;
            sums += weight * new Vector<float>(around[i..]);
        }
        left = right = 0;
        for (var i = 0; i < Vector<float>.Count; i += 2)
        {
            left += sums[i];
            right += sums[i + 1];
        }
    }

    /// <summary>A row of weights for each place between two samples, and one more for the next sample itself. Each stands there twice, for left and right.</summary>
    private static float[] MakeKernel()
    {
        var kernel = new float[(Phases + 1) * RowLength];
        var weights = new float[Taps];
        for (var row = 0; row <= Phases; row++)
        {
            var sum = 0f;
            for (var i = 0; i < Taps; i++)
            {
                var distance = i - Taps / 2 + 1 - (double)row / Phases;
                weights[i] = (float)(Sinc(distance) * Window(distance / (Taps / 2)));
                sum += weights[i];
            }
            for (var i = 0; i < RowLength; i++)
                kernel[row * RowLength + i] = weights[i / 2] / sum;
        }
        return kernel;
    }

    private static double Sinc(double x) => Math.Abs(x) < 1e-9 ? 1 : Math.Sin(Math.PI * x) / (Math.PI * x);

    /// <summary>Blackman's bell from −1 to 1.</summary>
    private static double Window(double x) => 0.42 + 0.5 * Math.Cos(Math.PI * x) + 0.08 * Math.Cos(2 * Math.PI * x);
}
