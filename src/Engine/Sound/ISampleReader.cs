namespace Quadrille.Engine;

/// <summary>Decodes one sound file from front to back.</summary>
internal interface ISampleReader : IDisposable
{
    int Channels { get; }

    int SampleRate { get; }

    /// <summary>Length in frames; a frame holds one sample for each channel.</summary>
    long FrameCount { get; }

    /// <summary>Fills a buffer with interleaved samples from −1 to 1 and tells how many came; 0 at the end.</summary>
    int Read(Span<float> samples);
}
