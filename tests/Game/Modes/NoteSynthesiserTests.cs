/*
 * Plays notes on the piano and measures the samples that the room hears: pitch, speed, loudness
 * and the region chosen. The piano is a shared instance, so each test first sets the offsets or
 * the sound font it relies on, then calls PlaySound and takes the result from Hear.
 */
using Quadrille.Engine;
using Quadrille.Game.Modes.SingerTest;
using Quadrille.Songsmith.Checks;
using Quadrille.Tests.Content;
using Quadrille.Tests.Engine.Sound;

namespace Quadrille.Tests.Game.Modes;

public sealed class NoteSynthesiserTests
{
    private readonly SoundRoom room = new();
    private readonly PianoSoundController piano = PianoSoundController.Instance;

    /// <summary>Every pitch that a chart with pitches has.</summary>
    private static IEnumerable<int> ChartPitches => Directory.GetFiles(Path.Combine(ContentFolder.Path, "songs"), "hard.json", SearchOption.AllDirectories)
        .Select(File.ReadAllText).SelectMany(static text => text.Split("\"midi\":").Skip(1)).Select(static rest => int.Parse(rest[..rest.IndexOf('}')])).Distinct().Order();

    [Fact]
    public void TheSoundFontSingsEveryChartInTune()
    {
        room.World.Content.AddFolder(ContentFolder.Path);
        var clip = room.World.Content.GetClip("sounds/toybox")!;
        piano.SetSoundFount(clip, room.World.Content.GetTextAsset("sounds/toybox"));
        // Samples become ready bit by bit, so the test waits for the whole clip before it judges
        // any pitch.
        Assert.True(SpinWait.SpinUntil(() => clip.LengthReady >= clip.Length, 60_000));
        // An empty list would let the loop pass without testing anything.
        Assert.NotEmpty(ChartPitches);
        foreach (var pitch in ChartPitches)
        {
            piano.PlaySound(pitch, 1.5f, 1, null, 0);
            var heard = room.Hear(2);
            Assert.InRange(Tuning.CentsAbove(pitch, heard, SoundRoom.Rate / 5), -5, 5);
            // Held on in its loop, too.
            Assert.InRange(Tuning.CentsAbove(pitch, heard, (int)(1.2 * SoundRoom.Rate)), -5, 5);
            // The note lasts 1.5 of the 2 seconds heard, so it must have died away completely by
            // the last sample.
            Assert.Equal(0, heard[^1]);
        }
    }

    /// <summary>
    /// Twelve steps double or halve the speed. Without offsets lane 1 rests on 62, so 74 runs at 2
    /// and 50 at 0.5, while lane 0 rests on 60.
    /// </summary>
    [Theory]
    [InlineData(74, 1, 2)]
    [InlineData(62, 1, 1)]
    [InlineData(50, 1, 0.5)]
    [InlineData(60, 0, 1)]
    public void AVoiceRunsAsFastAsItsNoteIsHigh(int note, int lane, double speed)
    {
        piano.SetInstOffsets([]);
        // A ramp from 0 to 1 in one second: the slope of what is heard, per second, is the speed
        // itself.
        var climb = new AudioClip("climb", 1, SoundRoom.Rate, Enumerable.Range(0, SoundRoom.Rate).Select(static i => i / (float)SoundRoom.Rate).ToArray());
        piano.PlaySound(note, 0.3f, 1, climb, lane);
        var heard = room.Hear(0.3);
        Assert.Equal(speed, (heard[10_000] - heard[5_000]) * SoundRoom.Rate / 5_000, 0.01);
    }

    [Fact]
    public void NotesTogetherAreAsLoudAsOne()
    {
        // Starts the whole chord at once, checks that the peak stays below clipping and returns
        // the root mean square of the first third of a second.
        double Loudness(params int[] chord)
        {
            foreach (var note in chord)
                piano.PlaySound(60, 0.4f, 1, SoundRoom.Tone(note, 1, volume: 0.5f), 0);
            var heard = room.Hear(0.8);
            Assert.InRange(heard.Max(), 0, 0.97);
            return Math.Sqrt(heard.Take(SoundRoom.Rate / 3).Average(static sample => sample * sample));
        }
        piano.SetInstOffsets([60, 60, 60, 60]);
        var one = Loudness(440);
        Assert.Equal(one, Loudness(440, 587), 0.02);
        Assert.Equal(one, Loudness(440, 587, 733), 0.02);
        // A single note again after the chords, with a tighter tolerance: nothing of their damping
        // may remain.
        Assert.Equal(one, Loudness(440), 0.001);
    }

    [Fact]
    public void ANoteWithoutAKeyOfItsOwnBorrowsTheNearest()
    {
        // Quiet in the first half and loud in the second, so the peak tells which region was
        // played.
        var level = new AudioClip("levels", 1, SoundRoom.Rate, Enumerable.Range(0, SoundRoom.Rate).Select(static i => i < SoundRoom.Rate / 2 ? 0.1f : 0.4f).ToArray());
        piano.SetSoundFount(level, new TextAsset("regions", static () =>
            """{ "low": { "key": 48, "offset": 0, "end": 23999 }, "high": { "key": 72, "offset": 24000, "end": 47999 }, "none": { "offset": 7 } }"""));
        // The third region has no key and is left out.
        Assert.Equal(2, piano.sfzItems.Count);
        float Loudest(int note)
        {
            piano.PlaySound(note, 0.1f, 1, null, 0);
            return room.Hear(0.6).Max();
        }
        // 59 is 11 from key 48 and 13 from 72, so it sounds low; 61 is the other way round. 40 and
        // 80 lie outside both keys.
        Assert.Equal([0.1f, 0.1f, 0.4f, 0.4f], new[] { 40, 59, 61, 80 }.Select(Loudest), static (a, b) => Math.Abs(a - b) < 0.05f);
    }
}
