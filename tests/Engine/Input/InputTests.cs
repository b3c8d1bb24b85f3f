/*
 * Checks how raw finger, key and text events turn into the state that one frame sees. Events are
 * fed with their own times and only show after the next world step, so the tests feed first and
 * then call Frame, which steps and returns the fingers as short texts. What happens between two
 * frames must neither get lost nor last longer than one frame.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Input;

public class InputTests
{
    private static readonly Vector2 Here = new(10, 20);
    private static readonly Vector2 There = new(30, 20);

    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    [Fact]
    public void ADoubleTapWithinOneFrameKeepsBothTapsAndTheirTimes()
    {
        Feed(0, FingerPhase.Began, Here, 1.001);
        Feed(0, FingerPhase.Ended, Here, 1.004);
        Feed(0, FingerPhase.Began, There, 1.009);
        // The same finger index appears three times, once per event. A frame later the ended tap
        // is gone, and the held one is Stationary but keeps the time of its last event.
        Assert.Equal(["0 Began 1.001", "0 Ended 1.004", "0 Began 1.009"], Frame());
        Assert.Equal(["0 Stationary 1.009"], Frame());
        Assert.Equal(There, world.Input.Fingers[0].Position);
    }

    [Fact]
    public void AHeldFingerComesBeforeNewOnesAndShowsWhereItMoved()
    {
        Feed(3, FingerPhase.Began, Here, 1);
        Feed(3, FingerPhase.Moved, There, 1.01);
        // The move was fed before this frame but waits for the next, so that the touch is first
        // seen where it came down.
        Assert.Equal(["3 Began 1"], Frame());
        Assert.Equal(Here, world.Input.Fingers[0].Position);

        Feed(0, FingerPhase.Began, Here, 2);
        Assert.Equal(["3 Moved 1.01", "0 Began 2"], Frame());
        Assert.Equal(There, world.Input.Fingers[0].Position);

        Feed(3, FingerPhase.Moved, Here, 3);
        Feed(3, FingerPhase.Ended, Here, 3.1);
        // Finger 7 never began, so its end is dropped. For finger 3, the move and the end fall
        // into one frame and only the end shows.
        Feed(7, FingerPhase.Ended, Here, 3.2);
        Assert.Equal(["0 Stationary 2", "3 Ended 3.1"], Frame());
        Assert.Equal(["0 Stationary 2"], Frame());
    }

    [Fact]
    public void LaneKeysPressLikeFingersUnlessATextFieldHasTheKeyboard()
    {
        var place = Here;
        world.Input.KeyFingers = new KeyFingerMap();
        // The place is asked through a delegate that reads the local variable, so changing the
        // variable later moves the lane but not a finger already down.
        world.Input.KeyFingers.Add(Key.D, () => place);
        world.Input.FeedKey(Key.D, isDown: true, 1);
        Assert.Single(Frame());
        Assert.Equal(Here, world.Input.Fingers[0].Position);

        // The finger lifts where it came down, and even when the play has taken its map away.
        place = There;
        world.Input.KeyFingers = null;
        world.Input.FeedKey(Key.D, isDown: false, 1.5);
        Frame();
        Assert.Equal((FingerPhase.Ended, Here, 1.5), (world.Input.Fingers[0].Phase, world.Input.Fingers[0].Position, world.Input.Fingers[0].Time));

        world.Input.KeyFingers = new KeyFingerMap();
        world.Input.KeyFingers.Add(Key.D, () => place);
        // While typing, a mapped key makes no finger but still counts as pressed.
        world.Input.IsTyping = true;
        world.Input.FeedKey(Key.D, isDown: true, 2);
        Assert.Empty(Frame());
        Assert.True(world.Input.WasPressed(Key.D));
    }

    [Fact]
    public void AKeyTappedBetweenTwoFramesIsNotLost()
    {
        var input = world.Input;
        input.FeedKey(Key.Escape, isDown: true, 1);
        input.FeedKey(Key.Escape, isDown: false, 1.001);
        input.FeedText("đ");
        Frame();
        // Pressed and released both hold in the one frame, while IsDown tells the state at its
        // end.
        Assert.True(input.BackPressed && input.WasReleased(Key.Escape) && !input.IsDown(Key.Escape));
        Assert.Equal("đ", input.TypedText);

        input.FeedKey(Key.Backspace, isDown: true, 2);
        Frame();
        input.FeedKey(Key.Backspace, isDown: true, 2.5, isRepeat: true);
        Frame();
        // A repeat counts as typed but not as a new press. The Escape press and the typed text
        // from before are gone as well.
        Assert.False(input.BackPressed || input.WasPressed(Key.Backspace));
        Assert.True(input.WasTyped(Key.Backspace) && input.IsDown(Key.Backspace));
        Assert.Equal("", input.TypedText);
    }

    private void Feed(int index, FingerPhase phase, Vector2 position, double time) => world.Input.Feed(new Finger(index, phase, position, time));

    private IEnumerable<string> Frame()
    {
        world.Step(0.016);
        // Formatted without regard to the machine's culture, so times have a decimal point, and
        // turned into a list at once, before a later step changes the fingers.
        return world.Input.Fingers.Select(finger => FormattableString.Invariant($"{finger.Index} {finger.Phase} {finger.Time}")).ToList();
    }
}
