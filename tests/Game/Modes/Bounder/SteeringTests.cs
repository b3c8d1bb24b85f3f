using Quadrille.Game.Modes.Bounder;

namespace Quadrille.Tests.Game.Modes.Bounder;

public sealed class SteeringTests
{
    private readonly Steering steering = new() { Sensitivity = 2 };

    [Fact]
    public void TheAimBelongsToWhoeverMovedItLast()
    {
        steering.Touch(0, 1);
        Assert.Equal(0, steering.Aim);
        steering.Drag(0, 1.5f);
        Assert.Equal(1, steering.Aim);
        steering.Press(1);
        Assert.Equal(2, steering.Aim);
        steering.Release(1);
        Run(1);
        Assert.Equal(2, steering.Aim);
        // A mouse that rests doesn't pull, and a new finger goes on from where the ball is.
        steering.Touch(1, -3);
        Assert.Equal(2, steering.Aim);
        steering.Drag(1, -3.5f);
        Assert.Equal(1, steering.Aim);
        steering.Drag(1, -60);
        Assert.Equal(-Steering.Reach, steering.Aim);
    }

    [Fact]
    public void AHeldKeyGoesFromLaneToLane()
    {
        steering.Press(-1);
        Assert.Equal(-2, steering.Aim);
        Run(0.1f);
        Assert.Equal(-2, steering.Aim);
        Run(0.1f);
        Assert.Equal(-4, steering.Aim);
        Run(1);
        Assert.Equal(-4, steering.Aim);
        steering.Release(-1);
        steering.Press(1);
        steering.Release(1);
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
        for (var i = 0; i < 5; i++)
            steering.Advance(1 / 300f);
        Assert.Equal(0.4f, steering.X, 3);
    }

    private void Run(float seconds)
    {
        for (var left = seconds; left > 0.001f; left -= 0.004f)
            steering.Advance(0.004f);
    }
}
