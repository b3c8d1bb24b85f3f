/*
 * Checks notes that are cut out of a longer clip: when they start, how they loop, fade and end,
 * and how many sound together. Each test plays notes on a source of a sound room and looks at
 * single samples of the output. The clips are made so that a sample's value tells where in the
 * clip it came from, or which part it belongs to.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Sound;

public class NoteTests
{
    private const int Rate = SoundRoom.Rate;

    private readonly SoundRoom room = new();

    [Fact]
    public void ANoteSoundsInTheFirstBufferAfterItsFrame()
    {
        room.MakeSource().PlayNote(Level(), new SampledNote { Start = 0.5, Length = 0.2 });
        var buffer = new float[SoundRoom.Buffer * 2];
        room.Ask(buffer);
        // Two values make one frame of stereo, so the delay of the output counts double here.
        Assert.All(buffer[(SoundRoom.Delay * 2)..], sample => Assert.Equal(0.25f, sample, 0.001f));
    }

    [Fact]
    public void AHeldNoteGoesRoundInItsLoopAndLeavesItInTimeToFadeWithItsSample()
    {
        // The sound tells the place in the clip: it climbs from 0 to 1 in two seconds, and the note's sample is its second one.
        var climb = new AudioClip("climb", 1, Rate, Enumerable.Range(0, 2 * Rate).Select(i => i / (2f * Rate)).ToArray());
        // The loop is first left at 1.9 - 1 = 0.9 s and then every 0.4 s, always back to 1.5. The
        // last jump is at 2.9, so when the length of 3 is over the place is 1.6.
        room.MakeSource().PlayNote(climb, new SampledNote { Start = 1, End = 2, LoopStart = 1.5, LoopEnd = 1.9, Length = 3 });
        var places = room.Hear(3.5).Skip(SoundRoom.Delay).Select(sample => sample * 2).ToArray();
        double PlaceAt(double second) => places[(int)(second * Rate)];
        foreach (var jump in new[] { 0.9, 1.3, 1.7, 2.1, 2.5, 2.9 })
            Assert.Equal((1.9, 1.5), (PlaceAt(jump - 0.001), PlaceAt(jump + 0.001)), NearlySame);
        Assert.Equal(1.6, PlaceAt(2.999), 0.005);
        // From 1.6 the note plays on while it fades. Halfway, after 0.15 s, it is at 1.75 with
        // half its volume; after 0.3 s it is silent, at 1.9 and still before its end at 2.
        Assert.Equal(1.75 / 2, PlaceAt(3.15), 0.01);
        Assert.Equal(0, PlaceAt(3.301), 0.001);
    }

    [Theory]
    [InlineData(0.05, 0.05)]
    [InlineData(9, 0.5)]
    public void ANoteNeverRunsIntoTheNextSample(double length, double silentFrom)
    {
        // The half behind the note is negative, so a single sample taken from there shows as a
        // minimum below zero. A length of 9 is cut at the sample's end, 0.5.
        var samples = Enumerable.Range(0, Rate).Select(i => i < Rate / 2 ? 0.25f : -0.9f).ToArray();
        room.MakeSource().PlayNote(new AudioClip("two", 1, Rate, samples), new SampledNote { End = 0.5, Length = length, Fade = 0 });
        var heard = room.Hear(1);
        Assert.True(heard.Min() >= 0);
        Assert.Equal(0.25, heard.Max(), 0.01);
        Assert.Equal(silentFrom, (double)Array.FindLastIndex(heard, sample => sample > 0.001) / Rate, 0.01);
    }

    [Fact]
    public void ManyNotesAtOnceNeitherClickNorAllocate()
    {
        var source = room.MakeSource();
        var tone = SoundRoom.Tone(480, 1, volume: 1);
        void Chord()
        {
            // The loop of 0.25 s holds 120 whole waves of 480 Hz, so its ends join smoothly. The
            // lengths run from 0.05 to 1.6 s, so the notes end one after another, and a 32nd of
            // the volume each keeps the sum within 1.
            for (var i = 0; i < 32; i++)
                source.PlayNote(tone, new SampledNote { Pitch = 0.5 + i / 16.0, LoopStart = 0.5, LoopEnd = 0.75, Length = 0.05 + i * 0.05 }, 1f / 32);
        }
        Chord();
        var heard = room.Hear(2.5);
        // The steepest step of all tones together.
        var steepest = Enumerable.Range(0, 32).Sum(i => 2 * Math.PI * 480 * (0.5 + i / 16.0) / Rate / 32);
        for (var i = 1; i < heard.Length; i++)
            Assert.True(Math.Abs(heard[i] - heard[i - 1]) < steepest * 1.05, $"a click at {(double)i / Rate} s");
        Assert.Equal(0, heard[^1]);
        Allocation.AssertEndsFor(Chord);
    }

    /// <summary>
    /// Compares pairs of places with room for 5 ms, because the samples beside a jump are taken 1
    /// ms away from it.
    /// </summary>
    private static bool NearlySame((double, double) a, (double, double) b) =>
        Math.Abs(a.Item1 - b.Item1) < 0.005 && Math.Abs(a.Item2 - b.Item2) < 0.005;

    private static AudioClip Level() => new("level", 1, Rate, Enumerable.Repeat(0.25f, Rate).ToArray());
}
