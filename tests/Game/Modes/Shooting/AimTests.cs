/*
 * Checks what a shot hits by running a real play of the shooting mode on a chart of a few notes.
 * Begin starts the play, swaps the chart for the given notes and waits until they exist, so it
 * comes first in each test and sets the play that the helpers use. At waits for a moment counted
 * from Due and then feeds one pointer event through Point. The tests read the notes' touched,
 * ended and rating states afterwards.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;

namespace Quadrille.Tests.Game.Modes.Shooting;

/// <summary>What a shot hits, on a chart of a few notes that come to their lines together.</summary>
public sealed class AimTests : IDisposable
{
    /// <summary>
    /// The chart time at which the notes of Begin come to their lines. Test times are counted from
    /// here, so -0.5 is chart time 1.5.
    /// </summary>
    private const float Due = 2;

    /// <summary>
    /// A frame lasts 4 ms, fine enough to tell hits apart that lie a few hundredths of a second
    /// from each other.
    /// </summary>
    private readonly GameDriver game = new() { FrameSeconds = 1 / 250.0 };
    private ShottingGameController play = null!;

    public void Dispose() => game.Dispose();

    /// <summary>All seconds are counted from the moment at which the note comes to its line.</summary>
    [Theory]
    [InlineData("held and aimed early", -1, 1, -0.5, 0.0, TouchRating.PERFECT)]
    [InlineData("held, but the sight comes a little late", -1, 1, -0.03, 0.05, TouchRating.PERFECT)]
    [InlineData("held, but the sight comes late", -1, 1, 0.02, 0.1, TouchRating.GOOD)]
    [InlineData("held, but the sight comes too late", -1, 1, 0.09, null, null)]
    [InlineData("an early click", -0.1, -0.06, -0.5, -0.1, TouchRating.GOOD)]
    [InlineData("a click before anything can be hit", -0.14, -0.1, -0.5, null, null)]
    [InlineData("a late click", 0.1, 0.14, -0.5, 0.1, TouchRating.GOOD)]
    [InlineData("a click too late", 0.14, 0.18, -0.5, null, null)]
    [InlineData("a click under a sight that has only just come", -0.04, -0.01, -0.05, null, null)]
    [InlineData("an early press that goes on as a held gun", -0.1, 1, -0.11, 0.0, TouchRating.PERFECT)]
    public void WhoIsThereInTimeHits(string what, double press, double release, double aim, double? hit, TouchRating? rating)
    {
        Begin((2, 0));
        // The two events go out in the order of their times. Pressed at -1 and aimed at -0.5, the
        // finger begins in lane 0, away from the note, and then moves to lane 2; aimed first, it
        // moves to lane 2 and begins there.
        At(Math.Min(press, aim), press < aim ? FingerPhase.Began : FingerPhase.Moved, press < aim ? 0 : 2);
        At(Math.Max(press, aim), press < aim ? FingerPhase.Moved : FingerPhase.Began, 2);
        var note = game.World.Find<BoxBase>()!;
        double? hitAt = null;
        // The condition also keeps the first chart time at which the note is seen touched; ??=
        // leaves it alone afterwards.
        game.RunUntil(() =>
        {
            if (note.isTouched)
                hitAt ??= play.ChartTime - Due;
            return play.ChartTime - Due >= release;
        });
        At(release, FingerPhase.Ended, 2);
        game.Run(0.1);
        // A hit may be seen up to 12 ms, three frames, from the expected moment. The times show
        // that a sight has to rest about 0.08 s before a held gun hits: it comes at -0.03 and the
        // hit at 0.05. Where no hit is expected, the rating isn't compared.
        Assert.True(hit is { } expected ? hitAt is { } seen && Math.Abs(seen - expected) < 0.012 && note.touchRating == rating : hitAt == null, $"{what}: {hitAt}, {note.touchRating}");
    }

    [Fact]
    public void AShotTakesBothNotesOfAChordAndHoldsOnlyTheOneUnderTheSight()
    {
        Begin((0, 0.8f), (3, 0.8f), (1, 0));
        var notes = game.World.FindAll<BoxBase>();
        At(-0.5, FingerPhase.Began, 3);
        game.RunUntil(() => play.ChartTime > Due + 0.1);
        Assert.All(notes, static note => Assert.Equal(TouchRating.PERFECT, note.touchRating));
        // The tap in lane 1 and the long note in lane 0 are over with the shot; the one in lane 3
        // goes on, as the sight stands there.
        Assert.Equal([3], notes.Where(static note => !note.isTouchEnded).Select(static note => note.lane));
        // At 0.3 the note of length 0.8 is still running, so it is the sight's leaving that ends
        // it.
        At(0.3, FingerPhase.Moved, 2);
        game.Run(0.01);
        Assert.DoesNotContain(notes, static note => !note.isTouchEnded);
    }

    [Fact]
    public void AHeldNoteCanBeCaughtForItsWholeLength()
    {
        Begin((1, 1));
        var note = game.World.Find<BoxBase>()!;
        At(-0.5, FingerPhase.Began, 3);
        At(0.8, FingerPhase.Moved, 1);
        // The sight has to rest on the lane first: after 0.07 s the note is still untouched, after
        // 0.09 s it is caught.
        game.Run(0.07);
        Assert.False(note.isTouched);
        game.Run(0.02);
        Assert.True(note.isTouched && !note.isTouchEnded);
    }

    /// <summary>The song of a frame ends a little before the frame does.</summary>
    [Fact]
    public void AGunThatWasLetGoInTheLastMomentBeforeAPauseIsQuietAfterIt()
    {
        Begin((1, 0));
        game.World.Input.FeedKey(Key.Space, isDown: true, game.World.Audio.Now);
        game.Run(0.05);
        Assert.True(play.hand.IsTriggerHeld);
        // The release is stamped one frame ahead, at the very end of the frame stepped next, so it
        // may lie beyond that frame's song and must survive the pause.
        game.World.Input.FeedKey(Key.Space, isDown: false, game.World.Audio.Now + game.FrameSeconds);
        game.World.Step(game.FrameSeconds);
        game.World.Screen.SetFocus(false, isHidden: false);
        game.Run(1);
        game.World.Screen.SetFocus(true, isHidden: false);
        game.RunUntil(play.isPlaying);
        Assert.False(play.hand.IsTriggerHeld);
    }

    [Fact]
    public void AHeldNoteWaitsForItsShooterAfterAPause()
    {
        Begin((1, 2));
        var note = game.World.Find<BoxBase>()!;
        Point(FingerPhase.Moved, 1);
        At(0, FingerPhase.Began, 1);
        game.Run(0.1);
        game.World.Screen.SetFocus(hasFocus: false, isHidden: false);
        // The finger is lifted while the play is paused. The note must outlast this and the 0.2 s
        // without a press after the return.
        Point(FingerPhase.Ended, 1);
        game.Run(0.1);
        game.World.Screen.SetFocus(hasFocus: true, isHidden: false);
        game.RunUntil(play.isPlaying);
        game.Run(0.2);
        Point(FingerPhase.Began, 1);
        game.Run(0.5);
        Assert.True(note.isTouched && !note.isTouchEnded);
        // Once the finger is back, letting go ends the note again, well before its two seconds are
        // over.
        Point(FingerPhase.Ended, 1);
        game.Run(0.1);
        Assert.True(note.isTouchEnded);
    }

    [Fact]
    public void ALuckyStarWantsAPressOfItsOwnInItsLane()
    {
        Begin((0, 0));
        var stars = game.World.Find<LuckyItemManager>()!.luckyItemsController[0];
        stars.GenerateItem();
        var star = (LuckyStarItem)stars.AllLuckyItems[0];
        // Keeps the star in the lane that is worked out next.
        star.numBpmChangeLane = int.MaxValue;
        var lane = play.GetLanePress(star.Transform.X, isOpponent: false);
        // A neighbour that exists for each lane: 1 for lane 0, otherwise the one to the left.
        var beside = lane == 0 ? 1 : lane - 1;

        // Held, the gun lets it come.
        Point(FingerPhase.Began, lane);
        game.RunUntil(() => star.Transform.Y < play.GetPerfectArea(isDownToUp: false).Y + 1);
        Point(FingerPhase.Ended, beside);
        // Longer than the 0.08 s a sight needs to rest, so that the click fails for its lane and
        // not for its haste.
        game.Run(0.09);
        Click(beside);
        Assert.True(star.IsStarted);

        Point(FingerPhase.Moved, lane);
        game.Run(0.09);
        Click(lane);
        Assert.True(star.IsActivating);
    }

    /// <summary>Starts a play of notes of these lanes and lengths, and waits until they fall.</summary>
    private void Begin(params (int Lane, float Length)[] notes)
    {
        play = (ShottingGameController)game.Play("quillop", GameMode.FreePlayShottingGame, GameDifficulty.hard);
        var chart = play.musicController.levelData.boxes;
        // The list is emptied and filled in place before the play makes notes from it. The offset
        // is taken off start_time, so that the notes come to their lines at Due.
        chart.Clear();
        chart.AddRange(notes.Select(note => new BoxBaseData
        {
            note_id = note.Lane,
            length = note.Length,
            start_time = Due - play.GetNoteTimeOffset(),
            note_tag = "",
            mustHitSection = true,
        }));
        // From here on a test can find its notes without a null check.
        game.RunUntil(() => game.World.FindAll<BoxBase>().Count == notes.Length);
    }

    /// <param name="seconds">After the notes are due.</param>
    private void At(double seconds, FingerPhase phase, int lane)
    {
        // A time that has already passed doesn't wait: the event goes out at once. Calls therefore
        // go in rising order of time.
        game.RunUntil(() => play.ChartTime - Due >= seconds);
        Point(phase, lane);
    }

    private void Click(int lane)
    {
        Point(FingerPhase.Began, lane);
        game.Run(0.02);
        Point(FingerPhase.Ended, lane);
    }

    private void Point(FingerPhase phase, int lane)
    {
        // Only the lane's X matters here; the height is fixed at world 0. One finger id serves all
        // events, so they form one pointer's way.
        var place = play.mainCamera.WorldToScreen(new Vector2(play.GetPressPoint(lane, isUpper: false).X, 0));
        game.World.Input.Feed(new Finger(0, phase, place, game.World.Audio.Now));
    }
}
