/*
 * Checks calls that are bound to components by a SceneEvent or found by name through Send. Copying
 * a tree redirects event calls to the copied components, which is why a call needs a component as
 * its target, and calls to destroyed components are skipped.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Core;

public class SceneEventTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    [Fact]
    public void ACopiedTreeCallsItsOwnComponentsAndStillTheOnesOutside()
    {
        var outside = new SceneObject("outside").Add<Counter>();
        var tree = new SceneObject("tree");
        var inner = tree.Child("child").Add<Counter>();
        // One target lies inside the tree and one outside. In the copy the first moves to the
        // copied child, so the original inner counter stays at 0.
        tree.Add<Caller>(c => c.Pressed.Add(inner.Count).Add(outside.Count));

        var copy = tree.Copy();
        copy.Need<Caller>().Pressed.Invoke();

        Assert.Equal((0, 1, 1), (inner.Calls, copy.Children[0].Need<Counter>().Calls, outside.Calls));
        outside.Object.Destroy();
        world.Step(0.01);
        copy.Need<Caller>().Pressed.Invoke();
        Assert.Equal((2, 1), (copy.Children[0].Need<Counter>().Calls, outside.Calls));
    }

    [Fact]
    public void ACallThatACopyCouldNotTakeAlongIsRefused()
    {
        var calls = 0;
        // The lambda captures a local, so its target is a closure object and not a component that
        // a copy could map to its own.
        Assert.Throws<ArgumentException>(() => new SceneEvent().Add(() => calls++));
    }

    [Fact]
    public void AMessageReachesEveryComponentThatAnswersIt()
    {
        var lines = new List<string>();
        world.Log.Written += (_, text) => lines.Add(text);
        var target = new SceneObject("target");
        var (first, second) = (target.Add<Counter>(), target.Add<Counter>());

        target.Send("Add", 3);
        Assert.Equal((3, 3), (first.Calls, second.Calls));
        // Neither message fits: Add takes an int, and Count has no parameter and no HookCall. Each
        // Send leaves one log line, not one per component, and nothing is thrown although
        // FaultsThrow is set.
        target.Send("Add", "three");
        target.Send("Count", 3);
        Assert.Equal(2, lines.Count);
    }

    private sealed class Counter : Component
    {
        public int Calls;

        public void Count() => Calls++;

        [HookCall]
        public void Add(int count) => Calls += count;
    }

    private sealed class Caller : Component
    {
        public SceneEvent Pressed = new();
    }
}
