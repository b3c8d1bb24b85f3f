namespace Quadrille.Engine;

/// <summary>One run of a clip through the mixer.</summary>
/// <remarks>
/// It never turns back or changes speed: whoever wants that releases it and starts another one, and the two blend into each
/// other without a click. The game's thread prepares it and steers the few values below; the rest belongs to the mixer.
/// </remarks>
internal sealed class Voice
{
    /// <summary>Longest stretch that is mixed in one go.</summary>
    public const int MaxRun = 256;

    /// <summary>Change of volume from frame to frame: 5 ms from silent to full.</summary>
    private const float GainStep = 1f / 240;

    private bool hasStarted;
    private double place;
    private float gain;
    private double releaseFrame;
    private float fadeStep;
    private NotePath path;
    private int loopsLeft;

    public Voice? Next { get; set; }

    /// <summary>Who plays it; known to the game's thread only.</summary>
    public AudioSource? Source { get; private set; }

    public AudioClip? Clip { get; private set; }

    /// <summary>Its share of the source's volume.</summary>
    public float Share { get; private set; }

    public PlayLine Line { get; private set; }

    /// <summary>Skips what should have been heard already, so that it keeps to its line; others start late, but from their start.</summary>
    public bool KeepsToLine { get; private set; }

    public volatile float Volume;

    public volatile bool IsLoop;

    /// <summary>Fades out and ends.</summary>
    public volatile bool IsReleased;

    /// <summary>Said by the mixer as its last word: from then on the voice is the game's again.</summary>
    public volatile bool HasEnded;

    /// <summary>Frame of the mix at which the voice is released by itself.</summary>
    public double ReleaseFrame
    {
        get => Volatile.Read(ref releaseFrame);
        set => Volatile.Write(ref releaseFrame, value);
    }

    /// <summary>For the mixer alone: nothing more will be heard.</summary>
    public bool IsOver { get; private set; }

    /// <param name="note">For a note out of the clip; otherwise all of it sounds.</param>
    public void Prepare(AudioSource source, AudioClip clip, PlayLine line, bool keepsToLine, float share, NotePath? note)
    {
        Source = source;
        Clip = clip;
        Line = line;
        KeepsToLine = keepsToLine;
        Share = share;
        path = note ?? NotePath.Whole(clip);
        loopsLeft = path.Loops;
        fadeStep = 0;
        ReleaseFrame = line.Anchor + path.Length;
        IsLoop = IsReleased = HasEnded = IsOver = hasStarted = false;
        clip.Hold();
    }

    /// <summary>Gives the clip back once the mixer is done.</summary>
    public void Clear()
    {
        Clip!.LetGo();
        Clip = null;
        Source = null;
    }

    /// <summary>Adds the next frames to the mix; without an output they only pass.</summary>
    public void Mix(Span<float> output, long frame, int count, Resampler resampler)
    {
        var done = hasStarted ? 0 : Start(frame, count);
        while (done < count && !IsOver)
        {
            var run = Math.Min(count - done, resampler.LongestRun(Line.Step));
            if (ReleaseFrame <= frame + done)
                IsReleased = true;
            else
                run = (int)Math.Min(run, Math.Ceiling(ReleaseFrame - frame - done));
            if (loopsLeft > 0)
                run = (int)Math.Min(run, Math.Ceiling((path.LoopEnd - place) / Line.Step));
            if (!output.IsEmpty)
                Render(output.Slice(done * 2, run * 2), resampler);
            Advance(run, isHeard: !output.IsEmpty);
            done += run;
        }
    }

    /// <summary>Finds the frame of this stretch at which the voice comes in; the whole stretch when it doesn't.</summary>
    private int Start(long frame, int count)
    {
        if (IsReleased)
        {
            IsOver = true;
            return count;
        }
        var first = Math.Max(frame, (long)Math.Round(Line.Anchor));
        if (first >= frame + count)
            return count;
        var isLate = first > Math.Round(Line.Anchor);
        place = isLate && !KeepsToLine ? Line.Start : Line.PlaceAt(first);
        if (!KeepsToLine && Clip!.Samples!.FramesReady <= place)
            return count;
        gain = place < path.Start + 1 ? Volume : 0;
        // A whole place at normal speed needs no resampling; half a frame is 10 µs.
        if (Line.Step == 1)
            place = Math.Round(place);
        hasStarted = true;
        return (int)(first - frame);
    }

    private void Render(Span<float> output, Resampler resampler)
    {
        var source = resampler.Read(Clip!.Samples!, place, Line.Step, output.Length / 2, IsLoop);
        var target = IsReleased || Line.Step == 0 ? 0 : Volume;
        var step = IsReleased ? FindFadeStep() : GainStep;
        for (var i = 0; i < output.Length; i += 2)
        {
            gain += Math.Clamp(target - gain, -step, step);
            output[i] += source[i] * gain;
            output[i + 1] += source[i + 1] * gain;
        }
    }

    private float FindFadeStep()
    {
        if (fadeStep == 0)
            fadeStep = path.Fade > 0 ? gain / (float)path.Fade : GainStep;
        return fadeStep;
    }

    private void Advance(int count, bool isHeard)
    {
        place += count * Line.Step;
        if (loopsLeft > 0 && place >= path.LoopEnd)
        {
            place -= path.LoopEnd - path.LoopStart;
            loopsLeft--;
        }
        if (place >= path.End && IsLoop)
            place %= path.End;
        if (place >= path.End || (IsReleased && (gain == 0 || !isHeard)))
            IsOver = true;
    }
}
