/*
 * Checks texts and objects that move by themselves: a typed line, a running number, a sign that
 * goes to a screen edge, and the popup that asks for a rating. The tests start a motion, step the
 * world in frames of 1/60 s and look at what is shown at chosen moments. The screen of 1080 by
 * 1920 matters for the edge positions.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Shell;

public class TextMotionTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true, ScreenWidth = 1080, ScreenHeight = 1920 });
    private readonly SceneObject canvas = Canvas.Make("canvas");

    [Fact]
    public void ALineIsTypedStaysAndGoes()
    {
        var text = canvas.Child("line").Add<Text>();
        var line = text.Object.Add<TextAnimation>(animation => (animation.textUI, animation.timeDisplayBeforeHide) = (text, 2));
        line.Play("An old line that nobody reads to its end");
        Run(0.3);
        // A new line replaces the one still being typed. Half of its ten letters are expected
        // after 0.25 s and all of them by 0.65 s. The 2 s of display count from the end of typing,
        // so the line is still there at 2.15 s and gone at 2.65 s.
        line.Play("ten letter");
        Run(0.25);
        Assert.InRange(text.Block.ShownLength, 3, 7);
        Run(0.4);
        Assert.Equal("ten letter", text.Content);
        Run(1.5);
        Assert.Equal("ten letter", text.Content);
        Run(0.5);
        Assert.Equal("", text.Content);
        line.Play("hidden");
        // Hiding the object in the middle of typing must leave an empty text, not half a word.
        line.Object.SetActive(false);
        Run(1);
        Assert.Equal("", text.Content);
    }

    /// <summary>
    /// The number moves by a whole step in each frame. 1000 over 60 frames is 16.7, cut to 16,
    /// which takes 63 frames; 100 over 60 is cut to 1 and takes 100. The step is at least 1, so 0
    /// to 5 is done after 5 frames, long before its 10 s.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, 1, 63)]
    [InlineData(100, 0, 1, 100)]
    [InlineData(0, 5, 10, 5)]
    [InlineData(3, 3, 1, 1)]
    [InlineData(0, 50, 0, 1)]
    public void ANumberRunsToItsEnd(int from, int to, float seconds, int frames)
    {
        var ends = 0;
        world.Step(1 / 60.0);
        var number = canvas.Child("number").Add<Text>().Object.Add<NumberRunning>(running => running.suffix = "!");
        number.startRun(from, to, seconds, () => ends++);
        for (var frame = 1; frame <= frames; frame++)
        {
            // The callback must not come before the last of these frames, and must come just once.
            Assert.Equal(0, ends);
            world.Step(1 / 60.0);
        }
        Run(0.1);
        Assert.Equal(1, ends);
        Assert.Equal($"{to}!", number.text!.Content);
    }

    /// <summary>
    /// The offset of 1 is taken away from the edge. The edges lie at 5.69 and 3.2, so the top gives
    /// 4.69, the bottom -6.69, the right 2.2 and the left -4.2. An axis in the middle keeps the
    /// sign's own 1 or 2 without an offset.
    /// </summary>
    [Theory]
    [InlineData(ScreenAnchor.TOP_CENTER, 1, 4.69)]
    [InlineData(ScreenAnchor.BOTTOM_RIGHT, 2.2, -6.69)]
    [InlineData(ScreenAnchor.MIDDLE_LEFT, -4.2, 2)]
    [InlineData(ScreenAnchor.MIDDLE_CENTER, 1, 2)]
    public void AnObjectGoesToItsEdge(ScreenAnchor anchor, float x, float y)
    {
        new SceneObject("camera").Add<Camera>();
        var sign = new SceneObject("sign") { Transform = { LocalPosition = new Vector3(1, 2, 0) } };
        sign.Add<WorldObjectPositionController>(place => (place.anchor, place.offsetPosition) = (anchor, Vector3.One));
        world.Step(0.01);
        Assert.Equal(x, sign.Transform.X, 0.01);
        Assert.Equal(y, sign.Transform.Y, 0.01);
    }

    [Fact]
    public void WhoHasGoneToRateIsNotAskedAgain()
    {
        var popup = RatePopupCanvas.Build();
        // RandomShow leaves it to chance, so one try proves little. Without a store link fifty
        // tries must fail; with one, the loop below goes on until the popup appears.
        for (var i = 0; i < 50; i++)
            popup.RandomShow();
        Assert.False(popup.isShow());
        GameConstants.storeLink.Set("https://example.org/quadrille");
        while (!popup.isShow())
            popup.RandomShow();
        popup.btnYes.Click();
        Assert.False(popup.isShow());
        Assert.Equal(RatePopup.like, popup.status.Content);
        Run(0.3);
        Assert.True(popup.status.Object.IsActive);
        popup.btnYes.Click();
        for (var i = 0; i < 50; i++)
            popup.RandomShow();
        Assert.False(popup.isShow());
    }

    private void Run(double seconds)
    {
        for (var left = seconds; left > 0; left -= 1 / 60.0)
            world.Step(1 / 60.0);
    }
}
