/*
 * Checks the small animations of the user interface: sprite sequences, the two-state check box,
 * and widgets or world objects that move or grow into view. Time passes only through world.Step,
 * so a test can look at a position or frame at an exact moment. Make builds a looping or single
 * sequence over the shared frames, and Shown and Watch turn the displayed sprite back into its
 * index.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class AnimationTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
    /// <summary>
    /// Three separate sprites with equal contents; Shown can tell them apart only because they are
    /// different objects.
    /// </summary>
    private readonly Sprite[] frames = [.. Enumerable.Range(0, 3).Select(_ => new Sprite("", Texture.White, 0, 0, 1, 1, default, 1))];

    [Fact]
    public void FramesFollowAtTheirIntervalAndTheLastStays()
    {
        var animation = Make("animation", isLoop: false);
        Assert.Equal([0, 1, 2, 2, 2], Watch(animation, 5));
        Assert.False(animation.IsPlaying);
        animation.isLoop = true;
        animation.Play();
        Assert.Equal([0, 1, 2, 0, 1], Watch(animation, 5));
        // Stop goes to the last frame instead of holding the one on show, which was 1.
        animation.Stop();
        Assert.Equal([2, 2], Watch(animation, 2));
    }

    [Fact]
    public void ACheckBoxShowsOneOfItsTwoLooks()
    {
        var box = new SceneObject("box").Add<CheckBoxAnimation>(b => (b.enable, b.disable) = (Make("on"), Make("off")));
        box.Init(false);
        Assert.False(box.enable.Object.IsActive);
        Assert.Equal(2, Shown(box.disable));
        // With the clock standing still a sequence could not advance, so Toggle must show the
        // final frame at once. With the clock running again it starts from frame 0.
        world.Clock.Scale = 0;
        box.Toggle();
        Assert.False(box.disable.Object.IsActive);
        Assert.Equal(2, Shown(box.enable));
        world.Clock.Scale = 1;
        box.Toggle();
        Assert.Equal(0, Shown(box.disable));
        Assert.True(box.disable.IsPlaying);
    }

    [Fact]
    public void AWidgetComesIntoViewEachTimeItIsShown()
    {
        // The panel must move although the game's clock stands still, as it does in a pause.
        world.Clock.Scale = 0;
        var panel = Canvas.Make("canvas").Child("panel");
        panel.Rect.AnchoredPosition = new Vector2(120, -40);
        panel.SetActive(false);
        var show = panel.Add<ShowAnimation>(s => (s.showAnimType, s.delayTime) = (ShowAnimType.MOVE_FROM_LEFT, 0.1f));
        for (var round = 0; round < 2; round++)
        {
            panel.SetActive(true);
            world.Step(0.05);
            // The start lies 3000 to the left of the resting place: 120 - 3000 = -2880. At 0.05 s
            // the delay of 0.1 s still holds it there.
            Assert.Equal(new Vector2(-2880, -40), panel.Rect.AnchoredPosition);
            // Switched off half way, it must start from the side again.
            world.Step(round == 0 ? 0.3 : 0.6);
            panel.SetActive(round == 1);
        }
        Assert.Equal(new Vector2(120, -40), panel.Rect.AnchoredPosition);
        show.HideAnimation();
        world.Step(0.5);
        Assert.Equal(-2880, panel.Rect.AnchoredPosition.X);
    }

    [Fact]
    public void ABarThatReplacesAnotherTakesItsPlace()
    {
        var bar = Canvas.Make("canvas").Child("bar");
        bar.SetActive(false);
        var show = bar.Add<ShowAnimation>(s => s.showAnimType = ShowAnimType.MOVE_FROM_TOP);
        // Set while the bar is off, this must become the place where the animation ends. The depth
        // of 99 is dropped.
        show.DefaultPosition = new Vector3(10, 20, 99);
        bar.SetActive(true);
        world.Step(0.5);
        Assert.Equal(new Vector3(10, 20, 0), show.DefaultPosition);
        Assert.Equal(20, bar.Rect.AnchoredPosition.Y);
    }

    [Fact]
    public void AnObjectOfTheWorldGrowsIntoView()
    {
        var sign = new SceneObject("sign") { Transform = { LocalScale = new Vector3(2) } };
        sign.Add<ShowAnimationTranform>();
        Assert.Equal(0, sign.Transform.LocalScale.X);
        world.Step(0.5);
        Assert.Equal(2, sign.Transform.LocalScale.X);
        // Switching it off puts the scale back to zero, so the next showing doesn't begin at full
        // size.
        sign.SetActive(false);
        Assert.Equal(0, sign.Transform.LocalScale.X);
    }

    private ImageAnimate Make(string name, bool isLoop = true)
    {
        var picture = new SceneObject(name);
        picture.Add<SpriteRenderer>();
        return picture.Add<ImageAnimate>(a => (a.spriteList, a.timeChange, a.isLoop) = (frames, 0.1f, isLoop));
    }

    private int Shown(ImageAnimate animation) => Array.IndexOf(frames, animation.Object.Need<SpriteRenderer>().Sprite);

    private int[] Watch(ImageAnimate animation, int steps)
    {
        var seen = new int[steps];
        for (var i = 0; i < steps; i++)
        {
            // Slightly more than the 0.1 s interval, so rounding can't hold a frame back; over
            // five steps the surplus is only 0.005 s.
            world.Step(0.101);
            seen[i] = Shown(animation);
        }
        return seen;
    }
}
