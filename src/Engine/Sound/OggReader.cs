using NVorbis;
using NVorbis.Contracts;
using NVorbis.Ogg;
using IPacketProvider = NVorbis.Contracts.IPacketProvider;

namespace Quadrille.Engine;

/// <summary>Reads Ogg Vorbis files.</summary>
internal sealed class OggReader : ISampleReader
{
    private readonly ContainerReader file;
    private StreamDecoder? decoder;

    public OggReader(Stream stream)
    {
        FrameCount = OggLength.CountFrames(stream);
        if (FrameCount == 0)
            // The decoder may look for ever for what the head of a broken-off file only announces.
            throw new InvalidDataException("it breaks off before its sound begins");
        file = new ContainerReader(stream, closeOnDispose: true) { NewStreamCallback = Begin };
        if (!file.TryInit() || decoder == null)
            throw new InvalidDataException("it holds no Vorbis sound");
    }

    public int Channels => decoder!.Channels;

    public int SampleRate => decoder!.SampleRate;

    public long FrameCount { get; }

    public int Read(Span<float> samples) => decoder!.Read(samples, 0, samples.Length);

    public void Dispose()
    {
        decoder?.Dispose();
        file.Dispose();
    }

    private bool Begin(IPacketProvider packets)
    {
        if (decoder != null)
            return false;
        decoder = new StreamDecoder(new PacketsWithoutPosition(packets));
        return true;
    }

    /// <summary>The decoder cuts the end off at the position that the file names; one that doesn't fit keeps it busy for ever.</summary>
    private sealed class PacketsWithoutPosition(IPacketProvider packets) : IPacketProvider
    {
        public bool CanSeek => false;

        public int StreamSerial => packets.StreamSerial;

        public IPacket? GetNextPacket()
        {
            var packet = packets.GetNextPacket();
            if (packet is DataPacket data)
                data.GranulePosition = null;
            return packet;
        }

        public IPacket? PeekNextPacket() => packets.PeekNextPacket();

        public long SeekTo(long granulePos, int preRoll, GetPacketGranuleCount getPacketGranuleCount) => throw new NotSupportedException("Sounds are read from front to back.");

        public long GetGranuleCount() => packets.GetGranuleCount();
    }
}
