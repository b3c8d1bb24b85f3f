/*
 * Stores waves as Ogg Vorbis through an ffmpeg process and loads them with NVorbis inside this
 * one. Write sends interleaved floats to ffmpeg's standard input and turns a failing exit code
 * into an exception with its error text. Read accepts only stereo at Wave.Rate, because nothing
 * here resamples.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using NVorbis;

namespace Quadrille.Songsmith.Sound;

/// <summary>Writes and reads Ogg Vorbis files.</summary>
public static class OggFile
{
    /// <param name="quality">Vorbis quality, -1 to 10; 4 is about 120 kbit/s.</param>
    public static void Write(string path, Wave wave, double quality = 4)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Raw floats have no header, so format, rate and channels must be named before the input.
        // Dropping metadata and asking for bitexact output keeps version tags out of the file. The
        // invariant format writes a decimal point in any culture, and -y replaces an existing
        // file.
        string[] words =
        [
            "-hide_banner", "-loglevel", "error", "-y", "-f", "f32le", "-ar", $"{Wave.Rate}", "-ac", "2", "-i", "-",
            "-map_metadata", "-1", "-c:a", "libvorbis", "-q:a", FormattableString.Invariant($"{quality}"),
            "-flags:a", "+bitexact", "-fflags", "+bitexact", path,
        ];
        using Process encoder = Start(words);
        // Leaving this block closes the pipe, which tells ffmpeg that the sound has ended. Without
        // that it would wait for more, and the read below would never finish.
        using (Stream input = encoder.StandardInput.BaseStream)
            input.Write(MemoryMarshal.AsBytes<float>(Interleave(wave)));
        // Read before waiting for the exit: a process that fills its error pipe blocks until
        // somebody empties it.
        var complaint = encoder.StandardError.ReadToEnd();
        encoder.WaitForExit();
        if (encoder.ExitCode != 0)
            throw new IOException($"ffmpeg could not write {path}: {complaint}");
    }

    public static Wave Read(string path)
    {
        using var reader = new VorbisReader(path);
        if (reader.SampleRate != Wave.Rate || reader.Channels != 2)
            throw new InvalidDataException($"{path} has {reader.Channels} channels at {reader.SampleRate} Hz; songs have 2 at {Wave.Rate}.");
        var left = new List<float>();
        var right = new List<float>();
        var buffer = new float[Wave.Rate];
        // The count covers both channels, so a full buffer is half a second of stereo, with left
        // at even and right at odd places.
        for (int count; (count = reader.ReadSamples(buffer, 0, buffer.Length)) > 0;)
            for (var i = 0; i < count; i += 2)
            {
                left.Add(buffer[i]);
                right.Add(buffer[i + 1]);
            }
        // The decoder sometimes gives the rest of the last block, too.
        var length = (int)Math.Min(reader.TotalSamples, left.Count);
        return Wave.From([.. left.Take(length)], [.. right.Take(length)]);
    }

    private static Process Start(string[] words)
    {
        // Passing the words as a list leaves quoting to the runtime, so a path may contain spaces.
        var start = new ProcessStartInfo("ffmpeg", words) { RedirectStandardInput = true, RedirectStandardError = true };
        try
        {
            return Process.Start(start)!;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new FileNotFoundException("ffmpeg is missing. Install it with: apt-get install ffmpeg");
        }
    }

    private static float[] Interleave(Wave wave)
    {
        var samples = new float[2 * wave.Length];
        for (var i = 0; i < wave.Length; i++)
            (samples[2 * i], samples[2 * i + 1]) = (wave.Left[i], wave.Right[i]);
        return samples;
    }
}
