namespace Quadrille.Engine;

/// <summary>Sums up all voices. The sound card's thread pulls it, or the silent clock; it waits for nobody and allocates nothing.</summary>
internal sealed class Mixdown
{
    private readonly Resampler resampler = new();
    private readonly Limiter limiter = new();
    private Voice? arriving;
    private Voice? playing;
    private long nextFrame;
    private int isBusy;

    /// <summary>The first frame that is not mixed yet: the soonest at which a new voice can come in.</summary>
    public long NextFrame => Volatile.Read(ref nextFrame);

    public float PeakGain => limiter.Gain;

    /// <summary>Hands a voice over, or two that come in on the same frame.</summary>
    public void Add(Voice voice, Voice? twin = null)
    {
        if (twin != null)
            voice.Next = twin;
        var last = twin ?? voice;
        Voice? head;
        do
        {
            head = Volatile.Read(ref arriving);
            last.Next = head;
        }
        while (Interlocked.CompareExchange(ref arriving, voice, head) != head);
    }

    /// <summary>Adds the mix to a silent buffer of stereo pairs. False when another thread is still at it.</summary>
    public bool TryPull(Span<float> output) => TryPull(output, output.Length / 2);

    /// <summary>Lets frames pass unheard.</summary>
    public bool TryPass(int count) => TryPull([], count);

    private bool TryPull(Span<float> output, int count)
    {
        if (Interlocked.Exchange(ref isBusy, 1) == 1)
            return false;
        try
        {
            var frame = nextFrame;
            // Told first, so that a voice which arrives from now on expects to come in after this stretch.
            Volatile.Write(ref nextFrame, frame + count);
            TakeArrivals();
            MixVoices(output, frame, count);
            limiter.Process(output);
            return true;
        }
        finally
        {
            Volatile.Write(ref isBusy, 0);
        }
    }

    private void TakeArrivals()
    {
        var voice = Interlocked.Exchange(ref arriving, null);
        while (voice != null)
        {
            var next = voice.Next;
            voice.Next = playing;
            playing = voice;
            voice = next;
        }
    }

    private void MixVoices(Span<float> output, long frame, int count)
    {
        Voice? before = null;
        for (var voice = playing; voice != null;)
        {
            voice.Mix(output, frame, count, resampler);
            var next = voice.Next;
            if (!voice.IsOver)
                before = voice;
            else if (before == null)
                playing = next;
            else
                before.Next = next;
            // From here on the game may use the voice again.
            if (voice.IsOver)
                voice.HasEnded = true;
            voice = next;
        }
    }
}
