namespace Quadrille.Engine;

/// <summary>The way out of the mixer, given by the host: it asks for sound on a thread of its own.</summary>
public interface ISoundCard : IDisposable
{
    /// <summary>False before <see cref="TryStart"/> and once the card has gone.</summary>
    bool IsRunning { get; }

    /// <summary>Seconds from the moment at which a sample is asked for until it is heard, as far as known.</summary>
    double Latency { get; }

    /// <summary>Opens the card that plays by now; false when there is none. This may take a while and is called beside the game.</summary>
    /// <param name="fill">Fills a buffer with stereo pairs at <see cref="Mixer.SampleRate"/>.</param>
    bool TryStart(FillSound fill);

    /// <summary>Ends the calls; none is under way any more when this returns.</summary>
    void Stop();
}

public delegate void FillSound(Span<float> stereo);
