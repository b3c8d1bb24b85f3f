/*
 * Tests Steering alone, without a game: Touch, Drag, Press and Release set the Aim, and Advance
 * moves X towards it as time passes. The xUnit framework makes a new instance for each case, so
 * the shared steering begins fresh. Drag and Run are short forms with a fixed window edge and
 * small time steps.
 */
using Quadrille.Game.Modes.Bounder;

namespace Quadrille.Tests.Game.Modes.Bounder;

public sealed class SteeringTests
{
    private const float Edge = 6;

    /// <summary>
    /// At this sensitivity, half a unit of finger movement shifts the aim by one.
    /// </summary>
    private readonly Steering steering = new() { Sensitivity = 2 };

    [Fact]
    public void FingersMouseAndKeysAllMoveTheBallAndWhatRestsHoldsNothingUp()
    {
        // The first report of a finger only sets where it is, so nothing moves yet.
        Drag(0, 1);
        Assert.Equal(0, steering.Aim);
        Drag(0, 1.5f);
        Assert.Equal(1, steering.Aim);
        steering.Press(1);
        Assert.Equal(2, steering.Aim);
        steering.Release(1);
        Run(1);
        Assert.Equal(2, steering.Aim);
        // A second finger rests, and trembles a little.
        steering.Touch(1, -3);
        Drag(0, 2);
        Drag(1, -3.001f);
        Drag(0, 1);
        // Half a unit to the right made 2 into 3, and a whole unit back made it 1. The trembling
        // finger adds just 0.002, hence the tolerance.
        Assert.Equal(1, steering.Aim, 0.01f);
        Drag(1, -60);
        Assert.Equal(-Steering.Reach, steering.Aim);
    }

    /// <summary>However many moves a way has, and wherever it begins, the window's edge is the road's edge.</summary>
    [Theory]
    [InlineData(5.9f, 2, 1)]
    [InlineData(5.9f, 2, 40)]
    [InlineData(-5.9f, 2, 7)]
    [InlineData(0, 2, 7)]
    [InlineData(0, 0.5f, 7)]
    public void AtTheWindowsEdgeTheBallIsAtTheRoads(float start, float sensitivity, int moves)
    {
        steering.Sensitivity = sensitivity;
        foreach (var side in (int[])[1, -1])
        {
            // Both sides begin from the middle with a newly placed finger, so the second does not
            // depend on the first.
            steering.StandAt(0);
            steering.Touch(0, start);
            for (var i = 1; i <= moves; i++)
                Drag(0, float.Lerp(start, Edge * side, (float)i / moves));
            Assert.Equal(Steering.Reach * side, steering.Aim, 0.001f);
        }
    }

    [Fact]
    public void AHeldKeyGoesFromLaneToLane()
    {
        steering.StandAt(4);
        steering.Press(-1);
        // The press moves one lane at once. The next move comes between 0.24 and 0.26 seconds, the
        // one after between 0.38 and 0.40, and at -4 the ball stays.
        foreach (var (seconds, aim) in new[] { (0, 2), (0.24f, 2), (0.02f, 0), (0.12f, 0), (0.02f, -2), (0.14f, -4), (1, -4) })
        {
            Run(seconds);
            Assert.Equal(aim, steering.Aim);
        }
        steering.Release(-1);
        steering.Press(1);
        steering.Release(1);
        // A tap moves one lane, from -4 to -2, and nothing may repeat after the release.
        Run(1);
        Assert.Equal(-2, steering.Aim);
    }

    [Fact]
    public void TheBallGoesFortyPercentOfItsWayInASixtieth()
    {
        steering.Aim = 1;
        steering.Advance(1 / 60f);
        Assert.Equal(0.4f, steering.X, 3);
        steering.StandAt(0);
        steering.Aim = 1;
        // Five steps of 1/300 must come to the same as one of 1/60: each leaves the fifth root of
        // 0.6 of the way, and together they leave 0.6.
        for (var i = 0; i < 5; i++)
            steering.Advance(1 / 300f);
        Assert.Equal(0.4f, steering.X, 3);
    }

    private void Drag(int finger, float x) => steering.Drag(finger, x, Edge);

    private void Run(float seconds)
    {
        // The limit of 0.001 absorbs rounding, so 0.02 seconds are five steps and not six.
        for (var left = seconds; left > 0.001f; left -= 0.004f)
            steering.Advance(0.004f);
    }
}
