/*
 * Checks where WindowPlan puts windows on two screens of different scale: at a new start, when a
 * screen has gone, when the window is turned on its side, and after it filled a screen.
 */
using Quadrille.Desktop;

namespace Quadrille.Tests.Desktop;

public class WindowPlanTests
{
    /// <summary>The main screen has a bar of 40 pixels at its lower edge; the one to its right is scaled to twice the size.</summary>
    private static readonly Display[] Screens =
    [
        new(new(0, 0, 1920, 1080), new(0, 0, 1920, 1040), 1),
        new(new(1920, 0, 3840, 2160), new(1920, 0, 3840, 2160), 2),
    ];

    /// <summary>
    /// Room that LayDown must leave for the frame around the window.
    /// </summary>
    private static readonly WindowBorders Frame = new(Left: 1, Top: 30, Right: 1, Bottom: 5);

    /// <summary>
    /// On the scaled screen the size doubles, and 270 by 480 is the least. A lost place means the
    /// middle of the usable area: (1920 - 600) / 2 = 660. Too large a window shrinks in proportion
    /// to 9/10 of the usable height, 936 of 1040.
    /// </summary>
    [Theory]
    [InlineData(600, 900, 100, 50, 100, 50, 600, 900)]
    [InlineData(600, 900, 3000, 50, 3000, 50, 1200, 1800)]
    [InlineData(20, 1, 100, 50, 100, 50, 270, 480)]
    [InlineData(600, 900, 9000, 50, 660, 70, 600, 900)]
    [InlineData(1000, 1500, 100, 50, 648, 52, 624, 936)]
    public void AWindowComesBackWhereItWasOrToTheMainScreen(int width, int height, int left, int top, int x, int y, int expectedWidth, int expectedHeight) =>
        Assert.Equal(new SdlArea(x, y, expectedWidth, expectedHeight), WindowPlan.Restore(Screens, new(width, height), new(left, top)));

    /// <summary>
    /// A window that is still partly on a screen stays, as at (-200, 1000).
    /// </summary>
    [Theory]
    [InlineData(3000, 50, 3000, 50)]
    [InlineData(-200, 1000, -200, 1000)]
    [InlineData(9000, 50, 660, 70)]
    public void AWindowWhoseScreenIsGoneComesToTheMainOne(int left, int top, int x, int y) =>
        Assert.Equal(new SdlArea(x, y, 600, 900), WindowPlan.Reach(Screens, new(left, top, 600, 900)));

    /// <summary>
    /// The middle stays where it was, then the frame is pushed inside: 500 + 270 - 480 = 290, but
    /// from x = 0 the result would be -210 and becomes 1.
    /// </summary>
    [Theory]
    [InlineData(500, 60, 540, 960, 290, 270, 960, 540)]
    [InlineData(0, 60, 540, 960, 1, 270, 960, 540)]
    [InlineData(1370, 60, 540, 960, 959, 270, 960, 540)]
    [InlineData(1300, 600, 400, 480, 1260, 635, 480, 400)]
    public void AWindowLiesDownWhollyOnItsScreen(int x, int y, int width, int height, int left, int top, int expectedWidth, int expectedHeight) =>
        Assert.Equal(new SdlArea(left, top, expectedWidth, expectedHeight), WindowPlan.LayDown(new(x, y, width, height), Screens, Frame));

    [Fact]
    public void AWindowThatFilledAnotherScreenBelongsThere()
    {
        var window = new SdlArea(100, 50, 600, 900);
        Assert.Null(WindowPlan.MoveAlong(window, Screens[0].Usable, Screens));
        // It is centred there, (3840 - 600) / 2 = 1620, and keeps its size despite the other
        // scale.
        Assert.Equal(new SdlArea(1920 + 1620, 630, 600, 900), WindowPlan.MoveAlong(window, Screens[1].Bounds, Screens));
    }
}
