/*
 * Checks tweens, sequences and shakes by starting them on one object and stepping the world a
 * known number of frames. Starting a tween only registers it: values change, callbacks run and
 * ends are reached during the steps that Run makes. The list of words collects which callbacks ran
 * and in what order. Most tests go through the object's Transform, so killing or destroying the
 * object must reach tweens on its Transform too.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Motion;

public class TweenTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true, Seed = 7 });
    /// <summary>
    /// Must stay below the world field: initialisers run in the order they are written, and an
    /// object needs a world to join.
    /// </summary>
    private readonly SceneObject thing = new("thing");
    private readonly List<string> said = [];

    private Transform Place => thing.Transform;

    [Fact]
    public void ATweenReadsItsStartAtItsFirstStepAndEndsExactly()
    {
        Place.LocalMoveXTo(0.3f, 1).OnDone(() => said.Add("done"));
        // Set after the tween was made but before a step, so the move has to start from -10. The
        // object is also switched off, which does not stop a tween.
        Place.LocalX = -10;
        thing.SetActive(false);
        Run(0.25, 3);
        // A start of 0 at even speed would give 0.225 after 0.75 seconds and fall outside this
        // range.
        Assert.InRange(Place.LocalX, -2.6f, 0.2f);
        Assert.Empty(said);
        Run(0.25, 1);
        Assert.Equal(0.3f, Place.LocalX);
        Assert.Equal(["done"], said);
    }

    [Fact]
    public void AZeroLengthTweenActsAtTheNextStep()
    {
        Place.LocalMoveYTo(4, 0);
        // Even with length 0 nothing happens during the call itself.
        Assert.Equal(0, Place.LocalY);
        Run(0.01, 1);
        Assert.Equal(4, Place.LocalY);
    }

    [Fact]
    public void GameTimeStandsStillAndRealTimeRunsOn()
    {
        // A scale of 0 stops game time, so x stays at 0, while the tween on real time reaches 1.
        world.Clock.Scale = 0;
        var game = Place.LocalMoveXTo(1, 0.1f);
        var real = Place.LocalMoveYTo(1, 0.1f).SetRealTime();
        Run(0.1, 3);
        Assert.Equal(new Vector3(0, 1, 0), Place.LocalPosition);
        Assert.True(game.IsRunning);
        Assert.False(real.IsRunning);
    }

    [Fact]
    public void AnOldHandleLeavesTheNextTweenAlone()
    {
        var old = Place.LocalMoveXTo(1, 0.1f);
        Run(0.1, 3);
        var young = Place.LocalMoveXTo(5, 1);
        // The old tween is over, so none of these calls may touch the young one. A delay of 100 or
        // a kill would keep x from reaching 5.
        old.SetDelay(100).OnDone(() => said.Add("wrong")).Kill();
        Assert.False(old.IsRunning);
        Assert.True(young.IsRunning);
        Run(0.5, 3);
        Assert.Equal(5, Place.LocalX);
        Assert.Empty(said);
    }

    [Fact]
    public void TweensAreKilledByTargetOrIdWithOrWithoutTheirEnd()
    {
        Place.LocalMoveXTo(1, 1).OnDone(() => said.Add("x"));
        Place.LocalMoveYTo(1, 1).SetId("up").OnDone(() => said.Add("y"));
        new SceneObject("other").Transform.ScaleTo(3, 1).SetId("up");
        Run(0.01, 1);
        // Completing sets the end value and runs OnDone, hence the "y". The x tween has no such id
        // and goes on.
        world.Tweens.Kill("up", complete: true);
        Assert.Equal(1, Place.LocalY);
        Assert.False(world.Tweens.IsTweening("up"));
        Assert.True(world.Tweens.IsTweening(Place));
        var tagged = world.Tweens.Value(this, 0, 1, 1, _ => { }).SetId(thing);
        // Matches the id of the tagged tween, whose target is the test itself, and also the x
        // tween on the object's Transform. Without complete, x stays where it was and "x" is never
        // said.
        world.Tweens.Kill(thing);
        Assert.False(tagged.IsRunning);
        Run(1, 2);
        Assert.InRange(Place.LocalX, 0, 0.1f);
        Assert.Equal(["y"], said);
    }

    [Fact]
    public void ATweenEndsWithItsTarget()
    {
        var tween = Place.LocalMoveXTo(1, 1).OnDone(() => said.Add("done"));
        // Still waiting out its delay when the object goes, and must not begin afterwards.
        world.Tweens.Value(thing, 0, 1, 1, _ => said.Add("step")).SetDelay(0.5f);
        thing.DestroyNow();
        Run(1, 3);
        Assert.False(tween.IsRunning);
        Assert.Empty(said);
    }

    [Fact]
    public void LoopsRestartOrSwingAndMayBeEndless()
    {
        Place.LocalMoveXTo(1, 1).SetEase(Ease.Linear).SetLoops(3);
        var swing = Place.LocalMoveYTo(1, 1).SetEase(Ease.Linear).SetLoops(-1, LoopKind.PingPong);
        Run(0.25, 6);
        // At 1.5 seconds x is halfway through its second run and y halfway back. At 2.25 both are
        // a quarter into a forward run. At 3.25 x has finished its three loops at 1, while y has
        // come back to 0.75.
        Assert.Equal(new Vector3(0.5f, 0.5f, 0), Place.LocalPosition);
        Run(0.25, 3);
        Assert.Equal(new Vector3(0.25f, 0.25f, 0), Place.LocalPosition);
        Run(0.25, 4);
        Assert.Equal(new Vector3(1, 0.75f, 0), Place.LocalPosition);
        Assert.True(swing.IsRunning);
    }

    [Theory]
    [InlineData(0.01)]
    [InlineData(0.1)]
    [InlineData(5)]
    public void ASequenceRunsItsPartsInOrderWhateverTheFrameRate(double frame)
    {
        // One round lasts 1 second: x to 2 until 0.2, callback, pause until 0.5, then scaling
        // until 1.0. Join starts with the scaling at 0.5, and Insert places the y move at 0.1
        // whatever was appended.
        world.Tweens.Sequence(thing)
            .Append(Place.LocalMoveXTo(2, 0.2f))
            .AppendCallback(() => said.Add($"callback at {Place.LocalX}"))
            .AppendInterval(0.3f)
            .Append(Place.ScaleTo(3, 0.5f).OnDone(() => said.Add("scaled")))
            .Join(Place.LocalMoveXTo(7, 0.1f))
            .Insert(0.1f, Place.LocalMoveYTo(1, 0.1f))
            .SetLoops(2)
            .OnDone(() => said.Add("end"));
        // Two rounds take 2 seconds, plus two spare frames. With a frame of 5 both rounds fall
        // into one step, and the callback must still find x at exactly 2.
        Run(frame, (int)Math.Ceiling(2 / frame) + 2);
        Assert.Equal(["callback at 2", "scaled", "callback at 2", "scaled", "end"], said);
        Assert.Equal(new Vector3(7, 1, 0), Place.LocalPosition);
        Assert.Equal(3, Place.LocalScale.X);
    }

    [Fact]
    public void AShakeMovesOnItsAxesAndEndsWhereItBeganEvenDuringAnother()
    {
        Place.LocalPosition = new Vector3(0.1f, 0.7f, 3);
        Place.LocalAngle = 33.3f;
        Place.ShakePosition(1, new Vector3(0.5f, 0, 0));
        Place.ShakeRotation(1, 20);
        // Starts a second shake at 0.45 seconds, while the first has moved the object away. The
        // resting place must be the original one, not the shaken one found at that moment.
        world.Tweens.Value(this, 0, 1, 0.45f, _ => { }).OnDone(() => world.Tweens.Sequence(thing).Append(Place.ShakePosition(2, 1)));
        var widest = 0f;
        // 25 frames make 0.4 seconds, so only the first shake is measured. Its y strength is 0, so
        // y must not change at all.
        for (var frame = 0; frame < 25; frame++)
        {
            world.Step(0.016);
            widest = Math.Max(widest, MathF.Abs(Place.LocalX - 0.1f));
            Assert.Equal(0.7f, Place.LocalY);
        }
        Assert.InRange(widest, 0.1f, 0.5f);
        Run(0.016, 250);
        Assert.Equal(new Vector3(0.1f, 0.7f, 3), Place.LocalPosition);
        Assert.Equal(33.3f, Place.LocalAngle);
    }

    [Fact]
    public void ATextIsTypedLetterByLetterAndAssignedWhole()
    {
        var text = thing.Add<TextRenderer>(t => t.Content = "old");
        var typing = text.TypeTo("ab<color=#FF0000>cd</color>", 2).SetDelay(0.5f);
        Run(0.25, 1);
        // The tween is still in its delay, so the old text stands whole.
        Assert.Equal((3, "old"), (text.Block.ShownLength, text.Content));
        Run(0.25, 2);
        // A quarter second past the delay is 1/8 of the 2 seconds; of 27 characters, tags
        // included, that is 3.375, so 3 are shown.
        Assert.Equal((3, "ab<color=#FF0000>cd</color>"), (text.Block.ShownLength, text.Content));
        typing.Kill();
        // Assigning the same text is not idle: after it all 27 characters are shown, though typing
        // was killed at 3.
        text.Content = text.Content;
        Assert.Equal(text.Content.Length, text.Block.ShownLength);
        // A whole line in a colour begins with its first letter.
        text.TypeTo("<color=#FF0000>red</color>", 2.6f);
        Run(0.15, 1);
        // By time alone 1.5 of 26 characters would be due, which lies inside the opening tag. The
        // first letter is shown at once instead.
        Assert.Equal("<color=#FF0000>r".Length, text.Block.ShownLength);
    }

    [Fact]
    public void WidgetsFadeFillAndSlide()
    {
        var canvas = Canvas.Make("canvas");
        var image = canvas.Child("image").Add<Image>();
        var slider = canvas.Child("slider").Add<Slider>();
        var group = canvas.Add<WidgetGroup>();
        image.ColorTo(Color.Black, 0);
        // Acts in the same step as the colour tween before it and changes only alpha. In the other
        // order, black would bring its own alpha back.
        image.FadeTo(0.5f, 0);
        image.FillTo(0.25f, 0);
        slider.ValueTo(0.75f, 0);
        group.FadeTo(0, 0);
        image.Rect.AnchorMoveTo(new Vector2(3, 4), 0);
        Run(0.01, 1);
        Assert.Equal((Color.Black.WithAlpha(0.5f), 0.25f, 0.75f, 0), (image.Color, image.FillAmount, slider.Value, group.Alpha));
        Assert.Equal(new Vector2(3, 4), image.Rect.AnchoredPosition);
    }

    [Fact]
    public void AFrameOfRunningTweensAllocatesNothing()
    {
        Place.LocalMoveXTo(1, 100);
        Place.ShakeScale(100, 1);
        // One round lasts 1.1 seconds, so the measured 2.5 seconds include restarts of the endless
        // sequence.
        world.Tweens.Sequence(thing).Append(Place.RotateTo(720, 1)).AppendInterval(0.1f).SetLoops(-1);
        Allocation.AssertEndsFor(() => Run(0.05, 50));
    }

    [Fact]
    public void EveryEaseGoesFromStartToEnd()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.Apply(0));
            Assert.Equal(1, ease.Apply(1));
            // Step jumps by design, so only the exact ends are checked for it. The others must be
            // smooth near both ends and across the middle.
            if (ease == Ease.Step)
                continue;
            Assert.InRange(ease.Apply(0.0001f), -0.01f, 0.01f);
            Assert.InRange(ease.Apply(0.9999f), 0.99f, 1.01f);
            Assert.InRange(ease.Apply(0.501f) - ease.Apply(0.499f), -0.1f, 0.1f);
        }
    }

    /// <summary>
    /// Time passes only here, in count frames of equal length; a tween sees nothing between them.
    /// </summary>
    private void Run(double frame, int count)
    {
        for (var i = 0; i < count; i++)
            world.Step(frame);
    }
}
