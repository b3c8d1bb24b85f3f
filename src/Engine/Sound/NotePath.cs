namespace Quadrille.Engine;

/// <summary>The way of a voice through its clip, worked out before it sounds. Places are clip frames.</summary>
/// <param name="Loops">How often it goes back from the end of the loop to its start.</param>
/// <param name="Length">Frames of the mix until it fades.</param>
/// <param name="Fade">Frames of the mix in which it then falls silent; 0 for the quickest end without a click.</param>
internal readonly record struct NotePath(double Start, double End, double LoopStart, double LoopEnd, int Loops, double Length, double Fade)
{
    /// <summary>The shortest end without a click: 5 ms.</summary>
    private const double LeastFade = 240;

    public static NotePath Whole(AudioClip clip) => new(0, clip.FrameCount, 0, 0, 0, double.PositiveInfinity, 0);

    public static NotePath Of(in SampledNote note, AudioClip clip, double step)
    {
        var end = Math.Min(note.End * clip.SampleRate, clip.FrameCount);
        var start = Math.Clamp(note.Start * clip.SampleRate, 0, end);
        var (loopStart, loopEnd) = (note.LoopStart * clip.SampleRate, note.LoopEnd * clip.SampleRate);
        var (length, fade) = (note.Length * Mixer.SampleRate, note.Fade * Mixer.SampleRate);
        var sounding = (end - start) / step;
        var loops = 0;
        if (length > sounding && loopStart >= start && loopEnd >= loopStart + step && loopEnd <= end)
        {
            var round = (loopEnd - loopStart) / step;
            loops = (int)Math.Ceiling((length + fade - sounding) / round);
            sounding += loops * round;
        }
        length = Math.Clamp(length, 0, Math.Max(0, sounding - LeastFade));
        return new NotePath(start, end, loopStart, loopEnd, loops, length, Math.Clamp(sounding - length, 1, Math.Max(fade, LeastFade)));
    }
}
