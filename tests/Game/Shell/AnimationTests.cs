using Quadrille.Engine;
using Quadrille.Game.Shell.Animations;

namespace Quadrille.Tests.Game.Shell;

public class AnimationTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });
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
        world.Clock.Scale = 0;
        box.Toggle();
        Assert.False(box.disable.Object.IsActive);
        Assert.Equal(2, Shown(box.enable));
        world.Clock.Scale = 1;
        box.Toggle();
        Assert.Equal(0, Shown(box.disable));
        Assert.True(box.disable.IsPlaying);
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
            world.Step(0.101);
            seen[i] = Shown(animation);
        }
        return seen;
    }
}
