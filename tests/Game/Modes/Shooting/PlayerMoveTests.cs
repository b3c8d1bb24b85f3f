/*
 * Checks the movement by joystick: first the direction worked out from a lean, then a whole drag
 * of the stick in the "Toys" scene, fed as finger events.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Shooting;

namespace Quadrille.Tests.Game.Modes.Shooting;

public sealed class PlayerMoveTests
{
    [Theory]
    [InlineData(0.5f, 0.25f, 1, 0.5f)]
    [InlineData(-0.1f, 0.3f, -1 / 3f, 1)]
    [InlineData(0, -0.2f, 0, -1)]
    [InlineData(0, 0, 0, 0)]
    public void AnyLeanGoesAtFullSpeed(float horizontal, float vertical, float x, float y)
    {
        // The lean is divided by its larger part: (-0.1, 0.3) over 0.3 gives (-1/3, 1). No lean
        // stays zero instead of dividing by it.
        var way = PlayerMoveController.GetJoystickDirection(horizontal, vertical) - new Vector3(x, y, 0);
        Assert.True(way.Length() < 0.0001f);
    }

    [Fact]
    public void TheStickLeadsTheSightToTheCornerAndNoFurther()
    {
        using var game = new GameDriver();
        game.GoTo("Toys");
        game.Run(0.2);
        var mover = game.World.Find<PlayerMoveController>()!;
        var screen = game.World.Screen;
        var stick = new Vector2(screen.Width / 2f, screen.Height * 260 / 1920f);
        game.World.Input.Feed(new Finger(0, FingerPhase.Began, stick, 0));
        game.Run(0.1);
        game.World.Input.Feed(new Finger(0, FingerPhase.Moved, stick + new Vector2(40, 40), 0));
        // Three seconds are more than the way takes, so exact equality with the boundary shows
        // that the target stops there.
        game.Run(3);
        Assert.Equal(mover.boundaryTransform2.Position, mover.target.Position);
        game.World.Input.Feed(new Finger(0, FingerPhase.Ended, stick, 0));
        game.Run(0.1);
        Assert.Equal(0, mover.inputControl.Horizontal);
        Faults.None(game.Errors);
    }
}
