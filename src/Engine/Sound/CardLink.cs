namespace Quadrille.Engine;

/// <summary>Lets a sound card pull the mix, and keeps trying when there is none or it has gone.</summary>
internal sealed class CardLink(ISoundCard card, Mixdown mixdown, Log log, TimeProvider time) : IDisposable
{
    private const double RetrySeconds = 10;

    /// <summary>A card that has not asked for sound for so long hangs.</summary>
    private const double PatienceSeconds = 1;

    private readonly CardClock clock = new();
    private volatile bool isPlaying;
    private Task<bool>? opening;
    private double nextTry;
    private double lastCall;

    /// <summary>True while the card's thread pulls the mix and nobody else may.</summary>
    public bool IsPlaying => isPlaying;

    private double Latency => card.Latency + (double)Limiter.Delay / Mixer.SampleRate;

    private double Now => (double)time.GetTimestamp() / time.TimestampFrequency;

    /// <summary>The second of the mix that is heard now; not a number as long as the card has asked for nothing.</summary>
    public double ReadHeardSecond() => clock.Read(Now) - Latency;

    /// <summary>Notices a card that has come or gone.</summary>
    /// <param name="heardSecond">The second of the mix at which the card goes on where the silent clock has come to.</param>
    public void Step(double heardSecond)
    {
        if (isPlaying && (!card.IsRunning || Now > Volatile.Read(ref lastCall) + PatienceSeconds))
            Lose();
        else if (!isPlaying && opening == null && Now >= nextTry)
            opening = Task.Run(() => card.TryStart(Fill));
        else if (opening is { IsCompleted: true })
            FinishOpening(heardSecond);
    }

    public void Dispose()
    {
        isPlaying = false;
        if (opening != null)
            Task.WaitAny(opening);
        card.Dispose();
    }

    private void Lose()
    {
        isPlaying = false;
        nextTry = Now;
        log.Warning("The sound card is gone: the game goes on in silence until there is one again.");
    }

    private void FinishOpening(double heardSecond)
    {
        var hasOpened = opening is { IsCompletedSuccessfully: true, Result: true };
        opening = null;
        nextTry = Now + RetrySeconds;
        if (!hasOpened)
        {
            log.Once(LogLevel.Warning, "No sound card can be opened: the game runs in silence.");
            return;
        }
        // What the card asks for first is heard only after its latency: without this the clock would stand that long.
        var ahead = (long)((heardSecond + Latency) * Mixer.SampleRate) - mixdown.NextFrame;
        mixdown.TryPass((int)Math.Max(0, ahead));
        Volatile.Write(ref lastCall, Now);
        isPlaying = true;
    }

    private void Fill(Span<float> stereo)
    {
        stereo.Clear();
        if (!isPlaying)
            return;
        var now = Now;
        Volatile.Write(ref lastCall, now);
        clock.Mark((double)mixdown.NextFrame / Mixer.SampleRate, now);
        try
        {
            mixdown.TryPull(stereo);
        }
        catch (Exception fault)
        {
            // Nobody above could catch it: it would end the program.
            log.Once(LogLevel.Error, $"Mixing failed: {fault}");
        }
    }
}
