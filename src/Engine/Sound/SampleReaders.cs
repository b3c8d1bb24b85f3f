/*
 * Picks a decoder from the first four bytes of a sound file and hands it the stream rewound to its
 * start, for MP3 a thin wrapper around NLayer's MpegFile.
 */
using NLayer;

namespace Quadrille.Engine;

/// <summary>Chooses the decoder by what a sound file holds, whatever its name says.</summary>
internal static class SampleReaders
{
    /// <param name="file">A stream that can seek; the reader closes it.</param>
    public static ISampleReader Open(Stream file)
    {
        // A file shorter than four bytes ends here with an EndOfStreamException.
        Span<byte> head = stackalloc byte[4];
        file.ReadExactly(head);
        file.Position = 0;
        if (head.SequenceEqual("OggS"u8))
            return new OggReader(file);
        if (head.SequenceEqual("RIFF"u8))
            return new WaveReader(file);
        // MP3 starts with an ID3 tag or with a frame, whose first eleven bits are all set: FF FB
        // passes, since FB & E0 is E0.
        if (head.StartsWith("ID3"u8) || (head[0] == 0xFF && (head[1] & 0xE0) == 0xE0))
            return new Mp3Reader(file);
        throw new InvalidDataException("it is neither Ogg Vorbis nor MP3 nor WAV");
    }

    private sealed class Mp3Reader(Stream file) : ISampleReader
    {
        private readonly MpegFile reader = new(file);
        private long? frameCount;

        public int Channels => reader.Channels;

        public int SampleRate => reader.SampleRate;

        /// <summary>
        /// Length counts bytes of decoded floats, so 352800 in stereo are 44100 frames. The smaller
        /// count wins, worked out at the first call only.
        /// </summary>
        public long FrameCount => frameCount ??= Math.Min(reader.Length / (sizeof(float) * reader.Channels), Mp3Length.CountFrames(file));

        public int Read(Span<float> samples) => reader.ReadSamples(samples);

        public void Dispose()
        {
            reader.Dispose();
            file.Dispose();
        }
    }
}
