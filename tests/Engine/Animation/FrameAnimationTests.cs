/*
 * Steps a world by hand and writes down the sprite name after every step, so one string holds the
 * whole course of a looping or a staying animation.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Animation;

public class FrameAnimationTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    [Theory]
    [InlineData(true, "0 1 2 2 0 1 1")]
    [InlineData(false, "0 1 2 2 2! 2 2")]
    public void FramesFollowTheTimeAndLoopOrStay(bool loop, string expected)
    {
        var ended = "";
        var target = new SceneObject("target");
        var look = target.Add<SpriteRenderer>();
        var animation = target.Add<FrameAnimation>(a => (a.Frames, a.FramesPerSecond, a.Loop) = (Frames(3), 10, loop));
        animation.Ended += () => ended = "!";
        var shown = new List<string>();
        // A step advances 0.07 × 10 = 0.7 frames: 0.7, 1.4, 2.1, 2.8, 3.5 and so on. At 3.5 the
        // three frames are over: looping wraps to frame 0, staying keeps frame 2 and raises Ended.
        for (var i = 0; i < 7; i++)
        {
            world.Step(0.07);
            shown.Add(look.Sprite!.Name + ended);
            // Cleared so that a mark belongs to one step and a second Ended would show.
            ended = "";
        }
        Assert.Equal(expected, string.Join(' ', shown));
    }

    private static Sprite[] Frames(int count) =>
        [.. Enumerable.Range(0, count).Select(i => new Sprite(i.ToString(), Texture.White, 0, 0, 1, 1, Vector2.Zero, 1))];
}
