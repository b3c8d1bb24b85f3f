/*
 * Builds the bytes of a small uncompressed WAVE file in memory, for tests that need one to read.
 */
namespace Quadrille.Tests.Engine.Sound;

internal static class WaveFile
{
    public const int Rate = 8000;

    /// <summary>A file with one channel of 16-bit samples.</summary>
    public static byte[] Make(ReadOnlySpan<short> samples)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        // Four dashes fill the place of the RIFF length, so a reader must do without it; the data
        // length below is real.
        writer.Write("RIFF----WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        foreach (var sample in samples)
            writer.Write(sample);
        return file.ToArray();
    }
}
