namespace Quadrille.Engine;

/// <summary>Lets a sound card pull the mix, and keeps trying when there is none or it has gone.</summary>
internal sealed class CardLink(ISoundCard card, Mixdown mixdown, Log log, TimeProvider time) : IDisposable
{
    private const double RetrySeconds = 10;

    /// <summary>A card that has not asked for sound for so long hangs.</summary>
    private const double PatienceSeconds = 1;

    /// <summary>How long the game's end waits for the card.</summary>
    private const int ClosingMilliseconds = 2000;

    private volatile CardState state;
    private CardClock clock = new();
    private Task<bool>? opening;
    private double nextTry;
    private double lastCall;

    private enum CardState
    {
        Closed,
        Opening,

        /// <summary>Open, but it has not asked for anything yet: some take seconds to wake up.</summary>
        Waking,
        Playing,
    }

    /// <summary>True while the card's thread pulls the mix and nobody else may.</summary>
    public bool IsPlaying => state == CardState.Playing;

    /// <summary>True when the card could not be closed at the end of the game.</summary>
    public bool IsStuck { get; private set; }

    private double Latency => card.Latency + (double)Limiter.Delay / Mixer.SampleRate;

    private double Now => (double)time.GetTimestamp() / time.TimestampFrequency;

    /// <summary>The second of the mix that is heard now; not a number as long as the card has asked for nothing.</summary>
    public double ReadHeardSecond() => clock.Read(Now) - Latency;

    /// <summary>Notices a card that has come or gone.</summary>
    /// <param name="heardSecond">The second of the mix at which the card goes on where the silent clock has come to.</param>
    public void Step(double heardSecond)
    {
        switch (state)
        {
            case CardState.Closed when Now >= nextTry:
                state = CardState.Opening;
                opening = Task.Run(() => card.TryStart(Fill));
                break;
            case CardState.Opening when opening!.IsCompleted:
                FinishOpening();
                break;
            case CardState.Waking when Volatile.Read(ref lastCall) > double.NegativeInfinity:
                Join(heardSecond);
                break;
            case CardState.Waking when !card.IsRunning:
            case CardState.Playing when !card.IsRunning || Now > Volatile.Read(ref lastCall) + PatienceSeconds:
                Lose();
                break;
        }
    }

    public void Dispose()
    {
        state = CardState.Closed;
        var closing = (opening ?? Task.CompletedTask).ContinueWith(_ => card.Dispose(), TaskScheduler.Default);
        IsStuck = !closing.Wait(ClosingMilliseconds);
    }

    private void FinishOpening()
    {
        if (opening is { IsCompletedSuccessfully: true, Result: true })
        {
            Volatile.Write(ref lastCall, double.NegativeInfinity);
            state = CardState.Waking;
            return;
        }
        state = CardState.Closed;
        nextTry = Now + RetrySeconds;
        log.Once(LogLevel.Warning, "No sound card can be opened: the game runs in silence.");
    }

    private void Join(double heardSecond)
    {
        // What the card asks for first is heard only after its latency: without this the clock would stand that long.
        var ahead = (long)((heardSecond + Latency) * Mixer.SampleRate) - mixdown.NextFrame;
        mixdown.TryPass((int)Math.Max(0, ahead));
        clock = new CardClock();
        state = CardState.Playing;
    }

    private void Lose()
    {
        state = CardState.Closed;
        nextTry = Now;
        log.Once(LogLevel.Warning, "The sound card is gone: the game goes on in silence until there is one again.");
    }

    private void Fill(Span<float> stereo)
    {
        stereo.Clear();
        var now = Now;
        Volatile.Write(ref lastCall, now);
        if (!IsPlaying)
            return;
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
