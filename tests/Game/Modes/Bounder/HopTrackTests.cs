/*
 * Checks how HopTrack turns notes into boards and how a landing is rated. Lay builds the road with
 * a fixed seed, and the random notes have one too, so a failure can be repeated.
 */
using Quadrille.Game.Modes.Bounder;

namespace Quadrille.Tests.Game.Modes.Bounder;

public sealed class HopTrackTests
{
    [Fact]
    public void EveryBoardCanBeReachedInTime()
    {
        var random = new Random(3);
        var notes = new List<HopNote>();
        // Twenty dense notes, 0.05 to 0.35 seconds apart, alternate with twenty whose gaps reach
        // 1.45, so both merging and wide hops occur.
        for (var time = 0.05f; time < 200; time += 0.05f + random.NextSingle() * (notes.Count % 40 < 20 ? 0.3f : 1.4f))
            notes.Add(new HopNote { time = time, noteId = random.Next(8), mustHit = true });
        var steps = Lay(notes);

        Assert.Equal((0, 2, null), (steps[0].Time, steps[0].Lane, steps[0].Note));
        foreach (var (last, next) in steps.Zip(steps.Skip(1)))
        {
            var gap = next.Time - last.Time;
            Assert.True(gap >= HopLevelConfig.MIN_PLATFORM_GAP);
            Assert.InRange(next.Lane, 0, 4);
            // A longer gap allows a wider hop: 0.5 seconds allow two lanes, 0.7 three and 0.8 all
            // four.
            Assert.InRange(Math.Abs(next.Lane - last.Lane), 0, gap >= 0.8f ? 4 : gap >= 0.6f ? 3 : 2);
            // A repeated note id keeps the ball in its lane. A board without a note counts as id
            // 0.
            if (next.Note is { } note && note.noteId == (last.Note?.noteId ?? 0))
                Assert.Equal(last.Lane, next.Lane);
        }
        // The first and last boards are left out, as the check looks at both neighbours.
        var swinging = Enumerable.Range(1, steps.Count - 2).Where(i => steps[i].Swing != null).ToList();
        Assert.True(swinging.Count > 10);
        Assert.All(swinging, i => Assert.True(i >= 7 && steps[i].Time - steps[i - 1].Time >= 0.5f && steps[i + 1].Time - steps[i].Time >= 0.5f));
    }

    [Fact]
    public void ARoadGoesOnBehindItsLastNoteHoweverFewThereAre()
    {
        foreach (var count in new[] { 0, 1 })
        {
            var steps = Lay([.. Enumerable.Range(1, count).Select(static time => new HopNote { time = time })]);
            Assert.Equal(count, steps.Count(static step => step.Note != null));
            // The first board behind the notes comes 30 seconds after the last one: at 30 without
            // notes, at 31 with one note at 1.
            Assert.Equal(count + 30, steps[count + 1].Time);
            Assert.True(steps[^1].Time > 1000);
        }
    }

    [Theory]
    [InlineData(0, TouchRating.PERFECT)]
    [InlineData(0.6f, TouchRating.PERFECT)]
    [InlineData(0.8f, TouchRating.GOOD)]
    [InlineData(1.2f, TouchRating.COOL)]
    [InlineData(1.2001f, TouchRating.BAD)]
    public void ALandingIsRatedByItsDistance(float distance, TouchRating rating) => Assert.Equal(rating, BounderGameManager.Rate(distance));

    private static IReadOnlyList<HopStep> Lay(List<HopNote> notes) =>
        new HopTrack(notes, startTime: 0, HopChangeLaneConfig.For(0), new Random(1)).Steps;
}
