using System.Buffers;

namespace Quadrille.Engine;

/// <summary>The decoded samples of one clip, 16 bits each. One thread fills it while others read what is there.</summary>
/// <remarks>The memory comes in blocks that the next clip uses again, so a third song needs no more than the first.</remarks>
internal sealed class SampleStore(int channels, long frameCount)
{
    private const int BlockFrames = 1 << 16;

    private readonly short[][] blocks = new short[(frameCount + BlockFrames - 1) / BlockFrames][];
    private long framesReady;

    /// <summary>The clip, and the worker that decodes it. Whoever leaves last gives the memory back.</summary>
    private int users = 2;

    public long FramesReady => Volatile.Read(ref framesReady);

    public bool IsAbandoned => Volatile.Read(ref users) < 2;

    /// <summary>Decodes a file until the clip is full, or nobody wants it any more.</summary>
    public void FillFrom(ISampleReader reader)
    {
        Span<float> samples = new float[4096 * channels];
        while (!IsAbandoned && framesReady < frameCount && reader.Read(samples) is > 0 and var count)
            Append(samples[..count]);
    }

    public void Append(ReadOnlySpan<float> samples)
    {
        var frame = framesReady;
        while (samples.Length >= channels && frame < frameCount)
        {
            var block = blocks[frame / BlockFrames] ??= ArrayPool<short>.Shared.Rent(BlockFrames * channels);
            var at = (int)(frame % BlockFrames);
            var run = (int)Math.Min(Math.Min(samples.Length / channels, BlockFrames - at), frameCount - frame);
            Narrow(samples[..(run * channels)], block.AsSpan(at * channels));
            samples = samples[(run * channels)..];
            frame += run;
        }
        Volatile.Write(ref framesReady, frame);
    }

    /// <summary>Copies frames as stereo pairs. What lies outside the clip, or is not there yet, is silent.</summary>
    public void CopyTo(Span<float> stereo, long first, bool isLoop)
    {
        while (!stereo.IsEmpty)
        {
            var frame = isLoop ? (first % frameCount + frameCount) % frameCount : first;
            var run = (int)Math.Min(stereo.Length / 2, RunFrom(frame, out var block));
            var target = stereo[..(run * 2)];
            if (block == null)
                target.Clear();
            else
                Widen(block, (int)(frame % BlockFrames), target);
            stereo = stereo[(run * 2)..];
            first += run;
        }
    }

    /// <summary>To be called once by each of the two users.</summary>
    public void Leave()
    {
        if (Interlocked.Decrement(ref users) > 0)
            return;
        foreach (var block in blocks)
        {
            if (block != null)
                ArrayPool<short>.Shared.Return(block);
        }
    }

    /// <summary>How many frames from here on lie together, and in which block; in none when they are silent.</summary>
    private long RunFrom(long frame, out short[]? block)
    {
        block = null;
        if (frame < 0)
            return -frame;
        if (frame >= frameCount)
            return long.MaxValue;
        var ready = FramesReady;
        if (frame >= ready)
            return frameCount - frame;
        block = blocks[frame / BlockFrames];
        return Math.Min(ready - frame, BlockFrames - frame % BlockFrames);
    }

    private static void Narrow(ReadOnlySpan<float> samples, Span<short> target)
    {
        for (var i = 0; i < samples.Length; i++)
            target[i] = (short)Math.Clamp(MathF.Round(samples[i] * 32768), short.MinValue, short.MaxValue);
    }

    private void Widen(short[] block, int first, Span<float> stereo)
    {
        const float scale = 1f / 32768;
        var right = channels > 1 ? 1 : 0;
        var at = first * channels;
        for (var i = 0; i < stereo.Length; i += 2)
        {
            stereo[i] = block[at] * scale;
            stereo[i + 1] = block[at + right] * scale;
            at += channels;
        }
    }
}
