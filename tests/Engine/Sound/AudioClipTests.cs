/*
 * Checks how sound files become clips and how long their samples stay in memory. The tests open
 * files or streams made by hand, play the clips through a source in a sound room and examine the
 * samples that come out. Failures are judged by the lines in the log, of which a repeated failure
 * may add no more.
 */
using System.Runtime.CompilerServices;
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;

namespace Quadrille.Tests.Engine.Sound;

public class AudioClipTests
{
    [Theory]
    [InlineData("tone.ogg", 48000, 0.25)]
    [InlineData("tone.mp3", 44100, 0.25)]
    [InlineData("tone.wav", 22050, 0.05)]
    public void ReadsTheKnownKindsOfFiles(string name, int rate, double length)
    {
        var room = new SoundRoom();
        var clip = AudioClip.Open(name, () => File.OpenRead(PathOf(name)), room.Log)!;
        Assert.Equal(rate, clip.SampleRate);
        Assert.Equal(length, clip.Length, 0.06);
        var source = room.MakeSource(clip);
        // The shortest file gives 2,400 samples at 48,000 a second, so this piece fits and leaves
        // out the start. Its 700 samples hold 14.6 waves, thus 29 changes of sign; a 44,100 Hz
        // file played without conversion would give nearly 32.
        source.Play();
        // Full waves of 1,000 Hz: two changes of sign for each.
        var heard = room.Hear(length)[1500..2200];
        Assert.InRange(heard.Max(), 0.4f, 0.6f);
        Assert.InRange(Enumerable.Range(1, heard.Length - 1).Count(i => heard[i] >= 0 != heard[i - 1] >= 0), 28, 30);
        Faults.None(room.Lines);
    }

    [Fact]
    public void ABrokenOrMissingFileGivesOneLineAndSilence()
    {
        var room = new SoundRoom();
        var torn = File.ReadAllBytes(PathOf("tone.ogg"))[..100];
        // A file that is missing, one of two bytes, one of zeros and one torn off in its head.
        // They are functions, so that a failure to open happens inside AudioClip.Open.
        Func<Stream>[] files = [() => File.OpenRead("/nowhere.ogg"), () => new MemoryStream([1, 2]), () => new MemoryStream(new byte[99]), () => new MemoryStream(torn)];
        for (var i = 0; i < files.Length; i++)
        {
            Assert.Null(AudioClip.Open($"bad {i}", files[i], room.Log));
            // The second try fails in the same way but writes no second line, so the count grows
            // by one for each file.
            Assert.Null(AudioClip.Open($"bad {i}", files[i], room.Log));
            Assert.Equal(i + 1, room.Lines.Count);
        }
        var source = room.MakeSource();
        source.PlayOneShot(null);
        source.Play();
        Assert.Equal(0, room.Hear(0.02).Max());
    }

    [Fact]
    public void ALongClipIsInMemoryOnlyWhileSomebodyHoldsIt()
    {
        var room = new SoundRoom();
        var wave = MakeWave(seconds: 20);
        var clip = AudioClip.Open("song", () => new MemoryStream(wave), room.Log)!;
        // Opening gives the length but no samples yet. They are read once a source has the clip,
        // and the test waits for them before it plays near the end.
        Assert.Equal(0, clip.LengthReady);
        var source = room.MakeSource(clip);
        SpinWait.SpinUntil(() => clip.LengthReady == clip.Length);
        source.Time = 19.5;
        source.Play();
        // The samples are 8192 of 32768, which is a quarter.
        Assert.InRange(room.Hear(0.1).Max(), 0.24f, 0.26f);
        source.Object.DestroyNow();
        // The samples are let go after the source is destroyed and the room has run on.
        room.Hear(0.1);
        Assert.Equal(0, clip.LengthReady);
    }

    [Fact]
    public void ContentGivesClipsByPathToCodeAndTemplates()
    {
        using var files = new TestContent();
        files.Write("sounds/tone.wav", File.ReadAllBytes(PathOf("tone.wav")));
        files.Write("radio.json", """{ "name": "radio", "components": [ { "type": "AudioSource", "clip": "sounds/tone", "loop": true } ] }""");
        var source = files.World.Content.GetTemplate("radio")!.Copy().Need<AudioSource>();
        Assert.Same(files.World.Content.GetClip("sounds/tone"), source.Clip);
        Faults.None(files.Lines);
        Assert.Null(files.World.Content.GetClip("sounds/none"));
        Assert.Null(files.World.Content.GetClip("sounds/none"));
        Assert.Single(files.Lines);
        source.Play();
        files.World.Step(0.12);
        // The file lasts 0.05 s, so after 0.12 s the loop is in its third round, at 0.02.
        Assert.Equal(0.02, source.Time, 0.0001);
    }

    /// <summary>
    /// The path comes from where the compiler found this source file, so the sounds are read from
    /// the folder beside it and need no copying. Moving this file without that folder breaks the
    /// tests that use it.
    /// </summary>
    internal static string PathOf(string name) => Path.Combine(Path.GetDirectoryName(ThisFile())!, "Files", name);

    private static string ThisFile([CallerFilePath] string path = "") => path;

    /// <summary>All samples have the value of a quarter.</summary>
    private static byte[] MakeWave(int seconds) => WaveFile.Make([.. Enumerable.Repeat((short)8192, WaveFile.Rate * seconds)]);
}
