/*
 * Checks the clock that a game reads its sound time from, with a card and frames moved by hand. It
 * has to run steadily though the card and the frames are uneven, go on when the card is lost, and
 * turn time stamps into its own time. The tests let time pass on the room, let the card ask or the
 * world step, and then compare the clock or the time of a playing source.
 */
namespace Quadrille.Tests.Engine.Sound;

public class SoundClockTests
{
    /// <summary>A card that is a little fast and asks late at times, and a game in which one frame in a hundred takes 200 ms.</summary>
    [Fact]
    public void TheClockIsSteadyWhateverTheCardAndTheFramesDo()
    {
        var room = new SoundRoom();
        var random = new Random(7);
        Span<float> stereo = stackalloc float[SoundRoom.Buffer * 2];
        const double period = SoundRoom.Buffer / (SoundRoom.Rate * 1.0001);
        var (now, nextCall, nextFrame, frame) = (0.0, 0.0, 0.0, 0);
        var (first, last, least, most) = (double.NaN, room.World.Audio.Now, 0.0, 0.0);
        for (var call = 0; now < 33;)
        {
            // Time goes to whichever comes first, the card's next call or the next frame. If both
            // are due at once the card is served first, and the frame follows in the next round
            // without a wait.
            var next = Math.Min(nextCall, nextFrame);
            room.Wait(next - now);
            now = next;
            if (now == nextCall)
            {
                room.Ask(stereo);
                // Usually within a millisecond, now and then a whole buffer late; the next one is on time again.
                var delay = random.NextDouble() * (random.Next(50) == 0 ? period : 0.001);
                nextCall = Math.Max(now, ++call * period + delay);
                continue;
            }
            var length = ++frame % 100 == 0 ? 0.2 : 1 / 60.0;
            nextFrame = now + length;
            room.World.Step(length);
            var heard = room.World.Audio.Now;
            Assert.True(heard > last || now == 0, $"the clock stood or went back at {now} s");
            last = heard;
            // The clock has 3 s to settle; the 30 s after that are measured. In these the card
            // gains 3 ms, so a clock that just followed the frames would miss the limit of 2 ms.
            if (now < 3)
                continue;
            first = double.IsNaN(first) ? heard - now : first;
            // The ideal clock is the card's own.
            var error = heard - now * 1.0001 - first;
            (least, most) = (Math.Min(least, error), Math.Max(most, error));
        }
        // The spread counts, not the error itself, so a constant distance between the clock and
        // the card does no harm.
        Assert.True(most - least < 0.002, $"{(most - least) * 1000} ms");
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void WithoutACardTheGameGoesOnAndSaysSoOnce(bool hangs, double standsFor)
    {
        var room = new SoundRoom();
        var source = room.MakeSource(SoundRoom.Tone(100, 100));
        source.Play();
        room.Hear(0.5);
        var before = source.Time;
        (room.IsRunning, room.HasCard) = (hangs, false);
        for (var i = 0; i < 600; i++)
        {
            room.Wait(1 / 60.0);
            room.World.Step(1 / 60.0);
        }
        Assert.Equal(before + 10 - standsFor, source.Time, 0.03);
        Assert.InRange(room.Lines.Count, 1, 2);

        room.HasCard = true;
        before = source.Time;
        // These 10 s pass without a step, so the source must not skip them: once the card is back,
        // it has moved by the 0.2 s that were heard.
        room.Wait(10);
        room.WaitForCard();
        Assert.True(room.Hear(0.2).Max() > 0.4);
        Assert.Equal(before + 0.2, source.Time, 0.03);
    }

    [Fact]
    public void AMomentOfRealTimeTurnsIntoATimeOfTheClock()
    {
        var room = new SoundRoom();
        room.Hear(1);
        var stamp = room.GetTimestamp();
        var now = room.World.Audio.Now;
        // No step follows, so the clock's own reading stays as it was. A later stamp is still
        // placed 7 ms after it, and the earlier one exactly on it.
        room.Wait(0.007);
        Assert.Equal(now + 0.007, room.World.Audio.TimeAt(room.GetTimestamp()), 0.000001);
        Assert.Equal(now, room.World.Audio.TimeAt(stamp), 0.000001);
    }
}
