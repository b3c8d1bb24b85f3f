/*
 * Checks three pieces of geometry against numbers worked out by hand: where a ray meets a plane,
 * whether a ball touches a block, and where a thrown thing is after a time.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Physics;

public class SpaceTests
{
    [Fact]
    public void ALineOfSightMeetsWhatLiesInFrontOfTheEyeOnly()
    {
        var down = new Ray(new Vector3(1, 9, -19), new Vector3(1, -3, 4));
        Assert.Equal(new Vector3(4, 0, -7), down.On(Ray.Floor()));
        Assert.Equal(new Vector3(3, 3, -11), down.On(Ray.Floor(height: 3)));
        Assert.Equal(new Vector3(6, -6, 1), down.On(Ray.Wall(distance: 1)));
        // The floor is met after 3 times the direction, whose length is 5.1, so at 15.3. The limit
        // counts distance, not multiples of the direction.
        Assert.Null(down.On(Ray.Floor(), length: 15));
        Assert.Null(down.On(Ray.Floor(height: 10)));
        Assert.Null(new Ray(Vector3.UnitY, Vector3.UnitZ).On(Ray.Floor()));
    }

    /// <summary>
    /// The block reaches 2, 1 and 3 from its centre. Past an edge the straight distance counts:
    /// gaps of 0.3 and 0.4 make 0.5 and touch, 0.4 and 0.4 make 0.57 and do not.
    /// </summary>
    [Theory]
    [InlineData(0, 1.5f, 0, true)]
    [InlineData(0, 1.51f, 0, false)]
    [InlineData(2.3f, 1.4f, 0, true)]
    [InlineData(2.4f, 1.4f, 0, false)]
    [InlineData(0, 0, 0, true)]
    [InlineData(0, 0, -3.51f, false)]
    public void ABallTouchesABoxAsFarAsItReaches(float x, float y, float z, bool touches) =>
        Assert.Equal(touches, Block.Around(Vector3.Zero, new Vector3(4, 2, 6)).Touches(new Vector3(x, y, z), 0.5f));

    [Fact]
    public void AThrownThingFliesOnWhileItFalls()
    {
        var way = new Throw(new Vector3(0, 5, 0), new Vector3(1, 10, 20), Gravity: 10);
        Assert.Equal(new Vector3(0, 5, 0), way.At(0));
        Assert.Equal(new Vector3(1, 10, 20), way.At(1));
        Assert.Equal(new Vector3(2, 5, 40), way.At(2));
    }
}
