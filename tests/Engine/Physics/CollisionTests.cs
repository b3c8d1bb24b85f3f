/*
 * Checks which box a world finds at a point, and that a listener on one box hears of another when
 * they come to overlap, not while they stay so.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Physics;

public class CollisionTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    [Fact]
    public void APointFindsTheBoxThatIsDrawnOnTop()
    {
        var low = Box("low", new Vector2(0, 0));
        var top = Box("top", new Vector2(0.5f, 0));
        low.Object.Add<SpriteRenderer>(r => r.Order = 1);
        top.Object.Add<SpriteRenderer>(r => r.Order = 2);
        Box("bare", new Vector2(0.5f, 0));
        var turned = Box("turned", new Vector2(10, 0));
        turned.Transform.LocalAngle = 45;

        // Three boxes cover this point: the one with order 2 wins, and the one without a renderer
        // loses although it was made later.
        Assert.Same(top, world.Collisions.PointCast(new Vector2(0.4f, 0)));
        Assert.Same(low, world.Collisions.PointCast(new Vector2(-0.4f, 0)));
        // Turned by 45 degrees, the box reaches 0.71 along the axis, so 0.65 hits. The point 0.65
        // away on both axes is 0.92 from the centre, straight out from a side that lies at 0.5.
        Assert.Same(turned, world.Collisions.PointCast(new Vector2(10.65f, 0)));
        Assert.Null(world.Collisions.PointCast(new Vector2(10.65f, 0.65f)));
        low.Enabled = false;
        Assert.Null(world.Collisions.PointCast(new Vector2(-0.4f, 0)));
    }

    [Fact]
    public void AContactIsToldOnceUntilTheBoxesPart()
    {
        var ear = Box("ear", Vector2.Zero).Object.Add<Ear>();
        var visitor = Box("visitor", new Vector2(1, 0));
        world.Step(0.1);
        Assert.Empty(ear.Heard);
        // At 1 the edges merely touched, which is no contact. 0.9 is told, 0.5 is the same
        // contact, 2 parts the boxes and -0.5 is told again.
        foreach (var x in new[] { 0.9f, 0.5f, 2, -0.5f })
        {
            visitor.Transform.LocalX = x;
            world.Step(0.04);
        }
        Assert.Equal(["visitor", "visitor"], ear.Heard);
        // Going off and on ends the contact even without a step between, so the next step tells a
        // third one.
        visitor.Object.SetActive(false);
        visitor.Object.SetActive(true);
        world.Step(0.04);
        Assert.Equal(3, ear.Heard.Count);
    }

    private static BoxCollider Box(string name, Vector2 place) =>
        new SceneObject(name) { Transform = { LocalPosition = new Vector3(place, 0) } }.Add<BoxCollider>();

    private sealed class Ear : Component, ITriggerListener
    {
        public readonly List<string> Heard = [];

        public void OnTriggerEnter(BoxCollider other) => Heard.Add(other.Object.Name);
    }
}
