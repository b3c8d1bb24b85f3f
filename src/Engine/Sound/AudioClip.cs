namespace Quadrille.Engine;

/// <summary>A sound that sources play: from a file, or made in code.</summary>
/// <remarks>
/// A short clip is decoded whole when it is opened and stays in memory. A long one is decoded on a worker while somebody
/// holds it, much faster than it plays, and gives its memory back when the last holder lets go.
/// </remarks>
public sealed class AudioClip
{
    private const int ShortSeconds = 8;
    private const int PieceFrames = 4096;

    private readonly Func<Stream>? open;
    private readonly bool isLong;
    private readonly Log? log;
    private SampleStore? samples;
    private int holders;

    /// <summary>Makes a clip from samples between −1 and 1; those of several channels take turns.</summary>
    public AudioClip(string name, int channels, int sampleRate, ReadOnlySpan<float> samples)
        : this(name, channels, sampleRate, samples.Length / channels)
    {
        this.samples = new SampleStore(channels, FrameCount);
        this.samples.Append(samples);
    }

    private AudioClip(string name, ISampleReader reader, Func<Stream> open, Log log)
        : this(name, reader.Channels, reader.SampleRate, reader.FrameCount)
    {
        (this.open, this.log) = (open, log);
        isLong = FrameCount > ShortSeconds * SampleRate;
        if (isLong)
            return;
        samples = new SampleStore(Channels, FrameCount);
        samples.FillFrom(reader);
    }

    private AudioClip(string name, int channels, int sampleRate, long frameCount)
    {
        Name = name;
        Channels = channels;
        SampleRate = sampleRate;
        FrameCount = frameCount;
    }

    public string Name { get; }

    public int Channels { get; }

    /// <summary>Frames a second; a frame holds one sample for each channel.</summary>
    public int SampleRate { get; }

    public long FrameCount { get; }

    /// <summary>Length in seconds.</summary>
    public float Length => (float)((double)FrameCount / SampleRate);

    /// <summary>Seconds from the start that are decoded by now.</summary>
    public float LengthReady => (float)((double)(Samples?.FramesReady ?? 0) / SampleRate);

    /// <summary>What can be heard of the clip now; nothing while nobody holds a long one.</summary>
    internal SampleStore? Samples => Volatile.Read(ref samples);

    /// <summary>Opens an Ogg Vorbis, MP3 or WAV file. One that is missing or broken gives a line in the log and no clip.</summary>
    /// <param name="name">Tells the clip apart in the log.</param>
    /// <param name="open">Opens the file; called again, on a worker, whenever a long clip is decoded.</param>
    public static AudioClip? Open(string name, Func<Stream> open, Log log)
    {
        try
        {
            using var reader = SampleReaders.Open(open());
            if (reader.FrameCount <= 0 || reader.Channels <= 0 || reader.SampleRate <= 0)
                throw new InvalidDataException("it holds no sound");
            return new AudioClip(name, reader, open, log);
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            log.Once(LogLevel.Error, $"The sound \"{name}\" can't be played: {fault.Message}");
            return null;
        }
    }

    /// <summary>Keeps the clip ready to play until <see cref="LetGo"/>. Sources do this for the clip that they carry.</summary>
    public void Hold()
    {
        holders++;
        if (!isLong || samples != null)
            return;
        samples = new SampleStore(Channels, FrameCount);
        ThreadPool.UnsafeQueueUserWorkItem(Decode, samples, preferLocal: false);
    }

    public void LetGo()
    {
        holders--;
        if (!isLong || holders > 0)
            return;
        samples?.Leave();
        samples = null;
    }

    /// <summary>Hands out the samples of a file from front to back, whether somebody holds the clip or not. Any thread may ask.</summary>
    /// <param name="take">Gets interleaved samples; the buffer is the same each time.</param>
    internal void ReadThrough(Action<ReadOnlySpan<float>> take)
    {
        if (open == null)
            throw new InvalidOperationException($"\"{Name}\" was made in code: only clips from files can be read through.");
        ReadFile(reader =>
        {
            var piece = new float[PieceFrames * Channels];
            while (reader.Read(piece) is > 0 and var count)
                take(piece.AsSpan(0, count));
        });
    }

    private void Decode(SampleStore target)
    {
        ReadFile(target.FillFrom);
        target.Leave();
    }

    /// <summary>A file that is broken further on ends there.</summary>
    private void ReadFile(Action<ISampleReader> read)
    {
        try
        {
            using var reader = SampleReaders.Open(open!());
            read(reader);
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            log!.Once(LogLevel.Error, $"The sound \"{Name}\" breaks off: {fault.Message}");
        }
    }
}
