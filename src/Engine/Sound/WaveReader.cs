/*
 * Decodes uncompressed WAV sound to floats, straight from the stream. The constructor walks the
 * chunks, takes the format on the way and stops at the first sample. Each Read then goes on from
 * where the stream stands, so nothing else may move it in between.
 */
using System.Buffers.Binary;
using System.Text;

namespace Quadrille.Engine;

/// <summary>Reads WAV files: whole numbers of 8 to 32 bits, or 32-bit floats.</summary>
internal sealed class WaveReader : ISampleReader
{
    private const int WholeNumbers = 1;
    private const int Floats = 3;
    private const int Extensible = 0xFFFE;

    /// <summary>A damaged head can name thousands, and each takes its memory.</summary>
    private const int MostChannels = 255;

    private readonly BinaryReader file;
    /// <summary>
    /// 12288 divides by 1, 2, 3 and 4, so a full buffer ends on a whole sample of every accepted
    /// size.
    /// </summary>
    private readonly byte[] bytes = new byte[12 * 1024];
    private int format;
    private int bytesPerSample;
    private long samplesLeft;

    public WaveReader(Stream stream)
    {
        file = new BinaryReader(stream, Encoding.ASCII);
        stream.Position = 12;
        FindSamples();
    }

    public int Channels { get; private set; }

    public int SampleRate { get; private set; }

    public long FrameCount { get; private set; }

    public int Read(Span<float> samples)
    {
        var count = (int)Math.Min(Math.Min(samples.Length, samplesLeft), bytes.Length / bytesPerSample);
        // Only whole frames are asked for: with 6 channels of 24 bits, 4096 samples become 4092.
        // The result counts samples, not frames.
        count -= count % Channels;
        var read = file.BaseStream.ReadAtLeast(bytes.AsSpan(0, count * bytesPerSample), count * bytesPerSample, throwOnEndOfStream: false);
        count = read / bytesPerSample;
        for (var i = 0; i < count; i++)
            samples[i] = Decode(bytes.AsSpan(i * bytesPerSample, bytesPerSample));
        // A stream that ends early gives no more bytes, and setting the rest to 0 makes later
        // calls return 0 too.
        samplesLeft = read == 0 ? 0 : samplesLeft - count;
        return count;
    }

    public void Dispose() => file.Dispose();

    private void FindSamples()
    {
        while (true)
        {
            var name = Encoding.ASCII.GetString(file.ReadBytes(4));
            long length = file.ReadUInt32();
            if (name == "data")
            {
                BeginData(length);
                return;
            }
            // Chunks are padded to an even length: one of 5 bytes takes 6. Worked out before
            // ReadFormat moves the stream, so it doesn't matter how much that reads.
            var next = file.BaseStream.Position + length + length % 2;
            if (name == "fmt ")
                ReadFormat();
            file.BaseStream.Position = next;
        }
    }

    private void ReadFormat()
    {
        format = file.ReadUInt16();
        Channels = file.ReadUInt16();
        SampleRate = file.ReadInt32();
        file.ReadBytes(6);
        bytesPerSample = file.ReadUInt16() / 8;
        if (format == Extensible)
        {
            // Skips the extension's size, valid bits and speaker mask; the subformat after them
            // begins with the real format code.
            file.ReadBytes(8);
            format = file.ReadUInt16();
        }
    }

    private void BeginData(long length)
    {
        // Sound that comes before any format is refused too, as format is still 0. This must
        // precede the divisions by bytesPerSample and Channels below.
        var isKnown = format == Floats ? bytesPerSample == 4 : format == WholeNumbers && bytesPerSample is >= 1 and <= 4;
        if (!isKnown || Channels is 0 or > MostChannels)
            throw new InvalidDataException("its samples are of an unknown kind");
        // Writers that stream leave the length open.
        samplesLeft = Math.Min(length, file.BaseStream.Length - file.BaseStream.Position) / bytesPerSample;
        FrameCount = samplesLeft / Channels;
    }

    /// <summary>
    /// Single bytes are unsigned with silence at 128. Three bytes go into the upper part of an int
    /// so that the sign falls into place: FF FF FF becomes -256, or -1/8388608.
    /// </summary>
    private float Decode(ReadOnlySpan<byte> sample) => bytesPerSample switch
    {
        1 => (sample[0] - 128) / 128f,
        2 => BinaryPrimitives.ReadInt16LittleEndian(sample) / 32768f,
        3 => ((sample[0] << 8) | (sample[1] << 16) | (sample[2] << 24)) / 2147483648f,
        _ when format == Floats => BinaryPrimitives.ReadSingleLittleEndian(sample),
        _ => BinaryPrimitives.ReadInt32LittleEndian(sample) / 2147483648f,
    };
}
