namespace Quadrille.Engine;

/// <summary>Finds the moments at which something begins to sound in a clip: strokes, plucks, syllables.</summary>
public static class OnsetFinder
{
    /// <summary>The sound is looked at in slices of this length.</summary>
    private const double SliceSeconds = 0.01;

    /// <summary>Two beginnings closer together are one.</summary>
    private const double ShortestGap = 0.08;

    /// <summary>How much more than usual the loudness must rise, and how much at least, in natural logarithms.</summary>
    private const float UsualRises = 3;
    private const float LeastRise = 0.5f;

    /// <summary>Added to every slice, so that hiss in a silence is no beginning.</summary>
    private const float Hiss = 1e-6f;

    /// <summary>Reads the whole clip, which takes a second or two for a song: let a worker do it.</summary>
    /// <param name="windowSeconds">A beginning must stand out from this much of the music around it.</param>
    /// <returns>Seconds of the clip, in order.</returns>
    public static IReadOnlyList<float> Find(AudioClip clip, float windowSeconds)
    {
        var rises = RisesOf(MeasureLoudness(clip));
        var usual = AverageAround(rises, (int)(windowSeconds / SliceSeconds / 2));
        var onsets = new List<float>();
        var next = 0;
        for (var i = 1; i < rises.Length - 1; i++)
        {
            if (i < next || rises[i] < LeastRise + usual[i] * UsualRises || rises[i] < rises[i - 1] || rises[i] < rises[i + 1])
                continue;
            onsets.Add((float)(i * SliceSeconds));
            next = i + (int)(ShortestGap / SliceSeconds);
        }
        return onsets;
    }

    /// <summary>The energy of the changes between samples, in which strokes stand out from what hums on below them.</summary>
    private static List<float> MeasureLoudness(AudioClip clip)
    {
        var slices = new List<float>();
        var (sliceFrames, channels) = ((int)(clip.SampleRate * SliceSeconds), clip.Channels);
        var (energy, count, before) = (0f, 0, 0f);
        clip.ReadThrough(samples =>
        {
            for (; samples.Length >= channels; samples = samples[channels..])
            {
                var sum = 0f;
                foreach (var sample in samples[..channels])
                    sum += sample;
                energy += (sum - before) * (sum - before);
                before = sum;
                if (++count < sliceFrames)
                    continue;
                slices.Add(MathF.Log(Hiss + energy / count));
                (energy, count) = (0, 0);
            }
        });
        return slices;
    }

    private static float[] RisesOf(List<float> loudness)
    {
        var rises = new float[loudness.Count];
        for (var i = 2; i < rises.Length; i++)
            rises[i] = Math.Max(0, loudness[i] - Math.Max(loudness[i - 1], loudness[i - 2]));
        return rises;
    }

    private static float[] AverageAround(float[] values, int reach)
    {
        var averages = new float[values.Length];
        var sums = new double[values.Length + 1];
        for (var i = 0; i < values.Length; i++)
            sums[i + 1] = sums[i] + values[i];
        for (var i = 0; i < values.Length; i++)
        {
            var (first, last) = (Math.Max(0, i - reach), Math.Min(values.Length, i + reach + 1));
            averages[i] = (float)((sums[last] - sums[first]) / (last - first));
        }
        return averages;
    }
}
